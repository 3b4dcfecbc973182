namespace GaleHarbour;

/// <summary>What ships and troops are worth in a battle, as one number.</summary>
public static class BattlePower
{
    const double Weight = 0.0001;

    enum TroopStat { Attack = 1, Defense, Health, AttackSpeed }

    static TableConstData Weights => TableConstData.Instance;

    public static double OfShip(int gunsToShip, int gunsToTroop, int fireSpeed, int armor, int durability, int turn, int cabin) => Weight * (
        Weights.CONST_BATTLEPOWER_SHIP_GUNPOWERTOSHIP * ((double)gunsToShip * fireSpeed).Whole() + Weights.CONST_BATTLEPOWER_SHIP_GUNPOWERTOTROOP * ((double)gunsToTroop * fireSpeed).Whole()
        + (double)Weights.CONST_BATTLEPOWER_SHIP_ARMOR * armor + (double)Weights.CONST_BATTLEPOWER_SHIP_DUABILITY * durability
        + (double)Weights.CONST_BATTLEPOWER_SHIP_TURN * turn + (double)Weights.CONST_BATTLEPOWER_SHIP_PIRATE * cabin);

    static double Whole(this double shots) => Math.Truncate(shots * Weight);

    /// <summary>A ship that is not a player's; its crew comes on top.</summary>
    public static double OfShip(NrShipDataInfo ship) => OfShip(ship.specGunPowerToShip, ship.specGunPowerToTroop, ship.specFireSpeed, ship.specArmor, ship.durability,
        ship.specTurn + Weights.CONST_MONSTER_SHIP_SPEC_TURN, ship.specPirates);

    public static double OfTroop(int attack, int defense, int health, int attackSpeed) =>
        (double)attack * attackSpeed / Math.Max(1, Weights.CONST_BATTLEPOWER_UNIT_ATTACK) + Weight * ((double)Weights.CONST_BATTLEPOWER_UNIT_DEFENSE * defense + (double)Weights.CONST_BATTLEPOWER_UNIT_HEALTH * health);

    /// <summary>A fighter as it stands in the table; whoever has no class fights nobody.</summary>
    public static double OfTroop(NrBarrackDataInfo troop) => troop.Army_Class == 0 ? 0 : OfTroop(troop.Army_Attack, troop.Army_Defense, troop.Army_Health, troop.Army_AttackSpeed);

    /// <summary>A fighter of a player, whose buffs the caller puts on the stats.</summary>
    public static double OfTroop(NrBarrackDataInfo troop, Action<MultiStatTable> buff)
    {
        if (troop.Army_Class == 0) return 0;
        var (stats, immortal) = (new MultiStatTable(), troop.Kind >= Weights.CONST_MINIMUM_IMMORTAL_KIND && troop.Kind <= Weights.CONST_MAXIMUM_IMMORTAL_KIND);
        void Add(TroopStat stat, int value, eBUFF_STAT_KIND ofTier, int ofImmortals, eBUFF_STAT_KIND ofNavigators)
        {
            stats[(int)stat] = value;
            stats.SetStatKinds((int)stat, (int)ofTier + troop.Tier, immortal ? ofImmortals : 0, (int)ofNavigators);
        }
        Add(TroopStat.Attack, troop.Army_Attack, eBUFF_STAT_KIND.BATTLE_TROOP_ATTACK, (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_ATTACK + troop.Tier, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_ATTACK);
        Add(TroopStat.Defense, troop.Army_Defense, eBUFF_STAT_KIND.BATTLE_TROOP_DEFENSE, (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_DEFENSE + troop.Tier, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_DEFENSE);
        Add(TroopStat.Health, troop.Army_Health, eBUFF_STAT_KIND.BATTLE_TROOP_HEALTH, (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_HEALTH + troop.Tier, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_HEALTH);
        Add(TroopStat.AttackSpeed, troop.Army_AttackSpeed, eBUFF_STAT_KIND.BATTLE_TROOP_ATTACKSPEED, (int)eBUFF_STAT_KIND.BATTLE_IMMORTAL_TROOP_ATTACKSPEED, eBUFF_STAT_KIND.MATE_BATTLE_TROOP_ATTACKSPEED);
        buff(stats);
        return OfTroop((int)stats[(int)TroopStat.Attack], (int)stats[(int)TroopStat.Defense], (int)stats[(int)TroopStat.Health], (int)stats[(int)TroopStat.AttackSpeed]);
    }

    /// <summary>All ships of a monster with their crews.</summary>
    public static long OfMonster(int monsterKind)
    {
        double power = 0;
        foreach (var ship in TableMonsterFleetInfo.Instance.Get(monsterKind)?.ShipDatas ?? [])
        {
            if (TableShipInfo.Instance.Get(ship.ShipKind, 1) is not { } row) break;
            power += Math.Truncate(OfShip(row) + ship.TroopDatas.Sum(troops => TableBarrackInfo.Instance.Get(troops.TroopKind) is { } troop ? OfTroop(troop) * troops.TroopCount : 0));
        }
        return (long)power;
    }
}
