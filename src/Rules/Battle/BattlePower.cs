namespace GaleHarbour;

/// <summary>What ships and troops are worth in a battle, as one number.</summary>
public static class BattlePower
{
    const double Weight = 0.0001;
    const int ForEachTier = 5;

    static TableConstData Weights => TableConstData.Instance;

    public static double OfShip(int gunsToShip, int gunsToTroop, int fireSpeed, int armor, int durability, int turn, int cabin) =>
        Weight * (
        Weights.CONST_BATTLEPOWER_SHIP_GUNPOWERTOSHIP * ((double)gunsToShip * fireSpeed).Whole()
        + Weights.CONST_BATTLEPOWER_SHIP_GUNPOWERTOTROOP * ((double)gunsToTroop * fireSpeed).Whole()
        + (double)Weights.CONST_BATTLEPOWER_SHIP_ARMOR * armor + (double)Weights.CONST_BATTLEPOWER_SHIP_DUABILITY * durability
        + (double)Weights.CONST_BATTLEPOWER_SHIP_TURN * turn + (double)Weights.CONST_BATTLEPOWER_SHIP_PIRATE * cabin);

    static double Whole(this double shots) => Math.Truncate(shots * Weight);

    /// <summary>A ship that is not a player's; its crew comes on top.</summary>
    public static double OfShip(NrShipDataInfo ship) => OfShip(
        ship.specGunPowerToShip, ship.specGunPowerToTroop, ship.specFireSpeed, ship.specArmor, ship.durability,
        ship.specTurn + Weights.CONST_MONSTER_SHIP_SPEC_TURN, ship.specPirates);

    /// <summary>
    /// How much more a ship is worth than her stats say: she hits where it hurts, she gets out of the way, and her navigator knows something.
    /// </summary>
    /// <param name="skills">The levels of all that he can do, added up.</param>
    public static double OfLuck(int criticalRate, int criticalPower, int turning, int skills)
    {
        // An ordinary ship hits for a quarter more, and every fifth shot misses her
        const double Hits = 1.25, Hit = 0.8, Nimblest = 0.5, EachSkill = 0.01;
        return (1 + Weight * criticalRate * Weight * criticalPower) / Hits
            * Hit / (1 - Math.Min(Nimblest, 0.001 * turning)) * (1 + EachSkill * skills);
    }

    /// <summary>What a ship is worth as she sails now: guns without hands are silent, and a shattered hull carries none.</summary>
    /// <param name="ship">Her strength when she is sound and fully manned.</param>
    /// <param name="troops">That of her crew.</param>
    /// <param name="manned">The crew as a share of her cabins.</param>
    /// <param name="sound">What is left of her hull, as a share of it.</param>
    public static double AsSheSails(double ship, double troops, double manned, double sound) =>
        ship * Math.Min(1, manned) * Math.Min(1, sound) + troops;

    public static double OfTroop(TroopStats stats) =>
        (double)stats.Attack * stats.AttackSpeed / Math.Max(1, Weights.CONST_BATTLEPOWER_UNIT_ATTACK)
        + Weight * ((double)Weights.CONST_BATTLEPOWER_UNIT_DEFENSE * stats.Defence
            + (double)Weights.CONST_BATTLEPOWER_UNIT_HEALTH * stats.Health);

    /// <summary>A fighter as it stands in the table; whoever has no class fights nobody.</summary>
    public static double OfTroop(NrBarrackDataInfo troop) => troop.Army_Class == 0 ? 0 : OfTroop(new TroopStats(troop));

    /// <summary>A fighter of a player, whose buffs the caller puts on the stats.</summary>
    public static double OfTroop(NrBarrackDataInfo troop, Action<MultiStatTable> buff) =>
        troop.Army_Class == 0 ? 0 : OfTroop(TroopStats.Of(troop, buff));

    /// <summary>A piece that the lord wears.</summary>
    /// <param name="level">Of its set.</param>
    public static int OfEquipment(int level, int tier) => ForEachTier * level * tier;

    /// <summary>All ships of a monster with their crews.</summary>
    public static long OfMonster(int monsterKind)
    {
        double power = 0;
        foreach (var ship in TableMonsterFleetInfo.Instance.Get(monsterKind)?.ShipDatas ?? [])
        {
            if (TableShipInfo.Instance.Get(ship.ShipKind, 1) is not { } row) break;
            power += Math.Truncate(OfShip(row) + ship.TroopDatas.Sum(troops =>
                TableBarrackInfo.Instance.Get(troops.TroopKind) is { } troop ? OfTroop(troop) * troops.TroopCount : 0));
        }
        return (long)power;
    }
}
