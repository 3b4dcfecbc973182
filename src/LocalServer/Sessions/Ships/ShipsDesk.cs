using static GaleHarbour.eBUFF_STAT_KIND;

namespace GaleHarbour.Server;

/// <summary>The player's ships: building, raising, fitting out, repair, and their places at the dock.</summary>
sealed partial class ShipsDesk : Desk
{
    const int PointsForWaking = 5, SleepsAgain = 1800;

    /// <summary>The ship that sailors sleep on. They do not wander off because somebody begins to work beside them.</summary>
    long _bunk;

    void GS_SHIP_GET_REQ(Fb.GS_SHIP_GET_REQ request)
    {
        SendShips();
        if (LocalServer.Now >= Me.SleepAt)
        {
            Me.Sleepers = 2;
            Me.SleepAt = LocalServer.Now + SleepsAgain;
            _bunk = 0;
        }
        if (Me.Sleepers < 1) return;
        var ship = Me.Ship(_bunk) is { } same && At<TierUpsDesk>().IsInPort(same) ? same : Me.Ships.Find(CanSleep);
        _bunk = ship?.Id ?? 0;
        if (ship != null)
            Push(() => Send(b => b.GS_SHIP_CREW_REWARD_INFO_NFY(UID: Me.Uid, ShipID: ship.Id, RewardCount: Me.Sleepers, ActionType: 1)));
    }

    /// <summary>Sailors sleep where nobody is busy, and never on ships of the stories.</summary>
    bool CanSleep(Ship ship) => At<TierUpsDesk>().IsIdle(ship) && ship.Row?.IsUniqueShip() == false;

    /// <summary>Who wakes a sailor gets upgrade points for the ship.</summary>
    void GS_SHIP_CREW_REWARD_GET_REQ(Fb.GS_SHIP_CREW_REWARD_GET_REQ request)
    {
        var (ship, sailor) = (Me.Ship(request.ShipID), request.ShipCrewID);
        var result = Judge(ship == null || !At<TierUpsDesk>().IsInPort(ship) || Me.Sleepers == 0 ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0)
        {
            Me.Sleepers--;
            ship!.CrewPoints += PointsForWaking;
            Count(eEVENTCONDITION_TYPE.SHIPCREW_MANAGE, 0, 1);
        }
        Send(b => b.GS_SHIP_CREW_REWARD_GET_ACK(result, Me.Uid, ship?.Id ?? 0, ship?.CrewPoints ?? 0, Me.Sleepers, sailor));
    }

    internal void SendShips() =>
        Send(b =>
            b.GS_SHIP_GET_ACK(Me.Ships.Select(ship => b.SHIP(ship.Id, ship.Kind, ShipLevel: ship.Level, ShipDuarbility: ship.Durability,
                ShipGroupID: Me.FleetOf(ship)?.Id ?? 0, ShipUpgrade: Upgrades(b, ship), ShipFreight: Crew(b, ship),
                ShipUsedUpgradePoint: UsedPoints(ship), ShipPositionIndex: ship.Berth, AutoBattle: Me.FleetOf(ship) is { Prey: not 0 },
                ShipBlessing: Blessings(b, ship, ship.Blessings), GambleBlessing: Blessings(b, ship, ship.Cast),
                ShipBlessedCount: ship.TimesBlessed, ShipName: ship.Name == "" ? default : ship.Name, CollectionGrade: ship.Grade,
                ShipMateID: Me.NavigatorOn(ship)?.Id ?? 0, ShipMateKind: Me.NavigatorOn(ship)?.Kind ?? 0,
                ShipMateLv: Me.NavigatorOn(ship)?.Level ?? 0, ShipMateBorderType: Me.NavigatorOn(ship)?.Border ?? 0)),
                Me.Ships.Where(FleetsDesk.IsPainted).Select(ship => Sails(b, ship.Id, ship.Sails)),
                Me.Ships.Select(ship => ship.CrewPoints), At<UniqueShipsDesk>().Told(b),
                ShipMateInfo: Me.Navigators.Select(mate => NavigatorsDesk.Info(b, mate))));

    internal static int UsedPoints(Ship ship) => ship.Upgrades.Values.Sum() * TableShipUpgradeInfo.PointsPerLevel;

    internal static IEnumerable<Offset<Fb.SHIP_UPGRADE>> Upgrades(FlatBufferBuilder b, Ship ship) =>
        ship.Upgrades.Select(upgrade => b.SHIP_UPGRADE(ship.Id, upgrade.Key, upgrade.Value));

    static IEnumerable<Offset<Fb.SHIP_BLESSING>> Blessings(FlatBufferBuilder b, Ship ship, Dictionary<int, int> blessings) =>
        blessings.Select(blessing => b.SHIP_BLESSING(ship.Id, blessing.Key, blessing.Value));

    /// <param name="sound">What is left of her hull, as a share of it.</param>
    internal static Offset<Fb.SHIP_SAIL_PAINTING_INFO> Sails(FlatBufferBuilder b, long ship, byte[] sails, float sound = 1) =>
        b.SHIP_SAIL_PAINTING_INFO(ship, sails[0], sails[1], sails[2..], sound);

