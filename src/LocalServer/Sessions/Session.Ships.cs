using static GaleHarbour.eBUFF_STAT_KIND;

namespace GaleHarbour.Server;

/// <summary>The player's ships: building, raising, fitting out, repair, and their places at the dock.</summary>
public sealed partial class Session
{
    const int PointsForWaking = 5, SleepsAgain = 1800, PointsForLevel = 200, GoldForDowngrade = 500, NoBerth = -1;
    const int NoStocks = 1, NoMaterial = 2;

    Ship? ShipOf(long id) => Me.Ships.Find(ship => ship.Id == id);

    void GS_SHIP_GET_REQ(Fb.GS_SHIP_GET_REQ request)
    {
        SendShips();
        if (LocalServer.Now >= Me.SleepAt) (Me.Sleepers, Me.SleepAt) = (2, LocalServer.Now + SleepsAgain);
        if (Me.Sleepers > 0 && Me.Ships.Find(CanSleep) is { } ship)
            Push(() => Send(b => b.GS_SHIP_CREW_REWARD_INFO_NFY(UID: Me.Uid, ShipID: ship.Id, RewardCount: Me.Sleepers, ActionType: 1)));
    }

    /// <summary>Sailors sleep where nobody is busy, and never on ships of the stories.</summary>
    bool CanSleep(Ship ship) => IsIdle(ship) && ship.Row?.IsUniqueShip() == false;

    /// <summary>Who wakes a sailor gets upgrade points for the ship.</summary>
    void GS_SHIP_CREW_REWARD_GET_REQ(Fb.GS_SHIP_CREW_REWARD_GET_REQ request)
    {
        var (ship, sailor) = (ShipOf(request.ShipID), request.ShipCrewID);
        var result = Judge(ship == null || !CanSleep(ship) || Me.Sleepers == 0 ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0)
        {
            Me.Sleepers--;
            ship!.CrewPoints += PointsForWaking;
            Count(eEVENTCONDITION_TYPE.SHIPCREW_MANAGE, 0, 1);
        }
        Send(b => b.GS_SHIP_CREW_REWARD_GET_ACK(result, Me.Uid, ship?.Id ?? 0, ship?.CrewPoints ?? 0, Me.Sleepers, sailor));
    }

    void SendShips() => Send(b => b.GS_SHIP_GET_ACK(Me.Ships.Select(ship =>
        b.SHIP(ship.Id, ship.Kind, ship.Level, ShipDuarbility: ship.Durability, ShipGroupID: FleetOf(ship)?.Id ?? 0,
        ShipUpgrade: Upgrades(b, ship), ShipFreight: Crew(b, ship), ShipUsedUpgradePoint: UsedPoints(ship), ShipPositionIndex: ship.Berth,
        AutoBattle: FleetOf(ship) is { Prey: not 0 }, ShipBlessing: Blessings(b, ship, ship.Blessings),
        GambleBlessing: Blessings(b, ship, ship.Cast),
        ShipBlessedCount: ship.TimesBlessed, ShipName: ship.Name == "" ? default : ship.Name, CollectionGrade: ship.Grade,
        ShipMateID: NavigatorOn(ship)?.Id ?? 0, ShipMateKind: NavigatorOn(ship)?.Kind ?? 0, ShipMateLv: NavigatorOn(ship)?.Level ?? 0)),
        Me.Ships.Where(ship => ship.Sails.Length > 0).Select(ship => Sails(b, ship.Id, ship.Sails)),
        Me.Ships.Select(ship => ship.CrewPoints), At<UniqueShipsDesk>().Told(b), ShipMateInfo: Me.Navigators.Select(mate => Info(b, mate))));

    static int UsedPoints(Ship ship) => ship.Upgrades.Values.Sum() * PointsForLevel;

    static IEnumerable<Offset<Fb.SHIP_UPGRADE>> Upgrades(FlatBufferBuilder b, Ship ship) =>
        ship.Upgrades.Select(upgrade => b.SHIP_UPGRADE(ship.Id, upgrade.Key, upgrade.Value));

    static IEnumerable<Offset<Fb.SHIP_BLESSING>> Blessings(FlatBufferBuilder b, Ship ship, Dictionary<int, int> blessings) =>
        blessings.Select(blessing => b.SHIP_BLESSING(ship.Id, blessing.Key, blessing.Value));

    static Offset<Fb.SHIP_SAIL_PAINTING_INFO> Sails(FlatBufferBuilder b, long ship, byte[] sails) =>
        b.SHIP_SAIL_PAINTING_INFO(ship, sails[0], sails[1], sails[2..], 1);

