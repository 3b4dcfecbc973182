namespace PROTOCOL.COMMON;

/// <summary>Report of a fight with a world boss. The attachment text is parsed by the mailbox.</summary>
public sealed class MAIL_WORLDBOSS_INFO : MAIL_BASE_INFO
{
    public bool IsWin;
    public int Cell_X, Cell_Y, MonsterKind;
    public List<ITEM_INFO> Appendings = [];
    public long BattleID;
    public int LostBattlePower, TotalUnitCount, DeadUnitCount, InjuredUnitCount, SurvivedUnitCount, AcquiredExp;
    public long Contribution;
    public int ContributeRate, StoryID;

    public void Set(Fb.MAILCONTENTS_WORLDBOSS table)
    {
        (MailID, SendTime, IsRead) = (table.MailID, table.SendTime, table.IsRead);
        (IsWin, Cell_X, Cell_Y, MonsterKind, BattleID) = (table.IsWin, table.CellX, table.CellY, table.MonsterKind, table.BattleID);
        (LostBattlePower, TotalUnitCount, DeadUnitCount, InjuredUnitCount, SurvivedUnitCount) =
            (table.LostBattlePower, table.TotalUnitCount, table.DeadUnitCount, table.InjuredUnitCount, table.SurvivedUnitCount);
        (AcquiredExp, Contribution, ContributeRate, StoryID) = (table.AcquiredExp, table.Contribution, table.ContributeRate, table.StoryID);
    }
}
