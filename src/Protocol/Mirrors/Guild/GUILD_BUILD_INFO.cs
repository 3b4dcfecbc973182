namespace PROTOCOL.COMMON;

/// <summary>One row of the guild's building list.</summary>
public sealed class GUILD_BUILD_INFO
{
    public long FieldObjectID;
    public int Kind, Level, Durability;
    public short Progress, Cell_X, Cell_Y;
    public byte Status;
    public long StartTime, CompleteTime;
}
