namespace GaleHarbour.Server;

/// <summary>A notice on an alliance's board.</summary>
public sealed class AllianceNotice : Stored
{
    public long Id, At, Writer;
    /// <summary>Who wrote it, with his rank on that day.</summary>
    public string Who = "";
    public byte Rank;
    public int Face;
    public string Title = "", Text = "";
}
