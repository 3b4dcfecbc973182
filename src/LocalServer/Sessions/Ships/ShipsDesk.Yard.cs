namespace GaleHarbour.Server;

/// <summary>Ships that are built, fitted out, raised and sold.</summary>
sealed partial class ShipsDesk : Desk
{
    internal int BuildShip(Order order)
    {
        // Ships of the story and torpedoes come from elsewhere
        if (Me.HouseOn(order.Plate) is not { } yard
            || TableShipInfo.Instance.Get(order.Kind, 1) is not { shipType: NrShipDataInfo.Built } row
            || yard.Row is not { } level) return R_FAIL_COMMON_WRONG_REQ;
        if (yard.Level < row.buildShipyardLevel) return R_FAIL_BUILD_CONDITION;
        if (row.unlockSkill.kind != 0 && Me.Learned(row.unlockSkill.kind) < row.unlockSkill.count) return R_FAIL_FORGE_RSSKILL_LEVEL;
        if (FreeBerth() == null) return R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT;
        return At<WorksDesk>().Accept(order, yard.Id, me => OrderPrice.OfShip(row, level, me)) is var result
            && result == R_FAIL_PRODUCT_CONDITION_ITEM ? OrderResult.NoParts : result;
    }

    /// <summary>The player has one more ship. The message that brings her does not tell who is aboard: that follows.</summary>
    internal Ship NewShip(int kind, int berth)
    {
        var ship = Ship.New(Server.State, kind, berth);
        Me.Ships.Add(ship);
        Push(SendShips);
        return ship;
    }

    /// <summary>
    /// The new ship itself tells the client that its work has ended. She waits on the slipway until the player launches her.
    /// </summary>
    internal void EndShip(Work work)
    {
        var ship = NewShip(work.Kind, Ship.NoBerth);
        Send(b => b.GS_SHIP_SET_ACK(ship.Id, ship.Kind, ShipLevel: ship.Level, ShipDuarbility: ship.Durability, Count: 1, WorkID: work.Id,
            ShipPositionIndex: ship.Berth));
        Count(eEVENTCONDITION_TYPE.BUILD_SHIP, ship.Kind, 1);
    }

    void GS_SHIP_SET_REQ(Fb.GS_SHIP_SET_REQ request)
    {
        if (Me.Ship(request.ShipID) is not { Berth: Ship.NoBerth } ship || FreeBerth() is not { } berth || Judge(R_OK) != 0) return;
        ship.Berth = berth;
        ship.Grade = GradeOf(ship);
        Send(b => b.GS_SHIP_SET_ACK(ship.Id, ship.Kind, ShipLevel: ship.Level, ShipDuarbility: ship.Durability, IsUpdate: true,
            ShipUpgradePoint: UsedPoints(ship), ShipPositionIndex: berth, ShipBlessedCount: ship.TimesBlessed,
            CollectionGrade: ship.Grade));
        if (ship.Grade > TableConstData.Instance.CONST_COLLECTION_GRADE_ALARM_LIMIT)
            foreach (var session in Server.Sessions)
                if (session.Player != null) session.Send(b => b.GS_SHIP_COLLECTION_GRADE_NFY(Me.Name, ship.Kind, ship.Level, ship.Grade));
        // Told afterwards: the first of a kind is launched before a crowd.
        var launches = (int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_SHIP_KIND01 - 1 + ship.Kind;
        Me.Counts[launches] = Me.Counts.GetValueOrDefault(launches) + 1;
        Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(At<AccountDesk>().Limit(b, launches)));
    }

    /// <summary>Now and then a ship turns out so well that collectors want her.</summary>
    int GradeOf(Ship ship)
    {
        const double Luck = 0.2;
        var grades = TableShipInfo.Instance.Get(ship.Kind, 1)?.collectionGrades ?? [];
        var grade = 0;
        while (grade < grades.Count && Server.Chance.NextDouble() < Luck) grade++;
        return grade == 0 ? 0 : grades[grade - 1].Grade;
    }

