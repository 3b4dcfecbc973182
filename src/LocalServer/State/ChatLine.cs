namespace GaleHarbour.Server;

/// <summary>What somebody said, with the speaker as he was then.</summary>
public sealed class ChatLine : Stored
{
    /// <summary>Grows over all channels, so that a line is known by it wherever it stands.</summary>
    public long Id, At;
    public byte Type;
    public string Text = "", Param = "";
    /// <summary>The same in other languages, as far as the speaker's game knew it.</summary>
    public Dictionary<int, string> Translated = [];
    /// <summary>The speaker; 0 for the system.</summary>
    public long From;
    /// <summary>His alliance, if it was said to nobody else.</summary>
    public long FromAlliance;
    public string Name = "", Alliance = "";
    public short Level, Face;
    /// <summary>Of a talk between two.</summary>
    public long To;
    public string ToName = "", ToAlliance = "";
    public short ToFace;
}
