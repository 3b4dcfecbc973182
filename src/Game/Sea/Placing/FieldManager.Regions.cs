namespace GaleHarbour;

// The waters that guilds claim around their fortresses and buoys.
public sealed partial class FieldManager
{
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
