namespace GaleHarbour;

/// <summary>What is in an opened mail; what it says, and how, depends on its type.</summary>
public abstract class IMailContents
{
    protected IMailContents(Fb.MAILCONTENTS record)
    {
        MailID = record.MailID;
        GuildName = record.GuildName;
        LordName = record.LordName;
        LordImageID = record.LordImgID;
        PublicMethod.ParseAppedings(record.Appendings, Appendings);
    }

    public readonly long MailID;
    /// <summary>Who wrote.</summary>
    public readonly string GuildName, LordName;
    public readonly int LordImageID;
    /// <summary>What lies in it, or lay there.</summary>
    public readonly List<ITEM_INFO> Appendings = [];
    /// <summary>A piece of equipment that is told of or lies in it.</summary>
    public EQUIPMENT_INFO? equip { get; protected set; }

    /// <summary>Line breaks are written out in the texts of mails.</summary>
    protected static string Lines(string text) => text.Replace("\\n", "\n");
}
