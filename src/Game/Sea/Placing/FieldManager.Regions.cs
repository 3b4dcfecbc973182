namespace GaleHarbour;

// The waters that guilds claim around their fortresses and buoys.
public sealed partial class FieldManager
{
    /// <summary>What a guild building claims, from its first to its last cell; null when it claims nothing.</summary>
    static (int Left, int Low, int Right, int High)? Claim(in FieldObjBuilder building)
    {
        if (!building.IsGuildBuilding || PublicMethod.BuildingRegionHalfSize(building.ndtKind) is not (> 0 and var reach)) return null;
        var last = PublicMethod.GuildBuildingCellSize(building.ndtKind) + reach - 1;
        return (building.x - reach, building.y - reach, building.x + last, building.y + last);
    }

    /// <summary>Whether a guild that fits claims any of these cells.</summary>
    bool IsClaimed(int x, int y, int size, int reach, bool onlyFinished, Func<long, bool> guild)
    {
        var last = size + reach - 1;
        foreach (var thing in _fieldInstances.Values)
            if (Claim(thing.foBuild) is var (left, low, right, high) && guild(thing.foBuild.uid) && (!onlyFinished || thing.foBuild.level > 0)
                && x - reach <= right && x + last >= left && y - reach <= high && y + last >= low) return true;
        return false;
    }

    /// <summary>Whether a building that claims so much around itself leaves the waters of other guilds alone.</summary>
    public bool IsRegionBuildableZone(int x, int y, int size, int halfSize) =>
        !IsClaimed(x, y, size, halfSize, false, guild => guild != User.Instance.GUILDID);

    public bool InRegionMyGuildCompleteZone(int x, int y, int size) =>
        User.Instance.HasGuild() && IsClaimed(x, y, size, 0, true, guild => guild == User.Instance.GUILDID);

    public bool InRegionOtherGuild(long myGuild, int x, int y, int size) => IsClaimed(x, y, size, 0, true, guild => guild != myGuild);
}
