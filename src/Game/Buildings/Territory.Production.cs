namespace GaleHarbour;

// What fields bring, what the depot holds, and what the troops eat.
public sealed partial class Territory
{
    static readonly Dictionary<int, (eBUFF_STAT_KIND Rate, eBUFF_STAT_KIND Store)> _fieldStats = new()
    {
        [KIND_BUILD_FARM] = (eBUFF_STAT_KIND.AMOUNT_PRODUCE_RESOURCE_BREAD, eBUFF_STAT_KIND.AMOUNT_KEEP_RESOURCE_CAPACITY_BREAD),
        [KIND_BUILD_LUMBERMILL] = (eBUFF_STAT_KIND.AMOUNT_PRODUCE_RESOURCE_WOOD, eBUFF_STAT_KIND.AMOUNT_KEEP_RESOURCE_CAPACITY_WOOD),
        [KIND_BUILD_SILVERMINE] = (eBUFF_STAT_KIND.AMOUNT_PRODUCE_RESOURCE_SILVER, eBUFF_STAT_KIND.AMOUNT_KEEP_RESOURCE_CAPACITY_SILVER),
    };

    /// <summary>How full a building's store is since the last harvest; it may be more than full.</summary>
    public float GetProducedResourcePercent(TerritoryBuilding building)
    {
        var start = GetProductionStartTime_FromPosIdx(building.posIndex);
        if (start == 0 || building.GetCurrentBuildingInfo() is not { } row
            || !_fieldStats.TryGetValue(building.kind, out var stats)) return 0;
        var produced = (ServerClock.Now - start) / 3600f * BuffAssistant.GetTotalOnUser(row.Yield, stats.Rate);
        if (produced <= TableConstData.Instance.CONST_RESOURCE_GET_MIN_VALUE) return 0;
        var capacity = BuffAssistant.GetTotalOnUser(row.Store, stats.Store);
        return capacity > 0 ? (float)(produced / capacity) : 0;
    }

    /// <summary>Without a depot the least one counts.</summary>
    static NrDepotDataInfo? Depot =>
        TableDepotInfo.Instance.Get(Instance.GetBuildLevelFromKind(KIND_BUILD_DEPOT)) ?? TableDepotInfo.Instance.Get(1);
    public long MaxBread() => Depot?.Max_Food ?? 0;
    public long MaxWood() => Depot?.Max_Wood ?? 0;
    public long MaxSilver() => Depot?.Max_Silver ?? 0;
    public bool IsOverBread(long more = 0) => User.Instance.Bread + more > MaxBread();
    public bool IsOverWood(long more = 0) => User.Instance.Wood + more > MaxWood();

    /// <summary>What the player has of what an item brings, and how much there is room for; null where no room is needed.</summary>
    public (long Held, long Most)? StoreOf(NrItemDataInfo item) => (eITEM_USE_TYPE)item.itemUseType switch
    {
        _ when item.itemType != (int)eITEM_TYPE.ITEM_TYPE_RESOURCE => null,
        eITEM_USE_TYPE.ARMY_VALUE => Troops(PublicMethod.IsImmortal(item.Troops)),
        eITEM_USE_TYPE.RESOURCE_VALUE => item.Resource switch
        {
            eRESOURCE_TYPE.eBREAD => (User.Instance.Bread, MaxBread()),
            eRESOURCE_TYPE.eWOOD => (User.Instance.Wood, MaxWood()),
            eRESOURCE_TYPE.eSILVERMINE => (User.Instance.Silver, MaxSilver()),
            _ => null,
        },
        _ => null,
    };

    (long, long) Troops(bool immortal)
    {
        return (Fed(immortal), PublicMethod.GetCampRoom(immortal) - 1);   // a full camp takes nobody
    }

    /// <summary>Troops whom the camp feeds: those in port and those aboard.</summary>
    public long Fed(bool immortal) =>
        (immortal ? TerritoryImmortalUnitCount() : TerritoryNormalUnitCount()) + ShipUnitCountImmortalOrNormal(immortal);

    /// <summary>Bread that all troops eat in an hour, and how much of it buffs add or save.</summary>
    public long GetTotalConsumeBreadPerHour(out long buffedDifference)
    {
        var ships = User.Instance.Ships._dicShipInfo.Values.SelectMany(ship => ship.freightInfoDic.Values)
            .Select(load => (load.freightKind, load.curLoadage));
        var camp = Eaten(UnitDic.Values.Select(unit => (unit.i32UnitKind, unit.i32Cnt)).Concat(ships), KIND_BUILD_MEALPLACE,
            out var campDifference);
        var cave = Eaten(User.Instance.Cave_.Stored.Select(unit => (unit.Key, unit.Value)), KIND_BUILD_CAVE, out var caveDifference);
        buffedDifference = (campDifference + caveDifference) * 60;
        return (camp + cave) * 60;
    }

    /// <summary>Bread a minute, less what the building where they stay saves.</summary>
    long Eaten(IEnumerable<(int Kind, int Count)> troops, int buildKind, out long difference)
    {
        var eaten = Camp.Eaten(troops, GetBuildInfo(buildKind) is { } build
            ? TableBuildingInfo.Instance.Get(buildKind, build.i32Level, 0) : null);
        var (plain, buffed) = (PublicMethod.REVISE_REQUIRED(eaten),
            PublicMethod.REVISE_REQUIRED(BuffAssistant.GetTotalOnUser(eaten,
                eBUFF_STAT_KIND.RESOURCE_TROOP_FOODCONSUMPTION, calc: _appetite)));
        difference = buffed - plain;
        return Math.Max(0, buffed);
    }

    static readonly BuffCalculator _appetite = new((_, bread, buffs) => bread * (1 - buffs.mulValue * 0.0001));
}
