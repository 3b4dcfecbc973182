namespace GaleHarbour;

/// <summary>The sea fire, turn by turn. Without a turn there was nobody to fire at.</summary>
public sealed class SeaFireRecord : PhaseRecord
{
    /// <summary>Added to a ship's uid where her answer to a hit is told, to keep it apart from her own shot at the same ship.</summary>
    public const long TARGETEDATTACK_BASEID = 1_000_000_000_000_000;

    public readonly List<StepFireEvent> Steps = [];
    /// <summary>By the uid of a ship, the first passive effect that she carries from the start.</summary>
    public readonly OrderedDictionary<long, SkillEffect> PassiveBuffs = [];
    /// <summary>By the uid of the ship, the attackers' first.</summary>
    public readonly OrderedDictionary<long, SeaFireSumReport> Reports = [];

    internal SeaFireRecord(Battle battle) : base(battle)
    {
        foreach (var ship in Attacker.m_ListShips.Concat(Defender.m_ListShips)) Reports.Add(ship.GetShipUID(), new(ship));
    }
}
