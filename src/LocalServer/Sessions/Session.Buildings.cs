/*
 * Carries out orders to build, upgrade, remove and repair, and answers requests to harvest, clear
 * forests, unlock buildings and hire a worker. An order method checks its conditions, returns an
 * R_ code on refusal and otherwise starts a Work; the matching End method takes that Work and
 * applies what is left to do. Building and upgrading share two work slots, 0 for the player's own
 * worker and 1 for the hired one, and FreeWorker finds out from Me.Works which is free. Harvests
 * need no Work: they are worked out from the time since ProductionStart.
 */
namespace GaleHarbour.Server;

/// <summary>Buildings, their fields and forests, and those who work on them.</summary>
public sealed partial class Session
{
    /// <summary>
    /// Build takes plates 23 to 51, both included; Remove refuses those below 23.
    /// </summary>
    const int FirstField = 23, LastField = 51;
    /// <summary>The truce for newcomers, and the last castle level at which it can be used.</summary>
    internal const int NewcomersCastle = 6;

    Building? At(int plate) => Me.Buildings.Find(building => building.Plate == plate);

    /// <summary>
    /// Null when no further level exists; Upgrade then refuses and EndUpgrade does nothing.
    /// </summary>
    static NrBuildingDataInfo? Next(Building building) =>
        TableBuildingInfo.Instance.GetNext(building.Kind, building.Level, building.SubLevel);

    /// <summary>
    /// Each needed kind must stand somewhere at the needed level or above; a row without needs is
    /// allowed.
    /// </summary>
    bool Allows(NrBuildingDataInfo row) =>
        row.dicNeedBuilding.All(need => Me.Buildings.Exists(building => building.Kind == need.Key && building.Level >= need.Value));

    /// <summary>The player's own worker, or the hired one; -1 when nobody is free.</summary>
    int FreeWorker()
    {
        // Slot means other things in other works, such as the level of a prize, so only works that
        // take a builder are looked at.
        bool Busy(int slot) => Me.Works.Exists(work => OrderKind.Of(work.Type).TakesBuilder && work.Slot == slot);
        return !Busy(0) ? 0 : Me.HiredUntil > LocalServer.Now && !Busy(1) ? 1 : -1;
    }

    int Build(Order order)
    {
        // A plate under a forest stays closed until that forest's ID is in Me.Cleared.
        var covered = TableForestInfo.Instance.GetAll().Values.Any(forest => !Me.Cleared.Contains(forest.forestId)
            && forest.listEmptyDummyIndex.Contains(order.Plate));
        if (order.Plate is < FirstField or > LastField || covered || At(order.Plate) != null) return R_FAIL_NOT_ENOUGH_BUILDING_PLATE;
        if (TableBuildingInfo.Instance.Get(order.Kind) is not { possessionLimitNum: > 0 } row) return R_FAIL_COMMON_WRONG_REQ;
        if (Me.Buildings.Count(building => building.Kind == order.Kind) >= TableBuildingInfo.Instance.GetPossessionLimitCount(order.Kind,
            Castle.Level)) return R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT;
        if (!Allows(row)) return R_FAIL_BUILD_CONDITION;
        var slot = FreeWorker();
        if (slot < 0) return R_FAIL_WORKSLOT_FULL;
        // Payment comes after all the checks, as a refusal after it would leave the player charged
        // for nothing.
        if (Pay(order, me => OrderPrice.OfBuilding(row, me), out var paid) is not 0 and var refused) return refused;

        // Production counts from the end of the work: with 600 seconds of building, the first crop
        // starts to grow 600 seconds from now.
        var building = new Building { Id = _server.State.NextId(), Plate = order.Plate, Kind = order.Kind,
            ProductionStart = LocalServer.Now + paid.Seconds };
        // The building stands in the list from the start, so its plate is taken and it counts
        // towards the limit while the work still runs.
        Me.Buildings.Add(building);
        var work = Begin(order, building.Id, paid.Seconds);
        (work.Level, work.Slot) = (building.Level, slot);
        return R_OK;
    }

    /// <summary>
    /// Build has already added the building, so only the end of the work is told and counted.
    /// </summary>
    void EndBuilding(Work work)
    {
        Done(work);
        Count(eEVENTCONDITION_TYPE.UPGRADE_BUILDING_COUNT, work.Kind, 1);
    }

