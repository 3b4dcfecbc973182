namespace GaleHarbour;

// What fleets do on the sea map: the player's own, and those that the map windows report.
public sealed partial class Territory
{
    public readonly Dictionary<long, FieldWorkInfo> FieldWorkDic = [];
    public readonly Dictionary<long, FieldWorkInfo> FieldWorkDicServer = [];

    public void AddFieldWork(long shipGroupIDX, long[] shipID, byte commandType, byte moveType, int storyID, short startCellX, short startCellY, short endCellX, short endCellY, long startTime, long compleateTime, long[] value, long userID, long totalTime = 0) => Pending.Do();
    public void AddServerFieldWork(long shipGroupIDX, long[] shipID, byte commandType, byte moveType, int storyID, short startCellX, short startCellY, short endCellX, short endCellY, long startTime, long compleateTime, long[] value, long userID, long totalTime) => Pending.Do();
    public void RemoveFieldWork(long shipGroupIDX) => FieldWorkDic.Remove(shipGroupIDX);
    public void RemoveServerFieldWork(long shipGroupIDX) => FieldWorkDicServer.Remove(shipGroupIDX);
    public void ClearStoryFieldWork() => Pending.Do();
    public void ClearUserFieldWork() => Pending.Do();
    public void SetTotalTimeByField(long shipGroupIDX, long totalTime) => Pending.Do();
    public void UpdateCompleteTime(long shipGroupIDX, long completeTime) => Pending.Do();
    public void UpdateCompleteTime_ByRallyID(long rallyID, long completeTime) => Pending.Do();
    public void CheckSupportRallyFleet() => Pending.Do();
    public void FieldWorkStateShowUI(bool bForceUpdate = false) => Pending.Do();

    public Dictionary<long, FieldWorkInfo> GetFieldWorkInfos() => FieldWorkDic;
    public FieldWorkInfo? GetFieldWorkInfo(long shipGroupIDX) => FieldWorkDic.GetValueOrDefault(shipGroupIDX);
    public FieldWorkInfo? GetMyFieldWorkFromShipGroupIDX(long shipGroupIDX) => FieldWorkDic.GetValueOrDefault(shipGroupIDX);
    public FieldWorkInfo? GetServerFieldWorkFromShipGroupIDX(long shipGroupIDX) => FieldWorkDicServer.GetValueOrDefault(shipGroupIDX);
    public FieldWorkInfo? GetFieldWorkFromShipGroupIDX(long shipGroupIDX) => GetServerFieldWorkFromShipGroupIDX(shipGroupIDX) ?? GetMyFieldWorkFromShipGroupIDX(shipGroupIDX);
    public FieldWorkInfo? GetServerFieldWorkFromUserID(long userID) => FieldWorkDicServer.Values.FirstOrDefault(work => work.userID == userID);
    public FieldWorkInfo? GetMyFieldWorkFromEndCell(short x, short y) => FieldWorkDic.Values.FirstOrDefault(work => work.end_cell_X == x && work.end_cell_Y == y);
    public FieldWorkInfo? GetFieldWorkFromRallyID(long rallyID) =>
        rallyID <= 0 ? null : FieldWorkDic.Values.Concat(FieldWorkDicServer.Values).FirstOrDefault(work => work.value[0] == rallyID);
    public List<FieldWorkInfo> GeFieldWorkServerListByRallyID(long rallyID) => rallyID <= 0 ? [] : [.. FieldWorkDicServer.Values.Where(work => work.value[0] == rallyID)];
    public FieldWorkInfo? FindFieldWorkCityWorkType(int cityKind, byte moveType) => FieldWorkDic.Values.FirstOrDefault(work => work.value[0] == cityKind && work.moveType == moveType);

