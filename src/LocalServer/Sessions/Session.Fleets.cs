using System.Numerics;
using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>Fleets of the player: how they set out, what each leg of a voyage leads to, and how they come home.</summary>
public sealed partial class Session
{
    const int ShipsOfFleet = 5;
    const byte Fighting = (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON, Gathering = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE;

    /// <summary>What fleets can be sent out for: what the order needs, the way back, and what happens at the target.</summary>
    static readonly Dictionary<eFIELD_COMMAND_TYPE,
        (Func<Session, SeaThing?, int> Check, eFIELD_MOVE_GOTO Out, eFIELD_MOVE_RETURN Home,
            Action<Session, Fleet> Arrive)> _voyages = new()
    {
        [eFIELD_COMMAND_TYPE.BATTLE_MONSTER] = ((s, target) => s.MayFight(target), eFIELD_MOVE_GOTO.GOTO_BATTLE, eFIELD_MOVE_RETURN.RETURN_COMMON, (s, fleet) => s.BeginFight(fleet)),
        [eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS] = ((s, target) => s.MayStrike(target), eFIELD_MOVE_GOTO.GOTO_BATTLE,
            eFIELD_MOVE_RETURN.RETURN_COMMON, (s, fleet) => s.BeginStrike(fleet)),
        [eFIELD_COMMAND_TYPE.BATTLE_MERMAID] = ((s, target) => s.MayStrike(target), eFIELD_MOVE_GOTO.GOTO_BATTLE,
            eFIELD_MOVE_RETURN.RETURN_COMMON, (s, fleet) => s.BeginStrike(fleet)),
        [eFIELD_COMMAND_TYPE.BATTLE_USER] = ((s, target) => s.MayAttack(target), eFIELD_MOVE_GOTO.GOTO_BATTLE, eFIELD_MOVE_RETURN.RETURN_COMMON, (s, fleet) => s.BeginAttack(fleet)),
        [eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT] = ((s, target) => s.MayStorm(target), eFIELD_MOVE_GOTO.GOTO_BATTLE,
            eFIELD_MOVE_RETURN.RETURN_COMMON, (s, fleet) => s.BeginStorm(fleet)),
        [eFIELD_COMMAND_TYPE.RESOURCE_COLLECT] = ((s, target) => s.MayGather(target), eFIELD_MOVE_GOTO.GOTO_RESOURCE, eFIELD_MOVE_RETURN.RETURN_RESOURCE, (s, fleet) => s.BeginGathering(fleet)),
        [eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT] = ((s, target) => s.MayGatherAtHouse(target),
            eFIELD_MOVE_GOTO.GOTO_RESOURCE_GUILDOBJECT, eFIELD_MOVE_RETURN.RETURN_RESOURCE, (s, fleet) => s.GatherAtHouse(fleet)),
        [eFIELD_COMMAND_TYPE.RECONNAISSANCE] = ((s, target) => s.MayScout(target), eFIELD_MOVE_GOTO.GOTO_RECONNAISSANCE_RESOURCE, eFIELD_MOVE_RETURN.RETURN_RECONNAISSANCE, (s, fleet) => s.EndScouting(fleet)),
        [eFIELD_COMMAND_TYPE.TRADE_CITY] = ((s, target) => s.MayTrade(target), eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_, eFIELD_MOVE_RETURN.RETURN_TARADE_CITY, (s, fleet) => s.BeginTrading(fleet)),
        [eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE] =
        ((_, _) => R_FAIL_COMMON_WRONG_REQ, eFIELD_MOVE_GOTO.GOTO_GUILD_DEPOT_SET, eFIELD_MOVE_RETURN.RETURN_COMMON,
        (s, fleet) => s.ReachCellar(fleet)),
        [eFIELD_COMMAND_TYPE.ASSAULT] = ((_, _) => R_FAIL_COMMON_WRONG_REQ, eFIELD_MOVE_GOTO.GOTO_ASSAULT_BLOCK,
            eFIELD_MOVE_RETURN.RETURN_COMMON, (s, fleet) => s.Chain(fleet)),
        [eFIELD_COMMAND_TYPE.BATTLE_TORPEDO] = ((_, _) => R_FAIL_COMMON_WRONG_REQ, eFIELD_MOVE_GOTO.GOTO_BATTLE_TORPEDO,
            eFIELD_MOVE_RETURN.RETURN_COMMON, (s, fleet) => s.Begin(fleet, Fighting, Exploding)),
        [eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE] = ((s, _) => s.MayDescend(), eFIELD_MOVE_GOTO.GOTO_BEGIN, eFIELD_MOVE_RETURN.RETURN_COMMON, (s, fleet) => s.Begin(fleet, AtTheCave, StayAtTheCave)),
    };

    int MostFleets =>
        (int)Math.Min(Revise.FarFromZero(Buffed(TableConstData.Instance.CONST_FLEETS_DEFAULT_COUNT, eBUFF_STAT_KIND.AMOUNT_MAXFLEETS)),
            TableConstData.Instance.CONST_FLEETS_MAX_COUNT);

    Fleet? FleetOf(Ship ship) => Me.Fleets.Find(fleet => fleet.Ships.Contains(ship.Id));

    void GS_FIELD_COMMAND_REQ(Fb.GS_FIELD_COMMAND_REQ request)
    {
        var (command, x, y) = ((eFIELD_COMMAND_TYPE)request.CommandType, request.EndX, request.EndY);
        // Scouts sail in boats of their own
        Ship[] ships = command == eFIELD_COMMAND_TYPE.RECONNAISSANCE ? []
            : [.. request.ShipIDX.Where(id => id > 0).Distinct().Select(ShipOf).OfType<Ship>()];
        if (command == eFIELD_COMMAND_TYPE.ASSAULT)
        {
            SailToChain(x, y, forGold: request.Value.ElementAtOrDefault(1) < 1);
            return;
        }
        if (command == eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE)
        {
            SailToCellar(request);
            return;
        }
        var target = At(request.StoryID, x, y) ?? (request.StoryID > 0 ? null : HarbourAt(x, y) ?? BuildingAt(x, y));
        if (command == eFIELD_COMMAND_TYPE.BATTLE_TORPEDO)
        {
            SailToExplode((int)request.Value.ElementAtOrDefault(1), target);
            return;
        }
        if (command == eFIELD_COMMAND_TYPE.RALLY)
        {
            SailWithAllies(ships, (eFIELD_MOVE_GOTO)request.MoveType, request.Value.FirstOrDefault(), target);
            return;
        }
        var result = Judge(MaySail(command, ships, target));
        if (result == 0)
        {
            var fleet = SetSail(command, ships, target!);
            if (request.AutoBattle && command == eFIELD_COMMAND_TYPE.BATTLE_MONSTER) BeginHunt(fleet, target!.Kind);
        }
        else Send(b => b.GS_FIELD_COMMAND_ACK(result, Value: [target?.Level ?? 0],
            CommandType: (sbyte)(result == R_FAIL_NOT_ENOUGH_AI_TICKET ? target!.Level : (int)command)));   // which licence is missing
    }

    int MaySail(eFIELD_COMMAND_TYPE command, Ship[] ships, SeaThing? target)
    {
        if (!_voyages.TryGetValue(command, out var voyage)) return R_FAIL_NOT_OPEN_CONTENT;
        if (command == eFIELD_COMMAND_TYPE.RECONNAISSANCE) return voyage.Check(this, target) is not 0 and var why ? why : MayReach(target);
        if (command == eFIELD_COMMAND_TYPE.BATTLE_USER && target != null && MayRaid(target) is not 0 and var lacks) return lacks;
        return MayLeave(command, ships, target) is not 0 and var refused ? refused : voyage.Check(this, target);
    }

    /// <summary>Walls may lie all around a place, or around the player's own port.</summary>
    int MayReach(SeaThing? target)
    {
        if (target == null) return R_OK;
        var (x, y) = HomeOn(target.Story);
        return SeaRoute.Leads(MapOf(target.Story), new(x, y, Sea.IsleSize), new(target.X, target.Y, target.Size)) ? R_OK
            : R_FAIL_PATH_NOT_FOUND;
    }

    /// <summary>Whether these ships could sail there, whatever they want there.</summary>
    int MayLeave(eFIELD_COMMAND_TYPE command, Ship[] ships, SeaThing? target)
    {
        if (Array.Exists(ships, ship => FleetOf(ship) != null)) return R_FAIL_SAILING_ALREADY;
        if (ships.Length == 0 || Array.Exists(ships, ship => ship.Berth == NoBerth || ship.Durability < 1 || ship.Crew.Values.Sum() < 1))
            return R_FAIL_SHIP_CREW_NOT_FOUND_SHIP;
        if (ships.Length > MostShips(command == eFIELD_COMMAND_TYPE.RALLY && target?.What == Occupancy.TradeCity))
            return R_FAIL_LIMIT_SHIP_COUNT;
        if (HasTired(command, ships, target)) return R_FAIL_SHIP_CREW_NOT_FOUND_SHIP;   // the client knows it, and sends no such fleet
        return Me.Fleets.Count(fleet => fleet.Ships.Count > 0) >= MostFleets ? R_RAIL_ALLOC_SHIP_GROUP_ID : MayReach(target);
    }

    /// <summary>How many ships make up one fleet.</summary>
    int MostShips(bool beforeCity) => beforeCity ? Voyage.MostBeforeCity : (int)Buffed(ShipsOfFleet, eBUFF_STAT_KIND.AMOUNT_SHIPGROUP_SHIP_NUM);

    static bool HasTired(eFIELD_COMMAND_TYPE command, Ship[] ships, SeaThing? target) =>
        Array.Exists(ships, ship => UniqueShipsDesk.IsTired(ship, ShipEffort.Of(command, target?.What ?? Occupancy.Empty)));

    int MayGather(SeaThing? target) => target is not { What: Occupancy.Resource } ? R_FAIL_EMPTY_BLOCK
        : Me.Fleets.Exists(fleet => IsBound(fleet, target)) ? R_FAIL_TUTORIAL_RESOURCE
        : IsStranger(_server.Gatherer(target)) && _server.IsInPeace(target) ? R_FAIL_ISLE_SHIELD_STATE
        : IsFull(target, _server.Gatherers(target)) ? R_FAIL_EMPTY_BLOCK : R_OK;

    /// <summary>Allies gather side by side, but not any number of them.</summary>
    bool IsFull(SeaThing spot, Captain[] there) =>
        !Array.Exists(there, IsStranger) && there.Length >= Math.Max(1, TableFieldResourceInfo.Instance.Get(spot.Kind)?.limitLord ?? 1);

    static bool IsBound(Fleet fleet, SeaThing target) => !fleet.GoesHome && (fleet.Story, fleet.ToX, fleet.ToY) == (target.Story, target.X, target.Y);

    Fleet SetSail(eFIELD_COMMAND_TYPE command, Ship[] ships, SeaThing target)
    {
        var fleet = Muster(command, ships, target);
        if (command == eFIELD_COMMAND_TYPE.BATTLE_USER) TakeSack(fleet, target, ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_ATTACK_USER_ISLE);
        if (target.IsOutpost && command == eFIELD_COMMAND_TYPE.BATTLE_USER)
        {
            (fleet.Value[2], fleet.Value[3]) = (Neighbours.LicenceFor(target), 1);   // the client takes it out of the bag then
            Spend((int)fleet.Value[2], 1);
        }
        if (command == eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT) fleet.Value[0] = Alliances.HouseAt(target.X, target.Y)?.Alliance.Id ?? 0;
        if (command == eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT)
            BreakTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_ATTACK_GUILD_OBJECT, target.X, target.Y);
        if (command == eFIELD_COMMAND_TYPE.RECONNAISSANCE && target.Story == 0 && (target.What != Occupancy.Resource || IsStranger(_server.Gatherer(target))))
            BreakTruce(target.What == Occupancy.Resource ? ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_SCOUTING_USER_RESOURCE
                : ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_SCOUTING_USER_ISLE, target.X, target.Y);
        if (command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT && IsStranger(_server.Gatherer(target)))
        {
            fleet.Drives = true;
            BreakTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_ATTACK_USER_RESOURCE, target.X, target.Y);
        }
        if ((command == eFIELD_COMMAND_TYPE.BATTLE_MONSTER || Bosses.IsStrike(fleet)) && target.Story == 0)
            Tire(TableConstData.Instance.CONST_STAMINA_SAILING_FOR_MONSTER_ATTACK);
        Begin(fleet, (byte)_voyages[command].Out, fleet.Journey);
        if (command is eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT && target.Level >= Castle.Level)
            HaveCompany(fleet, isAsked: false);
        return fleet;
    }

    /// <summary>Makes a fleet of ships that are ready to leave.</summary>
    Fleet Muster(eFIELD_COMMAND_TYPE command, Ship[] ships, SeaThing target)
    {
        var (mine, story) = (Buffs(), target.Story);
        var (x, y) = HomeOn(story);
        MultiStatTable[] stats = [.. ships.Select(ship => StatsOf(ship, mine))];
        var fleet = new Fleet
        {
            Id = _server.State.NextId(), Ships = [.. ships.Select(ship => ship.Id)], Command = command, End = LocalServer.Now,
            Story = story, FromX = x, FromY = y, ToX = target.X, ToY = target.Y,
            Way = SeaRoute.Find(MapOf(story), new(x, y, Sea.IsleSize), new(target.X, target.Y, target.Size)),
            Hold = stats.Sum(ship => (long)Stat(ship, eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE)),
            Journey = Math.Max(Fleet.Shortest, Voyage.Seconds(Vector2.Distance(new(x, y), new(target.X, target.Y)),
                ships.Length == 0 ? [ScoutSpeed] : stats.Select(ship => (double)Stat(ship, eSTAT_SHIP.STAT_SHIP_SAIL_SPEED)))),
        };
        Me.Fleets.Add(fleet);
        if (command != eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE)   // there each fight takes its share
            At<UniqueShipsDesk>().Tire(ships, ShipEffort.Of(command, target.What));
        return fleet;
    }

    internal void Begin(Fleet fleet, byte move, long seconds)
    {
        fleet.Begin(move, seconds);
        Tell(fleet);
        if (BetweenLords(fleet) != null)
            foreach (var session in _server.Sessions) session.TellNews(Me, fleet);
    }

    void SailHome(Fleet fleet) => Begin(fleet, (byte)(_voyages.TryGetValue(fleet.Command, out var voyage) ? voyage.Home
        : eFIELD_MOVE_RETURN.RETURN_COMMON), fleet.Journey);

    internal void TurnBack(Fleet fleet)
    {
        if (fleet.TurnRound()) SailHome(fleet);
    }

    /// <summary>Ends the legs that are over.</summary>
    void SailOn()
    {
        if (Me.Outing?.End <= LocalServer.Now) EndOuting();
        foreach (var fleet in Me.Fleets.ToArray())
            while (fleet.End <= LocalServer.Now && Me.Fleets.Contains(fleet) && !Rallies.Leads(fleet))
                if (fleet.GoesHome) Land(fleet);
                else if (fleet.Command == eFIELD_COMMAND_TYPE.RALLY) ArriveAtAlly(fleet);
                else if (fleet.GoesOut) _voyages[fleet.Command].Arrive(this, fleet);
                else if (fleet.Move == Fighting && fleet.Command == eFIELD_COMMAND_TYPE.BATTLE_USER) EndAttack(fleet);
                else if (fleet.Move == Fighting && fleet.Command == eFIELD_COMMAND_TYPE.TRADE_CITY) EndTaking(fleet);
                else if (fleet.Move == Fighting && fleet.Command == eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT) EndStorm(fleet);
                else if (fleet.Move == Fighting && fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT) DriveAway(fleet);
                else if (fleet.Move == Fighting && IsTorpedo(fleet)) EndExplosion(fleet);
                else if (fleet.Move == Fighting && Bosses.IsStrike(fleet)) EndStrike(fleet);
                else if (fleet.Move == Fighting) EndFight(fleet);
                else if (fleet.Move == InCity) SailHome(fleet);
                else if (fleet.Move == AtAnchor) EndTrading(fleet);
                else if (fleet.Move == AtTheCave) SailHome(fleet);
                else if (fleet.Move == GathersAtHouse) EndGatheringAtHouse(fleet);
                else EndGathering(fleet);
    }

    void Land(Fleet fleet)
    {
        Me.Fleets.Remove(fleet);
        if (fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT) Unload(fleet);
        if (fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT) UnloadFromHouse(fleet);
        if (fleet.Command is eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT or eFIELD_COMMAND_TYPE.RALLY)
            StoreSpoils(fleet);
        if (fleet.Command == eFIELD_COMMAND_TYPE.TRADE_CITY) At<TradeDesk>().Store(fleet);
        Send(b => b.GS_WORK_FIELD_COMPLETE_NFY(StoryID: fleet.Story, CommandType: (sbyte)fleet.Command, MoveType: (sbyte)fleet.Move, ShipGroupIDX: fleet.Id,
            Bread: Me.Bread, Wood: Me.Wood, Silver: Me.Silver));
        const int New = (int)GameDefine.eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_HOSPITAL_NEW;
        if (_woundedAtSea is > 0 and var wounded) Send(b => b.GS_USER_LIMIT_COUNT_SET_ACK(b.USER_LIMITCOUNT(New, LocalServer.Now, wounded)));
        _woundedAtSea = 0;
        FillCrews(fleet.Ships.Select(ShipOf).OfType<Ship>());
        Forget(fleet);
        if (fleet.Prey != 0) HuntOn(fleet);
    }

    /// <summary>A gun tower has hit the fleet: holes in the hulls, and hands for the hospital.</summary>
    internal void BeHit(Fleet fleet, long holes, long fallen)
    {
        Ship[] ships = [.. Ships(fleet, Me)];
        foreach (var ship in ships)
        {
            var hit = (int)Math.Min(ship.Durability, holes);
            (ship.Durability, holes) = (ship.Durability - hit, holes - hit);
            foreach (var (kind, count) in ship.Crew.ToArray())
            {
                var hurt = (int)Math.Min(count, fallen);
                (ship.Crew[kind], fallen) = (count - hurt, fallen - hurt);
                TakeIn(kind, hurt);
            }
        }
        SendShips();
        SendPatients();
    }

    /// <summary>Nobody sees the fleet any more.</summary>
    void Forget(Fleet fleet) => TellOthers(fleet, other => other.ForgetFleet(fleet));

    internal void ForgetFleet(Fleet fleet) => Send(b => b.GS_FIELD_WINDOW_DELETE_FIELDWORK_BROADCASTING_NFY(
        ShipGroupIDX: fleet.Id, CommandType: (sbyte)fleet.Command, MoveType: (sbyte)fleet.Move, EndCellX: fleet.ToX, EndCellY: fleet.ToY));

    // ---- gathering

    void BeginGathering(Fleet fleet)
    {
        var spot = Sea.At(fleet.ToX, fleet.ToY);
        if (spot is not { What: Occupancy.Resource })
        {
            SailHome(fleet);
            return;
        }
        var (others, resource) = (_server.Gatherers(spot), (eRESOURCE_TYPE)(TableFieldResourceInfo.Instance.Get(spot.Kind)?.resourceType ?? 0));
        var amount = Haul.Amount(resource, fleet.Hold, Sea.Left(spot) - others.Sum(other => other.Fleet.Value[0]));
        var isHeld = Array.Exists(others, IsStranger);
        if (isHeld ? !fleet.Drives : amount < 1 || IsFull(spot, others))
        {
            SailHome(fleet);   // somebody was faster
            return;
        }
        if (isHeld)
        {
            Begin(fleet, Fighting, FightSeconds);
            return;
        }
        fleet.Value[0] = amount;
        TellOf(spot, fleet, Gathering);
        Begin(fleet, Gathering, Haul.Seconds(resource, amount, GatheringSpeed));
    }

    double GatheringSpeed => Buffed(1, eBUFF_STAT_KIND.SPEED_COLLECT_ISLE);

    /// <summary>The place is told first: a menu over it follows the fleet's next leg.</summary>
    void TellOf(SeaThing spot, Fleet fleet, byte move)
    {
        fleet.Move = move;
        _server.TellSea(spot.X, spot.Y, session => session.SendThing(spot));
    }

    /// <summary>Also before the hold is full: the player may call the fleet home.</summary>
    void EndGathering(Fleet fleet)
    {
        var spot = Sea.At(fleet.ToX, fleet.ToY);
        var amount = spot == null ? 0 : Math.Min((long)(fleet.Value[0] * fleet.Share(Math.Min(LocalServer.Now, fleet.End))), Sea.Left(spot));
        (fleet.Value[0], fleet.Value[1]) = (spot?.Kind ?? 0, amount + (spot == null ? 0 : amount * Sea.BonusOf(spot) / 10_000));
        fleet.End = Math.Min(fleet.End, LocalServer.Now);
        if (spot != null)
        {
            if (IsFirstCatch) DefendFirstCatch(fleet, spot);
            Sea.Take(spot, amount);
            TellOf(spot, fleet, (byte)_voyages[fleet.Command].Home);
            Count(eEVENTCONDITION_TYPE.POSSESE_RESOURCE, spot.Kind, 1);
        }
        SailHome(fleet);
    }

    void Unload(Fleet fleet)
    {
        if (TableFieldResourceInfo.Instance.Get((int)fleet.Value[0]) is not { } spot || fleet.Value[1] < 1) return;
        Gain(spot.resourceType, fleet.Value[1]);
        TellOfCatch(fleet, spot);
        if (spot.resourceType == (int)eRESOURCE_TYPE.eGOLDMINE) SendStocks();
    }

    // ---- orders to fleets at sea

    void GS_FIELD_COMMAND_WITHDRAW_RESOURCE_REQ(Fb.GS_FIELD_COMMAND_WITHDRAW_RESOURCE_REQ request)
    {
        var id = request.ShipGroupID;
        if (Me.Fleets.Find(fleet => fleet.Id == id) is { Move: Gathering or GathersAtHouse } gathering && Judge(R_OK) == 0)
            if (gathering.Move == Gathering) EndGathering(gathering);
            else EndGatheringAtHouse(gathering);
        else Send(b => b.GS_FIELD_COMMAND_ACK(R_FAIL_ALREADY_WITHDRAW));
    }

    /// <summary>Calls a fleet home for a flag out of the bag or for gold. One on its way turns round where it is.</summary>
    void GS_WORK_FIELD_RETURN_REQ(Fb.GS_WORK_FIELD_RETURN_REQ request)
    {
        var (id, item, forGold) = (request.ShipGroupID, request.ItemKind, request.ItemCount < 1);
        if (Rallies.Find(request.RallyID) is { } rally)
        {
            CallHome(rally, item, forGold);
            return;
        }
        var fleet = Me.Fleets.Find(fleet => fleet.Id == id);
        var result = Judge(item != RecallFlag || fleet != null && (IsTorpedo(fleet) || Rallies.UnderSail(fleet.Id, Me) != null)
            ? R_FAIL_COMMON_WRONG_REQ
            : fleet == null || fleet.GoesHome || fleet.Move == Fighting && !JointBattles.IsWaiting(fleet)
            ? R_FAIL_ALREADY_WITHDRAW : R_OK);
        if (result == 0) result = UseOrBuy(item, forGold);
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result));
            return;
        }
        if (fleet!.Move == Gathering) EndGathering(fleet);
        else if (fleet.Move == GathersAtHouse) EndGatheringAtHouse(fleet);
        else if (fleet.Move == AtAnchor) EndTrading(fleet);
        else if (fleet.Move == AtTheCave) LeaveTheCave(fleet);
        else TurnBack(fleet);
        HasTurned(fleet, item, forGold);
        if (fleet.Prey != 0) EndHunt(fleet, HuntEnd.Over);   // it is to stay at home
    }

    void HasTurned(Fleet fleet, int item, bool forGold) =>
        Send(b => b.GS_WORK_FIELD_RETURN_ACK(fleet.Id, (sbyte)fleet.Command, (sbyte)fleet.Move, fleet.Start, fleet.End, forGold ? 0 : item,
            forGold ? 0 : 1, Me.Gold, fleet.Value[0], fleet.Value[1], fleet.Value[2], fleet.Value[3], 1, Me.Uid, Way(b, fleet),
            Kinds(fleet, Me), ShipIds(fleet), Paintings(b, fleet, Me), fleet.End, (short)fleet.FromX, (short)fleet.FromY, (short)fleet.ToX,
            (short)fleet.ToY, fleet.Command == eFIELD_COMMAND_TYPE.RALLY ? fleet.Value[0] : 0));

    /// <summary>Wind out of the bag, or bought, takes its share of the time that is left.</summary>
    void GS_WORK_FIELD_ACCELERATION_REQ(Fb.GS_WORK_FIELD_ACCELERATION_REQ request)
    {
        var (id, item, forGold) = (request.ShipGrouplD, request.ItemKind, request.ItemCount < 1);
        var row = TableItemInfo.Instance.Get(item) is { itemUseType: (int)eITEM_USE_TYPE.ACCELATOR_MARCH } wind ? wind : null;
        var rally = Rallies.UnderSail(id, Me);
        var fleet = rally?.Fleet ?? Me.Fleets.Find(fleet => fleet.Id == id);
        if (fleet is { GoesOut: false, GoesHome: false }) fleet = null;
        var result = Judge(fleet == null || row == null ? R_FAIL : R_OK);
        if (result == 0) result = UseOrBuy(item, forGold);
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result));
            return;
        }
        if (rally != null) Rallies.Hurry(rally, row!.Saves);
        else fleet!.Hurry(row!.Saves);
        Send(b => b.GS_WORK_FIELD_ACCELERATION_ACK(0, fleet!.Id, forGold ? 0 : item, forGold ? 0 : 1, Me.Gold, fleet.Value, Me.Uid,
            fleet.Start, fleet.End, fleet.Haste, fleet.Covered, fleet.Whole, Kinds(fleet, Me), ShipIds(fleet), Paintings(b, fleet, Me)));
        if (rally == null) TellOthers(fleet!, other => other.SendFleet(Me, fleet!));
    }

    void GS_WORK_FIELD_CHECK_REQ(Fb.GS_WORK_FIELD_CHECK_REQ request)
    {
        var id = request.ShipGroupIDX;
        Send(b => b.GS_WORK_FIELD_CHECK_ACK(Me.Fleets.Exists(fleet => fleet.Id == id) ? 0 : R_FAIL_COMMON_WRONG_REQ, id));
    }

    /// <summary>The rallies that the player's fleets sail with.</summary>
    void GS_SHIPGROUP_IDS_BELONGING_REQ(Fb.GS_SHIPGROUP_IDS_BELONGING_REQ request) => Send(b => b.GS_SHIPGROUP_IDS_BELONGING_ACK(Me.Uid,
        Me.Fleets.Where(fleet => fleet.Command == eFIELD_COMMAND_TYPE.RALLY && fleet.Value[0] != 0).Select(fleet => fleet.Value[0])));

    // ---- what is told of fleets

    /// <summary>The owner hears of a leg wherever he is, the others when they see it.</summary>
    internal void Tell(Fleet fleet)
    {
        Send(b => b.GS_FIELD_COMMAND_ACK(0, fleet.Story, (sbyte)fleet.Command, (sbyte)fleet.Move, ShipIds(fleet), fleet.Id, fleet.FromX,
            fleet.FromY, fleet.ToX, fleet.ToY, fleet.Start, fleet.End, fleet.Value, UserID: Me.Uid));
        SendFleet(Me, fleet);
        TellOthers(fleet, other => other.SendFleet(Me, fleet));
        if (_server.State.Players.Find(lord => lord != Me && IsAttackOn(lord, fleet)) is { } victim) _server.SessionOf(victim).WatchAttack(this, fleet);
    }

    void TellOthers(Fleet fleet, Action<Session> tell)
    {
        foreach (var other in _server.Sessions)
            if (other != this && fleet.Story == 0 && other.Sees(fleet)) tell(other);
    }

    internal void SendFleet(Player owner, Fleet fleet) => SendFleet(Sight.Of(owner, fleet));

    internal void SendFleet(Sight seen) => Send(b =>
        b.GS_FIELD_WINDOW_FIELDWORK_BROADCASTING_NFY(AtSea(b, seen), seen.Ships.Select(ship => Sails(b, ship.Id, ship.Sails)),
            ShipRankEffect: seen.Ships.Select((_, i) => i == 0 ? seen.Light : 0),
            TargetIsleType: (int)(seen.Fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT ? eWT_TARGET_ISLE_TYPE.eRESOURCE
            : eWT_TARGET_ISLE_TYPE.eISLE)));

    Offset<Fb.FIELD_WORK_CLIENT> AtSea(FlatBufferBuilder b, Sight seen)
    {
        var fleet = seen.Fleet;
        return b.FIELD_WORK_CLIENT(seen.Uid, seen.Uid, seen.Name, Alliances.Of(seen.Uid)?.Tag ?? seen.Alliance, fleet.Story, ShipGroupIDX: fleet.Id, CommandType: (sbyte)fleet.Command,
            MoveType: (sbyte)fleet.Move, ShipIDX: ShipIds(fleet), StartCellX: fleet.FromX, StartCellY: fleet.FromY, EndCellX: fleet.ToX,
            EndCellY: fleet.ToY, StartTime: fleet.Start, CompleteTime: fleet.End, Value: fleet.Value, Paths: Way(b, fleet),
            ShipKind: seen.Ships.Length == 0 ? [ScoutBoat] : seen.Ships.Select(ship => ship.Kind), AccRatio: fleet.Haste,
            AccPosition: fleet.Covered, TotalTime: fleet.Whole);
    }

    /// <summary>All fleets of the player; what is not among them is not at sea.</summary>
    void SendFleets() => Send(b => b.GS_WORK_FIELD_USER_GET_NFY((short)Me.Voyages.Count(),
        Me.Voyages.Select(fleet => b.FIELD_WORK(Me.Uid, Me.Uid, StoryID: fleet.Story, ShipGroupIDX: fleet.Id, CommandType: (sbyte)fleet.Command,
            MoveType: (sbyte)fleet.Move, ShipIDX: ShipIds(fleet), StartCellX: fleet.FromX, StartCellY: fleet.FromY, EndCellX: fleet.ToX,
            EndCellY: fleet.ToY, StartTime: fleet.Start, CompleteTime: fleet.End, Value: fleet.Value, OriStartTime: fleet.Start,
            OriCompleteTime: fleet.Start + fleet.Whole))));

    static IEnumerable<long> ShipIds(Fleet fleet) =>
        [.. fleet.Ships, .. new long[Math.Max(0, Fleet.Values - fleet.Ships.Count)]];
    static IEnumerable<Offset<Fb.VECTOR2>> Way(FlatBufferBuilder b, Fleet fleet) =>
        fleet.Way.Select(corner => b.VECTOR2(corner.X, corner.Y));

    internal static IEnumerable<Ship> Ships(Fleet fleet, Player owner) => fleet.Ships.Select(id => owner.Ships.Find(ship => ship.Id == id)).OfType<Ship>();

    static IEnumerable<int> Kinds(Fleet fleet, Player owner) => fleet.Ships.Count == 0 ? [ScoutBoat]
        : [.. Ships(fleet, owner).Select(ship => ship.Kind)];

    internal static byte[] SailsOf(Ship ship) => ship.Sails.Length > 0 ? ship.Sails : new byte[5];

    /// <summary>The sails of a whole fleet, as windows of the sea have them.</summary>
    static Offset<Fb.SHIP_SAIL_PAINTING_BROAD> PaintingsAtSea(FlatBufferBuilder b, Sight seen)
    {
        IEnumerable<byte> Of(int part) => seen.Ships.Select(ship => ship.Sails[part]);
        return b.SHIP_SAIL_PAINTING_BROAD(seen.Ships.Select(ship => ship.Id), Of(0), Of(1), Of(2), Of(3), Of(4), seen.Ships.Select(ship => ship.Sound));
    }

    static IEnumerable<Offset<Fb.SHIP_SAIL_PAINTING_INFO>> Paintings(FlatBufferBuilder b, Fleet fleet, Player owner) =>
        Ships(fleet, owner).Select(ship => Sails(b, ship.Id, SailsOf(ship)));
}
