using static GaleHarbour.GameDefine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class BattleForecastTests
{
    /// <summary>The castle at which each kind of ship can be built.</summary>
    static readonly int[] Yards = [1, 2, 4, 6, 9, 12, 15, 18, 21, 24, 27, 30];

    // how far a player gets whose ships and crews are the best that his castle allows: the pace of the game hangs on it
    [Theory]
    [InlineData(1, 1, 6)]
    [InlineData(3, 4, 9)]
    [InlineData(5, 7, 13)]
    [InlineData(10, 12, 20)]
    [InlineData(16, 19, 26)]
    [InlineData(20, 23, 29)]
    [InlineData(28, 29, 40)]
    public void Monsters_are_a_match_for_the_fleets_of_their_day(int castle, int beaten, int tooStrong)
    {
        using var client = new TestClient();
        var (kind, troop) = (Yards.Count(yard => yard <= castle), 1 + castle * 11 / 30);
        ReportShip[] fleet = [.. Enumerable.Range(0, Math.Min(5, 2 + castle / 2)).Select(i => Newest(i))];
        Assert.True(BattleForecast.Of(fleet, TableMonsterInfo.Instance.Get(beaten)!) >= BattleForecast.Odds.Costly);
        Assert.Equal(BattleForecast.Odds.Lost, BattleForecast.Of(fleet, TableMonsterInfo.Instance.Get(tooStrong)!));

        ReportShip Newest(int i)
        {
            var row = TableShipInfo.Instance.Get(Math.Max(1, kind - i % 2), 1)!;
            var crew = ReportTroops.Of([KeyValuePair.Create(troop, row.specPirates)]);
            return new ReportShip(1000 + i, row.shipKind, 1, ShipStats.Of(row), 1, crew).WithOwnHands();
        }
    }

    [Theory]
    [InlineData(1, "An easy victory.", true)]
    [InlineData(12, "Too strong for your fleet.", false)]
    public void What_the_player_is_told_at_a_monster_comes_true(int level, string told, bool wins)
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var me = client.Server.State.Players[0];
        me.BeatenLevel = level - 1;
        var monster = client.Server.Sea.Nearest(me.IsleX, me.IsleY, thing => thing.What == Occupancy.Monster && thing.Kind == level)!;
        GameCameraController.Instance!.SetPosition(PublicUIMethod.GetFinalCamPos(monster.X, monster.Y), true);
        client.Until(() => FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(monster.X, monster.Y) != null);
        FieldObject.CurFieldObject = FieldMapManager.Get(FieldType.PVP)!.fManager.GetFieldObject(monster.X, monster.Y);
        UIFormManager.Instance.OpenUIForm<MonsterInfoDlg>();
        Assert.Equal(told, client.Text("Label_Odds"));
        Assert.Equal(level > 10, client.Text("Label_About").Contains("Water is strong"));   // what helps against an elder

        new FieldOrder(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, eFIELD_MOVE_GOTO.GOTO_BATTLE, monster.X,
            monster.Y).Send([.. me.Ships.Select(ship => ship.Id)]);
        client.Run(0.5f);
        client.Server.Step(1000);
        client.Run(1);
        var note = Assert.Single(User.Instance.mailBox.HuntingMails);
        Assert.Equal((level, wins), (note.MonsterKind, note.IsWin));

        UIFormManager.Instance.FindUIForm<MonsterInfoDlg>()?.Close();
        if (!wins)
        {
            client.Tap("Button_NoviceGuide");   // what helps comes first
            client.Tap("Button_Storage");
        }
        client.Tap("Button_ReportMail");
        client.Tap("Button_Replay");
        client.Until(() => GameMain.IsReplayBattleStage);
    }

    [Fact]
    public void A_note_offers_no_battle_of_older_rules_to_be_watched()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var (state, now) = (client.Server.State, ServerClock.Now);
        foreach (var id in (int[])[1, 2])
        {
            var fought = FoughtBattle.Fight(Practice.Of(ships: 1, port: false, seed: id));
            state.Battles.Add(new() { Id = fought.Sides.Id, Size = fought.Report.Length, Report = BattleReport.Zip(fought.Report) });
            state.Players[0].Hunts.Add(new() { Id = id, At = now, Battle = fought.Sides.Id, Monster = 1 });
            state.Players[0].BossFights.Add(new() { Id = id, At = now, Battle = fought.Sides.Id, Monster = 1 });
        }
        PortAttackTests.Age(state.Battles[0]);
        client.Server.Sessions[0].At<NotesDesk>().SendHunts();
        client.Server.Sessions[0].At<BossesDesk>().SendBossNotes();
        client.Run(1);
        Assert.Equal([true, false], User.Instance.mailBox.HuntingMails.Select(note => note.BattleID != 0));
        Assert.Single(User.Instance.mailBox.WorldBossMails, note => note.BattleID != 0);
        client.Tap("Button_ReportMail");
        client.Run(1);
        Assert.Single(Node.FindActive("Grid_Report_Monster")!.AllBelow<Button>(), button => button.Node is { Name: "Button_Replay", OnInScene: true });
    }

    [Fact]
    public void Notes_of_the_alliances_buildings_hide_no_hunt()
    {
        using var client = new TestClient();
        client.EnterSea("captain");
        var (me, session, now) = (client.Server.State.Players[0], client.Server.Sessions[0], ServerClock.Now);
        me.HouseNotes.Add(new() { Id = 1, At = now - 600, Kind = GameDefine.KIND_BUILD_GUILD_FENCE, Lost = 5, Left = 5, Most = 10 });
        me.Hunts.Add(new() { Id = 2, At = now, Monster = 1 });
        session.At<AllianceHousesDesk>().SendHouseNotes();
        session.At<NotesDesk>().SendHunts();
        client.Run(1);
        client.Tap("Button_ReportMail");
        client.Tap("Button_Storage");
        client.Until(() => Node.FindActive("Grid_Report_Monster") != null);
        Assert.Empty(me.HouseNotes);
    }
}
