namespace GaleHarbour;

/// <summary>A fight between crews at sea; the groups are those of the sides.</summary>
public sealed class SeaCombatRecord(Battle battle) : PhaseRecord(battle)
{
    /// <summary>The dead of each group.</summary>
    public readonly List<MeleeDead> Dead = [];
    /// <summary>Whether the fight at sea is over; if not, the next one follows.</summary>
    public bool IsFinished;
}
