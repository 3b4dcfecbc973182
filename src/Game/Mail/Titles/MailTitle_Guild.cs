namespace GaleHarbour;

/// <summary>An alliance invites, welcomes, promotes or says farewell.</summary>
public sealed class MailTitle_Guild : IMailTitle
{
    public sealed class JsonGuildTitle
    {
        public sealed class JsonGuildTitleInfo
        {
            public string Name = "", NickName = "", MasterName = "";
            public int MemberCount;
        }

        public JsonGuildTitleInfo Guild = new();
        public string LordName = "";
        public int RankChange;
    }

    public readonly JsonGuildTitle titleInfo;

    public MailTitle_Guild(Fb.MAILTITLE record) : base(record) => titleInfo = MailJson.Read<JsonGuildTitle>(jsonTitle) ?? new();

    protected override void Compose()
    {
        var (guild, rank) = (titleInfo.Guild.NickName, titleInfo.RankChange);
        (title, summary) = mailType switch
        {
            eMAIL_TYPE.GUILD_INVITE =>
                (Text("UI_MAIL_GUILD_INVITE_TITLE"), Fill("UI_MAIL_GUILD_INVITE_CONTENTS", titleInfo.LordName, guild)),
            eMAIL_TYPE.GUILD_JOIN => (Text("UI_MAIL_GUILD_JOIN_TITLE"), Fill("UI_MAIL_GUILD_JOIN_CONTENTS_TITLE", guild)),
            eMAIL_TYPE.GUILD_KICKED => (Fill("UI_MAIL_GUILD_KICK_TITLE", guild), ""),
            _ when rank != 0 => (Text(rank < 0 ? "UI_LORD_INFO_BUTTON_RANK_DOWN" : "UI_LORD_INFO_BUTTON_RANK_UP"), ""),
            _ => (title, summary),
        };
    }
}
