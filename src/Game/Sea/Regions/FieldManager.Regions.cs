namespace GaleHarbour;

// The waters that guilds claim around their fortresses and buoys.
public sealed partial class FieldManager
{
    readonly Dictionary<long, RegionObject> _regions = [];

    void AddRegionObjectInstance(in FieldObjBuilder building)
    {
        if (!building.IsGuildBuilding || AllianceWaters.ReachOf(building.ndtKind) == 0) return;
        if (!_regions.TryGetValue(building.uid, out var region)) _regions[building.uid] = region = RegionObject.Make(map, building.uid);
        region.ExtendRegion(building);
    }

    void DelRegionObjectIntance(in FieldObjBuilder building)
    {
        if (!_regions.TryGetValue(building.uid, out var region) || !region.ShrinkRegion(building.posKey)) return;
        region.Node.Destroy();
        _regions.Remove(building.uid);
    }

    /// <summary>Whether a guild that fits claims any of these cells.</summary>
    bool IsClaimed(int x, int y, int size, int reach, bool onlyFinished, Func<long, bool> guild)
    {
        foreach (var thing in _fieldInstances.Values)
            if (thing.foBuild is { IsGuildBuilding: true } there && guild(there.uid) && (!onlyFinished || there.level > 0)
                && AllianceWaters.Touches(there.ndtKind, there.x, there.y, x, y, size, reach)) return true;
        return false;
    }

    /// <summary>Whether a building that claims so much around itself leaves the waters of other guilds alone.</summary>
    public bool IsRegionBuildableZone(int x, int y, int size, int halfSize) =>
        !IsClaimed(x, y, size, halfSize, false, guild => guild != User.Instance.GUILDID);

    public bool InRegionMyGuildCompleteZone(int x, int y, int size) =>
        User.Instance.HasGuild() && IsClaimed(x, y, size, 0, true, guild => guild == User.Instance.GUILDID);

    public bool InRegionOtherGuild(long myGuild, int x, int y, int size) => IsClaimed(x, y, size, 0, true, guild => guild != myGuild);
}
