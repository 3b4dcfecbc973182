namespace GaleHarbour.Server;

/// <summary>Fights battles out, and keeps their reports for whoever wants to see them.</summary>
public sealed class Battles(LocalServer server)
{
    const int Kept = 50;

    List<KeptBattle> All => server.State.Battles;

    /// <summary>Neighbours who have changed their alliance fight under its flag.</summary>
    void Flag(ReportLord lord)
    {
        if (server.Chat.Find(lord.Uid) is { IsNeighbour: true } who && who.Name == lord.Name)
            (lord.Guild, lord.Flag) = (who.Alliance, server.Alliances.Find(who.AllianceId)?.Flag ?? 0);
    }

    internal Port Flag(Port port)
    {
        Flag(port.Lord);
        return port;
    }

    public FoughtBattle Fight(ReportLord[] attackers, ReportLord[] defenders, bool isHunt = false, Func<FoughtBattle, ReportLord,
        JsonAsset>? spoils = null,
        Func<FlatBufferBuilder, Offset<Fb.EQUIPMENT>>? prize = null)
    {
        foreach (var lord in attackers.Concat(defenders)) Flag(lord);
        var id = Encounter.NewId(server.Chance, (uint)server.State.NextId());
        var battle = FoughtBattle.Fight(new(id, attackers, defenders) { IsHunt = isHunt, Spoils = spoils, Prize = prize });
        All.Add(new() { Id = battle.Sides.Id, Size = battle.Report.Length, Report = BattleReport.Zip(battle.Report) });
        if (All.Count > Kept) Forget();
        return battle;
    }

    /// <summary>More has been settled than the report tells.</summary>
    internal void Amend(FoughtBattle battle)
    {
        if (All.Find(kept => kept.Id == battle.Sides.Id) is not { } kept) return;
        battle.Amend();
        (kept.Size, kept.Report) = (battle.Report.Length, BattleReport.Zip(battle.Report));
    }

    readonly Dictionary<long, KeptBattle> _shown = [];

    /// <summary>A battle between others that players may watch; it is forgotten when the server ends.</summary>
    public FoughtBattle Show(long id, ReportLord attacker, ReportLord defender)
    {
        var battle = FoughtBattle.Fight(new(id, [attacker], [defender]) { IsHunt = true });
        _shown[id] = new() { Id = id, Size = battle.Report.Length, Report = BattleReport.Zip(battle.Report) };
        return battle;
    }

    /// <summary>Battles that no mail and no note tells of any more.</summary>
    void Forget()
    {
        var told = server.State.Players.SelectMany(lord => lord.Hunts
            .Select(hunt => hunt.Battle).Concat(lord.Mails?.Select(mail => mail.Battle) ?? [])
            .Concat(lord.BossFights.Select(fight => fight.Battle))
            .Concat(lord.Tower.Battles)).ToHashSet();
        All.RemoveAll(battle => !told.Contains(battle.Id) && battle != All[^1]);
    }

    /// <summary>Its number for a note from which it can be watched; 0 when it cannot be shown any more.</summary>
    internal long Watchable(long id) => Get(id) is { } battle && BattleReport.CanBeShown(battle.Report, battle.Size) ? id : 0;

    public KeptBattle? Get(long id) => All.Find(battle => battle.Id == id) ?? _shown.GetValueOrDefault(id);
}
