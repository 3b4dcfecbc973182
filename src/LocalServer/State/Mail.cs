namespace GaleHarbour.Server;

/// <summary>A mail in a player's box; its texts are keys.</summary>
public sealed class Mail : Stored
{
    public long Id, SentAt;
    public eMAIL_CATEGORY Category;
    public eMAIL_TYPE Type = eMAIL_TYPE.MAIL_TYPE_APPENDING;
    public string Title = "", Sender = "", Text = "";
    /// <summary>The record that mails of some types have for a title.</summary>
    public string Head = "";
    public List<MailFact> Facts = [];
    /// <summary>The record that mails of some types bring with their text.</summary>
    public string Param = "";
    /// <summary>Who wrote a letter, or showed a report to his allies; and his face.</summary>
    public string Summary = "", Guild = "", Lord = "";
    public int Face;
    /// <summary>The battle that it tells of.</summary>
    public long Battle;
    /// <summary>What lies in it, or lay there.</summary>
    public Dictionary<int, int> Present = [];
    /// <summary>What lasts for ever lies in it, too, each up to a level.</summary>
    public Dictionary<int, short> Findings = [];
    public bool IsRead, IsTaken, IsKept;
    /// <summary>The package that it offers, and whether it is sold.</summary>
    public int Offer;
    public bool IsPaid;

    public Mail With(IEnumerable<(int Kind, int Count)> gifts)
    {
        foreach (var (kind, count) in gifts) Present[kind] = Present.GetValueOrDefault(kind) + count;
        return this;
    }

    public bool HasPresent => Present.Count + Findings.Count > 0 && !IsTaken;
}
