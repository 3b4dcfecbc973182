namespace GaleHarbour;

/// <summary>
/// The numbers that a battle is fought by. A report brings along those that were in force when it was written;
/// the others must be the same for client and server.
/// </summary>
public sealed class BattleRules
{
    static TableConstData Table => TableConstData.Instance;

    /// <summary>How long the sea fire lasts.</summary>
    public readonly int GlobalTurn = Table.CONST_BATTLE_GLOBAL_TURN;

    /// <summary>What a navigator gains whose element beats the other's, and what he loses if it is beaten, in ten-thousandths.</summary>
    public readonly int StrongCriticalRate = Table.CONST_ATTRIBUTE_RELATION_STRONG_CRITICAL_RATE,
        StrongDamage = Table.CONST_ATTRIBUTE_RELATION_STRONG_DAMAGE,
        WeakCriticalRate = Table.CONST_ATTRIBUTE_RELATION_WEAK_CRITICAL_RATE,
        WeakDamage = Table.CONST_ATTRIBUTE_RELATION_WEAK_DAMAGE;

    /// <summary>The gunpowder of a shot at one ship, and how hard a ship without any still hits.</summary>
    public readonly int NeedGunpowder = Table.CONST_NEED_GUNPOWDER_COUNT, GunpowderEmptyFactor = Table.CONST_GUNPOWDER_EMPTY_FACTOR;

    /// <summary>How far luck takes the damage of a shot down and up.</summary>
    public readonly int RevisedMinDamage = Table.CONST_COMBAT_REVISED_MIN_DAMAGE, RevisedMaxDamage = Table.CONST_COMBAT_REVISED_MAX_DAMAGE;

    public readonly int ShipPowerRatioToTroop = Table.CONST_SHIPPOWER_RATIO_TO_TROOP_3PHASE;

    /// <summary>
    /// How many effects a ship carries at once that heal or hurt turn by turn, and how many count where they are counted.
    /// </summary>
    public readonly int MaxHealsPerTurns = Table.CONST_BATTLE_SKILL_MAX_NUM_HEAL_PER_TURNS,
        MaxDamagesPerTurns = Table.CONST_BATTLE_SKILL_MAX_NUM_DAMAGE_PER_TURNS,
        MaxCountedEffects = Table.CONST_BUFF_AND_DEBUFF_COUNT_EFFECT_MAX_NUM;

    readonly int _formula = Table.CONST_NEW_FORMULA_ON;

    /// <summary>The share of an attack that no defence stops, and how much a defence weighs.</summary>
    readonly double _pure = Table.CONST_PURE_DAMAGE_RATIO / 10000.0, _defence = Table.CONST_DEFENSE_VALUE_RATIO / 10000.0;

    /// <param name="sent">The numbers in the report, if it has any.</param>
    public BattleRules(MAIL_BATTLE_CONST? sent = null)
    {
        if (sent == null) return;
        GlobalTurn = sent.CONSTBATTLEGLOBALTURN;
        (StrongCriticalRate, StrongDamage) = (sent.CONSTATTRIBUTERELATIONSTRONGCRITICALRATE, sent.CONSTATTRIBUTERELATIONSTRONGDAMAGE);
        (WeakCriticalRate, WeakDamage) = (sent.CONSTATTRIBUTERELATIONWEAKCRITICALRATE, sent.CONSTATTRIBUTERELATIONWEAKDAMAGE);
        // these are never 0: a report without them leaves them to the table
        if (sent.CONSTNEEDGUNPOWDERCOUNT != 0) NeedGunpowder = sent.CONSTNEEDGUNPOWDERCOUNT;
        if (sent.CONSTGUNPOWDEREMPTYFACTOR != 0) GunpowderEmptyFactor = sent.CONSTGUNPOWDEREMPTYFACTOR;
        if (sent.CONSTPUREDAMAGERATIO != 0) _pure = sent.CONSTPUREDAMAGERATIO / 10000.0;
        if (sent.CONSTDEFENSEVALUERATIO != 0) _defence = sent.CONSTDEFENSEVALUERATIO / 10000.0;
    }

    /// <summary>What a shot does to a hull.</summary>
    public int ShipDamage(double power, double armour) => _formula switch
    {
        < 0 => 0,
        0 => Damage(power, armour),
        _ => power <= 0 ? 0 : (int)((1 - armour / (armour + 4000.0)) * power),
    };

    /// <summary>What an attack does to troops; never less than nothing.</summary>
    public int UnitDamage(double power, double defence) => _formula < 0 ? 0 : Math.Max(0, Damage(power, defence));

    int Damage(double power, double defence) =>
        power <= 0 ? 0 : (int)(_pure * power + power * power * (1 - _pure) / (_defence * defence + power));

    /// <summary>Fire beats wind, wind beats water, water beats fire; holy and dark beat each other.</summary>
    public static eATTRIBUTE_RELATION CalculationAttribute(eSHIPMATE_ATTRIBUTE own, eSHIPMATE_ATTRIBUTE other) =>
        Beats(own, other) ? eATTRIBUTE_RELATION.RELATION_WIN
        : Beats(other, own) ? eATTRIBUTE_RELATION.RELATION_LOSE
        : eATTRIBUTE_RELATION.RELATION_DRAW;

    static bool Beats(eSHIPMATE_ATTRIBUTE own, eSHIPMATE_ATTRIBUTE other) => (own, other) is
        (eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE, eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WIND)
        or (eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WIND, eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER)
        or (eSHIPMATE_ATTRIBUTE.ATTRIBUTE_WATER, eSHIPMATE_ATTRIBUTE.ATTRIBUTE_FIRE)
        or (eSHIPMATE_ATTRIBUTE.ATTRIBUTE_HOLY, eSHIPMATE_ATTRIBUTE.ATTRIBUTE_DARK)
        or (eSHIPMATE_ATTRIBUTE.ATTRIBUTE_DARK, eSHIPMATE_ATTRIBUTE.ATTRIBUTE_HOLY);
}