    /// <summary>The first free berth of the dock, else the one in reserve once the dock has it.</summary>
    internal int? FreeBerth()
    {
        var reserve = Me.House(KIND_BUILD_DOCK)?.Row?.HasReserve == true;
        return Enumerable.Range(0, Docks).Concat(reserve ? [RESERVED_DOCK_SHIP_POSINDEX] : []).Cast<int?>().FirstOrDefault(berth =>
            !Me.Ships.Exists(ship => ship.Berth == berth));
    }

    /// <summary>The ship in reserve comes to a berth as soon as one is free for good: those that have sunk may come back to theirs.</summary>
    internal void TakeFromReserve()
    {
        if (Me.Ships.Find(ship => ship.Berth == RESERVED_DOCK_SHIP_POSINDEX) is not { } waiting || FreeBerth() is not { } berth) return;
        waiting.Berth = berth;
        Push(SendShips);
    }

    /// <summary>An item that is a ship.</summary>
    void GS_ITEM_GETSHIP_USE_REQ(Fb.GS_ITEM_GETSHIP_USE_REQ request)
    {
        var kind = (int)request.ItemKind;
        var result = Judge(TableItemInfo.Instance.Get(kind) is not { itemType: (int)eITEM_TYPE.ITEM_TYPE_SHIP_GIFT }
            ? R_FAIL_COMMON_WRONG_REQ
            : !Holds([(kind, 1)]) ? R_FAIL_PRODUCT_CONDITION_ITEM : FreeBerth() == null ? R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT : R_OK);
        Ship? ship = null;
        if (result == 0)
        {
            ship = NewShip(TableItemInfo.Instance.Get(kind)!.ShipKind, FreeBerth()!.Value);
            Spend(kind, 1);
            Send(b => b.GS_ITEM_SYNC_NFY(Items(b, [kind])));
        }
        Send(b => b.GS_ITEM_GETSHIP_USE_ACK(result, b.SHIP_REWARD(ship?.Id ?? 0, ship?.Kind ?? 0, ship?.Level ?? 0, ship?.Durability ?? 0,
            PositionIndex: ship?.Berth ?? 0)));
    }

    internal int UpgradeShip(Order order)
    {
        if (Me.Ship(order.ShipId) is not { Row: { } row } ship
            || TableShipUpgradeInfo.Instance.Get(order.Kind, order.Count) is not { } next) return R_FAIL_COMMON_WRONG_REQ;
        if (order.Count != ship.Upgrades.GetValueOrDefault(order.Kind) + 1 || order.Count > next.maxLevel) return R_FAIL_COMMON_WRONG_REQ;
        var points = At<StrengthDesk>().Buffed(row.specUpgradePoint, (eBUFF_STAT_KIND)row.GetUpgradePointStatKind);
        if (UsedPoints(ship) + TableShipUpgradeInfo.PointsPerLevel > Math.Ceiling(points) + ship.CrewPoints) return R_FAIL;
        return At<WorksDesk>().Accept(order, ship.Id, me => OrderPrice.OfFitting(next, me), OrderResult.YardIsBusy);
    }

    internal void EndShipUpgrade(Work work)
    {
        if (Me.Ship(work.Target) is { } ship) ship.Upgrades[work.Kind] = work.Count;
        At<WorksDesk>().Done(work, work.Count, upgrade: work.Kind);
        Count(eEVENTCONDITION_TYPE.UPGRADE_SHIP, work.Kind, 1, work.Count);
    }

    /// <summary>Takes one level of an upgrade back, for its points.</summary>
    void GS_SHIP_RESET_ENCHANT_POINT_REQ(Fb.GS_SHIP_RESET_ENCHANT_POINT_REQ request)
    {
        var kind = request.EnchantKind;
        // The answer knows no refusal
        if (Me.Ship(request.ShipID) is not { } ship || ship.Upgrades.GetValueOrDefault(kind) < 1 || Judge(R_OK) != 0
            || Pay(new(Gold: GoldPrice.OfOlderFitting)) != 0) return;
        if (--ship.Upgrades[kind] == 0) ship.Upgrades.Remove(kind);
        LetAshore(ship);
        Send(b => b.GS_SHIP_RESET_ENCHANT_POINT_ACK(ship.Id, GoldPrice.OfOlderFitting, UsedPoints(ship), kind));
    }

