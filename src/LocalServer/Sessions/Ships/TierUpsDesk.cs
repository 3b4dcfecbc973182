namespace GaleHarbour.Server;

/// <summary>Ships that are rebuilt as greater ones, by plans.</summary>
sealed class TierUpsDesk : Desk
{
    /// <summary>What the shipwrights want for each tier.</summary>
    const int Wages = 50;

    static bool CanGrow(Ship ship) => TableShipInfo.Instance.Get(ship.Kind + 1, ship.Level) != null;
    static bool IsAfloat(Ship ship) => ship.Berth is >= 0 and not RECOVERY_SHIP_POSINDEX;
    internal bool IsInPort(Ship ship) => Me.FleetOf(ship) == null && IsAfloat(ship);
    internal bool IsIdle(Ship ship) => IsInPort(ship) && !Me.Works.Exists(work => work.Target == ship.Id);

    /// <summary>Which ships the plans are for, and what it costs to rebuild each.</summary>
    void GS_SHIPTIERUP_OPEN_REQ(Fb.GS_SHIPTIERUP_OPEN_REQ request)
    {
        var (item, kind, id) = (request.UseItemKind, request.ShipKind, request.ShipID);
        var ships = Me.Ships.Where(ship => ship.Kind == kind && CanGrow(ship) && IsAfloat(ship)).ToList();
        var result = Judge(ships.Count == 0 ? ShipResult.NoShip : R_OK);
        Send(b => b.GS_SHIPTIERUP_OPEN_ACK(result, item, kind, id, ships.Select(ship =>
        {
            var cost = TierUpCost(ship);
            return b.SHIPTIERUP_NEED_ASSET(ship.Id, b.ASSET(cost.Bread, cost.Wood, 0, cost.Silver, cost.Gold));
        })));
    }

    /// <summary>What the old ship was worth counts, and the shipwrights want gold.</summary>
    static Price TierUpCost(Ship ship) => TableShipInfo.Instance.Get(ship.Kind + 1, 1) is { } next && ship.Row is { } now
        ? new(next.breadCost - now.breadCost / 2, next.woodCost - now.woodCost / 2, next.silverCost - now.silverCost / 2,
            Wages * next.shipTier) : default;

    int MayRebuild(Ship? ship, int item) =>
        ship == null || !CanGrow(ship) || !IsIdle(ship) ? R_FAIL_COMMON_WRONG_REQ
        : !Holds([(item, 1)]) ? R_FAIL_PRODUCT_CONDITION_ITEM : R_OK;

    int MayBuild(NrShipDataInfo next) =>
        !Me.Buildings.Exists(yard => yard.Kind == KIND_BUILD_SHIPYARD && yard.Level >= next.buildShipyardLevel) ? R_FAIL_BUILD_CONDITION
        : next.unlockSkill.kind != 0 && Me.Learned(next.unlockSkill.kind) < next.unlockSkill.count ? R_FAIL_FORGE_RSSKILL_LEVEL : R_OK;

    void GS_SHIP_TIER_UP_SET_REQ(Fb.GS_SHIP_TIER_UP_SET_REQ request)
    {
        var (id, item, ship) = (request.CurShipID, request.UseItemKind, Me.Ship(request.CurShipID));
        var result = Judge(TableItemInfo.Instance.Get(item) is not { itemType: (int)eITEM_TYPE.ITEM_TYPE_SHIPUPGRADE } plans
            || plans.ShipKind != ship?.Kind ? R_FAIL_COMMON_WRONG_REQ
            : MayRebuild(ship, item) is not 0 and var refused ? refused : MayBuild(TableShipInfo.Instance.Get(ship.Kind + 1, 1)!));
        if (result == 0) result = Pay(TierUpCost(ship!));
        if (result == 0) Rebuild(ship!, item);
        Send(b => b.GS_SHIP_TIER_UP_SET_ACK(result, id, ship?.Kind ?? 0, item, (int)Me.Items.GetValueOrDefault(item), Stocks(b)));
    }

    void Rebuild(Ship ship, int plans)
    {
        Spend(plans, 1);
        (ship.Kind, ship.TimesBlessed) = (ship.Kind + 1, 0);
        if (ship.Kind >= GreatShips.First) ship.Grade = 0;   // nobody collects these
        ship.Durability = ship.Row!.durability;
        At<ShipsDesk>().LetAshore(ship);
    }

    // ---- the four great ships: each is built from the one before her, and takes nothing but her plans

    static int GreatShip(int plans) => plans - SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND + GreatShips.First;

    void GS_SHIPTIERUP_VULCAN_OPEN_REQ(Fb.GS_SHIPTIERUP_VULCAN_OPEN_REQ request)
    {
        var (item, kind, id) = (request.UseItemKind, request.ShipKind, request.ShipID);
        var ships = Me.Ships.Where(ship => ship.Kind == GreatShip(item) - 1 && CanGrow(ship) && IsAfloat(ship)).Select(ship => ship.Id)
            .ToList();
        var result = Judge(ships.Count == 0 ? ShipResult.NoShip : R_OK);
        Send(b => b.GS_SHIPTIERUP_VULCAN_OPEN_ACK(result, item, kind, id, ships));
    }