    public FieldWorkInfo? GetFieldWork(byte commandType, byte moveType) =>
        FieldWorkDic.Values.FirstOrDefault(work => work.shipGroupIDX >= 1 && work.commandType == commandType && work.moveType == moveType);
    public FieldWorkInfo? GetFieldWork(long userID, byte commandType, byte moveType) =>
        FieldWorkDic.Values.FirstOrDefault(work => work.commandType == commandType && work.moveType == moveType && work.userID == userID);
    public FieldWorkInfo? GetFieldWork(byte commandType, byte moveType, short x, short y) =>
        FieldWorkDicServer.Values.FirstOrDefault(work => work.shipGroupIDX >= 1 && work.commandType == commandType && work.moveType == moveType && work.end_cell_X == x && work.end_cell_Y == y);
    public FieldWorkInfo? GetFieldWorkServer(long userID, byte commandType, byte moveType) =>
        FieldWorkDicServer.Values.FirstOrDefault(work => work.commandType == commandType && work.moveType == moveType && work.userID == userID);

    public bool IsMyWorkField(long shipGroupIDX) => FieldWorkDic.ContainsKey(shipGroupIDX);
    public bool IsTradeCityTroop(int cityKind) => FindFieldWorkCityWorkType(cityKind, (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_WAIT_TARADE_CITY) != null;
    public bool IsShipAheadTradeCity(int cityKind) => FindFieldWorkCityWorkType(cityKind, (byte)eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_) != null;
    public bool HasUserShipGroup(short x, short y) =>
        FieldWorkDic.Values.Any(work => work.end_cell_X == x && work.end_cell_Y == y && work.commandType != (byte)eFIELD_COMMAND_TYPE.RECONNAISSANCE);
    public bool IsRallyUser() => FieldWorkDic.Values.Any(work => work.moveType is (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_POINT
        or (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_ATTACK or (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RALLY_ATTACK_WAIT);

    // The fleet panel leaves some fleets out.
    public int GetFieldWorkUICount() => FieldWorkDic.Values.Count(work => !IsHideFieldWorkUI(work));
    public int GetMyFieldWorkNum() => FieldWorkDic.Values.Count(work => work.userID == User.Instance.UID && !IsHideFieldWorkUI(work));
    public int GetShipFleetNum() => GetMyFieldWorkNum();

    public static bool IsHideFieldWorkUI(FieldWorkInfo work) => (work.Command, work.moveType) switch
    {
        (_, 12 or 27) => true,
        (eFIELD_COMMAND_TYPE.STORY_ISLE, 77 or 89) => true,
        (eFIELD_COMMAND_TYPE.ASSAULT, 53 or 77) => true,
        (eFIELD_COMMAND_TYPE.RALLY, 85) => true,
        _ => false,
    };

    /// <summary>Calls once at the next such moment of the sea map's stage.</summary>
    public void ReserveFieldChangeEvent(Action callback, FieldEventType fireFlag) => _reservedFieldEvents.Add((callback, fireFlag));
    public void RemoveFieldChangeEvent(Action callback) => _reservedFieldEvents.RemoveAll(reserved => reserved.Callback == callback);

    public void ExcuteReservedFieldChangeEvent(FieldEventType type)
    {
        for (var i = 0; i < _reservedFieldEvents.Count; i++)   // callbacks may reserve more
        {
            if ((_reservedFieldEvents[i].FireFlag & type) == 0) continue;
            var callback = _reservedFieldEvents[i].Callback;
            _reservedFieldEvents.RemoveAt(i--);
            callback();
        }
    }

    readonly List<(Action Callback, FieldEventType FireFlag)> _reservedFieldEvents = [];

    /// <summary>Where the port is while it sails; 0, 0 when it does not.</summary>
    public void SetAssault(short x, short y) => (_assaultPosX, _assaultPosY) = (x, y);
    public void ResetAssault() => SetAssault(0, 0);
    public short GetAssaultFieldPosX() => _assaultPosX;
    public short GetAssaultFieldPosY() => _assaultPosY;
    short _assaultPosX, _assaultPosY;
}