    internal int RaiseShip(Order order)
    {
        if (Me.Ship(order.ShipId) is not { } ship || order.Count != ship.Level + 1
            || TableShipInfo.Instance.Get(ship.Kind, order.Count) == null
            || TableShipLevelUpRequirementInfo.Instance.Get(ship.Kind, order.Count) is not { } need) return R_FAIL_COMMON_WRONG_REQ;
        if (Me.Results.Exists(work => work.Target == ship.Id)) return OrderResult.YardIsBusy;
        if (!Me.Buildings.Exists(yard => yard.Kind == KIND_BUILD_SHIPYARD && yard.Level >= need.buildShipyardLevel))
            return R_FAIL_BUILD_CONDITION;
        var refused = At<WorksDesk>().Accept(order, ship.Id, me => OrderPrice.OfShipLevel(ship.Kind, order.Count, me)!,
            OrderResult.YardIsBusy);
        if (refused != 0) return refused;
        if (!order.AtOnce) return R_OK;

        Me.Works.Remove(order.Work!);   // the ship has risen already
        var gained = Raise(ship);
        Push(() => Send(b => b.GS_SHIP_LEVEL_UP_IMM_ACK(0, Me.Uid, ShipID: ship.Id, ShipKind: ship.Kind, ShipLevel: ship.Level,
            Bread: Me.Bread, Wood: Me.Wood, Iron: 0, Silver: Me.Silver, Gold: Me.Gold, AddDurability: gained,
            DeleteItem: Items(b, order.Changed))));
        return R_OK;
    }

    /// <returns>The durability that came with the level.</returns>
    static int Raise(Ship ship)
    {
        var before = ship.Row?.durability ?? 0;
        ship.Level++;
        var gained = Math.Max(0, (ship.Row?.durability ?? before) - before);
        ship.Durability += gained;
        return gained;
    }

    internal void CollectShipLevel(Work work)
    {
        if (Me.Ship(work.Target) is not { } ship) return;
        var gained = Raise(ship);
        At<WorksDesk>().Done(work, ship.Level, gained);
    }

    void GS_DOCK_SHIPSELL_REQ(Fb.GS_DOCK_SHIPSELL_REQ request)
    {
        // The answer knows one refusal only, which tells of something else
        if (Me.Ship(request.ShipID) is not { Row: { } row, Berth: not RECOVERY_SHIP_POSINDEX } ship || Me.FleetOf(ship) != null
            || row.IsUniqueShip() || Judge(R_OK) != 0) return;
        At<NavigatorsDesk>().Steer(ship, null);
        Me.Ships.Remove(ship);
        Me.Works.RemoveAll(work => work.Target == ship.Id);
        Me.Results.RemoveAll(work => work.Target == ship.Id);   // a new level that nobody will collect
        var (bread, wood, silver) = ShipSale.Of(row);
        Me.Bread += bread;
        Me.Wood += wood;
        Me.Silver += silver;
        foreach (var (kind, count) in ship.Crew) Me.Troops[kind] = Me.Troops.GetValueOrDefault(kind) + count;
        var yields = TableShipInfo.Instance.Get(ship.Kind, 1)?.collectionGrades.Find(grade => grade.Grade == ship.Grade)?.Items ?? [];
        foreach (var item in yields) Gain(item.kind, item.count);
        KindSet Yield(int place) => yields.ElementAtOrDefault(place);
        Send(b => b.GS_DOCK_SHIPSELL_ACK(ship.Id, Me.Bread, Wood: Me.Wood, Iron: 0, Silver: Me.Silver,
            Unit: ship.Crew.Keys.Select(kind => b.UNIT(kind, Me.Troops[kind])), ItemKind1: Yield(0).kind, ItemCount1: Yield(0).count,
            ItemKind2: Yield(1).kind, ItemCount2: Yield(1).count, ItemKind3: Yield(2).kind, ItemCount3: Yield(2).count));
        TakeFromReserve();
    }
}
