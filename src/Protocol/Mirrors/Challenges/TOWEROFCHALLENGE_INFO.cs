namespace PROTOCOL.COMMON;

/// <summary>The player's result on one stage of the tower of challenge.</summary>
public class TOWEROFCHALLENGE_INFO
{
    public int Season;
    public long UserID;
    public int Stage, Grade;
    public long BattlePower;
    public int BattleTurn;
    public long LowBattlePowerBattleID, LowBattleTurnBattleID, FirstClearDate, Point, BattleID, BuffUID;
    public int BuffLevel;
    public long ClearTime, StageAccPoint;

    public TOWEROFCHALLENGE_INFO() { }

    public TOWEROFCHALLENGE_INFO(Fb.TOWEROFCHALLENGE_INFO table) => Set(table);

    public void Set(Fb.TOWEROFCHALLENGE_INFO table)
    {
        (Season, UserID, Stage, Grade, BattlePower, BattleTurn) =
            (table.Season, table.UserID, table.Stage, table.Grade, table.BattlePower, table.BattleTurn);
        (LowBattlePowerBattleID, LowBattleTurnBattleID, FirstClearDate, Point) =
            (table.LowBattlePowerBattleID, table.LowBattleTurnBattleID, table.FirstClearDate, table.Point);
        (BattleID, BuffUID, BuffLevel, ClearTime, StageAccPoint) =
            (table.BattleID, table.BuffUID, table.BuffLevel, table.ClearTime, table.StageAccPoint);
    }
}
