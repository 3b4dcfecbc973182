using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public sealed class TowerTests : IDisposable
{
    readonly TestClient _client = new();

    Player Ann => _client.Server.State.Players[0];

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Who_leads_in_the_nightmare_is_known_on_its_floors()
    {
        const int Nightmare = (int)GameDefine.eTOWER_OF_CHALLENGE_DIFFICULTY.NIGHTMARE;
        _client.EnterPort("ann");
        _client.Server.Step(14 * 24 * 60 * 60);
        var first = TableTowerOfChallengeInfo.Instance.GetFirstStageKind(Ann.Tower.Season, Nightmare);
        for (var floor = 0; floor < 3; floor++)
        {
            string[] known = [];
            Questions.Ask(b => b.GS_TOWEROFCHALLENGE_NIGHTMARE_RANK_LIST_GET_REQ(0, first + floor),
                ack => known = [.. ack.AccPointRankInfo.Select(lord => lord.UserName)]);
            _client.Until(() => known.Length > 0);
            Assert.Equal(_client.Server.Rounds.Cave.RankingOf(Ann.Tower.Season).Take(known.Length).Select(lord => lord.Who.Name), known);
        }
    }

    /// <summary>The player's fleet lies before the cave.</summary>
    void SailToTheCave()
    {
        _client.EnterSea("ann");
        User.Instance.ForceMoveFieldStage(FieldType.PVP, FieldMapManager.GetTradePortCamPosition(GameDefine.TOWER_OF_CHALLENGE_PORT));
        _client.Until(() => Cave != null);
        ChooseAtTheCave();
        _client.Tap("Button_Best");
        _client.Tap("Button_Sailing");
        _client.Until(() => ChallengesMethod.Waiting != null, 400);
    }

    static FieldFixture? Cave =>
        FieldMapManager.Get(FieldType.PVP)?.Node.AllBelow<FieldFixture>()
            .FirstOrDefault(isle => isle.portId == GameDefine.TOWER_OF_CHALLENGE_PORT);

    /// <summary>Takes the first thing that the cave's menu offers.</summary>
    void ChooseAtTheCave()
    {
        Cave!.OnClick();
        _client.Until(() => UIFormManager.Instance.isShow<MainFieldSelectDlg>());
        _client.Run(1);
        _client.Tap(_client.In(() => UIFormManager.Instance.FindUIForm<MainFieldSelectDlg>()!.Node.Find("Button_Menu1")!));
    }

    void LeaveBattle()
    {
        _client.Until(() => Node.FindActive("Button_Skip") != null);
        _client.Tap("Button_Skip");
        _client.Tap("Button_Yes");
        _client.Until(() => GameMain.IsFieldStage && FieldStage._InitComplete);
    }

    [Fact]
    public void A_fight_whose_answer_gets_lost_can_be_begun_again()
    {
        const ePACKET_ID Fight = ePACKET_ID.GS_FIELD_COMMAND_CHALLENGE_BATTLE_REQ;
        SailToTheCave();
        ChooseAtTheCave();
        _client.Until(() => UIFormManager.Instance.isShow<ChallengesMapDlg>());
        _client.Server.Faults[Fight] = new(Drop: true);
        _client.Tap("Button_Challenge");
        _client.Run(20);
        Assert.Empty(Ann.Tower.Floors);
        _client.Server.Faults[Fight] = Fault.None;
        _client.Tap("Button_Challenge");
        LeaveBattle();
        Assert.Single(Ann.Tower.Floors);
    }

    [Fact]
    public void A_double_click_fights_once_and_after_two_battles_in_a_row_the_page_is_there_again()
    {
        SailToTheCave();
        ChooseAtTheCave();
        _client.Until(() => UIFormManager.Instance.isShow<ChallengesMapDlg>());
        _client.Run(1);
        var stamina = Ann.Stamina;
        _client.DoubleTap("Button_Challenge");
        LeaveBattle();
        Assert.Equal(stamina - 5, Ann.Stamina);

        var floor = TableTowerOfChallengeInfo.Instance.Get(Ann.Tower.Season, 1)!;
        ChallengesMethod.Fight(floor);
        ChallengesMethod.Fight(floor);
        LeaveBattle();
        _client.Run(1);
        Assert.Equal(stamina - 15, Ann.Stamina);
        Assert.True(UIFormManager.Instance.isShow<ChallengesMapDlg>());
    }

    [Fact]
    public void Nobody_else_is_shown_what_a_battle_has_brought_that_the_title_has_ended()
    {
        SailToTheCave();
        ChooseAtTheCave();
        _client.Until(() => UIFormManager.Instance.isShow<ChallengesMapDlg>());
        _client.Run(1);
        _client.Tap("Button_Challenge");
        _client.Until(() => GameMain.IsReplayBattleStage);
        CAutoRelogin.Instance.OnReloginFailed("somebody else signs in");
        _client.SignIn("bob");
        _client.Run(3);
        Assert.False(UIFormManager.Instance.isShow<ChallengesRewardListDlg>());
    }

    [Fact]
    public void A_floor_is_won_its_stars_are_paid_once_and_the_next_one_opens()
    {
        SailToTheCave();
        // The best hands
        foreach (var ship in Ann.Ships.Where(ship => ship.Crew.Count > 0)) ship.Crew = new() { [9] = ship.Crew.Values.Sum() };
        ChooseAtTheCave();
        _client.Until(() => UIFormManager.Instance.isShow<ChallengesMapDlg>());
        _client.Run(1);
        Assert.Equal("1. The Ferryman's Boy", _client.Text("Label_Captain"));
        var place = GameCameraController.Instance!.CamGroundPosition;
        var (stamina, crews) = (Ann.Stamina, Ann.Ships.Sum(ship => ship.Crew.Values.Sum()));
        _client.Tap("Button_Challenge");
        LeaveBattle();
        _client.Until(() => UIFormManager.Instance.isShow<ChallengesRewardListDlg>());
        _client.Run(2);
        Assert.InRange(Vector3.Distance(place, GameCameraController.Instance.CamGroundPosition), 0, 1);   // the cave still lies there
        var floor = Ann.Tower.Floors[1];
        Assert.Equal((3, stamina - 5, crews), (floor.Grade, Ann.Stamina, Ann.Ships.Sum(ship => ship.Crew.Values.Sum())));
        var paid = TableTowerOfChallengeRewardInfo.Instance.GetStageRewards(1, 1).SelectMany(row => row.RewardItems).ToArray();
        Assert.All(paid, item => Assert.Equal(Ann.Items[item.kind], Inventory.Instance.GetItemKindNum(item.kind)));
        var items = Ann.Items.ToDictionary();
        _client.Tap("Button_Close");
        Assert.Equal("2. Two Tired Smugglers", _client.Text("Label_Captain"));

        // The same floor again: a battle, but no reward.
        _client.In(() => UIFormManager.Instance.FindUIForm<ChallengesMapDlg>()!.Node.AllBelow<GridItem_ChallengeNode>()
            .First(row => row.Record.Row.Kind == 1)).Node.Get<Listener>()!.Click!(null!);
        _client.Tap("Button_Challenge");
        LeaveBattle();
        _client.Run(1);
        Assert.False(UIFormManager.Instance.isShow<ChallengesRewardListDlg>());
        Assert.Equal(items, Ann.Items);
        Assert.Equal("1. The Ferryman's Boy", _client.Text("Label_Captain"));   // who tries again stays there
    }

    [Fact]
    public void The_last_hard_floor_frames_the_best_navigator_of_the_fleet()
    {
        const int Hard = (int)GameDefine.eTOWER_OF_CHALLENGE_DIFFICULTY.HARD;
        SailToTheCave();
        var last = TableTowerOfChallengeInfo.Instance.GetByDiff(Ann.Tower.Season, Hard)![^1].Kind;
        Ann.Tower.Floors[last - 1] = new() { Grade = 1 };
        var fleet = Ann.Fleets.Single();
        foreach (var id in fleet.Ships)
        {
            var ship = Ann.Ships.Find(ship => ship.Id == id)!;
            (ship.Kind, ship.Crew) = (16, new() { [12] = 1_000_000 });
            ship.Durability = ship.Row!.durability;
        }
        Ann.Navigators.Add(new() { Id = 77, Kind = GameDefine.SHIP_MATE_KIND_ROOK_VANNOR, MetAt = 1, Ship = fleet.Ships[0] });
        SendBytes(b => b.GS_FIELD_COMMAND_CHALLENGE_BATTLE_REQ(ShipGroupID: fleet.Id, Value2: last));
        _client.Until(() => Ann.Tower.Floors.ContainsKey(last));
        _client.Until(() => User.Instance.Ships.GetShipFromShipID(fleet.Ships[0])!.shipMateBorderType != 0);
        Assert.Contains(Ann.Mails!, mail => mail.Title == "SYSTEM_MAIL_FRAME_TITLE");
    }

    [Fact]
    public void The_nightmare_ends_with_its_season()
    {
        SailToTheCave();
        Ann.Fleets.Single().Dreams = true;
        _client.Server.Sessions[0].At<Server.FleetsDesk>().Tell(Ann.Fleets.Single());
        _client.Until(() => ChallengesMethod.IsNightmareOpen);
        Ann.Tower = new() { Season = Ann.Tower.Season - 1 };   // which is over
        _client.Until(() => !ChallengesMethod.IsNightmareOpen);
    }

    [Fact]
    public void The_nightmare_ends_when_the_harbour_sails_out_and_not_when_it_comes_home()
    {
        SailToTheCave();
        var sea = _client.Server.Sea;
        var (x, y) = (from across in Enumerable.Range(8, 12) from up in Enumerable.Range(8, 12) select (X: Ann.IsleX + across, Y: Ann.IsleY + up))
            .First(at => sea.IsFree(at.X, at.Y, Sea.IsleSize));
        Ann.Fleets.Single().Dreams = true;
        SendBytes(b => b.GS_FIELD_MOVE_ASSAULT_ISLE_REQ(CellX: x, CellY: y));
        _client.Until(() => Ann.Outing != null);
        Assert.False(Ann.Fleets.Single().Dreams);

        Ann.Fleets.Single().Dreams = true;
        SendBytes(b => b.GS_FIELD_ASSAULT_RETREAT_REQ());
        _client.Until(() => Ann.Outing == null);
        Assert.True(Ann.Fleets.Single().Dreams);
    }
}
