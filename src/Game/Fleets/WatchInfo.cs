namespace GaleHarbour;

/// <summary>One march seen by the watchtower.</summary>
public sealed partial class WatchInfo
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
    /// <summary>How much of it is over, from 0 to 1.</summary>
    public float Done => i64TotalTime > 0 ? Math.Clamp(1 - RemainTime / (float)i64TotalTime, 0, 1) : 1;

    /// <summary>About where those are who sail; the straight way will do.</summary>
    public Vector3 Place => isMyAction ? Vector3.Lerp(new(myCellX, 0, myCellY), new(otherCellX, 0, otherCellY), Done)
        : Vector3.Lerp(new(otherCellX, 0, otherCellY), new(myCellX, 0, myCellY), Done);

    /// <summary>The player looks at them.</summary>
    public void GoThere()
    {
        (User.Instance.Focus.reserveFocusShipGroupID, User.Instance.Focus.reserveFocusShipRallyID) = (ShipGroupID, rallyID);
        User.Instance.ForceMoveFieldStage(FieldType.PVP, PublicUIMethod.GetFinalCamPos(Place));
    }

    /// <summary>Somebody comes to fight.</summary>
    public bool IsThreat => !isMyAction && userType == eWT_USER_TYPE.eENEMY && RemainTime > 0;
    /// <summary>The player's fleet whose catch they are after; none when they come for his port.</summary>
    public Fleet? Prey => isMyAction ? null
        : Fleets.Listed.Find(fleet => fleet.Stays == OCCUPANCY_RESOURCE && (fleet.ToX, fleet.ToY) == (myCellX, myCellY));
    public bool IsRally => actionType is eWT_ACTION_TYPE.eRALLY_WAIT or eWT_ACTION_TYPE.eRALLY_ATTACK or eWT_ACTION_TYPE.eRALLY_ATTACKING;

    public bool IsFighting => actionType is eWT_ACTION_TYPE.eATTACKING or eWT_ACTION_TYPE.eRALLY_ATTACKING;

    /// <summary>Somebody guards the player's port.</summary>
    public bool Guards => actionType == eWT_ACTION_TYPE.eWT_SUPPORT_OCCUPATION;

    public string OtherLord => PublicUIMethod.MergeGuildAndLrodName(otherGuildNickName, Markup.Escape(otherName));

    /// <summary>The same march, as it was told of before.</summary>
    public bool IsSameAs(WatchInfo other) => rallyID > 0 && rallyID == other.rallyID || ShipGroupID > 0 && ShipGroupID == other.ShipGroupID;

    public static WatchInfo Of(Fb.WT_STATUS_REPORT report) => new()
    {
        isScoutBlock = report.IsScoutBlock, isMyAction = report.IsMyAction, isleType = (eWT_TARGET_ISLE_TYPE)report.WTTargetIsleType,
        userType = (eWT_USER_TYPE)report.UserType, actionType = (eWT_ACTION_TYPE)report.WTActionType,
        targetIsleKind = report.TargetIsleKind,
        rallyID = report.RallyID, ShipGroupID = report.ShipGroupID, myMemberCount = report.MyMemberCount, myCellX = report.MyCellX,
        myCellY = report.MyCellY, otherMemberCount = report.OtherMemberCount, otherImgID = report.OtherImgID, otherVip = report.OtherVip,
        otherLevel = report.OtherLevel, otherCellX = report.OtherCellX, otherCellY = report.OtherCellY, otherGuildID = report.OtherGuildID,
        otherGuildNickName = report.OtherGuildNickName, otherName = TableAINameInfo.Instance.Parse(report.OtherName),
        otherUserType = (eWT_USER_TYPE)report.OtherUserType, StartTime = report.StartTime, CompleteTime = report.CompleteTime,
        shipCount = report.OtherRallyShipCount, freightCount = report.OtherRallyFreightNum, StoryID = report.StoryID,
        i64TotalTime = report.TotalTime,
    };
}
