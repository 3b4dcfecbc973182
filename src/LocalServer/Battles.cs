namespace GaleHarbour.Server;

/// <summary>Fights battles out, and keeps their reports for whoever wants to see them.</summary>
public sealed class Battles(LocalServer server)
{
    const int Kept = 50;

    List<KeptBattle> All => server.State.Battles;

    public FoughtBattle Fight(ReportLord[] attackers, ReportLord[] defenders, bool isHunt = false)
    {
        var id = Encounter.NewId(server.Chance, (uint)server.State.NextId());
        var battle = FoughtBattle.Fight(new(id, attackers, defenders) { IsHunt = isHunt });
        All.Add(new() { Id = battle.Sides.Id, Size = battle.Report.Length, Report = BattleReport.Zip(battle.Report) });
        if (All.Count > Kept) All.RemoveAt(0);
        return battle;
    }

    public KeptBattle? Get(long id) => All.Find(battle => battle.Id == id);
}
