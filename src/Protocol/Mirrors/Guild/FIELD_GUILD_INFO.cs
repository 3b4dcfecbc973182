namespace PROTOCOL.COMMON;

/// <summary>A guild object on the sea map.</summary>
public sealed class FIELD_GUILD_INFO
{
    public long FieldObjectID;
    public char[] GuildNickName = new char[4];
    public long GuildID;
    public short Cell_X, Cell_Y;
    public int Kind, Level, HP;
    public byte Status;
    public long DisposTime;
    public long[] Value = new long[5];
    public short FlagID;
    public VECTOR2?[] Paths = new VECTOR2?[100];

    /// <summary>Everything but the nickname, which only a new record takes over.</summary>
    public void Set(Fb.FIELD_OBJECT_GUILD table)
    {
        FieldObjectID = table.UID;
        GuildID = table.GuildID;
        Cell_X = table.CellX;
        Cell_Y = table.CellY;
        Kind = table.Kind;
        Level = table.Level;
        HP = table.HP;
        Status = (byte)table.Status;
        Value[0] = table.Value1;
        Value[1] = table.Value2;
        Value[2] = table.Value3;
        DisposTime = table.DisposTime;
    }
}
