namespace GaleHarbour.Tests;

public class NavigatorSkillTests
{
    /// <summary>Whoever takes a navigator aboard must not be worse off than without him.</summary>
    [Fact]
    public void No_skill_of_a_navigator_costs_the_fleet_its_victory()
    {
        using var client = new TestClient();
        var skills = TableSkillBaseInfo.Instance.GetAll().Keys.Where(kind => kind < OrdinaryShot).ToArray();
        Assert.True(skills.Length > 10);
        Assert.All(skills, skill => Assert.InRange(Enumerable.Range(0, 10).Count(luck => Wins(skill, luck)), 9, 10));
    }

    const int OrdinaryShot = 1000;

    /// <summary>Three ships with such navigators meet three that are like them, with holes, fewer hands and nobody at the helm.</summary>
    static bool Wins(int skill, int luck)
    {
        const int Brig = 3;
        var row = TableShipInfo.Instance.Get(Brig, 1)!;
        ReportShip Ship(int uid, double manned) => new(uid, Brig, 1, ShipStats.Of(row), Sound: manned,
            ReportTroops.Of(new Dictionary<int, int> { [Brig] = (int)(manned * row.specPirates) }));
        ReportLord mine = new(1, "", 1, [.. Enumerable.Range(1, 3)
            .Select(uid => Ship(uid, 1) with { MateKind = 1, MateLevel = 1, Skills = [(skill, 1)] })]);
        ReportLord theirs = new(2, "", 1, [.. Enumerable.Range(11, 3).Select(uid => Ship(uid, 0.7))]);
        return FoughtBattle.Try(new(Encounter.NewId(new(luck), 0), [mine], [theirs]) { IsHunt = true }).AttackerWins;
    }
}
