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

    /// <summary>What the table says of it as it stands.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public NrBuildingDataInfo? Row => TableBuildingInfo.Instance.Get(Kind, Level, SubLevel);

    /// <summary>Not before the castle is high enough, and the player has let its people in.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public bool IsOpen => Status is not (BuildStatus.Locked or BuildStatus.ReadyToUnlock);

    public static Building New(State state, short plate, int kind, int level = 1, BuildStatus status = BuildStatus.Normal) => new()
    {
        Id = state.NextId(), Plate = plate, Kind = kind, Level = level, Status = status,
        Durability = TableBuildingInfo.Instance.Get(kind, level, 0)?.Durability ?? 0, ProductionStart = LocalServer.Now,
    };
}
