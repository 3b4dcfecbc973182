namespace PROTOCOL.COMMON;

/// <summary>A player's isle on the sea map.</summary>
public sealed class TERRITORY_INFO
{
    public long i64UID;
    public char[] CharName = new char[21];
    public long i64LogoutTime;
    public short i16Pos_X, i16Pos_Y, i16IsleLevel;
    public byte i8IsleStatus;
    public short i16ImageID;
    public int i32ServerID;

    public TERRITORY_INFO() { }

    public TERRITORY_INFO(Fb.TERRITORY territory)
    {
        i64UID = territory.UID;
        i64LogoutTime = territory.LogoutTime;
        i16Pos_X = territory.PosX;
        i16Pos_Y = territory.PosY;
        i16IsleLevel = territory.IsleLevel;
        i8IsleStatus = (byte)territory.IsleStatus;
        i16ImageID = territory.ImageID;
        i32ServerID = territory.ServerID;
        TKString.StringChar(territory.ID, CharName);
    }

    /// <summary>Everything but the name.</summary>
    public void Clear()
    {
        i64UID = i64LogoutTime = i16Pos_X = i16Pos_Y = i16IsleLevel = i16ImageID = 0;
        i8IsleStatus = 0;
        i32ServerID = 0;
    }

    /// <summary>Shares the other's name buffer.</summary>
    public void Set(TERRITORY_INFO other)
    {
        i64UID = other.i64UID;
        CharName = other.CharName;
        i64LogoutTime = other.i64LogoutTime;
        i16Pos_X = other.i16Pos_X;
        i16Pos_Y = other.i16Pos_Y;
        i16IsleLevel = other.i16IsleLevel;
        i8IsleStatus = other.i8IsleStatus;
        i16ImageID = other.i16ImageID;
        i32ServerID = other.i32ServerID;
    }
}
