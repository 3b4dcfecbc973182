namespace GaleHarbour.Tests;

public sealed class MailTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_letter_is_read_gives_its_present_once_and_is_deleted_for_good()
    {
        _client.EnterPort("ann");
        _client.Until(() => UIFormManager.Instance.isShow<MainBottomDlg>());
        _client.Run(1);
        Assert.Equal("2", _client.Text("Label_Noticel_Number_03"));
        var (ann, bag) = (_client.Server.State.Players[0], Inventory.Instance);
        var (gold, packs) = (User.Instance.Gold, bag.GetItemNum(1100));

        _client.Tap("Button_Mail");
        _client.Until(() => Rows.Count == 2);
        _client.Tap("Report");
        _client.Until(() => Node.FindActive("Label_Empty") != null);
        _client.Tap("Message");
        _client.Until(() => Rows.Count == 1);
        _client.Run(0.5f);
        _client.Tap(Rows[0].GetGameObject(GridItem_Mail_New.Components.Button_Mail)!);
        _client.Until(() => Node.FindActive("Button_Right_00") != null);
        Assert.Equal("2", _client.Text("Label_Number_00"));   // its present still waits

        _client.Tap("Button_Right_00");
        _client.Until(() => UIFormManager.Instance.isShow<GetItemPackageDlg>());
        Assert.Equal((gold + 100, packs + 1), (User.Instance.Gold, bag.GetItemNum(1100)));
        Assert.Equal((ann.Gold, ann.Items[1100]), (User.Instance.Gold, bag.GetItemNum(1100)));
        _client.Tap("Button_Confirm");
        _client.Run(0.5f);
        Assert.Equal("1", _client.Text("Label_Number_00"));
        Assert.Null(Node.FindActive("Button_Right_00"));
        var letter = Rows[0].Title.mailID;   // an impatient client asks again
        SendBytes(b => b.GS_MAIL_APPENDING_GET_REQ([letter, letter]));
        _client.Run(0.5f);
        Assert.Equal(gold + 100, ann.Gold);

        _client.Tap("Button_Wastebasket_00");
        _client.Until(() => Rows.Count == 0 && Node.FindActive("Label_Empty") != null);
        Assert.DoesNotContain(ann.Mails!, mail => mail.Id == letter);
    }

    [Fact]
    public void Of_chosen_mails_only_the_empty_ones_are_deleted()
    {
        _client.EnterPort("ann");
        _client.Until(() => UIFormManager.Instance.isShow<MainBottomDlg>());
        _client.Run(1);
        var ann = _client.Server.State.Players[0];
        _client.Tap("Button_Mail");
        _client.Until(() => Rows.Count == 2);
        _client.Tap("Button_CheckBar");
        _client.Tap("Button_SelectAll");
        _client.Tap("Button_Wastebasket");
        _client.Until(() => UIFormManager.Instance.isShow<MessageBoxDlg>());
        _client.Tap("Button_Yes");
        _client.Until(() => Rows.Count == 1);
        Assert.True(Assert.Single(ann.Mails!).HasPresent);

        _client.Tap("Button_Present");
        _client.Until(() => UIFormManager.Instance.isShow<GetItemPackageDlg>());
        Assert.False(ann.Mails![0].HasPresent);
        _client.Tap("Button_Confirm");
        _client.Run(0.5f);
        Assert.Null(Node.FindActive("Sprite_New_Back_00"));   // whoever has taken the present does not find the letter new again
        SendBytes(b => b.GS_MAIL_NEW_COUNT_GET_REQ());
        _client.Run(0.5f);
        Assert.Single(Rows);
    }

    [Fact]
    public void A_mail_of_long_ago_is_found_and_opened()
    {
        _client.EnterPort("ann");
        var post = _client.Server.Sessions.Single().At<Server.MailDesk>();
        for (var i = 0; i < 50; i++) post.Give("SYSTEM_MAIL_BERTHS_TITLE", "SYSTEM_MAIL_BERTHS_TEXT", gold: i + 1, []);
        _client.Run(1);
        var first = _client.Server.State.Players[0].Mails!.First(mail => mail.HasPresent && mail.Category == eMAIL_CATEGORY.NOTICE);
        MailboxDlg.Open(eMAIL_CATEGORY.NOTICE, first.Id);
        _client.Until(() => Node.FindActive("Label_Item_Number_0") != null);
        Assert.Equal("1", _client.Text("Label_Item_Number_0"));
    }

    [Fact]
    public void All_means_the_whole_box()
    {
        _client.EnterPort("ann");
        var (post, ann) = (_client.Server.Sessions.Single().At<Server.MailDesk>(), _client.Server.State.Players[0]);
        for (var i = 0; i < 130; i++) post.Give("SYSTEM_MAIL_BERTHS_TITLE", "SYSTEM_MAIL_BERTHS_TEXT", gold: 1, []);
        _client.Run(1);
        User.Instance.mailBox.ClearMail();   // as after a sign-in
        _client.Tap("Button_Mail");
        _client.Until(() => Rows.Count > 5);
        _client.Tap("Button_CheckBar");
        _client.Tap("Button_SelectAll");
        _client.Run(1);
        _client.Tap("Button_Present");
        _client.Until(() => UIFormManager.Instance.isShow<GetItemPackageDlg>());
        Assert.DoesNotContain(ann.Mails!, mail => mail.HasPresent);
    }

    [Fact]
    public void A_quest_keeps_one_battle_that_can_be_watched_and_no_more()
    {
        const int WatchOne = 949;
        _client.EnterPort("ann");
        var session = _client.Server.Sessions.Single();
        for (var i = 0; i < 3; i++)
            _client.Server.State.Players[0].Mails!.Add(new() { Id = 900 + i, SentAt = ServerClock.Utc, IsRead = true, Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.BATTLE_CITY, Head = """{"BattleType":0,"LordName":"Grub"}""" });
        session.Send(b => b.GS_QUEST_LIST_NFY([b.QUEST(WatchOne)]));
        _client.Until(() => QuestManager.Instance.NormalQuestList.Get(QuestCompleteType.PROCESSING, WatchOne) != null);
        _client.Tap("Button_Mail");
        _client.Tap("Report");
        _client.Until(() => Rows.Count == 3);
        _client.Tap("Button_CheckBar");
        _client.Tap("Button_SelectAll");
        _client.Tap("Button_Wastebasket");
        _client.Until(() => Rows.Count == 1);
        _client.Tap("Button_Wastebasket");   // the last one
        _client.Run(1);
        Assert.Single(Rows);
    }

    [Fact]
    public void A_parcel_that_the_post_offers_is_bought_once_from_its_letter()
    {
        _client.EnterPort("ann");
        _client.Run(1);
        var (ann, post) = (_client.Server.State.Players[0], _client.Server.Sessions.Single().At<Server.MailDesk>());
        ann.Buildings.First(building => building.Kind == GameDefine.KIND_BUILD_CASTLE).Level = 12;
        ann.Purse.Money = 300;
        Assert.Null(post.OfferByMail());   // not on the first day
        ann.Shopping.OfferedAt = 1;
        var offer = post.OfferByMail()!;
        Assert.Null(post.OfferByMail());
        MailboxDlg.Open(eMAIL_CATEGORY.NOTICE, offer.Id);
        _client.Tap("Button_Right_00");
        _client.Tap("Button_Confirm");
        _client.Until(() => User.Instance.mailBox.GetTitle(offer.Id)!.IsBilling);
        Assert.Equal((200, true), (ann.Purse.Money,
            ann.Mails!.Exists(mail => mail.Title == "SYSTEM_MAIL_PURCHASE_TITLE" && mail.HasPresent)));
        _client.Run(1);
        Assert.Null(Node.FindActive("Button_Right_00"));
    }

    [Theory]
    [InlineData("The sale ends at 2026-12-24 15:21.", null)]
    [InlineData("Be there at 05:21.", null)]
    [InlineData("A crab sits at 512:300.", "512:300")]
    [InlineData("A crab sits at 5:30.", "5:30")]
    public void Places_lead_to_the_sea_and_times_do_not(string text, string? place) =>
        Assert.Equal(place != null, MailText.ParseCoordinate(text).Contains($"[url={place}]"));

    static List<GridItem_Mail_New> Rows =>
        Node.FindActive("MailboxDlg")?.AllBelow<InfinityGrid>().First().Rows.Cast<GridItem_Mail_New>().ToList() ?? [];
}
