namespace GaleHarbour.Server;

/// <summary>What the watchtower sees: who comes to the player's port, and when.</summary>
sealed class WatchDesk : Desk
{
    /// <summary>A neighbour's fleet has begun something that concerns the player.</summary>
    internal void Watch(March march)
    {
        var fleet = march.Fleet;
        if (fleet is not { Rally: 0, Alliance: 0, Aim: 0 } || Neighbours.AtSea(march) is not { } lord) return;   // a rally is seen as a whole
        var attacks = Marches.IsAttack(march) || march.Fleet.Drives;
        Watch(fleet, lord, fleet.GoesHome ? eWT_ACTION_TYPE.eRETURN_COMMON
            : fleet.GoesOut ? attacks ? eWT_ACTION_TYPE.eATTACK : eWT_ACTION_TYPE.eSUPPORT
            : attacks ? eWT_ACTION_TYPE.eATTACKING : eWT_ACTION_TYPE.eWT_SUPPORT_OCCUPATION, attacks);
    }

    /// <summary>Another player sails against this one or comes to guard his port, or has turned round.</summary>
    internal void Watch(Session other, Fleet fleet) => Watch(fleet, other.At<StrengthDesk>().AsLord(other.Me.ShipsOf(fleet)),
        fleet.GoesHome ? eWT_ACTION_TYPE.eRETURN_COMMON
        : IsGuard(fleet) ? fleet.GoesOut ? eWT_ACTION_TYPE.eSUPPORT : eWT_ACTION_TYPE.eWT_SUPPORT_OCCUPATION
        : fleet.Command == eFIELD_COMMAND_TYPE.ASSAULT ? eWT_ACTION_TYPE.eASSAULT_BLOCK
        : fleet.IsTorpedo ? eWT_ACTION_TYPE.eWT_TORPEDO
        : fleet.GoesOut ? eWT_ACTION_TYPE.eATTACK : eWT_ACTION_TYPE.eATTACKING, attacks: !IsGuard(fleet),
        isInFog: !IsGuard(fleet) && other.At<ScoutingDesk>().IsInFog);

    /// <summary>Lords of another alliance sail against the player together. As long as they gather he knows nothing of it.</summary>
    internal void WatchRally(Rally rally)
    {
        Captain[] members = [.. Server.Rallies.Members(rally).Where(member => member.Lord != null)];
        if (rally.Fleet.Move != RalliesDesk.Gathers && members.Length > 0)
            Watch(rally.Fleet, members[0].Lord! with { Ships = [.. members.SelectMany(member => member.Lord!.Ships)] },
                rally.Fleet.GoesOut ? eWT_ACTION_TYPE.eRALLY_ATTACK : eWT_ACTION_TYPE.eRALLY_ATTACKING, attacks: true,
                members[0].Session?.At<ScoutingDesk>().IsInFog == true);
    }

    internal void Forget(Fleet fleet) => Send(b => b.GS_WT_RALLY_TROOP_GET_ACK(false,
        [b.WT_STATUS_REPORT(WTActionType: (short)eWT_ACTION_TYPE.eRETURN_COMMON, ShipGroupID: fleet.Id)]));

    /// <summary>The player's fleet has left a place: whoever is on his way there finds nobody, or others.</summary>
    internal void ForgetRaiders(SeaThing spot)
    {
        foreach (var fleet in Server.State.Players.SelectMany(lord => lord.Fleets).Where(fleet => fleet.Drives)
            .Concat(Server.Rallies.All.Select(rally => rally.Fleet)).Where(fleet => fleet.GoesOut && fleet.IsBoundFor(spot))) Forget(fleet);
    }

    /// <param name="isInFog">Nobody can count his ships.</param>
    void Watch(Fleet fleet, ReportLord lord, eWT_ACTION_TYPE action, bool attacks, bool isInFog = false)
    {
        Tell(fleet, lord, action, attacks, isInFog);
        if (action is eWT_ACTION_TYPE.eATTACK or eWT_ACTION_TYPE.eRALLY_ATTACK && Me.Watchtower >= Lookout.SeesShips && !isInFog)
            MakeOut(fleet, lord);
    }

