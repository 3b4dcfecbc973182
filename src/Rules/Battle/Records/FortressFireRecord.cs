namespace GaleHarbour;

/// <summary>The fire between the attackers' ships and the port, turn by turn.</summary>
public sealed class FortressFireRecord(Battle battle) : PhaseRecord(battle)
{
    public readonly List<FortressTurn> Turns = [];
    /// <summary>Whether one side gave way before the time was up.</summary>
    public bool IsDecided;
}
