namespace GaleHarbour;

/// <summary>Something that goes on at sea between a member of the guild and somebody else. "My" is the guild's side.</summary>
public sealed partial class GuildBattleReport
{
    public bool isMyAction;
    public eWT_ACTION_TYPE actionType;
    public eWT_USER_TYPE userType, OtherUserType;
    public eWT_TARGET_ISLE_TYPE isleType;
    public int targetIsleKind, shipCount, freightCount;
    public long rallyID, ShipGroupID, LeaderUserID, StartTime, CompleteTime;
    public short MyMemberCount, MyImgID, MyVip, MyLevel, MyCellX, MyCellY;
    public long MyGuildID, OtherGuildID;
    public string MyName = "", MyGuildNickName = "", OtherGuildNickName = "", OtherName = "";
    public short OtherMemberCount, OtherImgID, OtherVip, OtherLevel, OtherCellX, OtherCellY;

    /// <summary>The same fleet, or the same rally.</summary>
    public bool Matches(Fb.GUILD_BATTLE_REPORT table) => ShipGroupID == table.ShipGroupID || table.RallyID != 0 && rallyID == table.RallyID;

    /// <summary>A name that was not sent stays as it was.</summary>
    public void Set(Fb.GUILD_BATTLE_REPORT table)
    {
        isMyAction = table.IsMyAction;
        actionType = (eWT_ACTION_TYPE)table.WTActionType;
        (userType, OtherUserType) = ((eWT_USER_TYPE)table.UserType, (eWT_USER_TYPE)table.OtherUserType);
        (isleType, targetIsleKind) = ((eWT_TARGET_ISLE_TYPE)table.WTTargetIsleType, table.TargetIsleKind);
        rallyID = table.RallyID;
        ShipGroupID = table.ShipGroupID;
        LeaderUserID = table.LeaderID;
        (StartTime, CompleteTime) = (table.StartTime, table.CompleteTime);
        (shipCount, freightCount) = (table.OtherRallyShipCount, table.OtherRallyFreightNum);

        MyMemberCount = table.MyMemberCount;
        MyImgID = table.MyImgID;
        MyVip = table.MyVip;
        MyLevel = table.MyLevel;
        MyCellX = table.MyCellX;
        MyCellY = table.MyCellY;
        MyGuildID = table.MyGuildID;
        (MyName, MyGuildNickName) = (Or(table.MyName, MyName), Or(table.MyGuildNickName, MyGuildNickName));

        OtherMemberCount = table.OtherMemberCount;
        OtherImgID = table.OtherImgID;
        OtherVip = table.OtherVip;
        OtherLevel = table.OtherLevel;
        OtherCellX = table.OtherCellX;
        OtherCellY = table.OtherCellY;
        OtherGuildID = table.OtherGuildID;
        OtherName = Or(TableAINameInfo.Instance.Parse(table.OtherName), OtherName);
        OtherGuildNickName = Or(table.OtherGuildNickName, OtherGuildNickName);

        static string Or(string sent, string known) => sent != "" ? sent : known;
    }
}
