namespace GaleHarbour;

/// <summary>A building as the scene shows it.</summary>
public sealed partial class TerritoryBuilding
{
    public enum Status { NORMAL, BUILDING, UPGRADING, REMOVING, REMOVED, LOCK, WORKING, WORKREWARDSTANDBY, UNLOCKREADY }

    public long idx;
    public int posIndex, kind, level, subLevel;
    public Status status;
    /// <summary>What is being done there.</summary>
    public WORK_INFO? workInfo;
}
