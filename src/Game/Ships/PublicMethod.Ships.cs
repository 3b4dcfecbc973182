namespace GaleHarbour;

public static partial class PublicMethod
{
    sealed class DockModes
    {
        public bool Ships, Mates, ListWaits;
    }

    static readonly PerWorld<DockModes> _dockModes = new(() => new());

    /// <summary>The player is placing ships, or navigators, on the docks.</summary>
    public static bool useBatchShip { get => _dockModes.Value.Ships; set => _dockModes.Value.Ships = value; }
    public static bool useBatchMate { get => _dockModes.Value.Mates; set => _dockModes.Value.Mates = value; }

    public static bool IsUniqueShip(int shipKind) => TableShipInfo.Instance.IsUniqueShip(shipKind);
    public static bool IsTorpedo(int shipKind) => TableShipInfo.Instance.IsTorpedo(shipKind);

    // The dock's values: 0 ships that may be launched, 3 whether there is a reserved dock, 4 ships that may be kept.
    public static bool IsReservedDockEnableLevel() => BuildingRow(KIND_BUILD_DOCK) is { } dock && dock.value[3] != 0;
    public static bool CanLaunchNormalShipToReservedDock() => IsReservedDockEnableLevel() && !User.Instance.IsShipUnderReservedDock();
    public static bool CanLaunchNormalShip() =>
        BuildingRow(KIND_BUILD_SHIPYARD) != null && BuildingRow(KIND_BUILD_DOCK) is { } dock && dock.value[0] > User.Instance.GetLaunchedNormalShip();

    /// <summary>Navigators come to a player who has greeted the first one, has the castle for it and the first unique ship.</summary>
    public static bool CheckShipMateUnLock() =>
        Territory.Instance.GetShipMateByKind(SHIP_MATE_KIND_ROOK_VANNOR) is { mateID: > 0, greetingFlag: > 0 }
        && Territory.Instance.GetCastleLevel() >= TableConstData.Instance.CONST_MATE_LIMIT_CASTLE_LEVEL
        && User.Instance.GetUniqueShipFromShipKind((int)eUniqueShipKind.DARK_GULL) != null;

    /// <summary>Asks for the ship list again that came while the player looked closely at a ship.</summary>
    public static void GetShipACK()
    {
        if (!_dockModes.Value.ListWaits) return;
        _dockModes.Value.ListWaits = false;
        Territory.Instance.Send_GS_SHIP_GET_REQ();
    }

    public static void KeepShipACK() => _dockModes.Value.ListWaits = true;

    /// <summary>Shows a ship anew that has become another kind.</summary>
    public static void changeMakeShip(long shipID)
    {
        if (User.Instance.GetShipFromShipID(shipID) is { } ship) Territory.Instance.MakeTerritoryShip(shipID, ship.shipKind);
    }

    /// <summary>A ship that was given comes in before the player's eyes.</summary>
    public static void MovieShipGet(int ShipTier, int ShipPosIdx)
    {
        if (OrNull(TerritoryController.Instance)?.GetBerth(ShipPosIdx) is not { } berth) return;
        berth.Focus();
        if (TerritoryController.Instance.GetShipController(berth.shipID) is not { } ship) return;
        ship.RunLandingAni();
        ship.RunShipActionEffect(ship.Node);
    }

    public static void CalcNeedResourceFromShip(long shipID, ref long totalNeedBread, ref long totalNeedWood, ref long totalNeedSilver, ref List<ITEM_INFO> needCannonItemList, ref List<ITEM_INFO> needNormalItemList)
    {
        if (User.Instance.GetShipFromShipID(shipID) is not { } ship || TableShipInfo.Instance.Get(ship.shipKind, ship.shipLevel) is not { } row || BuildingRow(KIND_BUILD_SHIPYARD) is not { } yard) return;
        var rate = BP_RATE(row.repairValue < 1 ? TableConstData.Instance.CONST_REPAIRING_FEES_RATE : row.repairValue) * (1 - ship.durabilityRatio);
        long Cost(long whole) => BuffAssistant.GetTotalOnUser_U(whole * rate * (1 - BP_RATE(yard.value[1])), eBUFF_STAT_KIND.RESOURCE_SHIP_REPAIR);
        totalNeedBread += Cost(row.breadCost);
        totalNeedWood += Cost(row.woodCost);
        totalNeedSilver += Cost(row.silverCost);
        foreach (var need in row.needItemCannon)
            if (TableItemInfo.Instance.Get(need.kind) is { } item && IsCannonOpen(item)) AddItems(needCannonItemList, need);
        foreach (var need in row.needItemNormal)
            if (TableItemInfo.Instance.Get(need.kind) != null) AddItems(needNormalItemList, need);

        void AddItems(List<ITEM_INFO> items, KindSet need)
        {
            var count = (int)REVISE_CLOSE_STORAGE(need.count * rate);
            if (count < 1) return;
            if (items.Find(item => item.ItemKind == need.kind) is { } known) known.ItemNum += count;
            else items.Add(new() { ItemKind = need.kind, ItemNum = count });
        }
    }

    /// <summary>With a cannon workshop, repairs ask only for cannons that it can make.</summary>
    static bool IsCannonOpen(NrItemDataInfo item)
    {
        if (Territory.Instance.GetBuildInfo(KIND_BUILD_BOOMHOUSE) is not { } workshop) return true;
        var opens = TableBuildingInfo.Instance.Get(KIND_BUILD_BOOMHOUSE)?.listLevelData.Find(level => level.value[0] == item.itemvalue7)?.buildingLevel ?? 1;
        return workshop.i32Level >= opens && User.Instance.rsSkillTree.GetLevel(item.skillkind) >= item.skilllevel && !IsBattleRoyalServer();
    }
    public static int GetShipRankEffect_RecyclerKind(int kind) => RankEffect(TableSpecialRewardInfo.Instance.Get(kind)?.shipEffect ?? 0, 2031);
    public static int GetIsleRankEffect_RecyclerKind(int kind) => RankEffect(TableSpecialRewardInfo.Instance.Get(kind)?.isleEffect ?? 0, 2015);
    static int RankEffect(int effect, int first) => effect > 0 ? effect + first : IsBattleRoyalServer() ? 0 : effect;
}
