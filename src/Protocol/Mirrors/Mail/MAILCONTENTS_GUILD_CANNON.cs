namespace PROTOCOL.COMMON;

/// <summary>Report of a shot of the guild's cannon.</summary>
public sealed class MAILCONTENTS_GUILD_CANNON : MAIL_GUILD_NOTE_BASE
{
    public long MailID;
    public bool IsRead;
    public long BattleID, GuildID;
    public string GuildNickname;

    public MAILCONTENTS_GUILD_CANNON(Fb.MAILCONTENTS_GUILD_CANNON table) : base(table.SendTime)
    {
        LostBattlePower = table.LostBattlePower;
        TotalUnitCount = table.TotalUnitCount;
        InjuredUnitCount = table.InjuredUnitCount;
        SurvivedUnitCount = table.SurvivedUnitCount;
        CellX = table.CellX;
        CellY = table.CellY;
        MailID = table.MailID;
        IsRead = table.IsRead;
        BattleID = table.BattleID;
        GuildID = table.GuildID;
        GuildNickname = table.GuildNickName;
    }
}