    int Upgrade(Order order)
    {
        if (At(order.Plate) is not { } building || Next(building) is not { } next) return R_FAIL_COMMON_WRONG_REQ;
        if (building.Status != BuildStatus.Normal) return R_FAIL_ALREADY_WORK;
        if (!Allows(next)) return R_FAIL_BUILD_CONDITION;
        // An upgrade at once needs no worker, so it goes through even when both are busy.
        var slot = order.AtOnce ? 0 : FreeWorker();
        if (slot < 0) return R_FAIL_WORKSLOT_FULL;
        // After a 0 from Accept, order.Work must be set, for the next line writes to it.
        if (Accept(order, building.Id, me => OrderPrice.OfBuilding(next, me)) is not 0 and var refused) return refused;
        (order.Work!.Level, order.Work.Slot) = (next.buildingLevel, slot);
        return R_OK;
    }

    void EndUpgrade(Work work)
    {
        // The next row is looked up anew from the building's present level. If the building is
        // gone meanwhile, the work ends without effect.
        if (Me.Buildings.Find(building => building.Id == work.Target) is not { } building || Next(building) is not { } row) return;
        (building.Level, building.SubLevel) = (row.buildingLevel, row.buildingSubLevel);
        // Castle and ramparts come out of an upgrade with the full durability of their new level,
        // whatever damage they had.
        if (building.Kind is KIND_BUILD_RAMPART or KIND_BUILD_CASTLE) building.Durability = row.Durability;
        // At level 6 the pass is kept, at level 7 it goes.
        if (building.Kind == KIND_BUILD_CASTLE && building.Level > NewcomersCastle) Me.Items.Remove(NEWCOMERS_PASS_ITEM_KIND);
        Done(work, building.Level, building.Level);
        if (building.Kind == KIND_BUILD_CASTLE) _server.ShowIsle(Me);
        if (building.Kind == KIND_BUILD_DOCK) TakeFromReserve();
        Count(eEVENTCONDITION_TYPE.UPGRADE_BUILDING_COUNT, building.Kind, 1);
    }

    int Remove(Order order)
    {
        if (order.Plate < FirstField || At(order.Plate) is not { } building || building.Row is not { removable: true } row)
            return R_FAIL_COMMON_WRONG_REQ;
        // Any work on the building blocks its removal, another removal included.
        if (Me.Works.Exists(work => work.Target == building.Id)) return R_FAIL_ALREADY_WORK;
        // Removal takes time but no payment, and no worker is asked for.
        Begin(order, building.Id, row.removeTime);
        return R_OK;
    }

    void EndRemoval(Work work)
    {
        var building = Me.Buildings.Find(building => building.Id == work.Target);
        if (building != null) Me.Buildings.Remove(building);
        Done(work, value: building?.Plate ?? 0);
    }

    int Repair(Order order)
    {
        if (At(order.Plate) is not { } building || building.Row is not { } row) return R_FAIL_COMMON_WRONG_REQ;
        // Walls that are whole are refused; otherwise the price depends on the durability that is
        // left now.
        return row.Durability <= building.Durability ? R_FAIL_COMMON_WRONG_REQ
            : Accept(order, building.Id, me => OrderPrice.OfRepair(row, building.Durability, me));
    }

    void EndRepair(Work work)
    {
        if (Me.Buildings.Find(building => building.Id == work.Target) is not { } building) return;
        building.Durability = building.Row?.Durability ?? building.Durability;
        Done(work, value: building.Durability);
        if (building.Kind == KIND_BUILD_RAMPART) Count(eEVENTCONDITION_TYPE.REPAIR_RAMPART, 0, 1);
    }

    /// <summary>
    /// An unknown building gets no answer. A refusal, or a crop too small to bring in, is answered
    /// with a harvest of 0 and the stock as it is.
    /// </summary>
    void GS_PRODUCTION_REQ(Fb.GS_PRODUCTION_REQ request)
    {
        var id = request.BIDXCOLLECT;
        if (Me.Buildings.Find(building => building.Id == id) is not { } building) return;
        var result = Judge(R_OK);
        var harvest = result == 0 ? Harvest(building) : 0;
        var total = (int)StockOf(building.Kind);
        Send(b => b.GS_PRODUCTION_ACK(result, id, harvest, harvest, total, ProductionStartTime: building.ProductionStart,
            PosIndex: building.Plate, ClientViewCollect: harvest));
    }

    /// <summary>
    /// Returns a reference, so that Harvest can write to the player's stock through it. Kinds other
    /// than lumber mill and silver mine fall to bread.
    /// </summary>
    ref long StockOf(int field)
    {
        if (field == KIND_BUILD_LUMBERMILL) return ref Me.Wood;
        if (field == KIND_BUILD_SILVERMINE) return ref Me.Silver;
        return ref Me.Bread;
    }