    internal static Offset<Fb.SHIP_FREIGHT>[] Crew(FlatBufferBuilder b, Ship ship) =>
        [.. ship.Crew.Select(load => b.SHIP_FREIGHT(ship.Id, FreightKind: load.Key, CurLoadage: load.Value, MaxLoadage: load.Value))];

    /// <summary>Troops go aboard, and back to the camp.</summary>
    void GS_SHIP_FREIGHT_SET_REQ(Fb.GS_SHIP_FREIGHT_SET_REQ request)
    {
        var (id, ship, type) = (request.ShipID, Me.Ship(request.ShipID), request.CommandType);
        var crew = new Dictionary<int, int>(ship?.Crew ?? []);
        foreach (var freight in request.ShipFreight)
            if (freight.CurLoadage > 0 || crew.ContainsKey(freight.FreightKind))
                crew[freight.FreightKind] = Math.Max(0, freight.CurLoadage);
        int More(int kind) => crew[kind] - ship!.Crew.GetValueOrDefault(kind);
        var old = ship == null ? null : Me.NavigatorOn(ship);
        var mate = request.BatchMateID == request.ClearMateID ? old : Me.Navigator(request.BatchMateID);
        var left = mate?.Ship ?? 0;
        var refused =
            Judge(ship == null || Me.FleetOf(ship) != null || mate != old && !At<NavigatorsDesk>().MaySteer(ship, mate)
                ? ShipResult.WrongNavigator
                : crew.Values.Sum(count => (long)count) > Cabins(ship) ? ShipResult.WrongTroops
                : crew.Keys.Any(kind => More(kind) > Me.Troops.GetValueOrDefault(kind)) ? ShipResult.CampHasFewer : R_OK);
        if (refused != 0)
        {
            Send(b => b.GS_SHIP_FREIGHT_SET_ACK(
                refused is ShipResult.WrongTroops or ShipResult.CampHasFewer ? refused : ShipResult.WrongNavigator,
                ShipID: id));
            return;
        }
        foreach (var kind in crew.Keys) Me.Troops[kind] = Me.Troops.GetValueOrDefault(kind) - More(kind);
        ship!.Crew = crew;
        if (mate != old) At<NavigatorsDesk>().Steer(ship, mate);
        Send(b => b.GS_SHIP_FREIGHT_SET_ACK(type, Crew(b, ship), Unit: crew.Keys.Select(kind => b.UNIT(kind, Me.Troops[kind])),
            ClearMateID: old?.Id ?? 0, BatchMateID: mate?.Id ?? 0, ClearShipID: mate == old ? 0 : left, BatchShipID: id,
            BatchTime: LocalServer.Now, ShipID: id));
        foreach (var kind in crew.Keys.Where(kind => crew[kind] == 0).ToArray()) crew.Remove(kind);
    }

    internal int Cabins(Ship ship) => StrengthDesk.Stat(At<StrengthDesk>().StatsOf(ship)[0], eSTAT_SHIP.STAT_SHIP_CABIN);

    /// <summary>Troops of the kinds that sail on them take the places of the wounded, as far as the camp has any.</summary>
    internal void FillCrews(IEnumerable<Ship> ships)
    {
        var (manned, hands) = (0, 0);
        foreach (var ship in ships.Where(ship => ship.Durability > 0))
        {
            var (before, cabins) = (ship.Crew.Values.Sum(), Cabins(ship));
            foreach (var kind in ship.Crew.Keys.OrderDescending().ToArray())
            {
                var more = Math.Clamp(cabins - ship.Crew.Values.Sum(), 0, Me.Troops.GetValueOrDefault(kind));
                ship.Crew[kind] += more;
                Me.Troops[kind] = Me.Troops.GetValueOrDefault(kind) - more;
            }
            if (ship.Crew.Values.Sum() == before) continue;
            (manned, hands) = (manned + 1, hands + ship.Crew.Values.Sum() - before);
            TellCrew(ship);
        }
        if (manned > 0) Send(b => b.GS_AUTO_SHIP_FREIGHT_SET_ACK(manned, hands));
    }

    /// <summary>Troops have gone aboard or ashore by themselves.</summary>
    void TellCrew(Ship ship)
    {
        const int ByItself = 1;
        Send(b => b.GS_SHIP_FREIGHT_SET_ACK(ByItself, Crew(b, ship), ship.Crew.Keys.Select(kind => b.UNIT(kind, Me.Troops[kind])),
            BatchShipID: ship.Id, ShipID: ship.Id));
    }

    /// <summary>The ship has fewer cabins than before: who has none goes back to the camp, the weakest first.</summary>
    internal void LetAshore(Ship ship)
    {
        var over = ship.Crew.Values.Sum() - Cabins(ship);
        if (over < 1) return;
        foreach (var kind in ship.Crew.Keys.Order().ToArray())
        {
            var leave = Math.Min(over, ship.Crew[kind]);
            (ship.Crew[kind], over) = (ship.Crew[kind] - leave, over - leave);
            Me.Troops[kind] = Me.Troops.GetValueOrDefault(kind) + leave;
        }
        Push(() =>
        {
            TellCrew(ship);
            FightsDesk.ForgetEmpty(ship);
        });
    }

