namespace GaleHarbour;

/// <summary>A ship as she goes into battle.</summary>
/// <param name="Stats">By <see cref="eSTAT_SHIP"/>, with all that makes her better.</param>
/// <param name="Sound">What is left of her hull, as a share of it.</param>
public sealed record ReportShip(long Uid, int Kind, int Level, MultiStatTable Stats, double Sound, ReportTroops[] Crew)
{
    public string Name = "";
    /// <summary>Pattern, symbol, and the colours of both cloths and the symbol.</summary>
    public byte[] Sails = new byte[5];

    /// <summary>What she was improved by, with the levels.</summary>
    public KeyValuePair<int, int>[] Upgrades = [];

    /// <summary>Who steers her, if anybody does, with his battle skills.</summary>
    public int MateKind, MateLevel, MateBorder;
    public eSHIPMATE_ATTRIBUTE Element;
    public (int Kind, int Level)[] Skills = [];

    /// <summary>Of the hands that her guns need, so many are aboard, as a share. The other guns are silent.</summary>
    public double Manned = 1;

    public int GunsToShip => (int)Math.Ceiling(Manned * this[eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP]);
    public int GunsToTroop => (int)Math.Ceiling(Manned * this[eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP]);

    public int this[eSTAT_SHIP stat] => (int)Revise.FarFromZero(Stats[(int)stat]);

    /// <summary>Whoever still has a hull has some of it left in battle too.</summary>
    public int Durability => (int)Math.Ceiling(Math.Min(1, Sound) * this[eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY]);

    /// <summary>A player's ship: monsters always have hands enough.</summary>
    public ReportShip WithOwnHands() =>
        this with { Manned = Math.Min(1, Crew.Sum(troops => troops.Count) / Math.Max(1.0, this[eSTAT_SHIP.STAT_SHIP_CABIN])) };

    public double Power => BattlePower.OfShip(this[eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP], this[eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP],
        this[eSTAT_SHIP.STAT_SHIP_FIRESPEED], this[eSTAT_SHIP.STAT_SHIP_ARMOR], this[eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY],
        this[eSTAT_SHIP.STAT_SHIP_TURNING], this[eSTAT_SHIP.STAT_SHIP_CABIN])
        * BattlePower.OfLuck(this[eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE], this[eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE],
            this[eSTAT_SHIP.STAT_SHIP_TURNING], Skills.Sum(skill => skill.Level));

    public double CrewPower => Crew.Sum(troops => troops.Count * BattlePower.OfTroop(troops.Stats));

    /// <summary>What she and her crew are worth as she sails now.</summary>
    public double FightingPower => BattlePower.AsSheSails(Power, CrewPower, Manned, Sound);
}
