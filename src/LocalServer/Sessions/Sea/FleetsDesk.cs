using System.Numerics;
using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>Fleets of the player: how they set out, what each leg of a voyage leads to, and how they come home.</summary>
sealed partial class FleetsDesk : Desk
{
    const int ShipsOfFleet = 5;
    internal const byte Fighting = (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON;

    /// <summary>What a fleet can be sent out for.</summary>
    /// <param name="May">What the order needs; none where a request of its own begins it.</param>
    /// <param name="Arrive">What happens at the target.</param>
    /// <param name="Leave">The end of what the fleet has stayed there for; without it, it sails home.</param>
    sealed record Sending(eFIELD_MOVE_GOTO Out, eFIELD_MOVE_RETURN Home, Func<Session, SeaThing?, int>? May, Action<Session, Fleet> Arrive,
        Action<Session, Fleet> Leave);

    static Sending By<T>(eFIELD_MOVE_GOTO way, eFIELD_MOVE_RETURN home, Func<T, SeaThing?, int>? may, Action<T, Fleet> arrive,
        Action<T, Fleet>? leave = null) where T : Desk, new() =>
        new(way, home, may == null ? null : (session, target) => may(session.At<T>(), target),
            (session, fleet) => arrive(session.At<T>(), fleet),
            leave == null ? (session, fleet) => session.At<FleetsDesk>().SailHome(fleet)
                : (session, fleet) => leave(session.At<T>(), fleet));

    static readonly Dictionary<eFIELD_COMMAND_TYPE, Sending> _voyages = new()
    {
        [eFIELD_COMMAND_TYPE.BATTLE_MONSTER] = By<FightsDesk>(eFIELD_MOVE_GOTO.GOTO_BATTLE, eFIELD_MOVE_RETURN.RETURN_COMMON,
            (desk, target) => desk.MayFight(target), (desk, fleet) => desk.BeginFight(fleet), (desk, fleet) => desk.EndFight(fleet)),
        [eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS] = By<BossesDesk>(eFIELD_MOVE_GOTO.GOTO_BATTLE, eFIELD_MOVE_RETURN.RETURN_COMMON,
            (desk, target) => desk.MayStrike(target), (desk, fleet) => desk.BeginStrike(fleet), (desk, fleet) => desk.EndStrike(fleet)),
        [eFIELD_COMMAND_TYPE.BATTLE_MERMAID] = By<BossesDesk>(eFIELD_MOVE_GOTO.GOTO_BATTLE, eFIELD_MOVE_RETURN.RETURN_COMMON,
            (desk, target) => desk.MayStrike(target), (desk, fleet) => desk.BeginStrike(fleet), (desk, fleet) => desk.EndStrike(fleet)),
        [eFIELD_COMMAND_TYPE.BATTLE_USER] = By<AttacksDesk>(eFIELD_MOVE_GOTO.GOTO_BATTLE, eFIELD_MOVE_RETURN.RETURN_COMMON,
            (desk, target) => desk.MayAttack(target), (desk, fleet) => desk.BeginAttack(fleet), (desk, fleet) => desk.EndAttack(fleet)),
        [eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT] = By<AllianceHousesDesk>(eFIELD_MOVE_GOTO.GOTO_BATTLE, eFIELD_MOVE_RETURN.RETURN_COMMON,
            (desk, target) => desk.MayStorm(target), (desk, fleet) => desk.BeginStorm(fleet), (desk, fleet) => desk.EndStorm(fleet)),
        [eFIELD_COMMAND_TYPE.RESOURCE_COLLECT] = By<GatheringDesk>(eFIELD_MOVE_GOTO.GOTO_RESOURCE, eFIELD_MOVE_RETURN.RETURN_RESOURCE,
            (desk, target) => desk.MayGather(target), (desk, fleet) => desk.BeginGathering(fleet), (desk, fleet) => desk.Leave(fleet)),
        [eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT] = By<AllianceHousesDesk>(eFIELD_MOVE_GOTO.GOTO_RESOURCE_GUILDOBJECT,
            eFIELD_MOVE_RETURN.RETURN_RESOURCE,
            (desk, target) => desk.MayGatherAtHouse(target), (desk, fleet) => desk.GatherAtHouse(fleet),
            (desk, fleet) => desk.EndGatheringAtHouse(fleet)),
        [eFIELD_COMMAND_TYPE.RECONNAISSANCE] = By<ScoutingDesk>(eFIELD_MOVE_GOTO.GOTO_RECONNAISSANCE_RESOURCE,
            eFIELD_MOVE_RETURN.RETURN_RECONNAISSANCE,
            (desk, target) => desk.MayScout(target), (desk, fleet) => desk.EndScouting(fleet)),
        [eFIELD_COMMAND_TYPE.TRADE_CITY] = By<TradeDesk>(eFIELD_MOVE_GOTO.GOTO_TARADE_CITY_, eFIELD_MOVE_RETURN.RETURN_TARADE_CITY,
            (desk, target) => desk.MayTrade(target), (desk, fleet) => desk.BeginTrading(fleet), (desk, fleet) => desk.LeaveCity(fleet)),
        [eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE] = By<AllianceHousesDesk>(eFIELD_MOVE_GOTO.GOTO_GUILD_DEPOT_SET,
            eFIELD_MOVE_RETURN.RETURN_COMMON,
            null, (desk, fleet) => desk.ReachCellar(fleet)),
        [eFIELD_COMMAND_TYPE.ASSAULT] = By<OutingDesk>(eFIELD_MOVE_GOTO.GOTO_ASSAULT_BLOCK, eFIELD_MOVE_RETURN.RETURN_COMMON,
            null, (desk, fleet) => desk.Chain(fleet)),
        [eFIELD_COMMAND_TYPE.BATTLE_TORPEDO] = By<FleetsDesk>(eFIELD_MOVE_GOTO.GOTO_BATTLE_TORPEDO, eFIELD_MOVE_RETURN.RETURN_COMMON,
            null, (desk, fleet) => desk.Begin(fleet, Fighting, TorpedoesDesk.Exploding),
            (desk, fleet) => desk.At<TorpedoesDesk>().EndExplosion(fleet)),
        [eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE] = By<FleetsDesk>(eFIELD_MOVE_GOTO.GOTO_BEGIN, eFIELD_MOVE_RETURN.RETURN_COMMON,
            (desk, _) => desk.At<TowerDesk>().MayDescend(),
            (desk, fleet) => desk.Begin(fleet, TowerDesk.AtTheCave, TowerDesk.StayAtTheCave)),
    };

    int MostFleets =>
        (int)Math.Min(At<StrengthDesk>().Whole(TableConstData.Instance.CONST_FLEETS_DEFAULT_COUNT, eBUFF_STAT_KIND.AMOUNT_MAXFLEETS),
            TableConstData.Instance.CONST_FLEETS_MAX_COUNT);

    void GS_FIELD_COMMAND_REQ(Fb.GS_FIELD_COMMAND_REQ request)
    {
        var (command, x, y) = ((eFIELD_COMMAND_TYPE)request.CommandType, request.EndX, request.EndY);
        // Scouts sail in boats of their own
        Ship[] ships = command == eFIELD_COMMAND_TYPE.RECONNAISSANCE ? []
            : [.. request.ShipIDX.Where(id => id > 0).Distinct().Select(Me.Ship).OfType<Ship>()];
        if (command == eFIELD_COMMAND_TYPE.ASSAULT)
        {
            At<OutingDesk>().SailToChain(x, y, forGold: request.Value.ElementAtOrDefault(1) < 1);
            return;
        }
        if (command == eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE)
        {
            At<AllianceHousesDesk>().SailToCellar(request);
            return;
        }
        var target = At<TalesDesk>().ThingAt(request.StoryID, x, y)
            ?? (request.StoryID > 0 ? null : At<SeaDesk>().HarbourAt(x, y) ?? At<SeaDesk>().BuildingAt(x, y));
        if (command == eFIELD_COMMAND_TYPE.BATTLE_TORPEDO)
        {
            At<TorpedoesDesk>().SailToExplode((int)request.Value.ElementAtOrDefault(1), target);
            return;
        }
        if (command == eFIELD_COMMAND_TYPE.RALLY)
        {
            At<RalliesDesk>().SailWithAllies(ships, (eFIELD_MOVE_GOTO)request.MoveType, request.Value.FirstOrDefault(), target);
            return;
        }
        var result = Judge(MaySail(command, ships, target));
        if (result == 0)
        {
            var fleet = SetSail(command, ships, target!);
            if (request.AutoBattle && command == eFIELD_COMMAND_TYPE.BATTLE_MONSTER) At<HuntsDesk>().BeginHunt(fleet, target!.Kind);
        }
        else Send(b => b.GS_FIELD_COMMAND_ACK(result,
            Value: [result == R_FAIL_GUILD_RESOURCE_COLLECT_MAX_COUNT ? target!.Kind : target?.Level ?? 0],   // a fortress has words of its own
            CommandType: (sbyte)(result == R_FAIL_NOT_ENOUGH_AI_TICKET ? target!.Level : (int)command)));   // which licence is missing
    }

    internal int MaySail(eFIELD_COMMAND_TYPE command, Ship[] ships, SeaThing? target)
    {
        if (!_voyages.TryGetValue(command, out var voyage)) return R_FAIL_NOT_OPEN_CONTENT;
        if (voyage.May == null) return R_FAIL_COMMON_WRONG_REQ;
        if (command == eFIELD_COMMAND_TYPE.RECONNAISSANCE) return voyage.May(Session, target) is not 0 and var why ? why : MayReach(target);
        if (command == eFIELD_COMMAND_TYPE.BATTLE_USER && target != null && At<AttacksDesk>().MayRaid(target) is not 0 and var lacks)
            return lacks;
        return MayLeave(command, ships, target) is not 0 and var refused ? refused
            : voyage.May(Session, target) is not 0 and var reason ? reason
            : target == null ? R_FAIL_EMPTY_BLOCK : R_OK;
    }

    /// <summary>Walls may lie all around a place, or around the player's own port.</summary>
    internal int MayReach(SeaThing? target)
    {
        if (target == null) return R_OK;
        var (x, y) = At<TalesDesk>().HomeOn(target.Story);
        return SeaRoute.Leads(At<TalesDesk>().MapOf(target.Story), new(x, y, Sea.IsleSize), new(target.X, target.Y, target.Size)) ? R_OK
            : R_FAIL_PATH_NOT_FOUND;
    }

    /// <summary>Whether these ships could sail there, whatever they want there.</summary>
    /// <param name="against">What they are to fight after that.</param>
    internal int MayLeave(eFIELD_COMMAND_TYPE command, Ship[] ships, SeaThing? target, SeaThing? against = null)
    {
        if (Array.Exists(ships, ship => Me.FleetOf(ship) != null)) return R_FAIL_SAILING_ALREADY;
        if (ships.Length == 0
            || Array.Exists(ships, ship => ship.Berth == Ship.NoBerth || ship.Durability < 1 || ship.Crew.Values.Sum() < 1))
            return R_FAIL_SHIP_CREW_NOT_FOUND_SHIP;
        if (ships.Length > MostShips(command == eFIELD_COMMAND_TYPE.RALLY && target?.What == Occupancy.TradeCity))
            return R_FAIL_LIMIT_SHIP_COUNT;
        // The client knows it, and sends no such fleet
        if (HasTired(command, ships, against ?? target)) return R_FAIL_SHIP_CREW_NOT_FOUND_SHIP;
        return Me.Fleets.Count(fleet => fleet.Ships.Count > 0) >= MostFleets ? R_RAIL_ALLOC_SHIP_GROUP_ID : MayReach(target);
    }

    /// <summary>How many ships make up one fleet.</summary>
    internal int MostShips(bool beforeCity) =>
        beforeCity ? Voyage.MostBeforeCity : (int)At<StrengthDesk>().Whole(ShipsOfFleet, eBUFF_STAT_KIND.AMOUNT_SHIPGROUP_SHIP_NUM);

    internal static bool HasTired(eFIELD_COMMAND_TYPE command, Ship[] ships, SeaThing? target) =>
        Array.Exists(ships, ship => UniqueShipsDesk.IsTired(ship, ShipEffort.Of(command, target?.What ?? Occupancy.Empty)));

    internal Fleet SetSail(eFIELD_COMMAND_TYPE command, Ship[] ships, SeaThing target)
    {
        var fleet = Muster(command, ships, target);
        if (command == eFIELD_COMMAND_TYPE.BATTLE_USER)
            At<RalliesDesk>().TakeSack(fleet, target, ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_ATTACK_USER_ISLE);
        if (target.IsOutpost && command == eFIELD_COMMAND_TYPE.BATTLE_USER)
        {
            fleet.Licence = Neighbours.LicenceFor(target);
            Spend(fleet.Licence, 1);
        }
        if (command == eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT)
            fleet.Alliance = Server.Alliances.HouseAt(target.X, target.Y)?.Alliance.Id ?? 0;
        if (command == eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT)
            At<EffectsDesk>().BreakTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_ATTACK_GUILD_OBJECT, target.X, target.Y);
        if (command == eFIELD_COMMAND_TYPE.RECONNAISSANCE && target.Story == 0
            && (target.What != Occupancy.Resource || At<GatheringDesk>().IsStranger(Server.Gatherer(target))))
            At<EffectsDesk>().BreakTruce(target.What == Occupancy.Resource
                ? ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_SCOUTING_USER_RESOURCE
                : ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_SCOUTING_USER_ISLE, target.X, target.Y);
        if (command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT) fleet.Bonus = Server.BonusOf(target);
        if (command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT && At<GatheringDesk>().IsStranger(Server.Gatherer(target)))
        {
            fleet.Drives = true;
            At<EffectsDesk>().BreakGatherersTruce();
            At<EffectsDesk>().BreakTruce(ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_ATTACK_USER_RESOURCE, target.X, target.Y);
        }
        if ((command == eFIELD_COMMAND_TYPE.BATTLE_MONSTER || Bosses.IsStrike(fleet)) && target.Story == 0)
            At<LordDesk>().Tire(TableConstData.Instance.CONST_STAMINA_SAILING_FOR_MONSTER_ATTACK);
        Begin(fleet, (byte)_voyages[command].Out, fleet.Journey);
        if (command is eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.BATTLE_GUILD_OBJECT && target.Level >= Me.Castle.Level)
            At<JointBattlesDesk>().HaveCompany(fleet, isAsked: false);
        return fleet;
    }