    static Offset<Fb.SHIP_FREIGHT>[] Crew(FlatBufferBuilder b, Ship ship) =>
        [.. ship.Crew.Select(load => b.SHIP_FREIGHT(ship.Id, FreightKind: load.Key, CurLoadage: load.Value, MaxLoadage: load.Value))];

    /// <summary>Troops go aboard, and back to the camp.</summary>
    void GS_SHIP_FREIGHT_SET_REQ(Fb.GS_SHIP_FREIGHT_SET_REQ request)
    {
        const int WrongTroops = 100, WrongNavigator = 200;
        var (id, ship, type) = (request.ShipID, ShipOf(request.ShipID), request.CommandType);
        var crew = new Dictionary<int, int>(ship?.Crew ?? []);
        foreach (var freight in request.ShipFreight)
            if (freight.CurLoadage > 0 || crew.ContainsKey(freight.FreightKind)) crew[freight.FreightKind] = Math.Max(0, freight.CurLoadage);
        int More(int kind) => crew[kind] - ship!.Crew.GetValueOrDefault(kind);
        var old = ship == null ? null : NavigatorOn(ship);
        var mate = request.BatchMateID == request.ClearMateID ? old : NavigatorOf(request.BatchMateID);
        var left = mate?.Ship ?? 0;
        var refused = Judge(ship == null || FleetOf(ship) != null || mate != old && !MaySteer(ship, mate) ? WrongNavigator
            : crew.Values.Sum(count => (long)count) > Cabins(ship) || crew.Keys.Any(kind => More(kind) > Me.Troops.GetValueOrDefault(kind))
                ? WrongTroops : R_OK);
        if (refused != 0)
        {
            Send(b => b.GS_SHIP_FREIGHT_SET_ACK(refused == WrongTroops ? WrongTroops : WrongNavigator, ShipID: id));
            return;
        }
        foreach (var kind in crew.Keys) Me.Troops[kind] = Me.Troops.GetValueOrDefault(kind) - More(kind);
        ship!.Crew = crew;
        if (mate != old) Steer(ship, mate);
        Send(b => b.GS_SHIP_FREIGHT_SET_ACK(type, Crew(b, ship), crew.Keys.Select(kind => b.UNIT(kind, Me.Troops[kind])),
            old?.Id ?? 0, mate?.Id ?? 0, mate == old ? 0 : left, id, LocalServer.Now, id));
        foreach (var kind in crew.Keys.Where(kind => crew[kind] == 0).ToArray()) crew.Remove(kind);
        if (mate != old) SendBattlePower();
    }

    int Cabins(Ship ship) => (int)Math.Ceiling(Buffed(ship.Row?.specPirates ?? 0, BATTLE_SHIP_CABIN));

    /// <summary>Troops of the kinds that sail on them take the places of the wounded, as far as the camp has any.</summary>
    void FillCrews(IEnumerable<Ship> ships)
    {
        const int ByItself = 1;
        var (manned, hands) = (0, 0);
        foreach (var ship in ships.Where(ship => ship.Durability > 0))
        {
            var before = ship.Crew.Values.Sum();
            foreach (var kind in ship.Crew.Keys.OrderDescending().ToArray())
            {
                var more = Math.Clamp(Cabins(ship) - ship.Crew.Values.Sum(), 0, Me.Troops.GetValueOrDefault(kind));
                ship.Crew[kind] += more;
                Me.Troops[kind] = Me.Troops.GetValueOrDefault(kind) - more;
            }
            if (ship.Crew.Values.Sum() == before) continue;
            (manned, hands) = (manned + 1, hands + ship.Crew.Values.Sum() - before);
            Send(b => b.GS_SHIP_FREIGHT_SET_ACK(ByItself, Crew(b, ship), ship.Crew.Keys.Select(kind => b.UNIT(kind, Me.Troops[kind])),
                BatchShipID: ship.Id, ShipID: ship.Id));
        }
        if (manned > 0) Send(b => b.GS_AUTO_SHIP_FREIGHT_SET_ACK(manned, hands));
    }

