namespace GaleHarbour;

/// <summary>A message from a lord whom the server plays.</summary>
public sealed class MailContents_Common(Fb.MAILCONTENTS record) : IMailContents(record)
{
    sealed class JsonCommonContents
    {
        public string Contents = "";
    }

    public readonly string Contents = Lines(MailJson.Read<JsonCommonContents>(record.Param)?.Contents ?? record.Contents);
}
