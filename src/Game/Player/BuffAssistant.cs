namespace GaleHarbour;

/// <summary>Buffed values of the player and their guild. _U rounds away from zero, _L towards it.</summary>
public static class BuffAssistant
{
    static readonly PerWorld<BuffPredUserDefault> _userPred = new(() => new());
    static readonly PerWorld<BuffPredGuildDefault> _guildPred = new(() => new());

    static User Player => User.Instance;
    static IStatBuff OnUser => Player.buffController.afftectedTable;
    static IStatBuff OnGuild => GuildManager.Instance.GetGuild().buffController.afftectedTable;

    static BuffPredicator UserPred => _userPred.Value.Option(Player.UID, Player.GUILDID, 0);
    static BuffPredicator GuildPred => _guildPred.Value.Option(Player.GUILDID, 0);

    // One stat
    public static double GetTotalOnUser(double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        OnUser.GetTotal((int)kind, baseStat, pred ?? UserPred, calc);
    public static long GetTotalOnUser_U(double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        Revise.Whole(GetTotalOnUser(baseStat, kind, pred, calc));
    public static long GetTotalOnUser_L(double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        Revise.CloseToZero(GetTotalOnUser(baseStat, kind, pred, calc));

    public static double GetTotalOnGuild(double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        Player.GUILDID < 1 ? baseStat : OnGuild.GetTotal((int)kind, baseStat, pred ?? GuildPred, calc);
    public static long GetTotalOnGuild_U(double baseStat, eBUFF_STAT_KIND kind, BuffPredicator? pred = null, BuffCalculator? calc = null) =>
        Revise.Whole(GetTotalOnGuild(baseStat, kind, pred, calc));

    // All stats of a table, in place unless the buffed ones have a table of their own
    public static void GetTotalsOnUser(MultiStatTable baseStats, MultiStatTable? buffedStats = null, BuffPredicator? pred = null,
        BuffCalculator? calc = null) =>
        baseStats.GetTotal(OnUser, buffedStats ?? baseStats, pred ?? UserPred, calc);

    /// <summary>The buffs behind a stat of the player, without the guild's.</summary>
    public static List<BuffUnit> GetAppliedBuffsOnUser(eBUFF_STAT_KIND kind, BuffPredicator? pred = null) =>
        Player.buffController.afftectedTable.GetAppliedBuffs((int)kind, pred ?? UserPred);

    // Capacities
    public static long CalcToProduceTroopCapacity(int classType, int tier, long capacity) =>
        IsTroop(classType) ? GetTotalOnUser_U(Math.Max(1, capacity), eBUFF_STAT_KIND.AMOUNT_TRAIN_TROOPS + tier) : capacity;
    public static long CalcToProduceWeaponCapacity(int weaponType, long capacity) =>
        IsWeapon(weaponType) ? GetTotalOnUser_U(Math.Max(1, capacity), eBUFF_STAT_KIND.AMOUNT_PRODUCE_WEAPON)
        : IsCannon(weaponType) ? GetTotalOnUser_U(Math.Max(1, capacity), eBUFF_STAT_KIND.AMOUNT_PRODUCE_CANNON) : capacity;
    public static long CalcToProduceHospitalCureCapacity(long capacity) =>
        GetTotalOnUser_U(Math.Max(1, capacity), eBUFF_STAT_KIND.AMOUNT_HOSPITAL_CAPACITY);
    public static int CalcRampartDurability(int durability) =>
        (int)GetTotalOnUser_U(Math.Max(0, durability), eBUFF_STAT_KIND.BATTLE_RAMPART_MAXENDURANCE);

    static bool IsTroop(int classType) => classType is >= 1 and <= 3;
    static bool IsWeapon(int weaponType) => weaponType is >= 1000 and <= 1002;
    static bool IsCannon(int weaponType) => weaponType == 1003;
}
