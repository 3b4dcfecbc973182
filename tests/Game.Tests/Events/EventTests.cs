namespace GaleHarbour.Tests;

/// <summary>Events that the server announces.</summary>
public class EventTests
{
    const int ForAll = 900, ForBarracks = 901;

    [Fact]
    public void The_best_festival_for_a_house_shows_where_it_is_built_until_it_ends()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        var (line, now) = (client.Server.Sessions.Single(), client.In(() => Server.LocalServer.Now));
        string Discount(int kind)
        {
            client.In(() => TerritoryController.Instance!.GetBuildingController_ByKind(kind)!.ShowUpgradeDlg(true));
            client.Run(1);
            return client.Text("Label_Event_ImmeUp");
        }
        Offset<Fb.COMBINE_COMP_STATE> State(FlatBufferBuilder b, int id, sbyte state) =>
            b.COMBINE_COMP_STATE(state, id, (int)eCOMBINE_EVENT_TYPE.EVENT_DECREASE_BUILD);
        Offset<Fb.COMBINE_COMP_LOGIN_EVENT> Festival(FlatBufferBuilder b, int id, long house, long off) =>
            b.COMBINE_COMP_LOGIN_EVENT(Group: 1, CompID: id, EventST: now, EventET: now + 3600, EventTarget: [house], EventValue: [off]);

        line.Send(b => b.GS_COMBINE_LOGIN_DATA_NFY(
            [b.COMBINE_COMP_LOGIN(Group: 1,
                Event: [Festival(b, ForAll, 0, 1000), Festival(b, ForBarracks, GameDefine.KIND_BUILD_BARRACK, 2500)])],
            [State(b, ForAll, 0), State(b, ForBarracks, 0)]));
        client.Run(0.5f);
        Assert.Equal("-25%", Discount(GameDefine.KIND_BUILD_BARRACK));
        line.Send(b => b.GS_COMBINE_BROADCAST_NFY([State(b, ForBarracks, 1)]));
        client.Run(0.5f);
        Assert.Equal("-10%", client.Text("Label_Event_ImmeUp"));   // also where it is open
        Assert.Equal("-10%", Discount(GameDefine.KIND_BUILD_CASTLE));
    }

    [Fact]
    public void An_event_that_sells_a_package_leads_to_it()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        var (line, admiral, now) = (client.Server.Sessions.Single(), client.Server.State.Players[0],
            client.In(() => Server.LocalServer.Now));
        admiral.Purse.Money = 10_000;
        var package = User.Instance.Events.GetRunningEventList(1).Single(each =>
            each.EventType == eCOMBINE_EVENT_TYPE.EVENT_PAYBACK_RESOURCE)
            .TargetValues[0];
        line.Send(b => b.GS_COMBINE_LOGIN_DATA_NFY(
            [b.COMBINE_COMP_LOGIN(Group: 1, Event: [b.COMBINE_COMP_LOGIN_EVENT(Group: 1, CompID: ForAll, EventST: now, EventET: now + 3600,
                MaxRepeatCnt: 9999, EventTarget: [package])])],
            [b.COMBINE_COMP_STATE(0, ForAll, (int)eCOMBINE_EVENT_TYPE.EVENT_PURCHASE_SHIP_OF_THE_LINE)]));
        client.Run(0.5f);
        User.Instance.Events.Find(ForAll)!.isLoaded = true;
        TotalEventListDlg.OpenByGroupID(1, ForAll);
        client.Tap("Button_BuyMenow");
        client.Tap("Button_Confirm");
        client.Until(() => admiral.Mails!.Exists(mail => mail.Title == "SYSTEM_MAIL_PURCHASE_TITLE"));
    }

    [Fact]
    public void Without_room_for_the_ship_of_the_day_one_may_take_gold_instead()
    {
        using var client = new TestClient();
        var settle = client.Server.Settle;
        client.Server.Settle = player =>
        {
            settle!(player);
            player.DaysCome = 6;
            for (var berth = 0; berth < 20; berth++)
                if (!player.Ships.Exists(ship => ship.Berth == berth)) player.Ships.Add(Server.Ship.New(client.Server.State, 1, berth));
        };
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        var (gold, ships) = (ann.Gold, ann.Ships.Count);
        UIFormManager.Instance.OpenUIForm<DailyAttendanceDlg>();
        client.Run(0.5f);
        client.Tap(Node.FindActive("DailyAttendanceDlg")!.AllBelow<GridItem_DailyGift>().First(row => row.Record.IsReady).Node);
        client.Tap("Button_GetReward");
        client.Tap("Button_Yes");
        client.Until(() => ann.DaysCome == 7);
        client.Run(1);
        Assert.Equal((gold + 100, gold + 100, ships), (ann.Gold, User.Instance.Gold, ann.Ships.Count));
    }

    [Fact]
    public void There_is_one_gift_a_day()
    {
        const int Bread = 1100, Wood = 1200, Day = 24 * 60 * 60;
        using var client = new TestClient();
        client.EnterPort("ann");
        var ann = client.Server.State.Players[0];
        (long, long) Held() => (Inventory.Instance.GetItemKindNum(Bread), Inventory.Instance.GetItemKindNum(Wood));
        void Take()
        {
            UIFormManager.Instance.OpenUIForm<DailyAttendanceDlg>();
            client.Run(0.5f);
            client.Tap(Node.FindActive("DailyAttendanceDlg")!.AllBelow<GridItem_DailyGift>()
                .First(row => row.Record.Number == User.Instance.DailyBonus.m_i32NumberOfDays).Node);
            client.Run(1);
            if (Node.FindActive("Button_GetReward") is { } take) client.Tap(take);
            client.Run(1);
            UIFormManager.Instance.AllClear();
            client.Run(0.5f);
        }

        var (bread, wood) = Held();
        TerritoryUnit_MyLord.UpdateUnitInstance();   // a new face
        client.Until(() => MyLordHeadupDlg.Instance?.Visible == true, 3);   // the lord tells that something waits
        Take();
        client.Until(() => Node.FindActive("Pic_DailyCheck") == null, 3);
        Take();
        Assert.Equal((bread + 1, wood), Held());
        ann.CameAt -= Day;
        SnapshotTests.Enter(client, again: true);
        Take();
        Assert.Equal((bread + 1, wood + 1), Held());
    }
}
