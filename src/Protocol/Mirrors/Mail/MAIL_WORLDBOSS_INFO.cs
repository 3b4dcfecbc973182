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
        MailID = table.MailID;
        SendTime = table.SendTime;
        IsRead = table.IsRead;
        IsWin = table.IsWin;
        Cell_X = table.CellX;
        Cell_Y = table.CellY;
        MonsterKind = table.MonsterKind;
        BattleID = table.BattleID;
        LostBattlePower = table.LostBattlePower;
        TotalUnitCount = table.TotalUnitCount;
        DeadUnitCount = table.DeadUnitCount;
        InjuredUnitCount = table.InjuredUnitCount;
        SurvivedUnitCount = table.SurvivedUnitCount;
        AcquiredExp = table.AcquiredExp;
        Contribution = table.Contribution;
        ContributeRate = table.ContributeRate;
        StoryID = table.StoryID;
    }
}
