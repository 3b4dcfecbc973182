namespace PROTOCOL.COMMON;

/// <summary>Who brought a world boss down, and who did most of it.</summary>
public sealed class MAIL_WORLDBOSS_RESULT_INFO : MAIL_BASE_INFO
{
    public long KillUserID;
    public string KillUserName = "", KillGuildNick = "";
    public long KillContribution;
    public int ResultType, MonsterKind, Cell_X, Cell_Y;
    public bool HasAppendings;
    public long BattleID, TotalContribution, UserContribution;
    public long UserID1, GuildID1, Contribution1, UserID2, GuildID2, Contribution2, UserID3, GuildID3, Contribution3;
    public string LordName1 = "", GuildNickName1 = "", LordName2 = "", GuildNickName2 = "", LordName3 = "", GuildNickName3 = "";

    public void Set(Fb.MAIL_RESULT_WORLDBOSS table)
    {
        MailID = table.MailID;
        SendTime = table.SendTime;
        IsRead = table.IsRead;
        KillUserID = table.KillUserID;
        KillUserName = table.KillLordName;
        KillGuildNick = table.KillGuildNick;
        KillContribution = table.KillContribution;
        ResultType = table.ResultType;
        MonsterKind = table.MonsterKind;
        Cell_X = table.CellX;
        Cell_Y = table.CellY;
        HasAppendings = table.HasAppendings;
        BattleID = table.BattleID;
        TotalContribution = table.TotalContribution;
        UserContribution = table.UserContribution;
        UserID1 = table.UserID1;
        GuildID1 = table.GuildID1;
        Contribution1 = table.Contribution1;
        (LordName1, GuildNickName1) = (table.LordName1, table.GuildNickName1);
        UserID2 = table.UserID2;
        GuildID2 = table.GuildID2;
        Contribution2 = table.Contribution2;
        (LordName2, GuildNickName2) = (table.LordName2, table.GuildNickName2);
        UserID3 = table.UserID3;
        GuildID3 = table.GuildID3;
        Contribution3 = table.Contribution3;
        (LordName3, GuildNickName3) = (table.LordName3, table.GuildNickName3);
    }
}