    int BuildShip(Order order)
    {
        if (At(order.Plate) is not { } yard || TableShipInfo.Instance.Get(order.Kind, 1) is not { } row || yard.Row is not { } level)
            return R_FAIL_COMMON_WRONG_REQ;
        if (yard.Level < row.buildShipyardLevel) return R_FAIL_BUILD_CONDITION;
        if (row.unlockSkill.kind != 0 && Learned(row.unlockSkill.kind) < row.unlockSkill.count) return R_FAIL_FORGE_RSSKILL_LEVEL;
        if (FreeBerth() == null) return R_FAIL_BUILD_CONDITION_POSSESSION_LIMIT;
        return Accept(order, yard.Id, me => OrderPrice.OfShip(row, level, me)) is var result && result == R_FAIL_PRODUCT_CONDITION_ITEM
            ? OrderResult.NoParts : result;
    }

    /// <summary>The player has one more ship. The message that brings her does not tell who is aboard: that follows.</summary>
    Ship NewShip(int kind, int berth)
    {
        var ship = Ship.New(_server.State, kind, berth);
        Me.Ships.Add(ship);
        Push(SendShips);
        return ship;
    }

    /// <summary>
    /// The new ship itself tells the client that its work has ended. She waits on the slipway until the player launches her.
    /// </summary>
    void EndShip(Work work)
    {
        var ship = NewShip(work.Kind, NoBerth);
        Send(b => b.GS_SHIP_SET_ACK(ship.Id, ship.Kind, ship.Level, ShipDuarbility: ship.Durability, Count: 1, WorkID: work.Id,
            ShipPositionIndex: ship.Berth));
        Count(eEVENTCONDITION_TYPE.BUILD_SHIP, ship.Kind, 1);
    }

    void GS_SHIP_SET_REQ(Fb.GS_SHIP_SET_REQ request)
    {
        if (ShipOf(request.ShipID) is not { Berth: NoBerth } ship || FreeBerth() is not { } berth || Judge(R_OK) != 0) return;
        ship.Berth = berth;
        ship.Grade = GradeOf(ship);
        Send(b => b.GS_SHIP_SET_ACK(ship.Id, ship.Kind, ship.Level, ShipDuarbility: ship.Durability, IsUpdate: true,
            ShipUpgradePoint: UsedPoints(ship), ShipPositionIndex: berth, ShipBlessedCount: ship.TimesBlessed,
            CollectionGrade: ship.Grade));
        if (ship.Grade > TableConstData.Instance.CONST_COLLECTION_GRADE_ALARM_LIMIT)
            foreach (var session in _server.Sessions)
                if (session.Player != null) session.Send(b => b.GS_SHIP_COLLECTION_GRADE_NFY(Me.Name, ship.Kind, ship.Level, ship.Grade));
        // Told afterwards: the first of a kind is launched before a crowd.
        var launches = (int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_SHIP_KIND01 - 1 + ship.Kind;
        Me.Counts[launches] = Me.Counts.GetValueOrDefault(launches) + 1;
        Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(Limit(b, launches)));
    }

    /// <summary>Now and then a ship turns out so well that collectors want her.</summary>
    int GradeOf(Ship ship)
    {
        const double Luck = 0.2;
        var grades = TableShipInfo.Instance.Get(ship.Kind, 1)?.collectionGrades ?? [];
        var grade = 0;
        while (grade < grades.Count && _server.Chance.NextDouble() < Luck) grade++;
        return grade == 0 ? 0 : grades[grade - 1].Grade;
    }

    /// <summary>The first free berth of the dock, else the one in reserve once the dock has it.</summary>
    int? FreeBerth()
    {
        var reserve = Me.House(KIND_BUILD_DOCK)?.Row?.HasReserve == true;
        return Enumerable.Range(0, Docks).Concat(reserve ? [RESERVED_DOCK_SHIP_POSINDEX] : []).Cast<int?>().FirstOrDefault(berth =>
            !Me.Ships.Exists(ship => ship.Berth == berth));
    }

    /// <summary>The ship in reserve comes to a berth as soon as there is one.</summary>
    void TakeFromReserve()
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

    int UpgradeShip(Order order)
    {
        if (ShipOf(order.ShipId) is not { Row: { } row } ship || TableShipUpgradeInfo.Instance.Get(order.Kind, order.Count) is not { } next)
            return R_FAIL_COMMON_WRONG_REQ;
        if (order.Count != ship.Upgrades.GetValueOrDefault(order.Kind) + 1 || order.Count > next.maxLevel) return R_FAIL_COMMON_WRONG_REQ;
        var points = Buffed(row.specUpgradePoint, (eBUFF_STAT_KIND)row.GetUpgradePointStatKind);
        if (UsedPoints(ship) + PointsForLevel > Math.Ceiling(points) + ship.CrewPoints) return R_FAIL;
        return Accept(order, ship.Id, me => OrderPrice.OfFitting(next, me), OrderResult.YardIsBusy);
    }

