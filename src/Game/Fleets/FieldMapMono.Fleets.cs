namespace GaleHarbour;

// What the server tells of fleets becomes visible here.
public sealed partial class FieldMapMono
{
    /// <summary>A timer for what stands on a cell; without an end it takes the timer away.</summary>
    readonly record struct TimerInfo(int x, int y, long startTime, long completeTime, AssalutState eState);

    const float TimersEvery = 0.5f;

    readonly List<TimerInfo> _reservedTimerInfo = [];
    float _fTimerTick;

    public FleetCommand? GetFleetCommand(long shipGroupIDX) => fManager.GetFieldCommand(shipGroupIDX);

    /// <summary>Takes the news of a fleet; false when it is nothing that one sees.</summary>
    public bool Revc_GS_FIELD_COMMAND_ACK(FleetNews news)
    {
        if (GameMain.IsTerritoryStage) return false;
        if (IsOfPlace(news)) return true;
        UpdateJointBattle(news);

        var remaining = ServerClock.Left(news.CompleteTime);
        var state = FieldMapManager.GetFleetStateFormMoveType((byte)news.CommandType, news.MoveType, remaining);
        if (state == FleetState.None) return false;
        if (!fMap.IsValidCoord(news.Start_X, news.Start_Y) || !fMap.IsValidCoord(news.End_X, news.End_Y) || remaining <= 0) return true;
        if (news.ShipKindList.Count == 0) news.ShipKindList.Add(1);

        var record = Record(news, state, remaining);
        fManager.AddFleetCommandInstance(record, news);
        if (news.MoveType != (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RALLY_ATTACK_WAIT && news.CommandType is eFIELD_COMMAND_TYPE.RESOURCE_COLLECT or eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT)
        {
            fManager.AddFieldResourceData(record);
            FieldManager.RefreshFieldMenu();
        }
        if (news.CommandType == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT)
            GuildManager.Instance.UpdateGuildResourceCollectUI(news.MoveType, (short)news.End_X, (short)news.End_Y);
        if (GetFleetCommand(news.ShipGroupIDX) is { } fleet) ShowCargo(fleet, news);
        return true;
    }

    /// <summary>Some commands are about a place, not about ships that sail.</summary>
    bool IsOfPlace(FleetNews news)
    {
        var waits = news.MoveType == (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_ASSAULT_ATTACK_WAIT;
        switch (news.CommandType)
        {
            case eFIELD_COMMAND_TYPE.ASSAULT when waits || news.MoveType == (byte)eFIELD_MOVE_RETURN.RETURN_ASSAULT:
            case eFIELD_COMMAND_TYPE.STORY_ISLE when waits:
                SetFieldObjectProgressTime(news.Start_X, news.Start_Y, news.StartTime, news.CompleteTime, AssalutState.MainIsle);
                SetFieldObjectProgressTime(news.End_X, news.End_Y, news.StartTime, news.CompleteTime, AssalutState.AssalutIsle);
                return true;
            case eFIELD_COMMAND_TYPE.STORY_ISLE when news.MoveType == (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_ISLE_EXPLODE:
                fManager.GetFieldObject(news.Start_X, news.Start_Y)?.Explode();
                return true;
            case eFIELD_COMMAND_TYPE.STORY_ISLE when news.MoveType == (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_ISLE_ON_FIRE:
                fManager.GetFieldObject(news.Start_X, news.Start_Y)?.SetFire();
                return true;
            case eFIELD_COMMAND_TYPE.RALLY when news.MoveType == (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RAID_MONSTER:
                SetFieldObjectProgressTime(news.Start_X, news.Start_Y, news.StartTime, news.CompleteTime, AssalutState.None);
                return true;
            case eFIELD_COMMAND_TYPE.NOTORIOUS_NPC: return true;
            case eFIELD_COMMAND_TYPE.BATTLE_TORPEDO when news.MoveType == (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON:
                fManager.GetFieldObject(news.End_X, news.End_Y)?.SetTorpedoBomb();
                return true;
            default: return false;
        }
    }

    /// <summary>A fleet that is known keeps what it was sent for.</summary>
    FieldFleetBuilder Record(FleetNews news, FleetState state, long remaining)
    {
        var occupancy = FieldMapManager.GetOccupancyState((byte)news.CommandType, news.MoveType, news.Values);
        var known = GetFleetCommand(news.ShipGroupIDX)?.GetFieldFleetBuilder();
        var duration = news.CompleteTime - news.StartTime;
        var there = news.paths.Count > 0 ? news.paths[^1] : new(news.End_X, news.End_Y);
        return new()
        {
            fleetIId = news.ShipGroupIDX, UserId = news.UID, fieldType = fieldType, guildName = news.guildname, NickName = news.nickname,
            xOrigin = (short)news.Start_X, yOrigin = (short)news.Start_Y, xTarget = (short)there.X, yTarget = (short)there.Y, xServerTarget = (short)news.End_X, yServerTarget = (short)news.End_Y,
            sizeTarget = known?.sizeTarget ?? (news.CommandType == eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS || occupancy >= Occupancy.Isle ? 2 : 1),
            occTarget = known?.occTarget ?? (news.targetIsleType == eWT_TARGET_ISLE_TYPE.eRESOURCE ? Occupancy.Resource : occupancy), ShipCnt = known?.ShipCnt ?? news.ShipKindList.Count,
            state = state, fieldCommand = news.CommandType, fieldMoveType = news.MoveType, value = news.Values, RallyGroupCount = news.Values[4],
            StartTime = news.StartTime, CompleteTime = news.CompleteTime, timeToComplete = duration, timeRemains = Math.Min(duration, remaining), acceleration = news.accRatio, accposition = news.accPositon,
        };
    }

    /// <summary>The end of a field work.</summary>
    public void Revc_GS_FIELD_COMPLETE_ACK(eFIELD_COMMAND_TYPE command, long shipGroupIDX)
    {
        if (command != eFIELD_COMMAND_TYPE.ASSAULT || Territory.Instance.GetFieldWorkInfo(shipGroupIDX) is not { } work) return;
        SetFieldObjectProgressTime(work.start_cell_X, work.start_cell_Y, 0, 0, AssalutState.None);
        SetFieldObjectProgressTime(work.end_cell_X, work.end_cell_Y, 0, 0, AssalutState.None);
    }

    public void DeleteFleetCommandInstance(long shipGroupIDX) => fManager.DelFleetCommandInstance(shipGroupIDX);

    // ---- what a fleet carries

    static void ShowCargo(FleetCommand fleet, FleetNews news)
    {
        var move = news.MoveType;
        var goods = (eFIELD_MOVE_GOTO)move switch
        {
            eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_AI_BUY or eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_AI_SELL or eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_POPULATION_MOVE => (eFIELD_MOVE_GOTO)move,
            _ when move == (byte)eFIELD_MOVE_RETURN.RETURN_AI_TARADE_CITY => news.Values[3] < 1 ? eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_AI_SELL : eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_AI_BUY,
            _ when move == (byte)eFIELD_MOVE_RETURN.RETURN_TRADING_SHIP => eFIELD_MOVE_GOTO.GOTO_BATTLE_TRADING_SHIP,
            _ => default,
        };
        var spot = move == (byte)eFIELD_MOVE_RETURN.RETURN_RESOURCE && news.CommandType != eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT && news.Values[1] > 0 ? TableFieldResourceInfo.Instance.Get((int)news.Values[0]) : null;
        if (goods == default && spot == null)
        {
            fleet.CloseStateDlg();
            return;
        }
        fleet.stateDlg ??= UIFormManager.Instance.InstantiateUIForm3D_from_recycler<FleetStateDlg>(KIND_OBJ.UI_FleetStateDlg, fleet.pos10);
        if (spot != null) fleet.stateDlg?.SetFleetResource((eRESOURCE_TYPE)spot.resourceType);
        else fleet.stateDlg?.SetFleetState(goods);
    }

    // ---- timers over what stands there

    public void SetFieldObjectProgressTime(int x, int y, long startTime, long completeTime, AssalutState eState) => _reservedTimerInfo.Add(new(x, y, startTime, completeTime, eState));

    /// <summary>A timer waits until what it is for stands on the map.</summary>
    void UpdateTimers()
    {
        if (_reservedTimerInfo.Count == 0 || Clock.Now - _fTimerTick < TimersEvery) return;
        _fTimerTick = Clock.Now;
        _reservedTimerInfo.RemoveAll(timer =>
        {
            if (fManager.GetFieldObject(timer.x, timer.y) is not { } thing) return false;
            thing.UpdateState(thing.foBuild with { assalutState = timer.eState });
            thing.SetTimeInfo(timer.completeTime == 0 ? null : new(timer.completeTime, timer.completeTime - timer.startTime));
            return true;
        });
    }

    /// <summary>The timer of the player's own isle that attacks elsewhere.</summary>
    public static TimeInfo? MakeAssaultTimeInfo() =>
        Territory.Instance.GetFieldWork((byte)eFIELD_COMMAND_TYPE.ASSAULT, (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_ASSAULT_ATTACK_WAIT) is { } work ? new(work.compleateTime, work.compleateTime - work.startTime) : null;

    // ---- several players against one target

    static int Attackers(int x, int y, Func<FieldWorkInfo, bool> counts) =>
        Territory.Instance.FieldWorkDicServer.Values.Where(work => work.shipGroupIDX > 0 && work.end_cell_X == x && work.end_cell_Y == y && counts(work)).Select(work => work.userID).Distinct().Count();

    static bool IsLonely(FieldWorkInfo work) => work.Command != eFIELD_COMMAND_TYPE.RALLY || work.value[4] <= 1;

    public bool CheckJointBattle(int x, int y, byte commandtype, byte movetype) =>
        Attackers(x, y, work => work.commandType == commandtype && work.moveType == movetype && IsLonely(work) && ServerClock.Left(work.compleateTime) > 0) > 1;

    public bool CheckJointBattleCombatCommon(int x, int y) =>
        Attackers(x, y, work => work is { Command: eFIELD_COMMAND_TYPE.BATTLE_USER, moveType: (byte)eFIELD_MOVE_GOTO.GOTO_BATTLE or (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON }) > 1;

    public int GetJointBattleFleetCount(int x, int y, byte commandType, byte moveType) => Attackers(x, y, work => work.commandType == commandType && work.moveType == moveType && IsLonely(work));

    void UpdateJointBattle(FleetNews news)
    {
        const byte Fights = (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON, Leaves = (byte)eFIELD_MOVE_RETURN.RETURN_COMMON;
        if (news.CommandType == eFIELD_COMMAND_TYPE.BATTLE_USER && news.MoveType is Fights or Leaves && fManager.GetFieldObject(news.End_X, news.End_Y) is { } isle)
        {
            isle.UpdateState(isle.foBuild with { isJointBattle = CheckJointBattle(news.End_X, news.End_Y, (byte)eFIELD_COMMAND_TYPE.BATTLE_USER, Fights) });
            isle.UpdateJointBattleIcon();
        }
    }
}
