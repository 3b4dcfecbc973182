namespace PROTOCOL.COMMON;

/// <summary>Report of an attack on a guild building.</summary>
public sealed class MAIL_GUILD_OBJECT : MAIL_GUILD_NOTE_BASE
{
    public long MailID;
    public bool IsDestroy;
    public long BattleID, GuildID;
    public int BuildKind, LostDurability, CurrentDurability, MaxDurability;
    public string GuildNickname = "";

    public MAIL_GUILD_OBJECT() : base(0) { }

    public MAIL_GUILD_OBJECT(Fb.MAIL_GUILD_OBJECT table) : base(table.SendTime)
    {
        (LostBattlePower, TotalUnitCount, InjuredUnitCount, SurvivedUnitCount, CellX, CellY) =
            (table.LostBattlePower, table.TotalUnitCount, table.InjuredUnitCount, table.SurvivedUnitCount, table.CellX, table.CellY);
        (MailID, IsDestroy, BattleID, GuildID) = (table.MailID, table.IsDestroy, table.BattleID, table.GuildID);
        (BuildKind, LostDurability, CurrentDurability, MaxDurability) =
            (table.BuildKind, table.LostDurability, table.CurrentDurability, table.MaxDurability);
        GuildNickname = table.GuildNickName;
    }
}
