namespace GaleHarbour;

/// <summary>A short notice, as the player reads it.</summary>
public sealed record UserNoticeInfo(UserNoticeInfo.NoticeType Type, string Text)
{
    public enum NoticeType { GuildMember_Login = 1, Ranking_Change, Ship_CollectionGrade, Guild_Present, Battle_Royal }
}