    void GS_SHIP_REPAIR_REQ(Fb.GS_SHIP_REPAIR_REQ request)
    {
        var ships = new List<Ship>();
        foreach (var id in request.ShipID)
            if (Me.Ship(id) is { Row: { } row } ship && ship.Durability < row.durability && Me.FleetOf(ship) == null
                && ship.Berth != RECOVERY_SHIP_POSINDEX) ships.Add(ship);
        Mend(ships, request.AllRepair);
    }

    /// <param name="quietly">The player need not be told each time.</param>
    internal int Mend(List<Ship> ships, bool all = false, bool quietly = false)
    {
        if (ships.Count == 0 && !all) return 0;
        var order = new Order(eCOMMAND_TYPE.SHIP_REPAIR_TYPE, 0, ships.Count);
        var result = Judge(R_OK);
        if (result == 0)
            result = At<WorksDesk>().PayFor(order, me => ships.Aggregate(OrderPrice.None, (sum, ship) => sum + RepairPrice(ship, me)),
                out _);
        if (result == 0)
        {
            foreach (var ship in ships)
            {
                ship.Durability = ship.Row!.durability;
                Push(() => Count(eEVENTCONDITION_TYPE.REPAIR_SHIP, ship.Kind, 1));
            }
        }
        else (result, _) = (result == R_FAIL_PRODUCT_CONDITION_ITEM ? ShipResult.NoMaterial : ShipResult.NoStocks, 0);
        if (result != 0) ships.Clear();
        Send(b => b.GS_SHIP_REPAIR_ACK(Me.Uid, ships.Select(ship => b.SHIP_REPAIR(ship.Id, ship.Durability)), Bread: Me.Bread,
            Wood: Me.Wood, Iron: 0, Silver: Me.Silver,
            NeedItem: order.Changed.Select(kind => b.NEED_ITEM(kind, (int)Me.Items.GetValueOrDefault(kind))),
            FalieReason: result == 0 && quietly ? R_GM_COMMAND : result, AllRepair: all));
        FillCrews(ships);
        return result;
    }

    OrderPrice RepairPrice(Ship ship, IBuyer me) =>
        Me.House(KIND_BUILD_SHIPYARD)?.Row is { } yard
            ? OrderPrice.OfShipRepair(ship.Row!, 1 - (double)ship.Durability / ship.Row!.durability, yard, me, cannons: !Server.IsAbroad)
            : OrderPrice.None;

    void GS_SHIP_NAME_CHANGE_REQ(Fb.GS_SHIP_NAME_CHANGE_REQ request)
    {
        var (ship, name) = (Me.Ship(request.ShipID), request.ShipName.Trim());
        var result = Judge(ship == null || !Naming.IsShip(name) ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) result = Pay(new(Gold: TableConstData.Instance.CONST_SHIP_NAME_CHANGE_GOLD));
        if (result == 0) ship!.Name = name;
        var id = request.ShipID;
        Send(b => b.GS_SHIP_NAME_CHANGE_ACK(result, id, ship?.Name ?? "", GoldSub: result == 0
            ? TableConstData.Instance.CONST_SHIP_NAME_CHANGE_GOLD : 0, GoldCur: Me.Gold));
    }

    /// <summary>As many ships as the dock has berths; beside them lies one in reserve.</summary>
    int Docks => Me.House(KIND_BUILD_DOCK)?.Row?.Berths ?? 0;

    /// <summary>
    /// Lets ships change their berths for gold; but not two ships at one berth, nor one at a berth that the dock has not.
    /// </summary>
    void GS_SHIP_BATCH_REQ(Fb.GS_SHIP_BATCH_REQ request)
    {
        var berths = Me.Ships.ToDictionary(ship => ship.Id, ship => ship.Berth);
        var known = true;
        foreach (var move in request.DockInfo)
        {
            known &= berths.GetValueOrDefault(move.ShipID, Ship.NoBerth) is not (Ship.NoBerth or RECOVERY_SHIP_POSINDEX)
                && Me.Ship(move.ShipID)?.Row?.IsUniqueShip() == false && IsOfDock(move.DockOis);
            berths[move.ShipID] = move.DockOis;
        }
        var result = Judge(!known || berths.Values.Where(IsOfDock).GroupBy(berth => berth).Any(ships => ships.Count() > 1)
            ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) result = Pay(new(Gold: GD_ShipBatch.Ref.GetShipBatchInfo(Docks)?.needGold ?? 0));
        if (result == 0)
            foreach (var ship in Me.Ships) ship.Berth = berths[ship.Id];
        Send(b => b.GS_SHIP_BATCH_ACK(result, Me.Gold));
    }

    bool IsOfDock(int berth) => berth >= 0 && berth < Docks || berth == RESERVED_DOCK_SHIP_POSINDEX;
}