    /// <summary>Makes a fleet of ships that are ready to leave.</summary>
    /// <param name="against">What they are to fight after that.</param>
    internal Fleet Muster(eFIELD_COMMAND_TYPE command, Ship[] ships, SeaThing target, SeaThing? against = null)
    {
        var story = target.Story;
        var (x, y) = At<TalesDesk>().HomeOn(story);
        var stats = At<StrengthDesk>().StatsOf(ships);
        var fleet = new Fleet
        {
            Id = Server.State.NextId(), Ships = [.. ships.Select(ship => ship.Id)], Command = command, End = LocalServer.Now,
            Story = story, FromX = x, FromY = y, ToX = target.X, ToY = target.Y,
            Way = SeaRoute.Find(At<TalesDesk>().MapOf(story), new(x, y, Sea.IsleSize), new(target.X, target.Y, target.Size)),
            Hold = stats.Sum(ship => (long)StrengthDesk.Stat(ship, eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE)),
            Journey = Math.Max(Fleet.Shortest, Voyage.Seconds(Vector2.Distance(new(x, y), new(target.X, target.Y)),
                ships.Length == 0 ? [ScoutingDesk.ScoutSpeed]
                    : stats.Select(ship => (double)StrengthDesk.Stat(ship, eSTAT_SHIP.STAT_SHIP_SAIL_SPEED)))),
        };
        Me.Fleets.Add(fleet);
        if (Server.IsAbroad && target.IsHarbour) Server.Home.State.Contest.Known[target.Kind] = target.Level;
        if (command != eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE)   // there each fight takes its share
            At<UniqueShipsDesk>().Tire(ships, ShipEffort.Of(command, (against ?? target).What));
        return fleet;
    }

