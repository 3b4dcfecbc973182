using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What an alliance's buildings take of the sea, and the waters that some of them claim around themselves.</summary>
public static class AllianceWaters
{
    /// <summary>Cells along each side.</summary>
    public static int SizeOf(int kind) => TableGuildBuildingInfo.Instance.Get(kind)?.SIZE_X ?? 1;

    /// <summary>How many cells beyond itself a building claims.</summary>
    public static int ReachOf(int kind) => kind switch { KIND_BUILD_GUILD_FORTRESS => 6, KIND_BUILD_GUILD_BUOY => 3, _ => 0 };

    /// <summary>It stands in waters that the alliance has claimed before.</summary>
    public static bool NeedsWaters(int kind) => kind is KIND_BUILD_GUILD_DEPOT or KIND_BUILD_GUILD_CANNON_TOWER or KIND_BUILD_GUILD_FENCE;

    /// <summary>Members send fleets there to gather.</summary>
    public static bool Gathers(int kind) => kind is KIND_BUILD_GUILD_FORTRESS or KIND_BUILD_GUILD_BUOY;

    public static int MostFleets(int kind) => kind == KIND_BUILD_GUILD_FORTRESS
        ? TableConstData.Instance.CONST_GUILD_FORTRESS_RESOURCE_COLLECT_MAX
        : TableConstData.Instance.CONST_GUILD_BUOY_RESOURCE_COLLECT_MAX;

    /// <summary>A square of cells, by its lower left one.</summary>
    public readonly record struct Claim(int X, int Y, int Side);

    /// <summary>What a building claims, itself included; null when it claims nothing.</summary>
    public static Claim? ClaimOf(int kind, int x, int y) =>
        ReachOf(kind) is > 0 and var reach ? new(x - reach, y - reach, SizeOf(kind) + 2 * reach) : null;

    /// <summary>Whether what a building claims touches so many cells, with what is claimed around those.</summary>
    public static bool Touches(int kind, int buildingX, int buildingY, int x, int y, int size, int reach = 0)
    {
        if (ClaimOf(kind, buildingX, buildingY) is not { } claim) return false;
        return x - reach < claim.X + claim.Side && x + size + reach > claim.X && y - reach < claim.Y + claim.Side
            && y + size + reach > claim.Y;
    }
}
