namespace GaleHarbour.Server;

/// <summary>A building on its plate.</summary>
public sealed class Building : Stored
{
    public long Id;
    public short Plate;
    public int Kind, Level = 1, SubLevel, Durability;
    public BuildStatus Status;
    public long ProductionStart;
    /// <summary>When masons last mended it.</summary>
    public long MendedAt;

    public static Building New(State state, short plate, int kind, int level = 1, BuildStatus status = BuildStatus.Normal) => new()
    {
        Id = state.NextId(), Plate = plate, Kind = kind, Level = level, Status = status,
        Durability = (int)(TableBuildingInfo.Instance.Get(kind, level, 0)?.value[0] ?? 0), ProductionStart = LocalServer.Now,
    };
}