    internal void Begin(Fleet fleet, byte move, long seconds)
    {
        fleet.Begin(move, seconds);
        Tell(fleet);
        if (AllianceNewsDesk.BetweenLords(fleet) != null)
            foreach (var session in Server.Sessions) session.At<AllianceNewsDesk>().TellNews(Me, fleet);
    }

    internal void SailHome(Fleet fleet) => Begin(fleet, WayHome(fleet), fleet.Journey);

    /// <summary>What the fleet was sent for is no longer to be had; its lord reads why.</summary>
    internal void SailHome(Fleet fleet, string why)
    {
        TellWhy(fleet, why);
        SailHome(fleet);
    }

    /// <summary>A letter about a voyage for nothing.</summary>
    internal void TellWhy(Fleet fleet, string why) => At<MailDesk>().Deliver(new()
    {
        Category = eMAIL_CATEGORY.REPORT, Title = "SYSTEM_MAIL_IN_VAIN_TITLE", Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Text = why,
        Facts = { new($"{fleet.ToX}:{fleet.ToY}") },
    });

    internal static byte WayHome(Fleet fleet) =>
        (byte)(_voyages.TryGetValue(fleet.Command, out var voyage) ? voyage.Home : eFIELD_MOVE_RETURN.RETURN_COMMON);

