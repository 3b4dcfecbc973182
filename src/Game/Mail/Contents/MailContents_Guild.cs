namespace GaleHarbour;

/// <summary>An alliance presents itself.</summary>
public sealed class MailContents_Guild(Fb.MAILCONTENTS record) : IMailContents(record)
{
    public sealed class JsonGuild
    {
        public long MasterID, GuildID, GuildBattlePower, SenderID;
        public int MasterLevel, GuildPower, GuildFlagID, GuildFlagSymbol, GuildMaxNum, GuildCurNum, GuildLanguageID, CastleLevel,
            RankChanged, MasterVipLv;
        public string MasterName = "", GuildName = "", GuildNickName = "", GuildMsg = "";
    }

    public readonly JsonGuild _data = MailJson.Read<JsonGuild>(record.Param) ?? new();

    /// <summary>What such a mail says.</summary>
    public string Say(MailTitle_Guild title) => Lines(title.mailType switch
    {
        eMAIL_TYPE.GUILD_INVITE => Fill("UI_MAIL_GUILD_INVITE_DESC", TableAINameInfo.Instance.Parse(LordName), _data.GuildName),
        eMAIL_TYPE.GUILD_JOIN => Fill("UI_MAIL_GUILD_JOIN_CONTENTS_DESC", _data.GuildNickName),
        eMAIL_TYPE.GUILD_KICKED => Text("UI_MAIL_GUILD_KICK_CONTENTS"),
        _ => Fill(title.titleInfo.RankChange < 0 ? "UI_GUILD_LOG_MEMBER_RANKDOWN" : "UI_GUILD_LOG_MEMBER_RANKUP",
            User.Instance.LORD.GetName()),
    });

    static string Fill(string key, params object[] values) => MailJson.Fill(Text(key), values);
}
