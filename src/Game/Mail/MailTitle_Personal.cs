namespace GaleHarbour;

/// <summary>A letter from another player.</summary>
public sealed class MailTitle_Personal : IMailTitle
{
    sealed class JsonPersonalTitle
    {
        public int LordLevel;
        public string GuildNickname = "", LordName = "", Title = "";
    }

    sealed class JsonPersonalContents
    {
        public string Contents = "";
    }

    readonly JsonPersonalTitle _titleInfo;

    public MailTitle_Personal(Fb.MAILTITLE record) : base(record)
    {
        _titleInfo = MailJson.Read<JsonPersonalTitle>(jsonTitle) ?? new();
        RefreshTitle();
    }

    public override void RefreshTitle()
    {
        title = _titleInfo.Title;
        summary = $"{PublicUIMethod.GetBuildingLevelString(_titleInfo.LordLevel)} {PublicUIMethod.MergeGuildAndLrodName(_titleInfo.GuildNickname, _titleInfo.LordName)}";
    }

    public override string TextOf(string contents, string param) => MailJson.Read<JsonPersonalContents>(param)?.Contents ?? contents;
}
