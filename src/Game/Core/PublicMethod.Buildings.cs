namespace GaleHarbour;

public static partial class PublicMethod
{
    /// <summary>What the player's building of that kind holds or makes at its level, buffs included.</summary>
    public static long GetCurrentBuildingMaxAmount(int buildingKind, int dataIndex) => Pending.Value<long>();
    public static int GetFreeTime() => Pending.Value<int>();
    /// <summary>The highest castle level that the server's age allows.</summary>
    public static int GetMaxBuildLevelFromServerAge() => GameFramework.Instance.contentsLimitCastleLv;
    public static bool IsMaxCastleLevel() => false;
    public static bool IsUpgradeableBuilding(int buildKind) =>
        Territory.Instance.GetBuildInfo(buildKind) is { } build && TableBuildingInfo.Instance.GetNext(buildKind, build.i32Level, build.i32SubLevel) is { } next
        && next.buildingLevel <= GetMaxBuildLevelFromServerAge();

    /// <summary>The table's row of the player's building of that kind.</summary>
    static NrBuildingDataInfo? BuildingRow(int buildKind) =>
        Territory.Instance.GetBuildInfo(buildKind) is { } build ? TableBuildingInfo.Instance.Get(buildKind, build.i32Level, build.i32SubLevel) : null;
    public static int GetCaveMaxExceed(bool isImmortal) => Pending.Value<int>();
    public static int GuildBuildingCellSize(int ndtKind) => Pending.Value(1);

    /// <summary>How far the region reaches that a guild building claims around itself.</summary>
    public static int BuildingRegionHalfSize(int ndtKind) => ndtKind switch
    {
        GameDefine.KIND_BUILD_GUILD_FORTRESS => 6,
        GameDefine.KIND_BUILD_GUILD_BUOY => 3,
        _ => 0,
    };

    public static bool BuildingOnlyInRegion(int ndtKind) =>
        ndtKind is GameDefine.KIND_BUILD_GUILD_DEPOT or GameDefine.KIND_BUILD_GUILD_CANNON_TOWER or GameDefine.KIND_BUILD_GUILD_FENCE;

    public static bool IsResourceCollectableGuildBuilding(int buildKind) =>
        buildKind is GameDefine.KIND_BUILD_GUILD_FORTRESS or GameDefine.KIND_BUILD_GUILD_BUOY;
}
