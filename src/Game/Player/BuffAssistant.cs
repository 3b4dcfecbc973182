namespace GaleHarbour;

/// <summary>Buffed values of the player, their guild and their ships. _U rounds away from zero, _L towards it.</summary>
public static class BuffAssistant
{
    static readonly PerWorld<BuffPredUserDefault> _userPred = new(() => new());
    static readonly PerWorld<BuffPredGuildDefault> _guildPred = new(() => new());
    static readonly PerWorld<BuffPredShipDefault> _shipPred = new(() => new());

    static User Player => User.Instance;
    static IStatBuff OnUser => Player.buffController.afftectedTable;
    static IStatBuff OnGuild => GuildManager.Instance.GetGuild().buffController.afftectedTable;

    static BuffPredicator UserPred => _userPred.Value.Option(Player.UID, Player.GUILDID, 0);
    static BuffPredicator GuildPred => _guildPred.Value.Option(Player.GUILDID, 0);
    internal static BuffPredicator ShipPred(Ship ship) => _shipPred.Value.Option(ship.shipUID, Player.UID, Player.GUILDID, 0);

    // One stat
    public static double GetTotalOnUser(double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        OnUser.GetTotal((int)kind, baseStat, pred ?? UserPred, calc);
    public static long GetTotalOnUser_U(double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        Revise.FarFromZero(GetTotalOnUser(baseStat, kind, pred, calc));
    public static long GetTotalOnUser_L(double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        Revise.CloseToZero(GetTotalOnUser(baseStat, kind, pred, calc));

    public static double GetTotalOnGuild(double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        Player.GUILDID < 1 ? baseStat : OnGuild.GetTotal((int)kind, baseStat, pred ?? GuildPred, calc);
    public static long GetTotalOnGuild_U(double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        Revise.FarFromZero(GetTotalOnGuild(baseStat, kind, pred, calc));

    public static double GetTotalOnShip(Ship? ship, double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        ship?.buffController.afftectedTable.GetTotal((int)kind, baseStat, pred ?? ShipPred(ship), calc) ?? baseStat;
    public static long GetTotalOnShip_U(Ship? ship, double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        Revise.FarFromZero(GetTotalOnShip(ship, baseStat, kind, pred, calc));

    // All stats of a table, in place unless the buffed ones have a table of their own
    public static void GetTotalsOnUser(MultiStatTable baseStats, MultiStatTable? buffedStats = null, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        baseStats.GetTotal(OnUser, buffedStats ?? baseStats, pred ?? UserPred, calc);
    public static void GetTotalsOnShip(Ship ship, MultiStatTable baseStats, MultiStatTable? buffedStats = null, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        baseStats.GetTotal(ship.buffController.afftectedTable, buffedStats ?? baseStats, pred ?? ShipPred(ship), calc);

    /// <summary>The buffs behind a stat of the player, without the guild's.</summary>
    public static List<BuffUnit> GetAppliedBuffsOnUser(eBUFF_STAT_KIND kind, BuffPredicator? pred = null) =>
        Player.buffController.afftectedTable.GetAppliedBuffs((int)kind, pred ?? UserPred);

    // Costs; false leaves them as they were
    public static bool CalcToProduceTroops(int classType, ref RequireToProduce cost) =>
        IsTroop(classType) && Calc(ref cost, eBUFF_STAT_KIND.RESOURCE_TRAIN_TROOPS, eBUFF_STAT_KIND.TIME_TRAIN_TROOPS);
    public static bool CalcToProduceWeapons(int weaponType, ref RequireToProduce cost) =>
        IsWeapon(weaponType) ? Calc(ref cost, eBUFF_STAT_KIND.RESOURCE_PRODUCE_WEAPON, eBUFF_STAT_KIND.TIME_PRODUCE_WEAPON)
        : IsCannon(weaponType) && Calc(ref cost, eBUFF_STAT_KIND.RESOURCE_PRODUCE_CANNON, eBUFF_STAT_KIND.TIME_PRODUCE_CANNON);
    public static bool CalcToProduceHospitalCure(ref RequireToProduce cost) => Calc(ref cost, eBUFF_STAT_KIND.RESOURCE_HOSPITAL_CURE, eBUFF_STAT_KIND.TIME_HOSPITAL_CURE);
    public static bool CalcToProduceShip(ref RequireToProduce cost) => Calc(ref cost, eBUFF_STAT_KIND.RESOURCE_SHIP_BUILDING, eBUFF_STAT_KIND.TIME_SHIP_BUILDING);
    public static bool CalcToUpgradeBuilding(ref RequireToProduce cost) => Calc(ref cost, eBUFF_STAT_KIND.RESOURCE_BUILD, eBUFF_STAT_KIND.TIME_BUILD);
    public static bool CalcToRepairRampart(ref RequireToProduce cost) => Calc(ref cost, eBUFF_STAT_KIND.RESOURCE_RAMPART_REPAIR, eBUFF_STAT_KIND.TIME_RAMPART_REPAIR);
    public static bool CalcToSafeAmountByDepot(ref RequireToProduce amount) => Calc(ref amount, eBUFF_STAT_KIND.AMOUNT_DEPOT_PROTECTED_CAPACITY, eBUFF_STAT_KIND.ZERO);
    public static bool CalcToGainPiratesByPowCamp(ref RequireToProduce gain) => Calc(ref gain, eBUFF_STAT_KIND.RESOURCE_TROOP_GAIN_FROM_PRISONER, eBUFF_STAT_KIND.TIME_TROOP_PRISONER_TO_MINE, true);

    // Capacities
    public static long CalcToProduceTroopCapacity(int classType, int tier, long capacity) =>
        IsTroop(classType) ? GetTotalOnUser_U(Math.Max(1, capacity), eBUFF_STAT_KIND.AMOUNT_TRAIN_TROOPS + tier) : capacity;
    public static long CalcToProduceWeaponCapacity(int weaponType, long capacity) =>
        IsWeapon(weaponType) ? GetTotalOnUser_U(Math.Max(1, capacity), eBUFF_STAT_KIND.AMOUNT_PRODUCE_WEAPON)
        : IsCannon(weaponType) ? GetTotalOnUser_U(Math.Max(1, capacity), eBUFF_STAT_KIND.AMOUNT_PRODUCE_CANNON) : capacity;
    public static long CalcToProduceHospitalCureCapacity(long capacity) => GetTotalOnUser_U(Math.Max(1, capacity), eBUFF_STAT_KIND.AMOUNT_HOSPITAL_CAPACITY);
    public static int CalcRampartDurability(int durability) => (int)GetTotalOnUser_U(Math.Max(0, durability), eBUFF_STAT_KIND.BATTLE_RAMPART_MAXENDURANCE);

    static bool IsTroop(int classType) => classType is >= 1 and <= 3;
    static bool IsWeapon(int weaponType) => weaponType is >= 1000 and <= 1002;
    static bool IsCannon(int weaponType) => weaponType == 1003;

    static bool Calc(ref RequireToProduce cost, eBUFF_STAT_KIND resource, eBUFF_STAT_KIND time, bool closeToZero = false)
    {
        cost.Apply(OnUser, UserPred, resource, time, closeToZero);
        return true;
    }
}
