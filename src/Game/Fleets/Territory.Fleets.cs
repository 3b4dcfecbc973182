namespace GaleHarbour;

// What fleets do on the sea map: the player's own, and those that the map windows report.
public sealed partial class Territory
{
    public readonly Dictionary<long, FieldWorkInfo> FieldWorkDic = [];
    public readonly Dictionary<long, FieldWorkInfo> FieldWorkDicServer = [];

    /// <summary>Notes what a fleet of the player does; without a total time the trip lasts from start to end.</summary>
    public void AddFieldWork(long shipGroupIDX, long[] shipID, byte commandType, byte moveType, int storyID, short startCellX, short startCellY, short endCellX, short endCellY, long startTime, long compleateTime, long[] value, long userID, long totalTime = 0)
    {
        var known = FieldWorkDic.ContainsKey(shipGroupIDX);
        var work = Note(FieldWorkDic, shipGroupIDX, shipID, commandType, moveType, startCellX, startCellY, endCellX, endCellY, startTime, compleateTime, value, userID);
        work.storyID = storyID;
        if (totalTime > 0) work.TotalTime = totalTime;
        else if (!known) work.TotalTime = compleateTime - startTime;
        if (known) return;
        foreach (var id in work.shipID)
            if (id > 0) User.Instance.SetShipGroupID(id, shipGroupIDX);
    }

    /// <summary>Notes what a fleet does that a map window shows.</summary>
    public void AddServerFieldWork(long shipGroupIDX, long[] shipID, byte commandType, byte moveType, int storyID, short startCellX, short startCellY, short endCellX, short endCellY, long startTime, long compleateTime, long[] value, long userID, long totalTime)
    {
        var known = FieldWorkDicServer.ContainsKey(shipGroupIDX);
        var work = Note(FieldWorkDicServer, shipGroupIDX, shipID, commandType, moveType, startCellX, startCellY, endCellX, endCellY, startTime, compleateTime, value, userID);
        work.TotalTime = totalTime;
        if (!known) work.storyID = storyID;
    }

    static FieldWorkInfo Note(Dictionary<long, FieldWorkInfo> works, long group, long[] ships, byte command, byte move, short startX, short startY, short endX, short endY, long start, long end, long[] values, long user)
    {
        if (!works.TryGetValue(group, out var work))
        {
            works[group] = work = new() { shipGroupIDX = group };
            ships.AsSpan(0, Math.Min(ships.Length, work.shipID.Length)).CopyTo(work.shipID);
        }
        (work.commandType, work.moveType, work.startTime, work.compleateTime, work.userID) = (command, move, start, end, user);
        (work.start_cell_X, work.start_cell_Y, work.end_cell_X, work.end_cell_Y) = (startX, startY, endX, endY);
        values.AsSpan(0, Math.Min(values.Length, work.value.Length)).CopyTo(work.value);
        return work;
    }

    public void RemoveFieldWork(long shipGroupIDX) => FieldWorkDic.Remove(shipGroupIDX);
    public void RemoveServerFieldWork(long shipGroupIDX) => FieldWorkDicServer.Remove(shipGroupIDX);

    /// <summary>A story is over: its fleets are gone.</summary>
    public void ClearStoryFieldWork()
    {
        foreach (var id in FieldWorkDic.Values.Concat(FieldWorkDicServer.Values).Where(work => work.Command == eFIELD_COMMAND_TYPE.STORY_ISLE || work.storyID >= 1).Select(work => work.shipGroupIDX).ToArray())
        {
            RemoveFieldWork(id);
            RemoveServerFieldWork(id);
        }
    }

    public void ClearUserFieldWork()
    {
        foreach (var work in FieldWorkDic.Values) FieldMapManager.Get(work.GetFieldType())?.DeleteFleetCommandInstance(work.shipGroupIDX);
        FieldWorkDic.Clear();
        FieldWorkDicServer.Clear();
        FieldWorkStateShowUI(true);
    }

    public void SetTotalTimeByField(long shipGroupIDX, long totalTime)
    {
        if (totalTime > 0 && GetFieldWorkInfo(shipGroupIDX) is { } work) work.TotalTime = totalTime;
    }

    public void UpdateCompleteTime(long shipGroupIDX, long completeTime)
    {
        if (GetFieldWorkInfo(shipGroupIDX) is { } work) work.compleateTime = completeTime;
    }

    public void UpdateCompleteTime_ByRallyID(long rallyID, long completeTime)
    {
        if (FieldWorkDic.Values.FirstOrDefault(work => work.value[0] == rallyID) is { } work) work.compleateTime = completeTime;
    }

    /// <summary>Fleets without an order may be supporting a rally: the server knows.</summary>
    public void CheckSupportRallyFleet()
    {
        var fleets = User.Instance.GetShipGroupIDList();
        if (fleets.Count > 0 && !fleets.Exists(FieldWorkDic.ContainsKey)) SendBytes<Fb.GS_FLEET_SUPPORT_RALLY_INFO_REQ>();
    }

    /// <summary>The fleet panel of the sea map shows what the fleets do now.</summary>
    public void FieldWorkStateShowUI(bool bForceUpdate = false)
    {
        if (bForceUpdate || GameMain.IsFieldStage || GameMain.IsStoryStage) UIFormManager.Instance.FindUIForm<OperateFleetDlg>()?.Refresh();
    }

    /// <summary>The player's fleets that the panel shows, in the order in which they left.</summary>
    public List<FieldWorkInfo> GetListedFieldWorks() => [.. FieldWorkDic.Values.Where(IsListed).OrderBy(work => work.shipGroupIDX)];
    static bool IsListed(FieldWorkInfo work) => work.userID == User.Instance.UID && !IsHideFieldWorkUI(work);

    /// <summary>The fleet on the map, or another one of its rally; null when none has been loaded.</summary>
    public FleetCommand? GetFieldCommandFromShipOrRallyID(FieldType type, long shipGroupIDX, long rallyID)
    {
        if (FieldMapManager.Get(type) is not { } map) return null;
        if (map.GetFleetCommand(shipGroupIDX) is { } fleet) return fleet;
        if (rallyID <= 0) return null;
        return FieldWorkDic.Values.Concat(FieldWorkDicServer.Values.Where(work => !IsMerchant(work))).Where(work => work.value[0] == rallyID).Select(work => map.GetFleetCommand(work.shipGroupIDX)).FirstOrDefault(Ok);

        // Their first value is a city.
        static bool IsMerchant(FieldWorkInfo work) => work.Command == eFIELD_COMMAND_TYPE.TRADE_CITY && work.moveType is (13 or 14 or 58);
    }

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
    public int GetMyFieldWorkNum() => FieldWorkDic.Values.Count(IsListed);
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
        // Callbacks may reserve themselves again, for the next time.
        var due = _reservedFieldEvents.FindAll(reserved => (reserved.FireFlag & type) != 0);
        foreach (var reserved in due) _reservedFieldEvents.Remove(reserved);
        foreach (var reserved in due) reserved.Callback();
    }

    readonly List<(Action Callback, FieldEventType FireFlag)> _reservedFieldEvents = [];

    /// <summary>Where the port is while it sails; 0, 0 when it does not.</summary>
    public void SetAssault(short x, short y) => (_assaultPosX, _assaultPosY) = (x, y);
    public void ResetAssault() => SetAssault(0, 0);
    public short GetAssaultFieldPosX() => _assaultPosX;
    public short GetAssaultFieldPosY() => _assaultPosY;
    short _assaultPosX, _assaultPosY;
}
