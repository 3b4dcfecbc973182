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
        (MailID, SendTime, IsRead) = (table.MailID, table.SendTime, table.IsRead);
        (BattleType, Kind, Target_X, Target_Y) = (table.BattleType, table.Kind, table.TargetX, table.TargetY);
        (LostWallDurability, LostUnitCount, DeadUnitCount, injuredUnitCount) =
            (table.LostWallDurability, table.LostUnitCount, table.DeadUnitCount, table.InjuredUnitCount);
    }
}
