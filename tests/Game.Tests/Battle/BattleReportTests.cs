using GaleHarbour.Server;

namespace GaleHarbour.Tests;

public class BattleReportTests
{
    [Fact]
    public void Whoever_fights_by_the_report_comes_to_the_same_end()
    {
        using var client = new TestClient();
        for (var seed = 1; seed <= 1000; seed++)
        {
            var fought = FoughtBattle.Fight(Practice.Of(1 + seed % 20, seed % 3 == 0, seed));
            var report = BattleReport.Unzip(BattleReport.Zip(fought.Report), fought.Report.Length);
            var battle = new Battle(report);
            while (battle.Next != BattlePhase.None) battle.Run();
            Assert.Equal(report.CheckSum!.CheckValue, battle.Checks.Values);
            Assert.Equal(report.Base!.IsAttackerWin, battle.Winner == WinType.ATTACK);
            foreach (var ship in fought.Sides.Attackers[0].Ships)
                Assert.Equal(ship.Crew.Sum(troops => troops.Count),
                    fought.Losses(ship).Sum(left => left.Survived + left.Injured + left.Dead));
        }
    }

    /// <summary>
    /// A port was attacked when the game was younger. Whoever changes the rules raises CONST_REPLAY_VERSION, so that nobody sees another
    /// end than his letter told, and keeps a newer battle here.
    /// </summary>
    [Fact]
    public void A_battle_of_older_days_ends_as_it_did()
    {
        using var client = new TestClient();
        var kept = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Battle", "KeptBattle.bin"));
        Assert.True(BattleReport.CanBeShown(BattleReport.Zip(kept), kept.Length));
        var report = BattleReport.Read(kept);
        var battle = new Battle(report);
        while (battle.Next != BattlePhase.None) battle.Run();
        Assert.Equal(report.CheckSum!.CheckValue, battle.Checks.Values);
    }

    [Fact]
    public void A_damaged_report_is_refused_and_shows_nothing()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        var report = FoughtBattle.Fight(Practice.Of(5, true, 7)).Report;
        var zipped = BattleReport.Zip(report);
        foreach (var (bytes, size) in new[] { (zipped, 0), (zipped, report.Length - 1), (zipped, int.MaxValue),
            (zipped[..^40], report.Length), ([], 5), (BattleReport.Zip([]), 5) })
            Assert.Throws<InvalidDataException>(() => BattleReport.Unzip(bytes, size));

        var dice = new Random(1);
        for (var i = 0; i < 2000; i++)
        {
            var broken = report.ToArray();
            for (var j = 0; j < 4; j++) broken[dice.Next(broken.Length)] = (byte)dice.Next(256);
            try
            {
                var battle = new Battle(BattleReport.Unzip(BattleReport.Zip(broken), broken.Length));
                for (var phases = 0; battle.Next != BattlePhase.None; phases++)
                {
                    Assert.True(phases < 100);
                    battle.Run();
                }
            }
            catch (InvalidDataException) { }   // said so
        }

        BattleReplay.Watch(zipped, report.Length - 1);
        client.Run(0.5f);
        Assert.True(GameMain.IsTerritoryStage);
        Assert.Contains(client.Logged, line => line.Contains("bigger than original"));
    }

    [Fact]
    public void A_report_tells_by_how_much_a_lord_and_his_fittings_made_his_ships_better()
    {
        using var client = new TestClient();
        var elem = TableBuffElemInfo.Instance.GetAll().Values.First(elem =>
            elem.ContainsKind((int)eBUFF_STAT_KIND.BATTLE_SHIP_MAX_ENDURANCE) && elem.isMultiplier);
        var strong = new LordStrength(77, [(elem, 5)]);
        var plain = Practice.Of(1, false, 3);
        var ship = new FittedShip(5, 3, 1) { Crew = [new(1, 20)], Upgrades = [new(1, 2)] };
        var lord = new ReportLord(77, "Ada", 3, [strong.Ready(ship)]) { Buffs = strong.Buffs, IsInsured = true };
        var told = new BATTLE_RESULT(BattleReport.Read(FoughtBattle.Fight(plain with { Defenders = [lord] }).Report).Defenders[0]);

        Assert.Equal((1, 2), (told.Ships[0].Upgrades[0].Kind, told.Ships[0].Upgrades[0].Level));
        Assert.True(told.Insurance);
        var buff = Assert.Single(told.Buffs);
        Assert.Equal((int)eBUFF_STAT_KIND.BATTLE_SHIP_MAX_ENDURANCE, buff.Kind);
        var without = new LordStrength(77, []).Ready(ship)[eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY];
        Assert.Equal(lord.Ships[0][eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY], without * (1 + buff.Percentage / 10000), 2.0);
    }

    [Fact]
    public void Scouts_count_all_that_a_port_has_to_lose()
    {
        using var client = new TestClient();
        var row = TableShipInfo.Instance.Get(4, 1)!;
        ReportTroops[] Men(int count) => ReportTroops.Of([KeyValuePair.Create(4, count)]);
        var port = new ReportLord(1, "Old Barnaby", 10, [new(2, 4, 1, ShipStats.Of(row), 1, Men(row.specPirates))]) { Troops = Men(500) };
        var fought = FoughtBattle.Try(Practice.Of(30, false, 9) with { Defenders = [port] });
        Assert.True(fought.AttackerWins);
        Assert.Equal(fought.LostPower(port), SeenLord.Of(port).BattlePower, 2.0);
    }

    [Fact]
    public void A_fight_at_sea_can_be_watched_by_its_note()
    {
        using var client = new TestClient();
        client.EnterPort("admiral");
        var fought = client.Server.Battles.Fight(Practice.Of(3, false, 5).Attackers, Practice.Of(3, false, 6).Defenders);
        SendBytes(b => b.GS_BATTLE_DATA_GET_REQ(BattleID: fought.Sides.Id));
        client.Until(() => GameMain.IsReplayBattleStage);
        Assert.Equal(fought.Sides.Id, User.Instance.mailBox.CurrentFlatBattleData!.Base!.BattleID);
    }
}