    void MakeOut(Fleet fleet, ReportLord lord) =>
        Send(b => b.GS_WORK_FIELD_WT_BATTLE_ENEMYINFO_GET_ACK(0, WTUserType: (short)eWT_USER_TYPE.eENEMY,
            WTActionType: (short)eWT_ACTION_TYPE.eATTACK, ShipGroupID: fleet.Id, IMAGE: (short)lord.Image, GUILDNAME: lord.Guild,
            NAME: lord.Name, LEVEL: (short)lord.Castle, CELLX: (short)fleet.FromX, CELLY: (short)fleet.FromY, ARRIVETIME: fleet.End,
            ATTACKPOWER: (long)lord.Ships.Sum(ship => ship.Power), SHIPCOUNT: lord.Ships.Length, ARMYCOUNT: RalliesDesk.Hands(lord),
            Ship: lord.Ships.Select(ship => b.SHIP_BASE(ship.Uid, ship.Kind, ship.Level, ship.Durability, fleet.Id, ship.Name,
                ShipMateKind: ship.MateKind, ShipMateBorderType: ship.MateBorder)),
            ShipFreight: Me.Watchtower < Lookout.SeesCrews ? []
                : lord.Ships.SelectMany(ship => ship.Crew.Select(troops => b.SHIP_FREIGHT(ship.Uid, 0, troops.Kind, troops.Count,
                    troops.Count)))));

    void Tell(Fleet fleet, ReportLord lord, eWT_ACTION_TYPE action, bool attacks, bool isInFog) => Send(b => b.GS_WT_RALLY_TROOP_GET_ACK(false,
    [
        b.WT_STATUS_REPORT(UserType: (short)(attacks ? eWT_USER_TYPE.eENEMY : eWT_USER_TYPE.eMEMBER), WTActionType: (short)action,
            ShipGroupID: fleet.Id, MyCellX: (short)fleet.ToX, MyCellY: (short)fleet.ToY,
            OtherMemberCount: (short)Math.Max(1, fleet.Lords), OtherCellX: (short)fleet.FromX, OtherCellY: (short)fleet.FromY,
            OtherImgID: (short)lord.Image, OtherVip: (short)lord.Patron, OtherLevel: (short)lord.Castle, OtherGuildNickName: lord.Guild,
            OtherGuildID: Neighbours.HouseIdOf(lord), OtherName: lord.Name, StartTime: fleet.Start, CompleteTime: fleet.End,
            OtherRallyShipCount: lord.Ships.Length, OtherRallyFreightNum: RalliesDesk.Hands(lord), IsScoutBlock: isInFog,
            TotalTime: fleet.Whole),
    ]));

    /// <summary>Everything that is under way when the player comes.</summary>
    internal void SendWatch()
    {
        foreach (var march in Server.Marches.All.Where(march => march.Player == Me.Uid && !march.Fleet.GoesHome
            && (!Marches.IsAttack(march) || Me.LiesAt(march.Fleet.ToX, march.Fleet.ToY)))) Watch(march);
        foreach (var rally in Server.Rallies.All)
            if (rally.Alliance == MyAlliance?.Id) At<RalliesDesk>().Watch(rally, ends: false);
            else if (IsAgainst(Me, rally)) WatchRally(rally);
        foreach (var other in Server.State.Players.Where(lord => lord != Me).Select(lord => Server.SessionOf(lord)))
            foreach (var fleet in other.Me.Fleets.Where(fleet => !fleet.GoesHome && other.At<WatchDesk>().Concerns(Me, fleet)))
                Watch(other, fleet);
    }

    /// <summary>
    /// Who is on his way to fight for the player's port, or fights there, whoever it is. Of a rally that still gathers he knows nothing.
    /// </summary>
    internal Fleet? Attacker => Server.Marches.AttackOn(Me)?.Fleet
        ?? Server.State.Players.SelectMany(lord => lord.Fleets).FirstOrDefault(fleet =>
            fleet is { Command: eFIELD_COMMAND_TYPE.BATTLE_USER, GoesHome: false } && IsAttackOn(Me, fleet))
        ?? Server.Rallies.All.Find(rally => rally.Fleet.Move != RalliesDesk.Gathers && Me.LiesAt(rally.Fleet.ToX, rally.Fleet.ToY))?.Fleet;

    internal static bool IsAttackOn(Player lord, Fleet fleet) =>
        fleet.Command is eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.ASSAULT or eFIELD_COMMAND_TYPE.BATTLE_TORPEDO
        && lord.LiesAt(fleet.ToX, fleet.ToY);

