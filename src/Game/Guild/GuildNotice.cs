namespace GaleHarbour;

/// <summary>A notice on the guild's board.</summary>
public sealed class GuildNotice(Fb.GUILD_NOTICE table)
{
    public readonly long noticeID = table.NoticeID, time = table.Time;
    public readonly string guildName = GuildManager.Instance.GetGuildNickName();
    public readonly eGUILD_MEMBER_RANK eRank = (eGUILD_MEMBER_RANK)table.UserRank;
    public readonly string lordName = table.UserName, title = table.Title, contents = table.Contents;
    public readonly int lordImgID = table.UserImg;
    public readonly short vipLevel = table.VipLevel;
    public readonly string contents_KR = table.ContentsKR, contents_JP = table.ContentsJP;
    public readonly string contents_EN = table.ContentsEN, contents_RU = table.ContentsRU;
    /// <summary>What the translation service made of it, and from which language.</summary>
    public string translatedText = "", sourceLanguage = "";
}
