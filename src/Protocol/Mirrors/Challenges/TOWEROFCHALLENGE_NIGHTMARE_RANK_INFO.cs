/*
 * Extends a stage result with what a ranking row shows of the player. The table's Set leaves
 * inherited fields such as Grade, BattlePower and BattleTurn at 0 in a new entry.
 */
namespace PROTOCOL.COMMON;

/// <summary>One entry of the nightmare ranking in the tower of challenge.</summary>
public sealed class TOWEROFCHALLENGE_NIGHTMARE_RANK_INFO : TOWEROFCHALLENGE_INFO
{
    public int VipLevel;
    public string UserName = "", GuildKickName = "";
    public int ImageID;

    public TOWEROFCHALLENGE_NIGHTMARE_RANK_INFO(Fb.TOWEROFCHALLENGE_NIGHTMARE_RANK_INFO table) => Set(table);

    /// <summary>
    /// An overload, not an override: the type of the table decides whether this or the inherited
    /// Set runs.
    /// </summary>
    public void Set(Fb.TOWEROFCHALLENGE_NIGHTMARE_RANK_INFO table)
    {
        Season = table.Season;
        UserID = table.UserID;
        Stage = table.Stage;
        Point = table.Point;
        BattleID = table.BattleID;
        StageAccPoint = table.StageAccPoint;
        (VipLevel, ImageID) = (table.VipLevel, table.ImageID);
        (UserName, GuildKickName) = (table.UserName, table.GuildNickName);
    }
}