    (int Result, Ship? Ship, int Left) BuildGreatShip(long id, int plans, int first)
    {
        var ship = Me.Ship(id);
        var result = Judge(plans != first || ship?.Kind != GreatShip(plans) - 1 ? R_FAIL_COMMON_WRONG_REQ
            : MayRebuild(ship, plans) is not 0 and var refused ? refused
            : GreatShips.HasRoomFor(GreatShip(plans), At<StrengthDesk>().Orderer, kind => Me.Ships.Count(other => other.Kind == kind))
                ? R_OK : R_FAIL_MAMMOTH_SHIP_COUNT_OVER_SHIPYARD);
        if (result == 0) Rebuild(ship!, plans);
        return (result, ship, (int)Me.Items.GetValueOrDefault(plans));
    }

    void GS_SHIP_TIER_UP_VULCAN_REQ(Fb.GS_SHIP_TIER_UP_VULCAN_REQ request)
    {
        var (id, plans) = (request.CurShipID, request.UseItemKind);
        var (result, ship, left) = BuildGreatShip(id, plans, SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND);
        Send(b => b.GS_SHIP_TIER_UP_VAULCAN_ACK(result, id, ConvertShipKind: ship?.Kind ?? 0, UseItemKind: plans, ItemCnt: left,
            UpgradeInfo: ship == null ? default : ShipsDesk.Upgrades(b, ship),
            UpgradePoint: ship == null ? 0 : ShipsDesk.UsedPoints(ship)));
    }

    void GS_SHIP_TIER_UP_POSEIDON_REQ(Fb.GS_SHIP_TIER_UP_POSEIDON_REQ request)
    {
        var (id, plans) = (request.CurShipID, request.UseItemKind);
        var (result, ship, left) = BuildGreatShip(id, plans, SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND + 1);
        Send(b => b.GS_SHIP_TIER_UP_POSEIDON_ACK(result, id, ConvertShipKind: ship?.Kind ?? 0, UseItemKind: plans, ItemCnt: left,
            UpgradeInfo: ship == null ? default : ShipsDesk.Upgrades(b, ship),
            UpgradePoint: ship == null ? 0 : ShipsDesk.UsedPoints(ship)));
    }

    void GS_SHIP_TIER_UP_EYEOFSTORM_REQ(Fb.GS_SHIP_TIER_UP_EYEOFSTORM_REQ request)
    {
        var (id, plans) = (request.CurShipID, request.UseItemKind);
        var (result, ship, left) = BuildGreatShip(id, plans, SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND + 2);
        Send(b => b.GS_SHIP_TIER_UP_EYEOFSTORM_ACK(result, id, ConvertShipKind: ship?.Kind ?? 0, UseItemKind: plans, ItemCnt: left,
            UpgradeInfo: ship == null ? default : ShipsDesk.Upgrades(b, ship),
            UpgradePoint: ship == null ? 0 : ShipsDesk.UsedPoints(ship)));
    }

    void GS_SHIP_TIER_UP_BLUESIREN_REQ(Fb.GS_SHIP_TIER_UP_BLUESIREN_REQ request)
    {
        var (id, plans) = (request.CurShipID, request.UseItemKind);
        var (result, ship, left) = BuildGreatShip(id, plans, SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND + 3);
        Send(b => b.GS_SHIP_TIER_UP_BLUESIREN_ACK(result, id, ConvertShipKind: ship?.Kind ?? 0, UseItemKind: plans, ItemCnt: left,
            UpgradeInfo: ship == null ? default : ShipsDesk.Upgrades(b, ship),
            UpgradePoint: ship == null ? 0 : ShipsDesk.UsedPoints(ship)));
    }

    /// <summary>Many blueprints make the plans of a great ship.</summary>
    internal void DrawPlans(NrItemDataInfo blueprint, long count, int plans)
    {
        var rules = TableConstData.Instance;
        int[] needed = [rules.CONST_MAMMOTH_GALION_BLUEPRINT_CNT, rules.CONST_POSEIDON_GLORY_BLUEPRINT_CNT,
            rules.CONST_EYEOFSTORM_BLUEPRINT_CNT, rules.CONST_THEBLUESIREN_BLUEPRINT_CNT];
        var line = plans - SHIP_MAMMOTH_GALION_TIERUP_TICKET_KIND;
        if (line < 0 || line >= needed.Length || count != needed[line]
            || line > 0 && !Me.Ships.Exists(ship => ship.Kind == GreatShip(plans) - 1))
        {
            At<BagDesk>().Refuse(blueprint.itemKind);
            return;
        }
        Spend(blueprint.itemKind, count);
        Gain(plans, 1);
        At<BagDesk>().Used(blueprint.itemKind, count, [plans]);
    }
}
