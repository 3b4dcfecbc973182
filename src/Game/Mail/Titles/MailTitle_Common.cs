namespace GaleHarbour;

/// <summary>A message from a lord whom the server plays.</summary>
public sealed class MailTitle_Common(Fb.MAILTITLE record) : IMailTitle(record)
{
    sealed class JsonCommonTitle
    {
        public string LordName = "", Title = "";
    }

    protected override void Compose()
    {
        var about = MailJson.Read<JsonCommonTitle>(jsonTitle) ?? new();
        title = $"{TableAINameInfo.Instance.Parse(about.LordName)} {about.Title}".Trim();
    }
}
