namespace GaleHarbour;

/// <summary>A letter from another player.</summary>
public sealed class MailTitle_Personal : IMailTitle
{
    public sealed class JsonPersonalTitle
    {
        public int LordLevel;
        public string GuildNickname = "", LordName = "", Title = "";
        public long SenderUID;
    }

    public readonly JsonPersonalTitle titleInfo;

    public MailTitle_Personal(Fb.MAILTITLE record) : base(record) => titleInfo = MailJson.Read<JsonPersonalTitle>(jsonTitle) ?? new();

    /// <summary>Without markup, as all that players write.</summary>
    public string Sender =>
        PublicUIMethod.GetLevelAndName(titleInfo.LordLevel,
            (titleInfo.GuildNickname == "" ? "" : $"[{titleInfo.GuildNickname}] ") + titleInfo.LordName);

    protected override void Compose() => (title, summary) = (titleInfo.Title, Sender);
}
