namespace GaleHarbour;

/// <summary>An opened mail: what it says, and what lies or lay in it.</summary>
public sealed class IMailContents
{
    public readonly long MailID;
    public readonly string Contents;
    public readonly List<ITEM_INFO> Appendings = [];

    public IMailContents(Fb.MAILCONTENTS record, IMailTitle title)
    {
        MailID = record.MailID;
        Contents = title.TextOf(record.Contents, record.Param).Replace("\\n", "\n");
        PublicMethod.ParseAppedings(record.Appendings, Appendings);
    }
}
