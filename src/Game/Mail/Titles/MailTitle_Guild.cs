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
        /// <summary>What the alliance calls the new rank; empty for the usual name.</summary>
        public string LordName = "", RankName = "";
        public int RankChange, Rank;
    }

    public readonly JsonGuildTitle titleInfo;

    public MailTitle_Guild(Fb.MAILTITLE record) : base(record) => titleInfo = MailJson.Read<JsonGuildTitle>(jsonTitle) ?? new();

    string NewRank => titleInfo switch
    {
        { RankName.Length: > 0 } own => Markup.Escape(own.RankName),
        { Rank: > 0 } usual => Text($"UI_GUILD_RANK_{usual.Rank}"),
        _ => "",
    };

    protected override void Compose()
    {
        var (guild, rank) = (titleInfo.Guild.NickName, titleInfo.RankChange);
        (title, summary) = mailType switch
        {
            eMAIL_TYPE.GUILD_INVITE =>
                (Text("UI_MAIL_GUILD_INVITE_TITLE"), Fill("UI_MAIL_GUILD_INVITE_CONTENTS", titleInfo.LordName, guild)),
            eMAIL_TYPE.GUILD_JOIN => (Text("UI_MAIL_GUILD_JOIN_TITLE"), Fill("UI_MAIL_GUILD_JOIN_CONTENTS_TITLE", guild)),
            eMAIL_TYPE.GUILD_KICKED => (Fill("UI_MAIL_GUILD_KICK_TITLE", guild), ""),
            _ when rank != 0 => (Text(rank < 0 ? "UI_MAIL_GUILD_DEMOTED" : "UI_MAIL_GUILD_PROMOTED"), NewRank),
            _ => (title, summary),
        };
    }
}
