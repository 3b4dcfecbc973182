namespace GaleHarbour;

/// <summary>One line of the log of the port's protection.</summary>
public sealed class GridItem_Protectionlog_Info
{
    public ProtectionLog? protectionLog { get; set; }
}
