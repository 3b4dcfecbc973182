namespace GaleHarbour;

/// <summary>One march seen by the watchtower.</summary>
public sealed class WatchInfo
{
    public bool isScoutBlock, isMyAction;
    public GameDefine.eWT_ACTION_TYPE actionType;
    public GameDefine.eWT_USER_TYPE userType, otherUserType;
    public GameDefine.eWT_TARGET_ISLE_TYPE isleType;
    public int targetIsleKind;
    public long rallyID, ShipGroupID;
    public short myMemberCount, myCellX, myCellY, otherMemberCount, otherImgID, otherVip, otherLevel, otherCellX, otherCellY;
    public string otherGuildNickName = "", otherName = "";
    public long otherGuildID, StartTime, CompleteTime, i64TotalTime;
    public int shipCount, freightCount, StoryID;

    public long RemainTime => CompleteTime - ServerClock.Now;
}
