/*
 * Plays the returning player's events from end to end: attendance calendar, event quests, flotsam
 * market and daily gifts. A TestClient runs the game against its own local server; the tests tap
 * nodes or send requests, let time pass with Run or Until, and compare what the client shows with
 * the server's state. Some write to that state directly to reach a late day or a higher castle
 * without playing up to it. Answers take time to arrive, so a wait has to stand between an action
 * and its check.
 */
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class ComingBackTests
{
    const int PurseOfBread = 1100, PurseOfWood = 1200, Glass5 = 2001;

    static long Held(int kind) => Inventory.Instance.GetItemKindNum(kind);

    [Fact]
    public void The_calendar_brings_one_present_a_day()
    {
        using var client = new TestClient();
        // A day lasts one minute here, so the Run(60) further down brings the next present.
        client.Server.MinutesOfADay = 1;
        client.EnterPort("ann");
        client.Run(2);
        void Take(int day)
        {
            client.Tap(Node.FindActive("EventAttendanceDlg")!.AllBelow<GridItem_AttendDay>().First(row => row.Record.Kind == day).Node);
            client.Run(1);
            client.Tap("Button_Confirm");
            client.Run(1);
        }

        EventAttendanceDlg.Visit();
        client.Until(() => UIFormManager.Instance.isShow<EventAttendanceDlg>());
        client.Run(1);
        // Holdings are noted before the first present, since the player already owns some items
        // and the checks are on differences.
        var (bread, glasses) = (Held(PurseOfBread), Held(Glass5));
        Take(1);
        Take(2);   // only to look at
        Assert.Equal((bread + 1, glasses), (Held(PurseOfBread), Held(Glass5)));
        client.Run(60);
        Take(2);
        Assert.Equal((bread + 1, glasses + 2), (Held(PurseOfBread), Held(Glass5)));
        Assert.Equal("2 / 30", client.Text("Label_CurrentAttendance"));

        // After the last present another calendar begins, however long it took.
        client.Server.State.Players[0].Attendance.Taken = [.. Enumerable.Repeat(client.In(() => LocalServer.Now) - 60, 30)];
        EventAttendanceDlg.Visit();
        client.Run(1);
        Assert.Equal("0 / 30", client.Text("Label_CurrentAttendance"));
        Take(1);
        Assert.Equal(bread + 2, Held(PurseOfBread));
    }

    [Fact]
    public void A_harvest_does_an_event_quest_which_is_paid_by_mail_and_stamped_once()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        var ann = client.Server.State.Players[0];
        var farm = ann.Buildings.Find(building => building.Kind == KIND_BUILD_FARM)!;
        SendBytes(b => b.GS_PRODUCTION_REQ(farm.Id));
        // The reward is not credited directly, so the test waits for a quest mail that has a
        // present attached.
        client.Until(() => ann.Mails!.Exists(mail => mail.Title == "SYSTEM_MAIL_QUEST_TITLE" && mail.HasPresent));
        // The harvest also brings up a popup that goes away by itself; the test waits for both, so
        // that it does not cover the list opened next.
        client.Until(() => UIFormManager.Instance.isShow<PopUpSetBuffDlg>());
        client.Until(() => !UIFormManager.Instance.isShow<PopUpSetBuffDlg>());

        // The second look shows that reopening the list does not add a stamp for the same harvest.
        for (var look = 0; look < 2; look++)
        {
            EventMissionDlg.Visit();
            client.Until(() => UIFormManager.Instance.isShow<EventMissionDlg>());
            client.Run(1);
            Assert.Equal(1, Stamps());
            UIFormManager.Instance.AllClear();
            client.Run(0.5f);
        }
    }

    [Fact]
    public void No_event_quest_asks_for_dice_before_the_gambling_house_has_opened()
    {
        using var client = new TestClient();
        client.Server.Step(14 * 24 * 60 * 60);
        client.EnterPort("ann");
        Assert.False(AsksForDice());
        // The castle is raised in the server's state while the client stays connected, so the
        // quest has to appear on the next visit without a new login.
        client.Server.State.Players[0].Castle.Level = Opening.OfHouse(KIND_BUILD_GAMBLINGHOUSE);
        Assert.True(AsksForDice());

        bool AsksForDice()
        {
            UIFormManager.Instance.AllClear();
            EventMissionDlg.Visit();
            client.Until(() => UIFormManager.Instance.isShow<EventMissionDlg>());
            client.Run(1);
            // Rows outside the scene are passed over, as a row can exist without being shown.
            return Node.FindActive("EventMissionDlg")!.AllBelow<GridItem_EventMission>()
                .Any(row => row.Node.OnInScene && row.Record.Condition == (int)eEVENTCONDITION_TYPE.GAMBLE);
        }
    }

    /// <summary>
    /// Needs the mission window to be open, because FindActive must find its node.
    /// </summary>
    static int Stamps() => Node.FindActive("EventMissionDlg")!.AllBelow<GridItem_EventMission>()
        .Count(row => row.IsActive(GridItem_EventMission.Components.Sprite_Check));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_open_list_of_event_quests_follows_and_a_closed_one_stays_closed(bool closes)
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        EventMissionDlg.Visit();
        client.Until(() => UIFormManager.Instance.isShow<EventMissionDlg>());
        client.Run(1);
        Assert.Equal(0, Stamps());

        // Set after the list has opened once, so the delay hits the refresh that follows the
        // harvest. Its answer is still under way when the window is closed a second later, and
        // must not open it again.
        client.Server.Faults[ePACKET_ID.GS_EVENT_MISSION_LIST_GET_ACK] = new(Delay: 2);
        var farm = client.Server.State.Players[0].Buildings.Find(building => building.Kind == KIND_BUILD_FARM)!;
        SendBytes(b => b.GS_PRODUCTION_REQ(farm.Id));
        client.Run(1);
        if (closes) UIFormManager.Instance.FindUIForm<EventMissionDlg>()!.Close();
        client.Run(10);
        Assert.Equal(!closes, UIFormManager.Instance.isShow<EventMissionDlg>());
        if (!closes) Assert.Equal(1, Stamps());
    }

    [Fact]
    public void The_flotsam_market_takes_what_there_is_enough_of_until_the_traders_have_had_enough()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        var (bread, wood) = (Held(PurseOfBread), Held(PurseOfWood));
        UIFormManager.Instance.OpenUIForm<PeriodEventDlg>();
        client.Run(1);
        void Trade()
        {
            var row = Node.FindActive("PeriodEventDlg")!.AllBelow<GridItem_PeriodEvent>()
                .First(row => row.Record.eventRewards[0].itemKind == PurseOfWood);
            client.Tap(row.GetGameObject(GridItem_PeriodEvent.Components.Button_Trade)!);
            client.Run(1);
            // A refused trade opens no package window, hence the null check.
            UIFormManager.Instance.FindUIForm<GetItemPackageDlg>()?.Close();
            client.Run(1);
        }
        for (var times = 0; times < 3; times++) Trade();
        // One trade turns 3 bread into 2 wood. Three attempts cost 6 and bring 4, so the third was
        // refused, and not for lack of bread: the trade after midnight goes through without new
        // supplies.
        Assert.Equal((bread - 6, wood + 4), (Held(PurseOfBread), Held(PurseOfWood)));
        // Client and server must agree, so a refused trade has not been booked on one side alone.
        Assert.Equal(client.Server.State.Players[0].Items[PurseOfWood], Held(PurseOfWood));

        client.Server.Step(24 * 60 * 60);   // midnight comes to who is still there
        client.Run(2);
        Trade();
        Assert.Equal((bread - 9, wood + 6), (Held(PurseOfBread), Held(PurseOfWood)));
    }

    [Fact]
    public void The_first_week_of_gifts_ends_with_a_ship_that_sails_in()
    {
        using var client = new TestClient();
        client.EnterPort("ann");
        client.Run(2);
        var ann = client.Server.State.Players[0];
        (ann.DaysCome, User.Instance.DailyBonus.m_i32NumberOfDays) = (6, 6);
        var ships = ann.Ships.Count;
        Questions.Ask(b => b.GS_DAILY_BONUS_REQ(UserID: User.Instance.UID));
        // The ship is checked while its arrival is still playing, so both sides own it before the
        // show ends.
        client.Until(() => EventDirectionQueueManager.Instance.IsRunningEvent());
        Assert.Equal(ships + 1, ann.Ships.Count);
        Assert.NotNull(User.Instance.Ships.GetShipFromShipID(ann.Ships[^1].Id));
        // The arrival may run long, hence the larger limit of 60.
        client.Until(() => !EventDirectionQueueManager.Instance.IsRunningEvent(), 60);
        client.Tap("Button_ShopItem");   // the bars are back, and nothing blocks them
    }
}
