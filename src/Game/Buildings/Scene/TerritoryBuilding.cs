namespace GaleHarbour;

/// <summary>A building as the scene shows it: what the server says of it, and what is being done there.</summary>
public sealed partial class TerritoryBuilding
{
    public enum Status { NORMAL, BUILDING, UPGRADING, REMOVING, REMOVED, LOCK, WORKING, WORKREWARDSTANDBY, UNLOCKREADY }

    public long idx;
    public int posIndex, kind;
    public Status status;
    /// <summary>What is being done there.</summary>
    public WORK_INFO? workInfo;
    int _level, _durability;

    public TerritoryBuilding() { }

    public TerritoryBuilding(BUILD_INFO build)
    {
        idx = build.i64IDX;
        posIndex = build.i16PosIndex;
        kind = build.i32BuildKind;
        status = (Status)build.i8Status;
        Level = build.i32Level;
        SubLevel = build.i32SubLevel;
        _durability = build.durability;
    }

    /// <summary>Never above what the server's age allows.</summary>
    public int Level { get => _level; set => _level = Math.Min(value, PublicMethod.GetMaxBuildLevelFromServerAge()); }
    public int SubLevel { get; set; }

    /// <summary>What is left of castle and rampart; a change shows in their fires.</summary>
    public int Durability
    {
        get => _durability;
        set
        {
            _durability = value;
            if (Territory.Instance.GetBuildInfoFromID(idx) is { } build) build.durability = value;
            if (TerritoryController.Instance is not { } port) return;
            if (kind == KIND_BUILD_CASTLE) port.CheckFortressDurability_ForShowFire();
            if (kind == KIND_BUILD_RAMPART) port.CheckRampartDurability_ForShowFire();
        }
    }

    public bool IsLocked => status is Status.LOCK or Status.UNLOCKREADY;
    public bool IsResource => Territory.Instance.IsResourceBuilding(kind);

    public NrBuildingDataInfo? GetCurrentBuildingInfo() => TableBuildingInfo.Instance.Get(kind, Level, SubLevel);
    public NrBuildingDataInfo? GetNextUpgradeBuildingInfo(int targetLevel = 0) =>
        TableBuildingInfo.Instance.GetNext(kind, targetLevel < 1 ? Level : targetLevel, SubLevel);
    /// <summary>What a level costs this player.</summary>
    public bool IsEnableUpgrade() => TableBuildingInfo.Instance.Get(kind)?.listLevelData.Count > 0;

    /// <summary>A sped-up work is the running one with another end.</summary>
    public void SetWorkInfo(WORK_INFO? work)
    {
        if (work != null && IsAcceleration(work)) workInfo?.COMPLETETIME = work.COMPLETETIME;
        else workInfo = work;
    }

    public static bool IsAcceleration(WORK_INFO work) =>
        (eCOMMAND_TYPE)work.COMMANDTYPE is eCOMMAND_TYPE.ACCELERATION or eCOMMAND_TYPE.ACCELERATION_GOLD or eCOMMAND_TYPE.ACCELERATION_NPC;

    /// <summary>Whether the server still says the same of it.</summary>
    public bool Equals(BUILD_INFO build) =>
        (idx, posIndex, kind, Level, SubLevel, status, Durability)
        == (build.i64IDX, build.i16PosIndex, build.i32BuildKind, Math.Min(build.i32Level, PublicMethod.GetMaxBuildLevelFromServerAge()),
            build.i32SubLevel, (Status)build.i8Status, build.durability);
}
