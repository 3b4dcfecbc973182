/*
 * Holds the four fighting stats of one troop, either plain from its data row through the
 * constructor or buffed through Of. Of fills a stat table, lets the caller's action put buffs on
 * it, and then reads the totals back as integers. BuffsOf runs the same path with an action that
 * only collects the buff kinds, so its list follows whatever Of registers.
 */
namespace GaleHarbour;

/// <summary>What one fighter can do.</summary>
public readonly record struct TroopStats(int Attack, int Defence, int Health, int AttackSpeed)
{
    enum Stat { Attack = 1, Defence, Health, AttackSpeed }

    /// <summary>A fighter as it stands in the table.</summary>
    public TroopStats(NrBarrackDataInfo troop) : this(troop.Army_Attack, troop.Army_Defense, troop.Army_Health, troop.Army_AttackSpeed) { }

    /// <summary>The stats whose buffs make such a fighter better.</summary>
    public static List<int> BuffsOf(NrBarrackDataInfo troop)
    {
        List<int> kinds = [];
        // The action runs before Of returns, so the list is complete on the next line; the stats
        // themselves are thrown away.
        Of(troop, stats => kinds.AddRange(stats.Kinds));
        return kinds;
    }

    /// <summary>A fighter of a player, whose buffs the caller puts on the stats.</summary>
    public static TroopStats Of(NrBarrackDataInfo troop, Action<MultiStatTable> buff)
    {
        var rules = TableConstData.Instance;
        var stats = new MultiStatTable();
        // Both ends of the range count as immortal.
        var immortal = troop.Kind >= rules.CONST_MINIMUM_IMMORTAL_KIND && troop.Kind <= rules.CONST_MAXIMUM_IMMORTAL_KIND;
        void Add(Stat stat, int value, eBUFF_STAT_KIND ofTier, int ofImmortals, eBUFF_STAT_KIND ofNavigators)
        {
            stats[(int)stat] = value;
            // The tier is added to the enum's number, so tier 3 uses the kind three after the one
            // named; the kinds must stay in unbroken order of tier.
            stats.SetStatKinds((int)stat, (int)ofTier + troop.Tier, immortal ? ofImmortals : 0, (int)ofNavigators);
        }
        Add(Stat.Attack, troop.Army_Attack, eBUFF_STAT_KIND.BATTLE_TROOP_ATTACK,
            (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_ATTACK + troop.Tier, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_ATTACK);
        Add(Stat.Defence, troop.Army_Defense, eBUFF_STAT_KIND.BATTLE_TROOP_DEFENSE,
            (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_DEFENSE + troop.Tier, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_DEFENSE);
        Add(Stat.Health, troop.Army_Health, eBUFF_STAT_KIND.BATTLE_TROOP_HEALTH,
            (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_HEALTH + troop.Tier, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_HEALTH);
        // Unlike the other three stats, the immortals' kind for attack speed is one for all tiers.
        Add(Stat.AttackSpeed, troop.Army_AttackSpeed, eBUFF_STAT_KIND.BATTLE_TROOP_ATTACKSPEED,
            (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_ATTACKSPEED, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_ATTACKSPEED);
        // Must come after the base values and kinds are set and before the totals are read, or the
        // buffs would not show in the result.
        buff(stats);
        return new(Total(Stat.Attack), Total(Stat.Defence), Total(Stat.Health), Total(Stat.AttackSpeed));

        int Total(Stat stat) => (int)Revise.Whole(stats[(int)stat]);
    }
}
