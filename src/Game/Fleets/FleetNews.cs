namespace GaleHarbour;

/// <summary>What a message tells of one fleet on the sea map.</summary>
public sealed class FleetNews
{
    public eFIELD_COMMAND_TYPE CommandType;
    public byte MoveType;
    public long ShipGroupIDX, UID;
    public int Start_X, Start_Y, End_X, End_Y;
    public long StartTime, CompleteTime;
    public long[] Values = new long[10];
    /// <summary>The way over the sea; a message that only changes the pace has none.</summary>
    public List<Vector2> paths = [];
    public List<int> ShipKindList = [], ShipRankEffectList = [];
    public List<SHIP_SAIL_PAINTING> sailPatintingInfo = [];
    public string guildname = "", nickname = "";
    public float accRatio = 1, accPositon;
    public eWT_TARGET_ISLE_TYPE targetIsleType;
}