    internal void TurnBack(Fleet fleet)
    {
        if (fleet.TurnRound()) SailHome(fleet);
    }

    /// <summary>Ends the legs that are over.</summary>
    internal void SailOn()
    {
        if (Me.Outing?.End <= LocalServer.Now) At<OutingDesk>().EndOuting();
        foreach (var fleet in Me.Fleets.ToArray())
            if (fleet.End <= LocalServer.Now && Me.Fleets.Contains(fleet) && !Server.Rallies.Leads(fleet))
                if (fleet.GoesHome) Land(fleet);
                else if (fleet.Command == eFIELD_COMMAND_TYPE.RALLY) At<RalliesDesk>().ArriveAtAlly(fleet);
                else if (fleet.GoesOut) _voyages[fleet.Command].Arrive(Session, fleet);
                else _voyages[fleet.Command].Leave(Session, fleet);
    }

    void Land(Fleet fleet)
    {
        Me.Fleets.Remove(fleet);
        if (fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT) At<GatheringDesk>().Unload(fleet);
        if (fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT) At<AllianceHousesDesk>().UnloadFromHouse(fleet);
        if (fleet.HasHaul) Count(eEVENTCONDITION_TYPE.POSSESE_RESOURCE, 0, 1);
        At<AttacksDesk>().StoreSpoils(fleet);
        if (fleet.Command == eFIELD_COMMAND_TYPE.TRADE_CITY) At<TradeDesk>().Store(fleet);
        Send(b => b.GS_WORK_FIELD_COMPLETE_NFY(StoryID: fleet.Story, CommandType: (sbyte)fleet.Command, MoveType: (sbyte)fleet.Move,
            ShipGroupIDX: fleet.Id, Bread: Me.Bread, Wood: Me.Wood, Silver: Me.Silver));
        At<WoundedDesk>().ComeAshore();
        At<ShipsDesk>().FillCrews(fleet.Ships.Select(Me.Ship).OfType<Ship>());
        Forget(fleet);
        if (fleet.Prey != 0) At<HuntsDesk>().HuntOn(fleet);
    }

