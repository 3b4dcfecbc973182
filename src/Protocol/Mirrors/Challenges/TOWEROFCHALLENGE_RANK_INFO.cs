/*
 * Extends a stage result with the player's name, guild, image and VIP level for a ranking row. The
 * table's Set does not touch Point, BattleID, StageAccPoint, ClearTime or the buff fields, so they
 * are 0 in a new entry.
 */
namespace PROTOCOL.COMMON;

/// <summary>One entry of a stage ranking in the tower of challenge.</summary>
public sealed class TOWEROFCHALLENGE_RANK_INFO : TOWEROFCHALLENGE_INFO
{
    public int VipLevel;
    public string UserName = "", GuildKickName = "";
    public int ImageID;

    /// <summary>
    /// The base constructor without parameters runs first, then the Set below, chosen by the
    /// table's type.
    /// </summary>
    public TOWEROFCHALLENGE_RANK_INFO(Fb.TOWEROFCHALLENGE_RANK_INFO table) => Set(table);

    public void Set(Fb.TOWEROFCHALLENGE_RANK_INFO table)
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
        (VipLevel, ImageID) = (table.VipLevel, table.ImageID);
        (UserName, GuildKickName) = (table.UserName, table.GuildKickName);
    }
}
