using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class ReplayTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    static T? Form<T>() where T : UIForm => UIFormManager.Instance.FindUIForm<T>();
    static bool Shows<T>() where T : UIForm => Form<T>() is { Visible: true, Closing: false };

    void Watch(Encounter sides)
    {
        _client.EnterPort("Ada");
        BattleReplay.Watch(sides);
    }

    /// <summary>Both see the same end, whether they watch every shot or go on at once, and are back in port afterwards.</summary>
    [Theory]
    [InlineData(1, false, 1, false)]   // decided by the guns
    [InlineData(3, false, 7, false)]
    [InlineData(12, false, 5, true)]
    [InlineData(2, true, 10, false)]   // boarding, the port, and the landing
    public void A_battle_is_shown_to_its_end(int ships, bool port, int seed, bool skips)
    {
        var sides = Practice.Of(ships, port, seed);
        Watch(sides);
        _client.Until(() =>
        {
            if (Shows<BattleReplayProgressDlg>()) Form<BattleReplayProgressDlg>()!.Close();
            if (skips && Node.FindActive("Button_Forward") is { } next) next.Get<Listener>()!.Click!(next);
            return Node.FindActive("Result") != null;
        }, 180);
        Assert.Equal(FoughtBattle.Try(sides).AttackerWins, Node.FindActive("Label_Replay_Att_Win") != null);
        Assert.Equal("", string.Join('\n', _client.Logged.Where(line => line.Contains("Exception"))));
        Assert.DoesNotContain("hulls lost 0,", _client.Text("Label_Reason"));   // whoever wins by his guns has hit something

        _client.Tap("Back_Collider");
        _client.Until(() => GameMain.IsTerritoryStage);
        _client.Run(1);
        Assert.Null(Node.FindActive("@ReplayRoot"));
        Assert.NotNull(Node.FindActive("MainTopDlg"));
    }

    [Fact]
    public void Whoever_defends_sees_his_own_fleet_before_him()
    {
        _client.EnterPort("Ada");
        var sides = Practice.Of(3, false, 7);
        BattleReplay.Watch(sides with { Defenders = [sides.Defenders[0] with { Uid = User.Instance.UID, Name = "Ada", Level = 35 }] });
        _client.Until(() => Node.FindActive("Battle_Button") != null);
        Assert.Equal(("Ada", "Level 35"), (_client.Text("Label_AttackerTop_Name"), _client.Text("Label_AttackerTop_Level")));
        var ships = Node.FindActive("@ReplayRoot")!.AllBelow<BattleShip>();
        Assert.All(ships, ship => Assert.Equal(ship.GetShipUId > sides.Defenders[0].Uid, ship.IsOwn));
        Assert.All(ships, ship => Assert.Equal(ship.IsOwn, ship.Node.Pos.X < 0));
        Assert.All(sides.Attackers[0].Ships, painted => Assert.Equal(GameMain.Instance.sailTexures[painted.Sails[0]],
            ships.Single(ship => ship.GetShipUId == painted.Uid).Node.Find("Sails1")!.Get<MeshShow>()!.Overrides!.GetTexture("_MaskTex")));
    }

    /// <summary>Through boarding, the fire at his wall and the landing; nothing of his crews is forgotten on the way.</summary>
    [Fact]
    public void Whoever_defends_stands_on_the_left_to_the_end()
    {
        _client.EnterPort("Ada");
        var sides = Practice.Of(2, true, 127);
        var port = sides.Defenders[0] with { Uid = User.Instance.UID, Name = "Ada" };
        BattleReplay.Watch(sides with { Defenders = [port] });
        var crews = sides.Attackers.SelectMany(lord => lord.Ships).Sum(ship => ship.Crew.Sum(troops => troops.Count));
        _client.Until(() =>
        {
            if (Node.FindActive("Label_AttackerTop_Name") != null) Assert.Equal("Ada", _client.Text("Label_AttackerTop_Name"));
            if (Shows<BattleReplayProgressDlg>())
            {
                Assert.Contains($"of {crews:N0} hands", _client.Text("Label_AttackerSum"));
                Assert.True(Node.FindActive("Label_Defender")!.Pos.X < Node.FindActive("Label_Attacker")!.Pos.X);
                Form<BattleReplayProgressDlg>()!.Close();
            }
            if (Node.FindActive("Button_Forward") is { } next) next.Get<Listener>()!.Click!(next);
            return Node.FindActive("Result") != null;
        }, 180);
        Assert.Equal("Ada", _client.Text("Label_AttackerMatch_Name"));
        Assert.Equal(!FoughtBattle.Try(sides).AttackerWins, Node.FindActive("Label_Replay_Att_Win") != null);
    }

    [Fact]
    public void From_a_report_one_gets_to_the_end_at_once_and_back_to_the_report()
    {
        _client.EnterPort("Ada");
        var report = UIFormManager.Instance.OpenUIForm<MailboxDlg>()!;
        _client.Run(1);
        BattleReplay.BeginOver(null, report);
        BattleReplay.Watch(Practice.Of(2, true, 10));
        _client.Until(() => Node.FindActive("Battle_Button") != null);
        _client.Tap("Button_End");
        _client.Until(() => Node.FindActive("Result") != null, 20);
        _client.Tap("Back_Collider");
        _client.Until(() => Shows<MailboxDlg>());
        Assert.True(GameMain.IsTerritoryStage);
    }

    [Fact]
    public void A_tap_chooses_whose_crews_are_seen()
    {
        _client.EnterPort("Ada");
        var (sides, groups) = Enumerable.Range(1, 100).Select(seed => Practice.Of(6, false, seed)).Select(sides => (sides, Boarding(sides)))
            .First(battle => battle.Item2.Count > 1);
        BattleReplay.Watch(sides);
        GroupMatch? choice = null;
        _client.Until(() =>
        {
            if (Shows<BattleReplayProgressDlg>()) Form<BattleReplayProgressDlg>()!.Close();
            if (Node.FindActive("Button_Forward") is { } next) next.Get<Listener>()!.Click!(next);
            return (choice = Node.FindActive("@ReplayRoot")?.GetBelow<GroupMatch>()) != null;
        }, 60);
        _client.Run(2);
        var group = groups[1];
        var ship = choice!.Node.AllBelow<BattleShip>().First(ship => ship.GetShipUId == group[0].GetShipUID());
        var at = Camera.All[0].WorldToScreen(ship.Node.Pos + new Vector3(0, 0.2f, 0));
        _client.Drag(new(at.X, at.Y), new(at.X, at.Y));
        Assert.Equal(1, choice.Group);
        _client.Until(() => Node.FindActive("Battle_Button") != null);
        var first = group.SelectMany(ship => ship.m_ListUnits).GroupBy(unit => unit.m_Kind).MinBy(kind => kind.Key)!;
        Assert.Equal(first.Sum(unit => unit.m_Count).ToString(), _client.Text("Label_All_Ship_Durability_L_01"));

        static List<List<CombatShip>> Boarding(Encounter sides)
        {
            var battle = new Battle(BattleReport.Read(FoughtBattle.Fight(sides).Report));
            battle.Run();
            return battle.Next == BattlePhase.SeaCombat ? ((SeaCombatRecord)battle.Run()).Attacker.m_GroupList : [];
        }
    }

    void SkipTo<T>() where T : UIForm => _client.Until(() =>
    {
        if (Node.FindActive("Button_Forward") is { } next) next.Get<Listener>()!.Click!(next);
        return Shows<T>();
    }, 60);

    [Fact]
    public void After_the_gunfire_one_sees_which_ship_did_what_and_opens_each_lord()
    {
        var sides = Practice.Rally(4, 7);
        var fire = (SeaFireRecord)new Battle(BattleReport.Read(FoughtBattle.Fight(sides).Report)).Run();
        Watch(sides);
        SkipTo<BattleReplayProgressDlg>();
        var dialog = Form<BattleReplayProgressDlg>()!;
        List<GridItem_BattleProgress.Info> Lines() => [.. dialog.GetControl<InfinityGrid>(
            BattleReplayProgressDlg.Components.Grid_Attacker_Gage).DataList.Cast<GridItem_BattleProgress.Info>()];
        Assert.Equal(sides.Attackers.Select(lord => lord.Name).Order(), Lines().Select(line => line.Name).Order());
        _client.Tap("Row");
        Assert.Equal(2 + sides.Attackers[0].Ships.Length, Lines().Count);

        _client.Tap("Button_TabAttack");
        Assert.Equal(fire.Attacker.m_ListShips.Select(ship => $"{fire.Reports[ship.GetShipUID()].sum_FireDamage:N0}").Order(),
            Lines().Select(line => line.Told).Order());
    }

    [Fact]
    public void Where_several_attack_a_port_one_sees_who_holds_it()
    {
        var sides = Practice.Of(4, port: true, 127);
        var leader = sides.Attackers[0];
        Watch(sides with
        {
            Attackers = [leader with { Ships = leader.Ships[..2] },
                leader with { Uid = leader.Uid + 500, Name = "Odalys Finch", Ships = leader.Ships[2..] }],
        });
        var title = NTextManager.Instance.GetText("UI_BATTLE_LANDING_FIREFIGHT_RESULT");
        _client.Until(() =>
        {
            if (Shows<BattleReplayProgressDlg>() && _client.Text("Label_Title") == title) return true;
            if (Shows<BattleReplayProgressDlg>()) Form<BattleReplayProgressDlg>()!.Close();
            if (Node.FindActive("Button_Forward") is { } next) next.Get<Listener>()!.Click!(next);
            return false;
        }, 180);
        var lines = Form<BattleReplayProgressDlg>()!.GetControl<InfinityGrid>(BattleReplayProgressDlg.Components.Grid_Defender_Gage)
            .DataList.Cast<GridItem_BattleProgress.Info>().ToArray();
        Assert.True(lines.Length > 1);   // his wall and each kind of his troops
        Assert.All(lines, line => Assert.True(line.Left.Most > 0));
    }

    [Fact]
    public void A_monster_fights_as_itself_and_its_brood_comes_aboard()
    {
        Watch(Practice.Hunt(1, 1));
        _client.Until(() => Node.FindActive("Battle_Button") != null);
        Assert.All(Node.FindActive("@ReplayRoot")!.AllBelow<BattleShip>(), ship => Assert.Equal(!ship.IsOwn, ship.Look.IsBeast));
        SkipTo<BattleReplayProgressDlg>();
        Form<BattleReplayProgressDlg>()!.Close();
        _client.Until(() => Node.FindActive("@ReplayRoot")!.GetBelow<BattleUnit>() is { IsFighting: true }, 60);
        Assert.Contains(Node.FindActive("@ReplayRoot")!.AllBelow<BattleUnit>(), unit => unit.IsBeast);
        Assert.Contains(Node.FindActive("@ReplayRoot")!.AllBelow<BattleUnit>(), unit => !unit.IsBeast);
    }

    [Fact]
    public void Whoever_has_seen_enough_can_leave_at_any_time()
    {
        Watch(Practice.Of(5, false, 3));
        _client.Run(1);   // before the first ship is seen
        UIFormManager.Instance.onEscape();
        _client.Run(1);
        UIFormManager.Instance.onEscape();   // no, go on
        _client.Until(() => Node.FindActive("Battle_Button") != null);
        var ship = Node.FindActive("@ReplayRoot")!.AllBelow<BattleShip>().First(ship => ship.IsOwn);
        var at = Camera.All[0].WorldToScreen(ship.Node.Pos + new Vector3(0, 0.2f, 0));
        _client.Drag(new(at.X, at.Y), new(at.X, at.Y));
        Assert.Equal($"{ship.curDurabillity:N0}/{ship.maxDurabillity:N0}", _client.Text("Label_Ship_Durability_L"));
        _client.Tap("Button_Speed");
        Assert.Equal("×2", _client.Text("Button_Speed"));
        _client.Tap("Button_Skip");
        _client.Tap("Button_Yes");
        _client.Until(() => GameMain.IsTerritoryStage);
    }

    [Fact]
    public void All_that_is_told_while_a_battle_is_watched_can_be_read_after_it()
    {
        Watch(Practice.Of(5, false, 3));
        _client.Until(() => Node.FindActive("Battle_Button") != null);
        string[] news = ["Your memory has faded.", "Somebody has beaten your fleet."];
        foreach (var text in news) _client.In(() => PopUpAlarmDlg.Tell(text));
        _client.Tap("Button_Skip");
        _client.Tap("Button_Yes");
        foreach (var text in news)
        {
            _client.Until(() => Node.FindActive("PopUpAlarmDlg")?.AllBelow<Label>().Any(label => label.ProcessedText == text) == true);
            _client.In(() => PopUpAlarmDlg.Tell("The walls are repaired."));   // comes at once, and drops none that still waits
        }
    }

    /// <summary>What the log tells of the shots adds up to what the ships have dealt out; a tap tells more.</summary>
    [Fact]
    public void The_gunfire_can_be_read()
    {
        _client.EnterPort("Ada");
        var report = BattleReport.Read(FoughtBattle.Fight(Practice.Of(5, false, 7)).Report);
        var fire = (SeaFireRecord)new Battle(report).Run();
        var log = new SeaFireLog(fire, oursAttack: true);
        Assert.Equal(fire.Reports.Values.Sum(ship => ship.sum_FireDamage), log.Acts.Sum(act => act.Damage));

        BattleReplaySeaFireLogDlg.OpenFor(report);
        _client.Tap(Node.FindActive("Label_ShipName")!.GetAbove<GridItem_BattleSeaFireLog>()!.Node);
        Assert.Contains("left", _client.Text("Label_Details"));
    }
}
