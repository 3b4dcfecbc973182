/*
 * Keeps one stage result as plain values, copied from a table by Set. It is also the base of the
 * ranking entries, which add a Set for their own table type and fill only some of these fields.
 */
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

    /// <summary>
    /// The constructors of the ranking classes call this one implicitly, so they would not compile
    /// without it.
    /// </summary>
    public TOWEROFCHALLENGE_INFO() { }

    public TOWEROFCHALLENGE_INFO(Fb.TOWEROFCHALLENGE_INFO table) => Set(table);

    /// <summary>
    /// Overwrites every field, so one that the table lacks becomes 0 and does not keep its former
    /// value.
    /// </summary>
    public void Set(Fb.TOWEROFCHALLENGE_INFO table)
    {
        Season = table.Season;
        UserID = table.UserID;
        Stage = table.Stage;
        Grade = table.Grade;
        BattlePower = table.BattlePower;
        BattleTurn = table.BattleTurn;
        LowBattlePowerBattleID = table.LowBattlePowerBattleID;
        LowBattleTurnBattleID = table.LowBattleTurnBattleID;
        FirstClearDate = table.FirstClearDate;
        Point = table.Point;
        BattleID = table.BattleID;
        BuffUID = table.BuffUID;
        BuffLevel = table.BuffLevel;
        ClearTime = table.ClearTime;
        StageAccPoint = table.StageAccPoint;
    }
}
