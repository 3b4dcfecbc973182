namespace PROTOCOL.COMMON;

/// <summary>Report of a torpedo strike. The attachment text is parsed by the mailbox.</summary>
public sealed class MAIL_TORPEDO_INFO : MAIL_BASE_INFO
{
    public int BattleType, Kind;
    public short Target_X, Target_Y;
    public int LostWallDurability, LostUnitCount, DeadUnitCount, injuredUnitCount;
    public List<ITEM_INFO> Appendings = [];

    public void Set(Fb.MAILCONTENTS_TORPEDO table)
    {
        MailID = table.MailID;
        SendTime = table.SendTime;
        IsRead = table.IsRead;
        BattleType = table.BattleType;
        Kind = table.Kind;
        Target_X = table.TargetX;
        Target_Y = table.TargetY;
        LostWallDurability = table.LostWallDurability;
        LostUnitCount = table.LostUnitCount;
        DeadUnitCount = table.DeadUnitCount;
        injuredUnitCount = table.InjuredUnitCount;
    }
}
