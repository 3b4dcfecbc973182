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
        LostBattlePower = table.LostBattlePower;
        TotalUnitCount = table.TotalUnitCount;
        InjuredUnitCount = table.InjuredUnitCount;
        SurvivedUnitCount = table.SurvivedUnitCount;
        CellX = table.CellX;
        CellY = table.CellY;
        MailID = table.MailID;
        IsDestroy = table.IsDestroy;
        BattleID = table.BattleID;
        GuildID = table.GuildID;
        BuildKind = table.BuildKind;
        LostDurability = table.LostDurability;
        CurrentDurability = table.CurrentDurability;
        MaxDurability = table.MaxDurability;
        GuildNickname = table.GuildNickName;
    }
}
