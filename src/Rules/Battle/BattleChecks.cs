namespace GaleHarbour;

/// <summary>Sums by which client and server see that they fought the same battle, and if not, in which phase they parted.</summary>
public sealed class BattleChecks
{
    /// <summary>What is summed up, by its place.</summary>
    public enum Sum
    {
        Total = 1, AttackerWins = 4, ShipDamage = 7, TroopDamage, Buffs, Ticks,
    }

    /// <summary>The places before the first phase's.</summary>
    const int Sums = 11;
    /// <summary>Which it was, three counts of luck, and how it ended.</summary>
    const int EachPhase = 5;

    readonly List<long> _values = [.. new long[Sums]];

    public IReadOnlyList<long> Values => _values;

    internal BattleChecks() => _values[(int)Sum.Total] = 1;

    internal void Add(Sum sum, long amount)
    {
        _values[(int)sum] += amount;
        _values[(int)Sum.Total] += amount;
    }

    internal void Add(Sum sum, SkillEffect effect) => Add(sum, (int)effect.effect * 100L + effect.effect_value);

    /// <summary>After each phase: which it was, how much luck it took, and how it left both sides.</summary>
    internal void Close(BattlePhase phase, Battle battle)
    {
        _values[(int)Sum.AttackerWins] = battle.Winner == WinType.ATTACK ? 1 : 0;
        _values.Add((long)phase);
        _values.AddRange([battle.WellRand.callCount, battle.WellRandTurn.callCount, battle.WellRandDamage.callCount]);
        _values.Add(State(battle.Attacker, State(battle.Defender, 0)));
    }

    /// <summary>
    /// The first phase that two runs of a battle saw differently; null when they agree, or when one was not written down.
    /// </summary>
    public static BattlePhase? FirstToDiffer(IReadOnlyList<long> one, IReadOnlyList<long> other)
    {
        if (other.Count == 0) return null;
        for (var phase = Sums; phase < Math.Max(one.Count, other.Count); phase += EachPhase)
            if (!one.Skip(phase).Take(EachPhase).SequenceEqual(other.Skip(phase).Take(EachPhase)))
                return (BattlePhase)(phase < one.Count ? one : other)[phase];
        return null;
    }

    static long State(CombatUser side, long hash)
    {
        foreach (var ship in side.m_ListShips)
        {
            hash = Mix(Mix(Mix(hash, ship.GetShipUID()), ship.GetCurDurability()), ship.GetCurGunPowder());
            hash = State(ship.m_ListUnits, hash);
        }
        return State(side.m_ListUnits, Mix(hash, side.m_Wall.GetCurDurability()));
    }

    static long State(List<CombatUnit> troops, long hash)
    {
        foreach (var unit in troops) hash = Mix(Mix(Mix(hash, unit.m_Kind), unit.m_Count), unit.m_remainderHealth);
        return hash;
    }

    static long Mix(long hash, long value) => (hash ^ value) * 0x100000001B3 + 1;
}
