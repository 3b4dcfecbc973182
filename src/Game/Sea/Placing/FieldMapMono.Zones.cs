namespace GaleHarbour;

// What may be put where; places are of the world, sizes in cells.
public sealed partial class FieldMapMono
{
    bool IsInside(Vector3 at) => at is { X: >= 0, Z: >= 0 } && at.X < fMap.MAP_CELL_SIZE && at.Z < fMap.MAP_CELL_SIZE;

    public bool IsMovableZone(Vector3 at, int size) => IsInside(at) && fMap.IsMovableZone((int)at.X, (int)at.Z, size);
    public bool IsRegionBuildableZone(Vector3 at, int size, int halfSize) =>
        fManager.IsRegionBuildableZone((int)at.X, (int)at.Z, size, halfSize);
    public bool InRegionMyGuildCompleteZone(Vector3 at, int size) => fManager.InRegionMyGuildCompleteZone((int)at.X, (int)at.Z, size);
    public bool InRegionOtherGuild(long myGuild, Vector3 at, int size) => fManager.InRegionOtherGuild(myGuild, (int)at.X, (int)at.Z, size);

    /// <summary>Whether something may be built there.</summary>
    /// <param name="halfSize">How far it claims the waters around itself.</param>
    /// <param name="inRegion">It has to stand in the finished waters of the player's guild.</param>
    public bool IsBuildableZone(Vector3 at, int size, int halfSize, bool inRegion) =>
        IsMovableZone(at, size) && (halfSize == 0 || IsRegionBuildableZone(at, size, halfSize))
            && (!inRegion || InRegionMyGuildCompleteZone(at, size));
}
