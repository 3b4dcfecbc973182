namespace GaleHarbour.Server;

/// <summary>Buildings, their fields and forests, and those who work on them.</summary>
sealed class BuildingsDesk : Desk
{
    /// <summary>The last castle level at which the truce for newcomers can be used.</summary>
    internal const int NewcomersCastle = 6;

    internal static NrBuildingDataInfo? Next(Building building) =>
        TableBuildingInfo.Instance.GetNext(building.Kind, building.Level, building.SubLevel);

    bool Allows(NrBuildingDataInfo row) =>
        row.dicNeedBuilding.All(need => Me.Buildings.Exists(building => building.Kind == need.Key && building.Level >= need.Value));

    /// <summary>The player's own worker, or the hired one; -1 when nobody is free.</summary>
    int FreeWorker()
    {
        bool Busy(int slot) => Me.Works.Exists(work => OrderKind.Of(work.Type).TakesBuilder && work.Slot == slot);
        return !Busy(0) ? 0 : Me.HiredUntil > LocalServer.Now && !Busy(1) ? 1 : -1;
    }

    internal int Build(Order order)
    {
        var covered = TableForestInfo.Instance.GetAll().Values.Any(forest => !Me.Cleared.Contains(forest.forestId)
            && forest.listEmptyDummyIndex.Contains(order.Plate));
        if (order.Plate is < PortFields.First or > PortFields.Last || covered || Me.HouseOn(order.Plate) != null)
            return R_FAIL_NOT_ENOUGH_BUILDING_PLATE;
        if (TableBuildingInfo.Instance.Get(order.Kind) is not { possessionLimitNum: > 0 } row) return R_FAIL_COMMON_WRONG_REQ;
        if (Me.Buildings.Count(building => building.Kind == order.Kind) >= TableBuildingInfo.Instance.GetPossessionLimitCount(order.Kind,
            Me.Castle.Level)) return R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT;
        if (!Allows(row)) return R_FAIL_BUILD_CONDITION;
        var slot = FreeWorker();
        if (slot < 0) return R_FAIL_WORKSLOT_FULL;
        if (At<WorksDesk>().PayFor(order, me => OrderPrice.OfBuilding(row, me), out var paid) is not 0 and var refused) return refused;

        var building = new Building { Id = Server.State.NextId(), Plate = order.Plate, Kind = order.Kind,
            ProductionStart = LocalServer.Now + paid.Seconds };
        Me.Buildings.Add(building);
        var work = At<WorksDesk>().Begin(order, building.Id, paid.Seconds);
        (work.Level, work.Slot) = (building.Level, slot);
        return R_OK;
    }

    internal void EndBuilding(Work work)
    {
        At<WorksDesk>().Done(work);
        if (Me.Buildings.Find(building => building.Id == work.Target) is { } house) CountRise(house);
    }

    /// <summary>Whoever pulls down and builds the same again has done it once, and on each field a level counts once a week.</summary>
    void CountRise(Building house)
    {
        var week = FestivalCalendar.WeekOf(LocalServer.Now);
        if (Me.RisenIn != week) (Me.RisenIn, Me.Risen) = (week, []);
        if (house.Level > Me.Razed.GetValueOrDefault(Site(house)) && Me.Risen.Add((house.Plate * 100 + house.Level) * 100 + house.SubLevel))
            Count(eEVENTCONDITION_TYPE.UPGRADE_BUILDING_COUNT, house.Kind, 1);
    }

    /// <summary>The place with the kind of the house that stands there.</summary>
    static int Site(Building house) => house.Plate * 1000 + house.Kind;

    internal int Upgrade(Order order)
    {
        if (Me.HouseOn(order.Plate) is not { } building || Next(building) is not { } next) return R_FAIL_COMMON_WRONG_REQ;
        if (building.Status != BuildStatus.Normal) return R_FAIL_ALREADY_WORK;
        if (!Allows(next)) return R_FAIL_BUILD_CONDITION;
        var slot = order.AtOnce ? 0 : FreeWorker();
        if (slot < 0) return R_FAIL_WORKSLOT_FULL;
        if (At<WorksDesk>().Accept(order, building.Id, me => OrderPrice.OfBuilding(next, me)) is not 0 and var refused) return refused;
        (order.Work!.Level, order.Work.Slot) = (next.buildingLevel, slot);
        return R_OK;
    }

