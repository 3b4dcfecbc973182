namespace GaleHarbour.Server;

/// <summary>A building on its plate.</summary>
public sealed class Building
{
    public long Id;
    public short Plate;
    public int Kind, Level = 1, SubLevel, Durability;
    public BuildStatus Status;
    public long ProductionStart;
    /// <summary>When masons last mended it.</summary>
    public long MendedAt;
}