    internal static bool IsGuard(Fleet fleet) => fleet is { Command: eFIELD_COMMAND_TYPE.RALLY, Rally: 0 };

    /// <summary>The player's fleet comes for another lord's port or catch, or to guard him. Allies gather side by side.</summary>
    internal bool Concerns(Player lord, Fleet fleet) => IsAttackOn(lord, fleet) || IsGuard(fleet) && lord.LiesAt(fleet.ToX, fleet.ToY)
        || fleet.Drives && GathersWhere(lord, fleet) && !Server.Alliances.AreAllies(Me.Uid, lord.Uid);

    /// <summary>It comes for his port, or for what he gathers.</summary>
    internal static bool IsAgainst(Player lord, Rally rally) =>
        lord.LiesAt(rally.Fleet.ToX, rally.Fleet.ToY) || GathersWhere(lord, rally.Fleet);

    static bool GathersWhere(Player lord, Fleet fleet) =>
        lord.Fleets.Exists(own => own.IsGathering && (own.ToX, own.ToY) == (fleet.ToX, fleet.ToY));

    // ---- the lookout finds monsters and merchants by their level: a few times a day for nothing, then for gold

    const int FreeSearches = 3;

    int Searches => Me.SearchedOn == LocalServer.Now / OneDay ? Me.Searches : 0;

    long SearchPrice => LookoutPrice.Of(Searches, FreeSearches, Me.MoreSearches);

    internal void SendSearches() => Send(b => b.GS_WATCHTOWER_EXTRA_SET_NFY(0, Searches, FreeSearches, (short)Me.MoreSearches));

    /// <summary>From a tower that has become higher he searches a few times more for nothing, on whichever day.</summary>
    internal void SeeFarther()
    {
        Me.MoreSearches += FreeSearches;
        SendSearches();
    }

    void GS_WATCHTOWER_SEARCH_GET_REQ(Fb.GS_WATCHTOWER_SEARCH_GET_REQ request) => Send(b =>
        b.GS_WATCHTOWER_SEARCH_GET_ACK(Judge(R_OK), Searches, FreeSearches, Me.MoreSearches, NotoriousRankInfos: TableMonsterInfo.Instance.GetAll().Values
            .Where(monster => TableMonsterInfo.IsPirate(monster.MonsterKind)).DistinctBy(pirate => pirate.MonsterLevel)
            .Select(pirate => b.NOTORIOUS_RANK_INFO(pirate.MonsterLevel, pirate.MonsterName)), ByHeadup: request.ByHeadup));

    void GS_WATCHTOWER_SEARCH_SET_REQ(Fb.GS_WATCHTOWER_SEARCH_SET_REQ request)
    {
        var (type, level) = (request.ObjectType, request.Level);
        var isFar = level > Me.Watchtower + TableConstData.Instance.CONST_WATCHTOWER_SEARCH_LIMIT_LEVEL;
        var found = isFar ? null : At<SeaDesk>().Find(type, [.. request.Kind], level);
        var result = Judge(found == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0 && SearchPrice > 0) result = Pay(new(Gold: SearchPrice));
        if (result == 0)
        {
            if (Searches >= FreeSearches && Me.MoreSearches > 0) Me.MoreSearches--;
            else (Me.Searches, Me.SearchedOn) = (Searches + 1, LocalServer.Now / OneDay);
            Count(eEVENTCONDITION_TYPE.WATCHTOWER_SEARCH, 0, 1);
            if (found!.What == Occupancy.Monster)
                Count(TableMonsterInfo.IsMerchant(found.Kind) ? eEVENTCONDITION_TYPE.WATCHTOWER_SEARCH_MERCHANT
                    : found.IsPatrol ? eEVENTCONDITION_TYPE.WATCHTOWER_SEARCH_ADMC
                    : found.IsPirate ? eEVENTCONDITION_TYPE.WATCHTOWER_SEARCH_NOTORIOUS
                    : eEVENTCONDITION_TYPE.WATCHTOWER_SEARCH_MONSTER, 0, 1);
        }
        Send(b => b.GS_WATCHTOWER_SEARCH_SET_ACK(result, Me.Gold, (short)Searches, (short)Me.MoreSearches, type, CellX: (short)(found?.X ?? 0),
            CellY: (short)(found?.Y ?? 0)));
    }
}