    /// <summary>A gun tower has hit the fleet: holes in the hulls, and hands for the hospital.</summary>
    internal void BeHit(Fleet fleet, long holes, long fallen)
    {
        Ship[] ships = [.. Me.ShipsOf(fleet)];
        foreach (var ship in ships)
        {
            var hit = (int)Math.Min(ship.Durability, holes);
            (ship.Durability, holes) = (ship.Durability - hit, holes - hit);
            foreach (var (kind, count) in ship.Crew.ToArray())
            {
                var hurt = (int)Math.Min(count, fallen);
                (ship.Crew[kind], fallen) = (count - hurt, fallen - hurt);
                At<WoundedDesk>().TakeIn(kind, hurt);
            }
        }
        At<ShipsDesk>().SendShips();
        At<WoundedDesk>().SendPatients();
    }

    // ---- orders to fleets at sea

    /// <summary>Calls a fleet home for a flag out of the bag or for gold. One on its way turns round where it is.</summary>
    void GS_WORK_FIELD_RETURN_REQ(Fb.GS_WORK_FIELD_RETURN_REQ request)
    {
        var (id, item, forGold) = (request.ShipGroupID, request.ItemKind, request.ItemCount < 1);
        if (Server.Rallies.Find(request.RallyID) is { } rally)
        {
            At<RalliesDesk>().CallHome(rally, item, forGold);
            return;
        }
        var fleet = Me.Fleets.Find(fleet => fleet.Id == id);
        var result = Judge(item != RecallFlag || fleet != null && (fleet.IsTorpedo || Server.Rallies.UnderSail(fleet.Id, Me) != null)
            ? R_FAIL_COMMON_WRONG_REQ
            : fleet == null || fleet.GoesHome ? R_FAIL_ALREADY_WITHDRAW
            : fleet.Move == Fighting && !JointBattles.IsWaiting(fleet) ? R_FAIL_EVENT_NOT_ACTIVE : R_OK);
        if (result == 0) result = At<BagDesk>().UseOrBuy(item, forGold);
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result));
            return;
        }
        if (fleet!.IsGathering) At<GatheringDesk>().EndGathering(fleet);
        else if (fleet.Move == AllianceHousesDesk.GathersAtHouse) At<AllianceHousesDesk>().EndGatheringAtHouse(fleet);
        else if (fleet.Move == TradeDesk.AtAnchor) At<TradeDesk>().EndTrading(fleet);
        else if (fleet.Move == TowerDesk.AtTheCave) At<TowerDesk>().LeaveTheCave(fleet);
        else TurnBack(fleet);
        HasTurned(fleet, item, forGold);
        if (fleet.Prey != 0) At<HuntsDesk>().EndHunt(fleet, HuntEnd.Over);   // it is to stay at home
    }

    internal void HasTurned(Fleet fleet, int item, bool forGold)
    {
        var (told, seen) = (fleet.Told, Sight.Of(Me, fleet));
        Send(b => b.GS_WORK_FIELD_RETURN_ACK(fleet.Id, (sbyte)fleet.Command, MoveType: (sbyte)fleet.Move, StartTime: fleet.Start,
            CompleteTime: fleet.End, ItemKind: forGold ? 0 : item, ItemCount: forGold ? 0 : 1, Gold: Me.Gold, Value1: told[0],
            Value2: told[1], Value3: told[2], Value4: told[3], Accelation: 1, UserID: Me.Uid, Paths: Way(b, fleet),
            ShipKind: Kinds(fleet, Me), ShipID: ShipIds(fleet), ShipSailPaintingInfo: Paintings(b, seen), OriCompleteTime: fleet.End,
            StartCellX: (short)fleet.FromX, StartCellY: (short)fleet.FromY, EndCellX: (short)fleet.ToX, EndCellY: (short)fleet.ToY,
            RallyID: fleet.Command == eFIELD_COMMAND_TYPE.RALLY ? fleet.Rally : 0, ShipRankEffect: Lights(seen)));
    }

    /// <summary>Wind out of the bag, or bought, takes its share of the time that is left.</summary>
    void GS_WORK_FIELD_ACCELERATION_REQ(Fb.GS_WORK_FIELD_ACCELERATION_REQ request)
    {
        var (id, item, forGold) = (request.ShipGrouplD, request.ItemKind, request.ItemCount < 1);
        var row = TableItemInfo.Instance.Get(item) is { itemUseType: (int)eITEM_USE_TYPE.ACCELATOR_MARCH } wind ? wind : null;
        var rally = Server.Rallies.UnderSail(id, Me);
        var fleet = rally?.Fleet ?? Me.Fleets.Find(fleet => fleet.Id == id);
        if (fleet is { GoesOut: false, GoesHome: false }) fleet = null;
        var result = Judge(fleet == null || row == null ? R_FAIL : R_OK);
        if (result == 0) result = At<BagDesk>().UseOrBuy(item, forGold);
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result));
            return;
        }
        if (rally != null) Server.Rallies.Hurry(rally, row!.Saves);
        else fleet!.Hurry(row!.Saves);
        Send(b => b.GS_WORK_FIELD_ACCELERATION_ACK(0, fleet!.Id, ItemKind: forGold ? 0 : item, ItemCount: forGold ? 0 : 1, Gold: Me.Gold,
            Value: fleet.Told, UserID: Me.Uid, StartTime: fleet.Start, CompleteTime: fleet.End, AccRatio: fleet.Haste,
            AccPosition: fleet.Covered, TotalTime: fleet.Whole, ShipKind: Kinds(fleet, Me), ShipID: ShipIds(fleet),
            ShipSailPaintingInfo: Paintings(b, Sight.Of(Me, fleet))));
        if (rally == null) TellOthers(fleet!, other => other.At<FleetsDesk>().SendFleet(Me, fleet!));
    }

    void GS_WORK_FIELD_CHECK_REQ(Fb.GS_WORK_FIELD_CHECK_REQ request)
    {
        var id = request.ShipGroupIDX;
        Send(b => b.GS_WORK_FIELD_CHECK_ACK(Me.Fleets.Exists(fleet => fleet.Id == id) ? 0 : R_FAIL_COMMON_WRONG_REQ, id));
    }

    /// <summary>The rallies that the player's fleets sail with.</summary>
    void GS_SHIPGROUP_IDS_BELONGING_REQ(Fb.GS_SHIPGROUP_IDS_BELONGING_REQ request) => Send(b => b.GS_SHIPGROUP_IDS_BELONGING_ACK(Me.Uid,
        Me.Fleets.Where(fleet => fleet.Command == eFIELD_COMMAND_TYPE.RALLY && fleet.Rally != 0).Select(fleet => fleet.Rally)));
}