    void EndShipUpgrade(Work work)
    {
        if (ShipOf(work.Target) is { } ship) ship.Upgrades[work.Kind] = work.Count;
        Done(work, work.Count, upgrade: work.Kind);
        Count(eEVENTCONDITION_TYPE.UPGRADE_SHIP, work.Kind, 1);
    }

    /// <summary>Takes one level of an upgrade back, for its points.</summary>
    void GS_SHIP_RESET_ENCHANT_POINT_REQ(Fb.GS_SHIP_RESET_ENCHANT_POINT_REQ request)
    {
        var kind = request.EnchantKind;
        // The answer knows no refusal
        if (ShipOf(request.ShipID) is not { } ship || ship.Upgrades.GetValueOrDefault(kind) < 1 || Judge(R_OK) != 0
            || Pay(new(Gold: GoldForDowngrade)) != 0) return;
        if (--ship.Upgrades[kind] == 0) ship.Upgrades.Remove(kind);
        Send(b => b.GS_SHIP_RESET_ENCHANT_POINT_ACK(ship.Id, GoldForDowngrade, UsedPoints(ship), kind));
    }

    int RaiseShip(Order order)
    {
        if (ShipOf(order.ShipId) is not { } ship || order.Count != ship.Level + 1
            || TableShipInfo.Instance.Get(ship.Kind, order.Count) == null
            || TableShipLevelUpRequirementInfo.Instance.Get(ship.Kind, order.Count) is not { } need) return R_FAIL_COMMON_WRONG_REQ;
        if (Me.Results.Exists(work => work.Target == ship.Id)) return OrderResult.YardIsBusy;
        if (!Me.Buildings.Exists(yard => yard.Kind == KIND_BUILD_SHIPYARD && yard.Level >= need.buildShipyardLevel))
            return R_FAIL_BUILD_CONDITION;
        var refused = Accept(order, ship.Id, me => OrderPrice.OfShipLevel(ship.Kind, order.Count, me)!, OrderResult.YardIsBusy);
        if (refused != 0) return refused;
        if (!order.AtOnce) return R_OK;

        Me.Works.Remove(order.Work!);   // the ship has risen already
        var gained = Raise(ship);
        Push(() => Send(b => b.GS_SHIP_LEVEL_UP_IMM_ACK(0, Me.Uid, ship.Id, ship.Kind, ship.Level, Me.Bread, Me.Wood, 0, Me.Silver, Me.Gold,
            gained, Items(b, order.Changed))));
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

    void CollectShipLevel(Work work)
    {
        if (ShipOf(work.Target) is not { } ship) return;
        var gained = Raise(ship);
        Done(work, ship.Level, gained);
    }

    void GS_SHIP_REPAIR_REQ(Fb.GS_SHIP_REPAIR_REQ request)
    {
        var ships = new List<Ship>();
        foreach (var id in request.ShipID)
            if (ShipOf(id) is { Row: { } row } ship && ship.Durability < row.durability && FleetOf(ship) == null
                && ship.Berth != RECOVERY_SHIP_POSINDEX) ships.Add(ship);
        Mend(ships, request.AllRepair);
    }

    /// <param name="quietly">The player need not be told each time.</param>
    int Mend(List<Ship> ships, bool all = false, bool quietly = false)
    {
        if (ships.Count == 0 && !all) return 0;
        var order = new Order(eCOMMAND_TYPE.SHIP_REPAIR_TYPE, 0, ships.Count);
        var result = Judge(R_OK);
        if (result == 0) result = Pay(order, me => ships.Aggregate(OrderPrice.None, (sum, ship) => sum + RepairPrice(ship, me)), out _);
        if (result == 0)
        {
            foreach (var ship in ships)
            {
                ship.Durability = ship.Row!.durability;
                Push(() => Count(eEVENTCONDITION_TYPE.REPAIR_SHIP, ship.Kind, 1));
            }
        }
        else (result, _) = (result == R_FAIL_PRODUCT_CONDITION_ITEM ? NoMaterial : NoStocks, 0);
        if (result != 0) ships.Clear();
        Send(b => b.GS_SHIP_REPAIR_ACK(Me.Uid, ships.Select(ship => b.SHIP_REPAIR(ship.Id, ship.Durability)), Me.Bread, Me.Wood, 0,
            Me.Silver, order.Changed.Select(kind => b.NEED_ITEM(kind, (int)Me.Items.GetValueOrDefault(kind))),
            result == 0 && quietly ? R_GM_COMMAND : result, all));
        FillCrews(ships);
        return result;
    }

    OrderPrice RepairPrice(Ship ship, IBuyer me) =>
        Me.House(KIND_BUILD_SHIPYARD)?.Row is { } yard
            ? OrderPrice.OfShipRepair(ship.Row!, 1 - (double)ship.Durability / ship.Row!.durability, yard, me) : OrderPrice.None;

    void GS_SHIP_NAME_CHANGE_REQ(Fb.GS_SHIP_NAME_CHANGE_REQ request)
    {
        var (ship, name) = (ShipOf(request.ShipID), request.ShipName.Trim());
        var result = Judge(ship == null || name.Length is 0 or > LongestName ? R_FAIL_COMMON_WRONG_REQ : R_OK);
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
            known &= berths.GetValueOrDefault(move.ShipID, NoBerth) is not (NoBerth or RECOVERY_SHIP_POSINDEX)
                && ShipOf(move.ShipID)?.Row?.IsUniqueShip() == false && IsOfDock(move.DockOis);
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

    void GS_SHIP_SAILCOLOR_SET_REQ(Fb.GS_SHIP_SAILCOLOR_SET_REQ request)
    {
        byte[] sails = [request.Pattern, request.Symbol, request.PColor1, request.PColor2, request.SColor1];
        var (id, guild) = (request.SGID, request.GuildFlag);
        var ours = guild != 0 && GuildRank == Alliances.Leader ? MyAlliance : null;
        var result = Judge(ours == null && (guild != 0 || ShipOf(id) == null) ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0 && ours != null) ours.Sails = sails;
        else if (result == 0) ShipOf(id)!.Sails = sails;
        Send(b => b.GS_SHIP_SAILCOLOR_SET_ACK(result, guild, result == 0 ? Sails(b, id, sails) : default));
        if (result == 0 && ours == null) Count(eEVENTCONDITION_TYPE.SHIP_PAINT, 0, 1);
    }

    void GS_GUILD_SAILCOLOR_GET_REQ(Fb.GS_GUILD_SAILCOLOR_GET_REQ request)
    {
        var sails = MyAlliance?.Sails ?? new byte[5];
        Send(b => b.GS_GUILD_SAILCOLOR_GET_ACK(sails[0], sails[1], sails[2], sails[3], sails[4]));
    }

    void GS_SHIP_SAILCOLOR_ALL_SET_REQ(Fb.GS_SHIP_SAILCOLOR_ALL_SET_REQ request)
    {
        byte[] sails = [request.Pattern, request.Symbol, request.PColor1, request.PColor2, request.SColor1];
        var result = Judge(R_OK);
        if (result == 0) foreach (var ship in Me.Ships) ship.Sails = sails;
        Send(b => b.GS_SHIP_SAILCOLOR_ALL_SET_ACK(result, result == 0 ? Sails(b, 0, sails) : default));
        if (result == 0) Count(eEVENTCONDITION_TYPE.SHIP_PAINT, 0, Me.Ships.Count);
    }

    /// <summary>Blessings are cast first; the player then takes them or leaves them.</summary>
    void GS_SHIP_BLESSING_GAMBLE_SET_REQ(Fb.GS_SHIP_BLESSING_GAMBLE_SET_REQ request)
    {
        var (id, ship, gold) = (request.ShipID, ShipOf(request.ShipID), request.UseGold);
        var rules = ship == null ? null : TableShipBlessingInfo.Instance.Get(ship.Kind, ship.Level);
        var token = TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_MERIDIA_TOKEN)?.itemKind ?? 0;
        var (due, tokens) =
            NrShipBlessingDataInfo.WithTokens(rules == null ? 0
                : (long)Buffed(rules.Gold(ship!.TimesBlessed), RESOURCE_SHIP_BLESSING_GOLD), Me.Items.GetValueOrDefault(token));
        var result = Judge(rules == null || Math.Abs(gold - due) > 1 ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) result = Pay(new(Gold: gold));
        if (result == 0)
        {
            HashSet<int> excluded = [];
            foreach (var buff in request.ExcludeBuff) excluded.Add(buff);
            if (tokens > 0) Spend(token, tokens);
            ship!.Cast = Cast(ship, rules!, excluded);
            ship.TimesBlessed++;
        }
        Send(b => b.GS_SHIP_BLESSING_GAMBLE_SET_ACK(result, id, ship?.TimesBlessed ?? 0, ship == null ? default
            : Blessings(b, ship, ship.Cast), gold, Me.Gold, result == 0 && tokens > 0 ? [b.ITEM(token, Me.Items[token])] : default));
    }

    /// <summary>Some stats share what the blessing brings, each in ten-thousandths of its points.</summary>
    static Dictionary<int, int> Cast(Ship ship, NrShipBlessingDataInfo rules, HashSet<int> excluded)
    {
        var row = ship.Row!;
        var total =
            NrShipBlessingDataInfo.Stats.Sum(stat => ship.Blessings.GetValueOrDefault((int)stat.Stat) * 0.01 / Math.Max(1, stat.Base(row)));
        var (least, most) = rules.Range(ship.TimesBlessed, Math.Round(total));
        var stats = NrShipBlessingDataInfo.Stats.Where(stat => !excluded.Contains((int)stat.Stat)).ToArray();
        Random.Shared.Shuffle(stats);
        stats = stats[..Math.Min(stats.Length,
            Random.Shared.Next((int)rules.statCountRange.minimum, (int)rules.statCountRange.maximum + 1))];
        var share = Random.Shared.NextInt64(least, most + 1) / Math.Max(1, stats.Length);
        return stats.ToDictionary(stat => (int)stat.Stat, stat => (int)(stat.Base(row) * share));
    }

    void GS_SHIP_BLESSING_GAMBLE_CLEAR_REQ(Fb.GS_SHIP_BLESSING_GAMBLE_CLEAR_REQ request)
    {
        var (id, result) = (request.ShipID, Judge(ShipOf(request.ShipID) == null ? R_FAIL_COMMON_WRONG_REQ : R_OK));
        if (result == 0) ShipOf(id)!.Cast = [];
        Send(b => b.GS_SHIP_BLESSING_GAMBLE_CLEAR_ACK(result, id));
    }

    void GS_SHIP_BLESSING_APPLY_REQ(Fb.GS_SHIP_BLESSING_APPLY_REQ request)
    {
        var (id, ship) = (request.ShipID, ShipOf(request.ShipID));
        var result = Judge(ship == null || ship.Cast.Count == 0 ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) (ship!.Blessings, ship.Cast) = (ship.Cast, []);
        if (result == 0) Count(eEVENTCONDITION_TYPE.BLESSING_SHIP_SET, ship!.Kind, 1);
        Send(b => b.GS_SHIP_BLESSING_APPLY_ACK(result, id, ship == null ? default : Blessings(b, ship, ship.Blessings)));
    }

    void GS_DOCK_SHIPSELL_REQ(Fb.GS_DOCK_SHIPSELL_REQ request)
    {
        // The answer knows one refusal only, which tells of something else
        if (ShipOf(request.ShipID) is not { Row: { } row, Berth: not RECOVERY_SHIP_POSINDEX } ship || FleetOf(ship) != null
            || row.IsUniqueShip() || Judge(R_OK) != 0) return;
        Steer(ship, null);
        Me.Ships.Remove(ship);
        Me.Works.RemoveAll(work => work.Target == ship.Id);
        Me.Results.RemoveAll(work => work.Target == ship.Id);   // a new level that nobody will collect
        var (bread, wood, silver) = ShipSale.Of(row);
        (Me.Bread, Me.Wood, Me.Silver) = (Me.Bread + bread, Me.Wood + wood, Me.Silver + silver);
        foreach (var (kind, count) in ship.Crew) Me.Troops[kind] = Me.Troops.GetValueOrDefault(kind) + count;
        var yields = TableShipInfo.Instance.Get(ship.Kind, 1)?.collectionGrades.Find(grade => grade.Grade == ship.Grade)?.Items ?? [];
        foreach (var item in yields) Gain(item.kind, item.count);
        TellNew(yields.Select(item => item.kind));
        KindSet Yield(int place) => yields.ElementAtOrDefault(place);
        Send(b => b.GS_DOCK_SHIPSELL_ACK(ship.Id, Me.Bread, Me.Wood, 0, Me.Silver,
            ship.Crew.Keys.Select(kind => b.UNIT(kind, Me.Troops[kind])), ItemKind1: Yield(0).kind, ItemCount1: Yield(0).count,
            ItemKind2: Yield(1).kind, ItemCount2: Yield(1).count, ItemKind3: Yield(2).kind, ItemCount3: Yield(2).count));
        SendBattlePower();
        TakeFromReserve();
    }
}