    /// <summary>Brings in what has grown, when it is worth it.</summary>
    int Harvest(Building field)
    {
        if (field.Row is not { } row) return 0;
        var now = LocalServer.Now;
        var (stat, counted) = field.Kind switch
        {
            KIND_BUILD_FARM => (1, eEVENTCONDITION_TYPE.COLLECT_BREAD),   // so the buffs count them
            KIND_BUILD_LUMBERMILL => (2, eEVENTCONDITION_TYPE.COLLECT_WOOD),
            _ => (3, eEVENTCONDITION_TYPE.COLLECT_SILVER),
        };
        // Hours since the last harvest times the hourly yield, but no more than the store holds: 2
        // hours at 1200 make 2400, and a store of 2000 cuts that to 2000. Fractions are dropped.
        var harvest = (int)Math.Min((now - field.ProductionStart) / 3600.0 * Buffed(row.Yield,
            eBUFF_STAT_KIND.AMOUNT_PRODUCE_RESOURCE + stat),
            Buffed(row.Store, eBUFF_STAT_KIND.AMOUNT_KEEP_RESOURCE_CAPACITY + stat));
        // ProductionStart is left alone here, so a small crop is not lost but grows on.
        if (harvest <= TableConstData.Instance.CONST_RESOURCE_GET_MIN_VALUE) return 0;
        field.ProductionStart = now;
        ref var stock = ref StockOf(field.Kind);
        stock = Math.Min(stock + harvest, int.MaxValue);   // so wide is the stock in the answer
        Count(counted, field.Kind, harvest);
        return harvest;
    }

    void GS_TERRITORY_FOREST_OPEN_REQ(Fb.GS_TERRITORY_FOREST_OPEN_REQ request)
    {
        var id = request.ForestID;
        var result = Judge(TableForestInfo.Instance.Get(id) is not { } forest ? R_FAIL_COMMON_WRONG_REQ
            : Me.Buildings.Exists(building => building.Kind == forest.needBuildingKind && building.Level >= forest.needBuildingLevel)
                ? R_OK : R_FAIL_BUILD_CONDITION);
        // Add is false for a forest cleared before, so asking again is answered but not counted
        // twice.
        var cleared = result == 0 && Me.Cleared.Add(id);
        Send(b => b.GS_TERRITORY_FOREST_OPEN_ACK(result, Me.Uid, id, Standing(id)));
        if (cleared) Count(eEVENTCONDITION_TYPE.OPEN_RESOURCE_AREA, 0, 1);
    }

    /// <summary>The client asks twice: once when the conditions are met, and when the player taps the icon that it then shows.</summary>
    void GS_BUILDING_UNLOCK_REQ(Fb.GS_BUILDING_UNLOCK_REQ request)
    {
        var (kind, plate) = (request.BuildKind, request.PosIndex);
        var building = At(plate);
        var result = Judge(building == null || building.Kind != kind || building.Row is not { } row ? R_FAIL_COMMON_WRONG_REQ : Allows(row)
            ? R_OK : R_FAIL_BUILD_CONDITION);
        // One step for each request: Locked becomes ReadyToUnlock, then Normal, and Normal stays.
        if (result == 0) building!.Status = building.Status == BuildStatus.Locked ? BuildStatus.ReadyToUnlock : BuildStatus.Normal;
        Send(b => b.GS_BUILDING_UNLOCK_ACK(result, kind, plate, (short)(building?.Status ?? BuildStatus.Locked)));
        if (building?.Status == BuildStatus.Normal) UpdateQuests();
    }

    /// <summary>The answer knows no refusal, so without the gold there is none.</summary>
    void GS_WORKSLOT_HIRE_REQ(Fb.GS_WORKSLOT_HIRE_REQ request)
    {
        var rules = TableConstData.Instance;
        // Judge comes first, so a request that it refuses costs no gold.
        if (Judge(R_OK) != 0 || Pay(new(Gold: rules.CONST_CONSTRUCTION_QUEUE_GOLD)) != 0) return;
        // Time still left is kept: with 100 seconds to go, the new end is 100 seconds later than
        // for a hire that has run out.
        Me.HiredUntil = Math.Max(Me.HiredUntil, LocalServer.Now) + rules.CONST_CONSTRUCTION_QUEUE_TIME;
        Send(b => b.GS_WORKSLOT_HIRE_ACK(Me.HiredUntil, Me.Gold));
    }
}
