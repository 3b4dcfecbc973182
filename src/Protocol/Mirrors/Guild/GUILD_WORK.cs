/*
 * Keeps one guild work as plain values. Set overwrites every field, so one object can take the
 * next work without traces of the last.
 */
namespace PROTOCOL.COMMON;

/// <summary>A running work of the guild.</summary>
public sealed class GUILD_WORK
{
    public long GuildID;
    public byte CommandType;
    public short CellX, CellY;
    public int Kind, Level;
    public long StartTime, CompleteTime;

    public void Set(Fb.GUILD_WORK table)
    {
        GuildID = table.GuildID;
        CommandType = (byte)table.CommandType;
        CellX = table.CellX;
        CellY = table.CellY;
        Kind = table.Kind;
        Level = table.Level;
        StartTime = table.StartTime;
        CompleteTime = table.CompleteTime;
    }
}
