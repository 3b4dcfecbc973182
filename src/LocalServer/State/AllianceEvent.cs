namespace GaleHarbour.Server;

/// <summary>A line of an alliance's log.</summary>
public sealed class AllianceEvent : Stored
{
    public long Id, At;
    public byte Type;
    public string Who = "", Whom = "";
    public int Kind, Level;
    /// <summary>Where it happened at sea.</summary>
    public int X, Y;
}
