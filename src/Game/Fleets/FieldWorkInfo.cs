namespace GaleHarbour;

/// <summary>What one fleet does on the sea map.</summary>
public sealed partial class FieldWorkInfo
{
    public int storyID;
    public long shipGroupIDX;
    public long[] shipID = new long[10];
    public byte commandType, moveType;
    public short start_cell_X, start_cell_Y, end_cell_X, end_cell_Y;
    public long startTime, compleateTime;
    /// <summary>The first is the rally, or the trade city.</summary>
    public long[] value = new long[10];
    public long userID;
    public string guildName = "";
    public long TotalTime { get; set; }

    public GameDefine.eFIELD_COMMAND_TYPE Command => (GameDefine.eFIELD_COMMAND_TYPE)commandType;
    public FieldType GetFieldType() => storyID > 0 ? FieldType.STORY : FieldType.PVP;
    public bool IsShipGroup(long shipId) => shipId > 0 && shipID.Contains(shipId);
}
