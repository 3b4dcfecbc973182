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
    /// <summary>Where a gun tower aims, in degrees; when it has loaded, and when it has turned.</summary>
    public int Aim;
    public long Loaded, Turned;
    /// <summary>What fleets gather at a fortress or buoy.</summary>
    public GameDefine.eRESOURCE_TYPE Yields;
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
        if (Kind == GameDefine.KIND_BUILD_GUILD_CANNON_TOWER) Aim = (int)table.Value1;
        else Yields = (GameDefine.eRESOURCE_TYPE)table.Value1;
        Loaded = table.Value2;
        Turned = table.Value3;
        DisposTime = table.DisposTime;
    }
}
