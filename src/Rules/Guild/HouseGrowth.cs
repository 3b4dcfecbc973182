namespace GaleHarbour;

/// <summary>Members make a building of their alliance larger as they have raised it: each brings something.</summary>
public static class HouseGrowth
{
    /// <summary>The level that comes next, with all that it takes; none for the largest.</summary>
    public static NrGuildBuildinglnfo? Next(int kind, int level) => TableGuildBuildingInfo.Instance.Get(kind, level + 1);

    /// <summary>Nothing outgrows the fortress.</summary>
    public static bool HasRoom(int kind, int level, int fortress) => kind == GameDefine.KIND_BUILD_GUILD_FORTRESS || level < fortress;
}
