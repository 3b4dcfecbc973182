using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class FestivalTests
{
    [Fact]
    public void The_events_of_a_group_lead_to_where_they_help()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        TotalEventListDlg.OpenByGroupID(1);
        client.Run(1);
        Assert.Equal("-20%", client.Text("Label_DiscountPercentage"));
        client.Tap("Button_Shortcut");
        client.Until(() => UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>() is { Visible: true,
            BuildKind: KIND_BUILD_ROYALSOCIETY });
        Assert.False(UIFormManager.Instance.isShow<TotalEventListDlg>() || UIFormManager.Instance.isShow<TotalEvent4Dlg>());
        Assert.True(UIFormManager.Instance.FindUIForm<MainTopDlg>()!.Visible);
    }

    [Fact]
    public void Every_other_week_troops_are_trained_sooner_and_the_barracks_say_so()
    {
        using var client = new TestClient();
        client.Server.Step(7 * 24 * 60 * 60);
        client.EnterPort("ann");
        client.In(() => UIFormManager.Instance.OpenUIForm<MainBarrackDlg>());
        client.Run(1);
        Assert.Equal("20%", client.Text("Label_Event_ImmUpgrade"));
        Assert.StartsWith("faster for ", client.Text("Label_EventCheck"));
        var time = client.Text("Label_Time");
        client.Tap("Button_Hire");
        Work? work = null;
        client.Until(() => (work = client.Server.State.Players[0].Works.Find(each => each.Type == eCOMMAND_TYPE.ARMY_TYPE)) != null);
        Assert.Equal(time, client.In(() => PublicMethod.TimeToString(work!.End - work.Start)));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_notice_board_tells_of_play_in_the_gambling_house_once_that_is_open(bool isOpen)
    {
        const string Play = "UI_EVENT_QUEST_10";
        const int Week = 7 * 24 * 60 * 60;
        using var client = new TestClient();
        client.Server.Step(Week * client.In(() => Enumerable.Range(0, 5).First(week =>
            FestivalCalendar.At(LocalServer.Now + week * Week).Any(festival => festival.Name == Play))));
        client.EnterPort("ann");
        if (isOpen) client.Server.State.Players[0].Castle.Level = client.In(() => Opening.OfHouse(KIND_BUILD_GAMBLINGHOUSE));
        client.Run(61);   // it is written anew each minute
        Assert.Equal(isOpen, client.In(() => RollingNoticeDlg.UnreadEvents).Any(text => text.Contains(Texts.Text(Play))));
        Assert.Contains(client.In(() => RollingNoticeDlg.UnreadEvents), text => text.Contains(Texts.Text("UI_EVENT_QUEST_0")));
    }

    [Theory, InlineData(2, true), InlineData(3, false)]
    public void What_a_young_harbour_cannot_do_yet_waits_or_says_when(int castle, bool isClosed)
    {
        const int ThisWeek = 1, Today = 2, Scholar = 4;   // it is Tuesday: research counts
        const string When = "Opens at castle level 3.";
        using var client = new TestClient();
        var settle = client.Server.Settle!;
        client.Server.Settle = player =>
        {
            settle(player);
            player.Castle.Level = castle;
        };
        client.EnterPort("ann");
        bool Says(string label) => client.Text(label).Replace('\n', ' ').EndsWith(When);

        TotalEventListDlg.OpenByGroupID(ThisWeek);
        client.Until(() => UIFormManager.Instance.isShow<TotalEvent4Dlg>());
        client.Run(1);
        Assert.Equal(isClosed, Says("Label_TechEvent"));
        TotalEventListDlg.OpenByGroupID(Today);
        client.Until(() => UIFormManager.Instance.isShow<TotalEvent3Dlg>());
        client.Run(1);
        Assert.Equal(isClosed, Says("Label_Details"));
        UIFormManager.Instance.AllClear();

        client.In(() => UIFormManager.Instance.OpenUIForm<TansyDlg>()!).Select(TansyDlg.QuestMode.CHALLENGE);
        client.Run(1);
        Assert.Equal(isClosed, client.In(() => UIFormManager.Instance.FindUIForm<TansyDlg>()!.Node.AllBelow<GridItem_Quest>()
            .Single(row => row.Record.Quest.Kind == Scholar).GetControl<Label>(GridItem_Quest.Components.Label_Information1).Text).EndsWith(When));
        UIFormManager.Instance.AllClear();

        client.Server.Step(24 * 60 * 60);   // and so it does in the week's work
        client.Run(2);
        Assert.Equal(!isClosed, client.In(() => DailyActivity.All.Any(row => row.Title == Texts.Text("WORK_PRESENT_3_TITLENAME"))));
        DailyEventDlg.Visit();
        client.Until(() => UIFormManager.Instance.isShow<DailyEventDlg>());
        client.Run(1);
        Assert.Equal(isClosed, Says("Label_Event_Explanation_1"));
    }

    [Fact]
    public void Where_part_of_what_is_paid_comes_back_the_page_says_how_much_that_is()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        TotalEventListDlg.OpenByGroupID(1, User.Instance.Events.GetRunningEventList(1).Single(each =>
            each.EventType == GameDefine.eCOMBINE_EVENT_TYPE.EVENT_PAYBACK_RESOURCE).EventID);
        client.Run(1);
        Assert.Equal("250 Gold in all", client.Text("Label_ItemNum"));   // beside some hourglasses
    }

    [Fact]
    public void Who_buys_the_week_s_package_finds_a_present_beside_it_as_long_as_there_are_any()
    {
        using var client = new TestClient();
        client.Server.Step(7 * 24 * 60 * 60);
        client.EnterPort("ann");
        var (ann, running) = (client.Server.State.Players[0], User.Instance.Events.GetRunningEventList(1));
        ann.Purse.Money = 10_000;
        TotalEventListDlg.OpenByGroupID(1, running.Single(each =>
            each.EventType == GameDefine.eCOMBINE_EVENT_TYPE.EVENT_REPEAT_PURCHASE_IMMEDIATE).EventID);
        for (var bought = 1; bought <= 4; bought++)
        {
            client.Tap("Button_Store");
            client.Tap("Button_Confirm");
            client.Until(() => ann.Mails!.Count(mail => mail.Title == "SYSTEM_MAIL_PURCHASE_TITLE") == bought);
            client.Run(6);
            Assert.Equal(Math.Min(3, bought), ann.Mails!.Count(mail => mail.Title == "SYSTEM_MAIL_PACKAGE_PRESENT_TITLE"));
            Assert.Equal($"{3 - Math.Min(3, bought)} left", client.Text("Label_EventNum"));
            Assert.Equal(bought >= 3, Node.FindActive("Sprite_EventComplete") != null);
        }
    }

    [Fact]
    public void What_is_bought_beyond_the_last_step_brings_nothing_back_and_the_page_says_so()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Server.State.Players[0].Purse.Money = 100_000;
        var payback = User.Instance.Events.GetRunningEventList(1)
            .Single(each => each.EventType == GameDefine.eCOMBINE_EVENT_TYPE.EVENT_PAYBACK_RESOURCE);
        TotalEventListDlg.OpenByGroupID(1, payback.EventID);
        client.Until(() => Node.FindActive("Button_Purchase") != null);
        Assert.Null(Node.FindActive("Sprite_Seal"));
        var shop = client.Server.Sessions.First().At<ShopDesk>();
        for (var i = 0; i < 20; i++) shop.Buy(Server.Offer.Of((int)payback.TargetValues[0])!);
        client.Until(() => Node.FindActive("Sprite_Seal") != null);
    }

    [Fact]
    public void A_purchase_that_reaches_several_steps_brings_one_letter_and_is_told_once()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        ann.Purse.Money = 100_000;
        var payback = User.Instance.Events.GetRunningEventList(1)
            .Single(each => each.EventType == GameDefine.eCOMBINE_EVENT_TYPE.EVENT_PAYBACK_RESOURCE);
        client.Server.Sessions[0].At<ShopDesk>().Buy(payback.TargetValues.Select(kind => Server.Offer.Of((int)kind)!)
            .MaxBy(offer => offer.Price)!);
        bool IsTold() => UIFormManager.Instance.isShow<PopUpSetBuffDlg>();
        client.Until(IsTold);
        client.Run(4);   // it stands there for half as long
        Assert.False(IsTold());
        Assert.True(Assert.Single(ann.Mails!, mail => mail.Title == "SYSTEM_MAIL_PAYBACK_TITLE").Present.Count > 1);
    }

    [Fact]
    public void The_page_goes_on_with_the_new_week_s_events_when_all_end_at_midnight()
    {
        const int TwoDays = 2 * 24 * 60 * 60;   // it is Tuesday
        using var client = new TestClient();
        client.EnterPort("ann");
        TotalEventListDlg.OpenByGroupID(1);
        client.Until(() => UIFormManager.Instance.isShow<TotalEventListDlg>());
        var season = User.Instance.Events.GetRunningEventList(1)[0].Season;
        client.Server.Step(TwoDays);
        client.Until(() => User.Instance.Events.GetRunningEventList(1) is [var first, ..] && first.Season > season);
        client.Run(1);
        Assert.True(UIFormManager.Instance.isShow<TotalEventListDlg>());
    }

    [Fact]
    public void Who_comes_for_the_first_time_on_a_day_is_told_what_is_on()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        Assert.False(UIFormManager.Instance.isShow<PopUpSwypeBannerDlg>());   // the castle is small
        var ann = client.Server.State.Players[0];
        ann.GreetedOn = 0;
        ann.Buildings.Find(building => building.Kind == KIND_BUILD_CASTLE)!.Level = ann.CastleSeen = 6;
        PublicMethod.RestartGame();
        client.Until(() => UIFormManager.Instance.isShow<PopUpSwypeBannerDlg>(), 60);
        client.Tap("Button_Go");
        client.Until(() => UIFormManager.Instance.isShow<TotalEvent3Dlg>());

        PublicMethod.RestartGame();
        client.Until(() => !TerritoryStage._InitComplete);
        client.Until(() => TerritoryStage._InitComplete && GameFramework.Instance.FindLoginDlg() == null, 60);
        client.Run(3);
        Assert.False(UIFormManager.Instance.isShow<PopUpSwypeBannerDlg>());

        // A picture may offer a package: it leads to its page in the shop.
        const int Package = 4, OfPackage = 1;
        Assert.Null(User.Instance.PackageShop.GetbyKind(Package));
        client.Server.Sessions.Single(session => session.IsOpen)
            .Send(b => b.GS_BANNER_LIST_GET_NFY([b.BANNER(900, OfPackage, 0, $",,{Package}", 0, int.MaxValue)]));
        client.Until(() => UIFormManager.Instance.isShow<PopUpSwypeBannerDlg>(), 60);
        client.Tap("Button_Go");
        client.Until(() => UIFormManager.Instance.isShow<StoreApackageDlg3>());
        client.Run(1);
        Assert.Equal(User.Instance.PackageShop.GetbyKind(Package)!.Title, client.Text("Label_Need"));
    }

    [Fact]
    public void The_almanac_says_what_tomorrow_brings()
    {
        const int Today = 2;
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Tap("Button_ShopItem");
        client.Tap(client.In(() => Node.FindActive("Grid_Event")!.AllBelow<CombineGroupIcon>()
            .First(row => row.Record.Title == "Almanac").Node));
        client.Run(0.5f);
        var page = new Uri(((HeadlessBackend)Display.Backend).Opened);
        var text = System.Text.Encoding.UTF8.GetString(client.Server.Web.Answer(page.PathAndQuery, [])!);
        var before = User.Instance.Events.GetRunningEventList(Today);
        client.Server.Step(24 * 60 * 60);
        client.Run(2);
        var tomorrow = User.Instance.Events.GetRunningEventList(Today).Except(before).Single();
        Assert.Contains($"<b>{NTextManager.Instance.GetText(tomorrow.TitleKey)}.</b>", text[text.IndexOf("<h2>Tomorrow")..]);
        Assert.DoesNotContain("{", text);   // each says what it is about this time
    }

    [Fact]
    public void The_notice_board_leads_to_the_present_of_the_day_and_then_to_what_it_tells_of()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        BuildingHeadupDlg? Board() => HeadupDlg.GetBuildingHeadup(KIND_BUILD_NOTICEBOARD) as BuildingHeadupDlg;
        client.Until(() => Board() is { Visible: true } board && board.IsFlag(BuildingHeadupDlg.State.PRESENT), 60);
        client.Tap(Board()!.GetGameObject(HeadupDlg.Components.Button_Icon)!);
        client.Until(() => UIFormManager.Instance.isShow<EventAttendanceDlg>());
        client.Tap(Node.FindActive("EventAttendanceDlg")!.AllBelow<GridItem_AttendDay>().Single(row => row.IsReady).Node);
        client.Tap("Button_Confirm");
        client.Until(() => !UserDataMgr.Instance.HasPresent);
        UIFormManager.Instance.AllClear();

        client.Until(() => Node.FindActive("Label_SecretNotice") != null, 60);
        client.Run(6);   // the next line
        var told = client.Text("Label_SecretNotice");
        client.Tap("Sprite_Notice_Back1");
        client.Until(() => UIFormManager.Instance.isShow<TotalEvent4Dlg>());
        Assert.Equal(2, UIFormManager.Instance.FindUIForm<TotalEvent4Dlg>()!.EventData!.EventID);
        Assert.Contains("Busy builders", told);
    }

    [Fact]
    public void Banners_may_name_the_market_and_the_calendar_as_pages_which_the_way_back_leaves_with_the_list()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        client.Until(() => UserDataMgr.Instance.HasPresent, 60);
        TotalEventListDlg.OpenByGroupID(User.Instance.Events.MapCombineGroupData!.Keys.First());
        client.Until(() => UIFormManager.Instance.isShow<TotalEventListDlg>());
        client.Run(1);

        PublicUIMethod.OpenDlg("TotalEvent1Dlg");
        client.Run(1);
        Assert.NotEmpty(Node.FindActive("TotalEvent1Dlg")!.AllBelow<GridItem_PeriodEvent>());
        UIFormManager.Instance.onEscape();
        client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<TotalEvent1Dlg>() || UIFormManager.Instance.isShow<TotalEventListDlg>());

        PublicUIMethod.OpenDlg("TotalEvent5Dlg");
        client.Run(1);
        client.Tap(Node.FindActive("TotalEvent5Dlg")!.AllBelow<GridItem_AttendDay>().Single(row => row.IsReady).Node);
        client.Tap("Button_Confirm");
        client.Until(() => !UserDataMgr.Instance.HasPresent);
    }
}