    internal void EndUpgrade(Work work)
    {
        if (Me.Buildings.Find(building => building.Id == work.Target) is not { } building || Next(building) is not { } row) return;
        (building.Level, building.SubLevel) = (row.buildingLevel, row.buildingSubLevel);
        if (building.Kind is KIND_BUILD_RAMPART or KIND_BUILD_CASTLE) building.Durability = row.Durability;
        if (building.Kind == KIND_BUILD_CASTLE && building.Level > NewcomersCastle && Me.Items.Remove(NEWCOMERS_PASS_ITEM_KIND))
            At<EffectsDesk>().NoteTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_NEW_USER_UPGRADE);
        At<WorksDesk>().Done(work, building.Level, building.Level);
        if (building.Kind == KIND_BUILD_CASTLE)
        {
            Server.ShowIsle(Me);
            At<SecretOrdersDesk>().TellOrders();   // these may be his first
            At<FestivalsDesk>().SendEventQuests();   // some have waited for it
        }
        if (building.Kind == KIND_BUILD_DOCK) At<ShipsDesk>().TakeFromReserve();
        if (building.Kind == KIND_BUILD_WATCHTOWER) At<WatchDesk>().SeeFarther();
        if (building.Kind == KIND_BUILD_REPOSITORIUM) At<TreasuresDesk>().SendPowers();   // it had held some treasures back
        CountRise(building);
    }

    internal int Remove(Order order)
    {
        if (order.Plate < PortFields.First || Me.HouseOn(order.Plate) is not { } building || building.Row is not { removable: true } row)
            return R_FAIL_COMMON_WRONG_REQ;
        if (Me.Works.Exists(work => work.Target == building.Id)) return R_FAIL_ALREADY_WORK;
        At<WorksDesk>().Begin(order, building.Id, row.removeTime);
        return R_OK;
    }

    internal void EndRemoval(Work work)
    {
        var building = Me.Buildings.Find(building => building.Id == work.Target);
        if (building != null)
        {
            Me.Buildings.Remove(building);
            Me.Razed[Site(building)] = Math.Max(building.Level, Me.Razed.GetValueOrDefault(Site(building)));
        }
        At<WorksDesk>().Done(work, value: building?.Plate ?? 0);
    }

    internal int Repair(Order order)
    {
        if (Me.HouseOn(order.Plate) is not { } building || building.Row is not { } row) return R_FAIL_COMMON_WRONG_REQ;
        return row.Durability <= building.Durability ? R_FAIL_COMMON_WRONG_REQ
            : At<WorksDesk>().Accept(order, building.Id, me => OrderPrice.OfRepair(row, building.Durability, me));
    }

    internal void EndRepair(Work work)
    {
        if (Me.Buildings.Find(building => building.Id == work.Target) is not { } building) return;
        building.Durability = building.Row?.Durability ?? building.Durability;
        At<WorksDesk>().Done(work, value: building.Durability);
        if (building.Kind == KIND_BUILD_RAMPART) Count(eEVENTCONDITION_TYPE.REPAIR_RAMPART, 0, 1);
    }

    void GS_PRODUCTION_REQ(Fb.GS_PRODUCTION_REQ request)
    {
        var id = request.BIDXCOLLECT;
        if (Me.Buildings.Find(building => building.Id == id) is not { } building) return;
        var result = Judge(R_OK);
        var harvest = result == 0 ? Harvest(building) : 0;
        var total = (int)StockOf(building.Kind);
        Send(b => b.GS_PRODUCTION_ACK(result, id, AddCollect: harvest, LastCollect: harvest, TotalResourceCnt: total,
            ProductionStartTime: building.ProductionStart, PosIndex: building.Plate, ClientViewCollect: harvest));
    }

    internal ref long StockOf(int field)
    {
        if (field == KIND_BUILD_LUMBERMILL) return ref Me.Wood;
        if (field == KIND_BUILD_SILVERMINE) return ref Me.Silver;
        return ref Me.Bread;
    }

    /// <summary>Brings in what has grown, when it is worth it.</summary>
    /// <param name="more">Seconds of growth that come on top, however full the field is.</param>
    internal int Harvest(Building field, long more = 0)
    {
        if (field.Row is not { } row) return 0;
        var now = LocalServer.Now;
        var (stat, counted) = field.Kind switch
        {
            KIND_BUILD_FARM => (1, eEVENTCONDITION_TYPE.COLLECT_BREAD),   // so the buffs count them
            KIND_BUILD_LUMBERMILL => (2, eEVENTCONDITION_TYPE.COLLECT_WOOD),
            _ => (3, eEVENTCONDITION_TYPE.COLLECT_SILVER),
        };
        var hourly = At<StrengthDesk>().Buffed(row.Yield, eBUFF_STAT_KIND.AMOUNT_PRODUCE_RESOURCE + stat);
        var harvest = (int)(Math.Min((now - field.ProductionStart) / 3600.0 * hourly,
            At<StrengthDesk>().Buffed(row.Store, eBUFF_STAT_KIND.AMOUNT_KEEP_RESOURCE_CAPACITY + stat)) + more / 3600.0 * hourly);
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
        var cleared = result == 0 && Me.Cleared.Add(id);
        Send(b => b.GS_TERRITORY_FOREST_OPEN_ACK(result, Me.Uid, id, Session.Standing(id)));
        if (cleared) Count(eEVENTCONDITION_TYPE.OPEN_RESOURCE_AREA, 0, 1);
    }

    /// <summary>The client asks twice: once when the conditions are met, and when the player taps the icon that it then shows.</summary>
    void GS_BUILDING_UNLOCK_REQ(Fb.GS_BUILDING_UNLOCK_REQ request)
    {
        var (kind, plate) = (request.BuildKind, request.PosIndex);
        var building = Me.HouseOn(plate);
        var result = Judge(building == null || building.Kind != kind || building.Row is not { } row ? R_FAIL_COMMON_WRONG_REQ : Allows(row)
            ? R_OK : R_FAIL_BUILD_CONDITION);
        if (result == 0) building!.Status = building.Status == BuildStatus.Locked ? BuildStatus.ReadyToUnlock : BuildStatus.Normal;
        Send(b => b.GS_BUILDING_UNLOCK_ACK(result, kind, plate, (short)(building?.Status ?? BuildStatus.Locked)));
        if (building?.Status == BuildStatus.Normal) At<QuestsDesk>().UpdateQuests();
    }

    /// <summary>The answer knows no refusal, so without the gold there is none.</summary>
    void GS_WORKSLOT_HIRE_REQ(Fb.GS_WORKSLOT_HIRE_REQ request)
    {
        var rules = TableConstData.Instance;
        if (Judge(R_OK) != 0 || Pay(new(Gold: rules.CONST_CONSTRUCTION_QUEUE_GOLD)) != 0) return;
        Me.HiredUntil = Math.Max(Me.HiredUntil, LocalServer.Now) + rules.CONST_CONSTRUCTION_QUEUE_TIME;
        Send(b => b.GS_WORKSLOT_HIRE_ACK(Me.HiredUntil, Me.Gold));
    }

    // ---- the castle's walls

    const sbyte EmergencyRepair = 3;
    const int PartsOfWall = 10;

    Work? CastleFire => Me.Works.Find(work => work.Type == eCOMMAND_TYPE.TERRITORY_FIRE_SYSTEM_TYPE);

    void GS_ISLE_STATUS_GET_REQ(Fb.GS_ISLE_STATUS_GET_REQ request) => Send(b => b.GS_ISLE_STATUS_GET_ACK(Judge(R_OK),
        IsleStatus: (byte)(CastleFire == null ? 0 : eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_FIRE_CASTLE)));

    /// <summary>Each second takes a little of the castle, until the fire has burnt down or gold puts it out.</summary>
    internal void SetCastleOnFire(long seconds)
    {
        if (CastleFire is { } before) EndCastleFire(before);
        var now = LocalServer.Now;
        Work fire = new() { Id = Server.State.NextId(), Type = eCOMMAND_TYPE.TERRITORY_FIRE_SYSTEM_TYPE, Start = now, End = now + seconds };
        Me.Works.Add(fire);
        SendFire(fire);
    }

    void SendFire(Work fire) => Send(b => b.GS_BUILDING_DURABILITY_SET_NFY(BuildID: Me.Castle.Id, BuildDurability: Me.Castle.Durability,
        WorkID: fire.Id, WorkType: (sbyte)fire.Type, StartTime: fire.Start, CompleteTime: fire.End, RepairTime: Me.Castle.MendedAt));

    /// <summary>Takes off what has burnt so far.</summary>
    void Burn(Work fire)
    {
        var until = Math.Min(LocalServer.Now, fire.End);
        Me.Castle.Durability = Math.Max(0, Me.Castle.Durability - (int)(until - fire.Start));
        fire.Start = until;
    }

    internal void EndCastleFire(Work fire)
    {
        var castle = Me.Castle;
        Me.Works.Remove(fire);
        Burn(fire);
        Send(b => b.GS_CASTLE_DURABILITY_REPAIR_ACK(BuildID: castle.Id, BuildDurability: castle.Durability,
            AccelerateStart: castle.MendedAt));
        At<WorksDesk>().Done(fire);
    }

    /// <summary>A repair mends a part of the walls for nothing, once in half an hour, and all of them for gold.</summary>
    void GS_BUILDING_DURABILITY_REPAIR_REQ(Fb.GS_BUILDING_DURABILITY_REPAIR_REQ request)
    {
        var (castle, type) = (Me.Castle, request.BuildSetType);
        var most = castle.Row?.Durability ?? 0;
        var result = Judge(type != EmergencyRepair && LocalServer.Now < castle.MendedAt + Houses.MasonsRest ? R_FAIL_ALREADY_WORK : R_OK);
        if (result == 0 && type == EmergencyRepair) result = Pay(new(Gold: GoldPrice.WholeCastle));
        if (result == 0 && type == EmergencyRepair)
        {
            if (CastleFire is { } fire)
            {
                EndCastleFire(fire);
                At<ThreatsDesk>().PutOut();
            }
            castle.Durability = most;
        }
        else if (result == 0)
        {
            if (CastleFire is { } fire) Burn(fire);
            castle.Durability = Math.Min(most, castle.Durability + most / PartsOfWall);
            castle.MendedAt = LocalServer.Now;
            if (CastleFire is { } on) SendFire(on);   // from here it goes on burning
        }
        Send(b => b.GS_BUILDING_DURABILITY_REPAIR_ACK(result, type, BuildID: castle.Id, BuildKind: castle.Kind,
            BuildDurability: castle.Durability, RemainGold: Me.Gold, RepairTime: castle.MendedAt));
    }
}
