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
        MailID = table.MailID;
        SendTime = table.SendTime;
        IsRead = table.IsRead;
        IsWin = table.IsWin;
        Cell_X = table.CellX;
        Cell_Y = table.CellY;
        MonsterKind = table.MonsterKind;
        BattleID = table.BattleID;
        BeforeBattlePower = table.BeforeBattlePower;
        LostBattlePower = table.LostBattlePower;
        TotalUnitCount = table.TotalUnitCount;
        DeadUnitCount = table.DeadUnitCount;
        InjuredUnitCount = table.InjuredUnitCount;
        SurvivedUnitCount = table.SurvivedUnitCount;
        AcquiredExp = table.AcquiredExp;
        StoryID = table.StoryID;
        Attribute = table.Attribute;
    }
}
