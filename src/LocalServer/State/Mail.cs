namespace GaleHarbour.Server;

/// <summary>A mail in a player's box; its texts are keys.</summary>
public sealed class Mail
{
    public long Id, SentAt;
    public eMAIL_CATEGORY Category;
    public string Title = "", Sender = "", Text = "";
    public List<MailFact> Facts = [];
    /// <summary>What lies in it, or lay there.</summary>
    public Dictionary<int, int> Present = [];
    public bool IsRead, IsTaken;

    public bool HasPresent => Present.Count > 0 && !IsTaken;
}
