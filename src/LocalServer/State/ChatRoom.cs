namespace GaleHarbour.Server;

/// <summary>A room where several players talk.</summary>
public sealed class ChatRoom : Stored
{
    public long Id, Master;
    public string Title = "", About = "";
    /// <summary>Who is in it, with the last line that each has read.</summary>
    public Dictionary<long, long> Members = [];
    /// <summary>The last line before each of them came: it is not for him.</summary>
    public Dictionary<long, long> Since = [];
}
