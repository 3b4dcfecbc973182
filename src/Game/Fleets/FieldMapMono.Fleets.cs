namespace GaleHarbour;

// What the server tells of fleets becomes visible here.
public sealed partial class FieldMapMono
{
    /// <summary>A timer for what stands on a cell; without an end it takes the timer away.</summary>
    readonly record struct TimerInfo(int x, int y, long startTime, long completeTime, AssalutState eState);

    const float TimersEvery = 0.5f;

    readonly List<TimerInfo> _reservedTimerInfo = [];
    double _fTimerTick;

    public FleetCommand? GetFleetCommand(long shipGroupIDX) => fManager.GetFieldCommand(shipGroupIDX);

    /// <summary>Shows what a fleet does now.</summary>
    /// <param name="begins">It has just begun with it, as far as is known.</param>
    internal void Show(Fleet fleet, bool begins)
    {
        if (GameMain.IsTerritoryStage || ShowPlace(fleet, begins)) return;
        if (IsAttack(fleet) || fleet.HeadsHome) fManager.GetFieldObject(fleet.ToX, fleet.ToY)?.UpdateJointBattleIcon();
        if (fleet.State == FleetState.None) DeleteFleetCommandInstance(fleet.Id);   // nor its line: the rally that it sails with has its own
        if (fleet.State == FleetState.None || fleet.Left <= 0 || !fMap.IsValidCoord(fleet.FromX, fleet.FromY)
            || !fMap.IsValidCoord(fleet.ToX, fleet.ToY)) return;
        fManager.Show(fleet);
        if (GetFleetCommand(fleet.Id) is { } ships) ShowCargo(ships, fleet);
        if (fleet.Gathers) fManager.GetFieldObject(fleet.ToX, fleet.ToY)?.UpdateFlag();
        if (fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT)
            GuildManager.Instance.UpdateGuildResourceCollectUI(fleet.Move, fleet.ToX, fleet.ToY);
    }

    /// <summary>Some commands are about a place, not about ships that sail.</summary>
    bool ShowPlace(Fleet fleet, bool begins)
    {
        switch (fleet.Command)
        {
            case eFIELD_COMMAND_TYPE.ASSAULT when fleet.Stays == OCCUPANCY_ASSAULT_ATTACK_WAIT || fleet.Returns == RETURN_ASSAULT:
            case eFIELD_COMMAND_TYPE.STORY_ISLE when fleet.Stays == OCCUPANCY_ASSAULT_ATTACK_WAIT:
                SetFieldObjectProgressTime(fleet.FromX, fleet.FromY, fleet.Start, fleet.End, AssalutState.MainIsle);
                SetFieldObjectProgressTime(fleet.ToX, fleet.ToY, fleet.Start, fleet.End, AssalutState.AssalutIsle);
                return true;
            case eFIELD_COMMAND_TYPE.RALLY when fleet.Stays == OCCUPANCY_RAID_MONSTER:
                SetFieldObjectProgressTime(fleet.FromX, fleet.FromY, fleet.Start, fleet.End, AssalutState.None);
                return true;
            case eFIELD_COMMAND_TYPE.STORY_ISLE when fleet.Stays == OCCUPANCY_ISLE_ON_FIRE:
                SetFire(fleet.FromX, fleet.FromY);
                return true;
            case eFIELD_COMMAND_TYPE.STORY_ISLE when fleet.Stays == OCCUPANCY_ISLE_EXPLODE:
                if (!begins) return true;
                if (fManager.GetFieldObject(fleet.FromX, fleet.FromY) is { } hit) hit.Explode();
                else PortAt(fleet.FromX, fleet.FromY)?.Explode();
                return true;
            case eFIELD_COMMAND_TYPE.BATTLE_TORPEDO when fleet.Fights == COMBAT_COMMON:
                if (begins) fManager.GetFieldObject(fleet.ToX, fleet.ToY)?.SetTorpedoBomb();
                return true;
            case eFIELD_COMMAND_TYPE.NOTORIOUS_NPC: return true;
            default: return false;
        }
    }

    /// <summary>What stands there burns from now on: an isle, or a port.</summary>
    internal void SetFire(int x, int y)
    {
        if (fManager.GetFieldObject(x, y) is { } isle) isle.SetFire();
        else PortAt(x, y)?.SetFire();
    }

    /// <summary>An isle that has attacked elsewhere is itself again.</summary>
    internal void EndAssault(Fleet fleet)
    {
        if (fleet.Command != eFIELD_COMMAND_TYPE.ASSAULT) return;
        SetFieldObjectProgressTime(fleet.FromX, fleet.FromY, 0, 0, AssalutState.None);
        SetFieldObjectProgressTime(fleet.ToX, fleet.ToY, 0, 0, AssalutState.None);
    }

    public void DeleteFleetCommandInstance(long shipGroupIDX) => fManager.DelFleetCommandInstance(shipGroupIDX);

    // ---- what a fleet carries

    static void ShowCargo(FleetCommand ships, Fleet fleet)
    {
        var goods = fleet.Goes switch
        {
            GOTO_TARADE_CITY_AI_BUY or GOTO_TARADE_CITY_AI_SELL or GOTO_TARADE_CITY_POPULATION_MOVE => fleet.Goes,
            _ when fleet.Returns == RETURN_AI_TARADE_CITY => fleet.Crates < 1 ? GOTO_TARADE_CITY_AI_SELL : GOTO_TARADE_CITY_AI_BUY,
            _ when fleet.Returns == RETURN_TRADING_SHIP => GOTO_BATTLE_TRADING_SHIP,
            _ => default,
        };
        var hasGathered = fleet is { Returns: RETURN_RESOURCE, Command: not eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT }
            && fleet.Catch > 0;
        var spot = hasGathered ? TableFieldResourceInfo.Instance.Get(fleet.Place) : null;
        if (goods == default && spot == null)
        {
            ships.CloseStateDlg();
            return;
        }
        ships.stateDlg ??= UIFormManager.Instance.InstantiateUIForm3D_from_recycler<FleetStateDlg>(KIND_OBJ.UI_FleetStateDlg, ships.pos10);
        if (spot != null) ships.stateDlg?.SetFleetResource((eRESOURCE_TYPE)spot.resourceType);
        else ships.stateDlg?.SetFleetState(goods);
    }

    // ---- timers over what stands there

    public void SetFieldObjectProgressTime(int x, int y, long startTime, long completeTime, AssalutState eState) =>
        _reservedTimerInfo.Add(new(x, y, startTime, completeTime, eState));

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
        Fleets.Mine.FirstOrDefault(fleet =>
            fleet is { Command: eFIELD_COMMAND_TYPE.ASSAULT, Stays: OCCUPANCY_ASSAULT_ATTACK_WAIT }) is { } fleet
            ? new(fleet.End, fleet.End - fleet.Start) : null;

    // ---- several players against one target

    /// <summary>Several lords attack that place, or are on their way. A rally is one fleet, and has a sign of its own.</summary>
    public static bool IsJointBattle(int x, int y) => Fleets.All.Where(fleet => fleet.ToX == x && fleet.ToY == y && IsAttack(fleet))
        .Select(fleet => fleet.Owner).Distinct().Count() > 1;

    static bool IsAttack(Fleet fleet) => (fleet.Goes == GOTO_BATTLE || fleet.Fights == COMBAT_COMMON) && fleet.Story == 0
        && fleet.Command is eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT or eFIELD_COMMAND_TYPE.TRADE_CITY;
}
