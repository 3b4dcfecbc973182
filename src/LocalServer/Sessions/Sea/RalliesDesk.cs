using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>Voyages with allies: rallies, which the player calls or joins, and help for their ports.</summary>
sealed partial class RalliesDesk : Desk
{
    internal const byte Gathers = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RALLY_ATTACK_WAIT,
        Guards = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_FLEET_SUPPORT;
    /// <summary>So long a fleet guards an ally's port, unless it is called home.</summary>
    const int Guarding = 4 * 3600;

    Rallies Rallies => Server.Rallies;

    internal ReportLord Aboard(Fleet fleet) => At<StrengthDesk>().AsLord(Me.ShipsOf(fleet));

    // ---- calling one

    int MayRally(Ship[] ships, SeaThing? target)
    {
        if (MyAlliance is not { } mine) return R_FAIL_RALLY_NEED_GUILDID;
        if (ships.Length < Rallies.Least) return R_FAIL_LIMIT_SHIP_COUNT;
        if (target is not { What: Occupancy.Monster or Occupancy.RaidMonster or Occupancy.MermaidIsleRaidMonster or Occupancy.Isle
            or Occupancy.TradeCity or Occupancy.Resource or Occupancy.GuildBuild_1x1 or Occupancy.GuildBuild_2x2 }
            || target.What == Occupancy.Resource && !At<GatheringDesk>().IsStranger(Server.Gatherer(target)))
            return R_FAIL_RALLY_TARGET_INVALID;
        if (target.What == Occupancy.Resource && Server.IsInPeace(target)) return R_FAIL_ISLE_SHIELD_STATE;
        if (Server.Lures.IsForOthers(target, Me.Uid)) return R_FAIL_RALLY_TARGET_INVALID;
        if (Server.Bosses.At(target.X, target.Y) is { Alliance: not 0 and var whose } && whose != mine.Id) return R_FAIL_NOT_RALLY_MEMBER;
        if (target.What == Occupancy.TradeCity && At<CitiesDesk>().MayTake(target) is not 0 and var peace) return peace;
        if (target.What == Occupancy.Isle && At<AttacksDesk>().MayAttack(target) is not 0 and var refused) return refused;
        if (At<AttacksDesk>().MayRaid(target) is not 0 and var lacks) return lacks;
        if (target.What is Occupancy.GuildBuild_1x1 or Occupancy.GuildBuild_2x2
            && At<AllianceHousesDesk>().MayStorm(target) is not 0 and var why) return why;
        if (Rallies.All.Exists(rally => rally.Leader == Me.Uid)) return R_FAIL_ALREADY_RALLY_ATTACK;
        At<LordDesk>().Rest();
        return Me.Stamina < TableConstData.Instance.CONST_STAMINA_SAILING_FOR_MONSTER_RALLYING ? VoyageResult.LacksStamina
            : At<FleetsDesk>().MayLeave(eFIELD_COMMAND_TYPE.RALLY, ships, target);
    }

