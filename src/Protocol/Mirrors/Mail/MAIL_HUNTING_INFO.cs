namespace PROTOCOL.COMMON;

/// <summary>Report of a fight with monsters. The attachment text is parsed by the mailbox.</summary>
public sealed class MAIL_HUNTING_INFO : MAIL_BASE_INFO
{
    public bool IsWin;
    public int Cell_X, Cell_Y, MonsterKind;
    public List<ITEM_INFO> Appendings = [];
    public long BattleID, BeforeBattlePower, LostBattlePower;
    public int TotalUnitCount, DeadUnitCount, InjuredUnitCount, SurvivedUnitCount, AcquiredExp, StoryID, Attribute;

    public void Set(Fb.MAILCONTENTS_HUNTING table)
    {
        (MailID, SendTime, IsRead) = (table.MailID, table.SendTime, table.IsRead);
        (IsWin, Cell_X, Cell_Y, MonsterKind) = (table.IsWin, table.CellX, table.CellY, table.MonsterKind);
        (BattleID, BeforeBattlePower, LostBattlePower) = (table.BattleID, table.BeforeBattlePower, table.LostBattlePower);
        (TotalUnitCount, DeadUnitCount, InjuredUnitCount, SurvivedUnitCount) =
            (table.TotalUnitCount, table.DeadUnitCount, table.InjuredUnitCount, table.SurvivedUnitCount);
        (AcquiredExp, StoryID, Attribute) = (table.AcquiredExp, table.StoryID, table.Attribute);
    }
}
