namespace GaleHarbour;

/// <summary>One line of the log of the port's protection.</summary>
public sealed partial class ProtectionLog
{
    public long logID, time;
    /// <summary>The place on the sea map that the line is about.</summary>
    public int posX, posY;
    public int param1, param2, param3;
    public string charParam1 = "", charParam2 = "", logText = "", IconImage = "", BackImage = "", IconAtlas = "";
    public ePROTECTION_LOG_TYPE eLogType;
}