    void GS_FIELD_COMMAND_RALLY_REQ(Fb.GS_FIELD_COMMAND_RALLY_REQ request)
    {
        if (request.MoveType == (sbyte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RAID_MONSTER)
        {
            At<LuresDesk>().SendBeastHome(request.EndX, request.EndY);
            return;
        }
        Ship[] ships = [.. request.ShipIDX.Where(id => id > 0).Distinct().Select(Me.Ship).OfType<Ship>()];
        var target = TargetAt(request.EndX, request.EndY);
        var seconds = RallyTime.Seconds(request.WaitTime, fast: target != null && RallyTime.IsFast(target.What, target.IsOutpost));
        var result = Judge(seconds == 0 ? R_FAIL_INVALID_RALLY_STATE : MayRally(ships, target));
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result, Value: [target?.Level ?? 0],
                CommandType: result == R_FAIL_NOT_ENOUGH_AI_TICKET ? (sbyte)target!.Level : request.CommandType));
            return;
        }
        At<LordDesk>().Tire(TableConstData.Instance.CONST_STAMINA_SAILING_FOR_MONSTER_RALLYING);
        var (x, y) = At<TalesDesk>().HomeOn(0);
        var rally = Rallies.Begin(Me.Uid, new(Occupancy.Isle, -1, Me.Castle.Level, x, y), Me.Castle.Level - 1, MyAlliance!,
            target!, seconds, (int)At<StrengthDesk>().Whole(Rallies.MostShips, eBUFF_STAT_KIND.AMOUNT_MAXMEMBER_ASSEMBLY));
        var fleet = At<FleetsDesk>().Muster(eFIELD_COMMAND_TYPE.RALLY, ships, target!);
        (fleet.Rally, fleet.Journey) = (rally.Id, 0);   // it lies in port until the rally sets out
        if (target!.IsOutpost)
        {
            Spend(Neighbours.LicenceFor(target), 1);
            SendItem(Neighbours.LicenceFor(target));
        }
        TakeSack(fleet, target);
        At<FleetsDesk>().Begin(fleet, Gathers, seconds);
        Rallies.Tell(rally);
    }

    /// <summary>What allies can sail against together.</summary>
    SeaThing? TargetAt(int x, int y) => At<SeaDesk>().ThingAt(x, y)
        ?? (Server.Cities.At(x, y) is { } city ? At<CitiesDesk>().CityAt(city.Kind) : At<SeaDesk>().BuildingAt(x, y));

    /// <summary>Whoever sails against a port gives up his truce, and needs room for what he finds there.</summary>
    /// <param name="cause">What ends a truce, where it is no rally.</param>
    internal void TakeSack(Fleet fleet, SeaThing target, ePROTECTION_LOG_TYPE? cause = null)
    {
        var rally = target.What == Occupancy.TradeCity ? ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_RALLY_CITY
            : ePROTECTION_LOG_TYPE.ePROTECTION_LOG_DISABLED_RALLY;
        if (!target.IsMonster) At<EffectsDesk>().BreakTruce(cause ?? rally, target.X, target.Y);
        if (target.What == Occupancy.Resource) At<EffectsDesk>().BreakGatherersTruce();
        if (target.What != Occupancy.Isle
            || !Plunder.TakesPoints(isOfCompany: target.IsOutpost && !Neighbours.IsPirate(target), Server.IsAbroad)) return;
        fleet.LeavesAll = !At<AttacksDesk>().FillSack(Plunder.Cost(eSACK_TARGET_TYPE.NORMAL, Me.Castle.Level, target.Level));
    }

    // ---- joining one, or an ally's port

    /// <summary>Where a voyage with allies leads to first, and with what.</summary>
    internal void SailWithAllies(Ship[] ships, eFIELD_MOVE_GOTO move, long rallyId, SeaThing? there)
    {
        if (move == eFIELD_MOVE_GOTO.GOTO_RALLY_SUPPORT)
        {
            At<CitiesDesk>().SailToHold(ships, Server.Cities.Find((int)rallyId));
            return;
        }
        var rally = move == eFIELD_MOVE_GOTO.GOTO_RALLY_POINT ? Rallies.Find(rallyId) : null;
        var to = rally == null ? there
            : At<SeaDesk>().ThingAt(rally.Fleet.FromX, rally.Fleet.FromY);
        var against = rally == null ? to : TargetAt(rally.Fleet.ToX, rally.Fleet.ToY);
        var result = Judge(MyAlliance is not { } mine ? R_FAIL_RALLY_NEED_GUILDID
            : to is not { What: Occupancy.Isle } || move is not (eFIELD_MOVE_GOTO.GOTO_RALLY_POINT or eFIELD_MOVE_GOTO.GOTO_FLEET_SUPPORT)
            ? R_FAIL_INVALID_RALLY_STATE
            : move == eFIELD_MOVE_GOTO.GOTO_RALLY_POINT
            ? rally == null || !CanJoin(rally) ? R_FAIL_INVALID_RALLY_STATE
                : At<AttacksDesk>().OwesPeace(against) ? R_FAIL_SAILING_BEGINNER_PROTECT_TIME
                : ships.Length > At<FleetsDesk>().MostShips(Server.Cities.At(rally.Fleet.ToX, rally.Fleet.ToY) != null)
                    || !Rallies.HasRoom(rally, ships.Length) ? R_FAIL_LIMIT_SHIP_COUNT
                : At<FleetsDesk>().MayLeave(eFIELD_COMMAND_TYPE.RALLY, ships, to, against)
            : !mine.Members.ContainsKey(At<SeaDesk>().LordAt(to.X, to.Y)?.Uid ?? to.Id) ? R_FAIL_NOT_RALLY_MEMBER
            : Me.Fleets.Exists(fleet => WatchDesk.IsGuard(fleet) && fleet.IsBoundFor(to)) ? R_FAIL_AREALDY_GOTO_FLEET_SUPPORT
            : At<FleetsDesk>().MayLeave(eFIELD_COMMAND_TYPE.RALLY, ships, to) is not 0 and var stays ? stays
            : HasRoomFor(ships.Length, ships.Sum(ship => ship.Crew.Values.Sum()), to.X, to.Y) ? R_OK : R_FAIL_LIMIT_SHIP_SUPPORT_COUNT);
        if (result != 0)
        {
            var room = result == R_FAIL_LIMIT_SHIP_SUPPORT_COUNT ? RoomFor(ships.Length, to!.X, to.Y) : 0;
            Send(b => b.GS_FIELD_COMMAND_ACK(result, CommandType: (sbyte)eFIELD_COMMAND_TYPE.RALLY, Value: [room]));
            return;
        }
        var fleet = At<FleetsDesk>().Muster(eFIELD_COMMAND_TYPE.RALLY, ships, to!, against);
        if (LocalServer.Now + fleet.Journey >= rally?.Fleet.End)   // it would sail for nothing
        {
            Me.Fleets.Remove(fleet);
            At<UniqueShipsDesk>().Tire(ships, -ShipEffort.Of(eFIELD_COMMAND_TYPE.RALLY, (against ?? to!).What));
            Send(b => b.GS_FIELD_COMMAND_ACK(R_FAIL_SAILING_LEADER_SAMETIME, CommandType: (sbyte)eFIELD_COMMAND_TYPE.RALLY));
            return;
        }
        fleet.Rally = rally?.Id ?? 0;
        if (rally != null && against != null) TakeSack(fleet, against);
        At<FleetsDesk>().Begin(fleet, (byte)move, fleet.Journey);
        if (rally != null) Rallies.Tell(rally);
    }

    bool CanJoin(Rally rally) => rally.Fleet.Move == Gathers && rally.Leader != Me.Uid && rally.Alliance == MyAlliance?.Id
        && !Me.Fleets.Exists(fleet => fleet.Rally == rally.Id && fleet.Command == eFIELD_COMMAND_TYPE.RALLY);

    /// <summary>The fleet has reached an ally's port, or has guarded it long enough.</summary>
    internal void ArriveAtAlly(Fleet fleet)
    {
        var there = At<SeaDesk>().ThingAt(fleet.ToX, fleet.ToY);
        if (fleet.Move == (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_SUPPORT) At<CitiesDesk>().HoldCity(fleet);
        else if (fleet.GoesOut && Rallies.Find(fleet.Rally) is { } rally && rally.Fleet.Move == Gathers)
            At<FleetsDesk>().Begin(fleet, Gathers, rally.Fleet.End - fleet.End);
        else if (fleet.GoesOut && fleet.Rally == 0 && there != null) At<FleetsDesk>().Begin(fleet, Guards, Guarding);
        else if (fleet.GoesOut)
            At<FleetsDesk>().SailHome(fleet, fleet.Rally == 0 ? "SYSTEM_MAIL_IN_VAIN_NOBODY" : "SYSTEM_MAIL_IN_VAIN_RALLY");
        else At<FleetsDesk>().SailHome(fleet);
    }

    /// <summary>The whole rally turns round, at its leader's signal.</summary>
    internal void CallHome(Rally rally, int item, bool forGold)
    {
        var (mine, signal) = (Me.Fleets.Find(fleet => fleet.Command == eFIELD_COMMAND_TYPE.RALLY && fleet.Rally == rally.Id),
            RallyRecallFlag);
        var result = Judge(item != signal || rally.Leader != Me.Uid || mine == null ? R_FAIL_INVALID_RALLY_STATE : R_OK);
        if (result == 0) result = At<BagDesk>().UseOrBuy(item, forGold);
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result));
            return;
        }
        Rallies.CallOff(rally);
        At<FleetsDesk>().HasTurned(mine!, item, forGold);
    }

    // ---- what is told of one

    /// <summary>What a rally sails against.</summary>
    internal readonly record struct Aim(eWT_TARGET_ISLE_TYPE Seen, eBattleUserType Fought, int Kind, int Level, ReportLord? Lord = null,
        string Tag = "");

    internal Aim AimOf(Fleet rally)
    {
        if (Server.Cities.At(rally.ToX, rally.ToY) is { } city)
            return new(eWT_TARGET_ISLE_TYPE.eTRADECITY, eBattleUserType.eBATTLE_USER_TRADE_CITY_TROOP, city.Kind, 0);
        if (Server.Alliances.HouseAt(rally.ToX, rally.ToY) is var (theirs, house))
            return new(eWT_TARGET_ISLE_TYPE.eWT_GUILDOBJECT, eBattleUserType.eBATTLE_USER_GUILD_OBJECT, house.Kind, house.Level,
                Tag: theirs.Tag);
        var thing = Server.Sea.Mark(rally.ToX, rally.ToY);
        if (thing?.What == Occupancy.Resource)
            return new(eWT_TARGET_ISLE_TYPE.eRESOURCE, eBattleUserType.eBATTLE_USER_RESOURCE, thing.Kind, thing.Level);
        var lord = thing?.IsMonster == true ? null : At<AttacksDesk>().PortAt(rally.ToX, rally.ToY)?.Lord;
        if (Server.Bosses.At(rally.ToX, rally.ToY) is { } boss)
            return boss.Alliance == 0
                ? new(eWT_TARGET_ISLE_TYPE.eWT_WORLDBOSS_MONSTER, eBattleUserType.eBATTLE_USER_WORLDBOSS, boss.Kind, thing?.Level ?? 0)
                : new(eWT_TARGET_ISLE_TYPE.eMERMAID_RAID_MONSTER, eBattleUserType.eBATTLE_USER_MERMAID, boss.Kind, thing?.Level ?? 0);
        return lord == null
            ? new(eWT_TARGET_ISLE_TYPE.eRAIDMONSTER, eBattleUserType.eBATTLE_USER_MONSTER, thing?.Kind ?? 0, thing?.Level ?? 0)
            : new(eWT_TARGET_ISLE_TYPE.eISLE, eBattleUserType.eBATTLE_USER_ISEL, 0, lord.Castle, lord);
    }

    internal void Watch(Rally rally, bool ends)
    {
        var (fleet, members, mine, aim) = (rally.Fleet, Rallies.Members(rally), rally.Leader == Me.Uid, AimOf(rally.Fleet));
        var action = ends ? eWT_ACTION_TYPE.eRETURN_COMMON : fleet.Move == Gathers ? eWT_ACTION_TYPE.eRALLY_WAIT
            : fleet.GoesOut ? eWT_ACTION_TYPE.eRALLY_ATTACK : eWT_ACTION_TYPE.eRALLY_ATTACKING;
        Send(b => b.GS_WT_RALLY_TROOP_GET_ACK(false,
            [b.WT_STATUS_REPORT((short)aim.Seen, (short)(mine ? eWT_USER_TYPE.eMINE : eWT_USER_TYPE.eMEMBER), WTActionType: (short)action,
                TargetIsleKind: aim.Kind, IsMyAction: true, RallyID: ends ? 0 : rally.Id, ShipGroupID: ends ? rally.Id : 0,
                MyMemberCount: (short)members.Length, MyCellX: (short)fleet.FromX, MyCellY: (short)fleet.FromY,
                OtherCellX: (short)fleet.ToX, OtherCellY: (short)fleet.ToY, OtherLevel: (short)aim.Level,
                OtherImgID: (short)(aim.Lord?.Image ?? 0), OtherVip: (short)(aim.Lord?.Patron ?? 0),
                OtherGuildNickName: aim.Lord?.Guild ?? aim.Tag,
                OtherGuildID: Neighbours.HouseIdOf(aim.Lord), OtherName: aim.Lord?.Name ?? "", StartTime: fleet.Start,
                CompleteTime: fleet.End, OtherUserType: (short)(aim.Lord == null ? eWT_USER_TYPE.eWT_MONSTER : eWT_USER_TYPE.eENEMY),
                OtherRallyShipCount: members.Sum(member => member.Lord?.Ships.Length ?? 0),
                OtherRallyFreightNum: members.Sum(member => member.Lord is { } lord ? Hands(lord) : 0), TotalTime: fleet.Whole), ]));
    }

    static long CrewPower(ReportLord lord) => (long)lord.Ships.Sum(ship => ship.CrewPower);

    internal static int Hands(ReportLord lord) => lord.Ships.Sum(ship => ship.Crew.Sum(troops => troops.Count));

    internal static Offset<Fb.TROOP_USER> Troop(FlatBufferBuilder b, long id, ReportLord lord, bool leads, Fleet fleet) => b.TROOP_USER(id,
        lord.Name, GuildName: lord.Guild, Leader: leads,
        Ship: lord.Ships.Select(ship => b.SHIP(ship.Uid, ship.Kind, ShipLevel: ship.Level, ShipDuarbility: ship.Durability,
            ShipFreight: ship.Crew.Select(troops => b.SHIP_FREIGHT(ship.Uid, 0, troops.Kind, troops.Count, troops.Count)),
            ShipName: ship.Name, ShipMateKind: ship.MateKind, ShipMateBorderType: ship.MateBorder)),
        ShipBattlePower: Math.Max(0, lord.Power - CrewPower(lord)),
        UnitBattlePower: CrewPower(lord), Level: (short)lord.Castle, CellX: (short)fleet.FromX, CellY: (short)fleet.FromY,
        LordImageID: (short)lord.Image, VipLevel: (short)lord.Patron);

    void GS_RALLY_TROOP_GET_REQ(Fb.GS_RALLY_TROOP_GET_REQ request)
    {
        if (Rallies.Find(request.RallyID) is not { } rally || Server.Alliances.Find(rally.Alliance) is not { } alliance)
        {
            Deny(R_FAIL_INVALID_RALLY_STATE);
            return;
        }
        var (fleet, members, aim) = (rally.Fleet, Rallies.Members(rally), AimOf(rally.Fleet));
        Send(b => b.GS_RALLY_TROOP_GET_ACK((int)rally.Id, (short)fleet.FromX, LeaderCellY: (short)fleet.FromY,
            TargetCellX: (short)fleet.ToX, TargetCellY: (short)fleet.ToY, GuildNickName: alliance.Tag, GuildName: alliance.Name,
            StartTime: fleet.Start, CompleteTime: fleet.End, TargetType: (sbyte)aim.Fought,
            Troop: members.Where(member => member.Lord != null)
                .Select(member => Troop(b, member.Id, member.Lord!, member.Id == rally.Leader, member.Fleet)), TotalShipCount: rally.Room,
            TotalUserCount: Rallies.MostMembers(rally), TargetName: aim.Lord?.Name ?? "", TargetGuildNickName: aim.Lord?.Guild ?? aim.Tag,
            TargetLevel: (short)aim.Level, TargetKind: aim.Kind, Joinable: CanJoin(rally) && Rallies.HasRoom(rally, Rallies.Least),
            TargetResourceBonusRatio: Server.Sea.Mark(fleet.ToX, fleet.ToY) is { } spot ? Server.BonusOf(spot) : 0, TotalTime: fleet.Whole));
    }

    void GS_RALLY_CANCEL_REQ(Fb.GS_RALLY_CANCEL_REQ request)
    {
        var rally = Rallies.Find(request.RallyID);
        var result = Judge(rally?.Leader == Me.Uid && rally.Fleet.Move == Gathers ? R_OK : R_FAIL_INVALID_RALLY_STATE);
        Send(b => b.GS_RALLY_CANCEL_ACK(result, request.RallyID));
        if (result == 0) Rallies.CallOff(rally!);
    }

    /// <summary>The licence for an outpost that nobody has attacked after all.</summary>
    internal void TakeBackLicence(Fleet fleet)
    {
        if (At<SeaDesk>().ThingAt(fleet.ToX, fleet.ToY) is not { IsOutpost: true } outpost) return;
        fleet.Licence = 0;
        Gain(Neighbours.LicenceFor(outpost), 1);
        SendItem(Neighbours.LicenceFor(outpost));
    }

    /// <summary>Signals from the leader's port: all come sooner.</summary>
    void GS_WORK_ASSEMBLE_ACCELERATION_REQ(Fb.GS_WORK_ASSEMBLE_ACCELERATION_REQ request)
    {
        var (rally, item, forGold) = (Rallies.Find(request.RallyID), request.ItemKind, request.ItemCount < 1);
        var signal = TableItemInfo.Instance.Get(item) is { itemUseType: (int)eITEM_USE_TYPE.ACCELATOR_ASSEMBLE } row ? row : null;
        var result = Judge(signal == null || rally?.Leader != Me.Uid || rally.Fleet.Move != Gathers ? RallyResult.TooLate : R_OK);
        if (result == 0) result = At<BagDesk>().UseOrBuy(item, forGold);
        if (result != 0)
        {
            Send(b => b.GS_WORK_ASSEMBLE_ACCELERATION_ACK(result, RallyID: request.RallyID, LeaderID: Me.Uid));
            return;
        }
        var saved = Rallies.GatherSooner(rally!, signal!.Saves);
        foreach (var member in Rallies.Members(rally!))
            if (member.Session is { } other)
                other.Send(b => b.GS_WORK_ASSEMBLE_ACCELERATION_ACK(0, 0, RallyID: rally!.Id, ShipGroupID: member.Fleet.Id,
                    ItemKind: forGold || other != Session ? 0 : item, ItemCount: forGold || other != Session ? 0 : 1, Gold: other.Me.Gold,
                    UserID: other.Me.Uid, LeaderID: Me.Uid, StartTime: rally.Fleet.Start, CompleteTime: rally.Fleet.End,
                    AccTime: (int)-saved, TotalTime: rally.Fleet.Whole));
        Rallies.Tell(rally!);
    }

    // ---- the fight

    /// <summary>Ports and cities have reports of their own; all else that becomes of a rally is told here.</summary>
    internal void TellOfRally(string text, params MailFact[] facts) => At<MailDesk>().Deliver(new()
    {
        Category = eMAIL_CATEGORY.REPORT, Title = "SYSTEM_MAIL_RALLY_TITLE", Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Text = text,
        Facts = [.. facts],
    });

    /// <summary>What a rally's fight has left of the player's part of it.</summary>
    internal void ComeOutOf(FoughtBattle battle, Fleet fleet, ReportLord lord, NrMonsterDataInfo monster, SeaThing where)
    {
        var won = battle.AttackerWins;
        Dictionary<int, int> spoils = won ? At<FightsDesk>().Spoils(monster, sure: int.MaxValue) : [];
        if (won)
        {
            At<LordDesk>().AddExperience(At<LordDesk>().Learnt(monster.MonsterExp));
            At<FightsDesk>().CountBeaten(monster);
            Count(eEVENTCONDITION_TYPE.RAID_BATTLE_WIN, monster.MonsterKind, 1);
        }
        At<FightsDesk>().ComeOut(battle, fleet, lord, won);
        At<NotesDesk>().TellOfHunt(battle, monster, where, spoils, lord);
    }
}
