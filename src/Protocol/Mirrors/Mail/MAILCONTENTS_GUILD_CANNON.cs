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
        (LostBattlePower, TotalUnitCount, InjuredUnitCount, SurvivedUnitCount, CellX, CellY) =
            (table.LostBattlePower, table.TotalUnitCount, table.InjuredUnitCount, table.SurvivedUnitCount, table.CellX, table.CellY);
        (MailID, IsRead, BattleID, GuildID) = (table.MailID, table.IsRead, table.BattleID, table.GuildID);
        GuildNickname = table.GuildNickName;
    }
}
