namespace GaleHarbour.Server;

/// <summary>Attacks on ports: on the neighbours', and on those of other players.</summary>
sealed class AttacksDesk : Desk
{
    /// <summary>What raiders find of what lies open, at most.</summary>
    const double Found = 0.5;

    /// <summary>What the lord of an insured port loses of what is carried off.</summary>
    const double Uninsured = 0.5;

    /// <summary>What is at sea is not defended with.</summary>
    Port PortOfMine => PortWith(Me.Ships.Where(ship => Me.FleetOf(ship) == null && ship.CanFight));

    internal Port PortWith(IEnumerable<Ship> ships)
    {
        var (mine, wall) = (At<StrengthDesk>().Mine, Me.House(KIND_BUILD_RAMPART));
        var lord = At<StrengthDesk>().AsLord(ships);
        lord.Troops = mine.Garrison(Me.Troops);
        if (wall != null) lord.Wall = mine.Wall(wall.Level, wall.Durability);
        var safe = TableDepotInfo.Instance.Get(Me.Buildings.Where(cellar => cellar.Kind == KIND_BUILD_DEPOT)
            .Select(cellar => cellar.Level).DefaultIfEmpty().Max());
        long Open(long stock, long? hidden) =>
            Math.Max(0, stock - At<StrengthDesk>().Whole(hidden ?? 0, eBUFF_STAT_KIND.AMOUNT_DEPOT_PROTECTED_CAPACITY));
        var open = new Price(Open(Me.Bread, safe?.Protected_Food), Open(Me.Wood, safe?.Protected_Wood),
            Open(Me.Silver, safe?.Protected_Silver)) * (1 - At<CaveDesk>().ShareForCave);
        return new(lord, open, Me, new(Occupancy.Isle, -1, Me.Castle.Level, Me.IsleX, Me.IsleY));
    }

    /// <summary>What the winners carry off: of what lies open, as much as they have room for.</summary>
    /// <param name="share">Of one among several winners.</param>
    static JsonAsset Loot(Port port, long hold, double share = 1)
    {
        var (bread, wood, silver) = (port.Stocks.Bread * Found, port.Stocks.Wood * Found, port.Stocks.Silver * Found);
        share *= Math.Min(1, hold / Math.Max(1, bread + wood + silver));
        return new() { Bread = (long)(bread * share), Wood = (long)(wood * share), Silver = (long)(silver * share) };
    }

    internal Port? PortAt(int x, int y) => Me.LiesAt(x, y) ? PortOfMine
        : At<SeaDesk>().LordAt(x, y) is { } lord ? Server.SessionOf(lord).At<AttacksDesk>().PortOfMine
        : Server.Sea.At(x, y) is { What: Occupancy.Isle } neighbour
        ? At<TorpedoesDesk>().Breached(Server.Battles.Flag(AsLeft(Server.Marches.PortOf(neighbour)))) : null;

    /// <summary>A post of the Company takes no room in the sack, so there is as little behind an empty strongbox as in it.</summary>
    Port AsLeft(Port port) => port.Place.IsOutpost && PrizeAt(port.Place) == 0 ? port with { Stocks = default } : port;

    static long PointEvery => Math.Max(1, (long)TableConstData.Instance.CONST_SACK_REGEN_TIME);

    /// <summary>It empties by itself.</summary>
    internal int Sack
    {
        get
        {
            var most = TableLordInfo.Instance.Get(Me.Level) is { } row
                ? (int)At<StrengthDesk>().Whole(row._sackMaxPoint, eBUFF_STAT_KIND.VIP_STACK_POINT) : 0;
            var points = (LocalServer.Now - Me.SackAt) / PointEvery;
            Me.SackAt += points * PointEvery;
            if (Me.Sack < most) Me.Sack = (int)Math.Min(most, Me.Sack + points);
            return Me.Sack;
        }
    }

    /// <summary>The client counts no time for it: each point that comes back is told.</summary>
    internal void WatchSack()
    {
        var known = Me.Sack;
        if (LocalServer.Now - Me.SackAt >= PointEvery && Sack != known) Send(b => b.GS_LORD_SACK_UPDATE_ACK(0, Me.Sack));
    }

    /// <summary>Keeps room for what a raid brings, if there is enough.</summary>
    internal bool FillSack(long cost)
    {
        var fits = Sack >= cost;
        if (fits) Me.Sack -= (int)cost;
        Send(b => b.GS_LORD_SACK_UPDATE_ACK(0, Me.Sack));
        return fits;
    }

    internal int MayAttack(SeaThing? target)
    {
        if (target is not { What: Occupancy.Isle }) return R_FAIL_EMPTY_BLOCK;
        if (At<ContestDesk>().IsOut) return R_FAIL_BATTLEROYAL_USE_ITEM;
        var lord = At<SeaDesk>().LordAt(target.X, target.Y);
        if (Server.Alliances.AreAllies(Me.Uid, lord?.Uid ?? target.Id)) return R_FAIL_RALLY_TARGET_INVALID;
        if (lord == null) return Server.HasTruce(target) ? R_FAIL_ISLE_SHIELD_STATE : R_OK;
        return lord.HasTruce ? R_FAIL_ISLE_SHIELD_STATE : lord.IsNewcomer ? R_FAIL_SAILING_BEGINNER_PROTECT_LEVEL
            : OwesPeace(target) ? R_FAIL_SAILING_BEGINNER_PROTECT_TIME : R_OK;
    }

    /// <summary>Whom nobody may pay back attacks no other player, nor does he help others with it.</summary>
    internal bool OwesPeace(SeaThing? target) => Me.IsNewcomer && target is { What: Occupancy.Isle }
        && At<SeaDesk>().LordAt(target.X, target.Y) != null;

    // ---- outposts of the Company, and dens of pirates

    /// <summary>A licence for each attack on an outpost; a rally needs one, too.</summary>
    internal int MayRaid(SeaThing target) => target.IsOutpost && Me.Items.GetValueOrDefault(Neighbours.LicenceFor(target)) < 1
        ? R_FAIL_NOT_ENOUGH_AI_TICKET : R_OK;

    /// <summary>What the player would find in an outpost, 0 where he has emptied its strongbox.</summary>
    internal int PrizeAt(SeaThing port) =>
        port.IsOutpost && !Me.Emptied.ContainsKey(port.Id) ? Neighbours.PrizeOf(port) : 0;

    /// <summary>They find what one sees from afar, and are not forgotten there.</summary>
    void HaveRaided(SeaThing outpost, FoughtBattle battle)
    {
        Me.Grudges[outpost.Id] = Me.Grudges.GetValueOrDefault(outpost.Id) + 1;
        if (!battle.AttackerWins) return;
        if (PrizeAt(outpost) is > 0 and var prize)
        {
            Gain(prize, 1);
            SendItem(prize);
            battle.Aftermath.Find(Me.Uid, prize, 1);
            Server.Battles.Amend(battle);
            if (!Neighbours.IsPirate(outpost)) Empty(outpost);   // pirates always have some
        }
        // The level stands for the patrol or pirate of that level, whom the lookout remembers as beaten
        if (Neighbours.IsPirate(outpost)) Count(eEVENTCONDITION_TYPE.NPC_NOTORIOUS_PIRATE_ATTACK_WIN, 0, 1);
        else
        {
            Me.EmpireVictories++;
            Count(eEVENTCONDITION_TYPE.NPC_ATTACK_WIN, 0, 1);
        }
    }

    void Empty(SeaThing outpost)
    {
        Me.Emptied[outpost.Id] = LocalServer.Now + Neighbours.NextPrize;
        At<MailDesk>().Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Title = "SYSTEM_MAIL_STRONGBOX_TITLE", Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER",
            Text = "SYSTEM_MAIL_STRONGBOX_TEXT", Facts = { new($"{outpost.X}:{outpost.Y}"), new($"{Neighbours.NextPrize / OneDay}") },
        });
    }

    /// <summary>One sees from afar which strongboxes are full again.</summary>
    internal void WatchStrongboxes()
    {
        foreach (var (post, _) in Me.Emptied.Where(each => each.Value <= LocalServer.Now).ToArray())
        {
            Me.Emptied.Remove(post);
            if (Neighbours.HomeOf(post) is { } place && At<SeaDesk>().LooksAt(place.X, place.Y)) At<SeaDesk>().SendThing(place);
        }
    }

    internal void BeginAttack(Fleet fleet)
    {
        var port = At<SeaDesk>().ThingAt(fleet.ToX, fleet.ToY);
        if (MayAttack(port) is not 0 and var why)
        {
            At<RalliesDesk>().TakeBackLicence(fleet);
            At<FleetsDesk>().SailHome(fleet, why switch
            {
                R_FAIL_ISLE_SHIELD_STATE when port!.IsOutpost => "SYSTEM_MAIL_IN_VAIN_RAIDED",
                R_FAIL_ISLE_SHIELD_STATE or R_FAIL_SAILING_BEGINNER_PROTECT_LEVEL or R_FAIL_SAILING_BEGINNER_PROTECT_TIME =>
                    "SYSTEM_MAIL_IN_VAIN_TRUCE",
                R_FAIL_RALLY_TARGET_INVALID => "SYSTEM_MAIL_IN_VAIN_ALLY",
                _ => "SYSTEM_MAIL_IN_VAIN_NOBODY",
            });
        }
        else At<FleetsDesk>().Begin(fleet, FleetsDesk.Fighting, Server.JointBattles.Wait(Me.Uid, fleet));
    }

    /// <summary>Whoever fights at the same port at that moment fights together.</summary>
    internal void EndAttack(Fleet first)
    {
        var raiders = Server.JointBattles.Side(At<JointBattlesDesk>().Leading(first));
        if (!Storm(first.ToX, first.ToY, raiders)) At<FleetsDesk>().SailHome(first, "SYSTEM_MAIL_IN_VAIN_NOBODY");
        Server.JointBattles.SendHome(raiders);
    }

    /// <summary>Raiders fight with the lord of a port and with all who guard it. Each who took part hears how it went.</summary>
    /// <returns>False when no port is there.</returns>
    internal bool Storm(int x, int y, Captain[] raiders)
    {
        if (PortAt(x, y) is not { } port) return false;
        var (hold, guards, prize) = (raiders.Sum(raider => raider.Room), At<RalliesDesk>().GuardsAt(x, y),
            At<BootyDesk>().Prize(raiders[0], port));
        var battle = Server.Battles.Fight([.. raiders.Select(raider => raider.Lord!)], [port.Lord, .. guards.Select(guard => guard.Lord!)],
            spoils: (fought, lord) => !fought.AttackerWins ? new()
                : lord == port.Lord ? Loot(port, hold, port.Lord.IsInsured ? Uninsured : 1)
                : Array.Find(raiders, raider => raider.Lord == lord) is { } raider
                ? Loot(port, hold, (double)raider.Room / Math.Max(1, hold)) : new(),
            prize: prize == null ? null : b => EquipmentDesk.Equipment(b, prize));
        foreach (var raider in raiders)
        {
            raider.Session?.At<AttacksDesk>().ComeOutOf(battle, raider.Fleet, raider.Lord!, port);
            if (raider.March != null) Server.Marches.Sink(raider.Lord!, battle, raider.Fleet);
        }
        foreach (var raider in raiders.DistinctBy(raider => raider.Id)) raider.Session?.At<AttacksDesk>().HaveStormed(battle, port);
        if (port.Owner == null) Server.Marches.Sink(port.Lord, battle);
        foreach (var guard in guards) guard.Session?.At<AttacksDesk>().HaveGuarded(battle, guard, raiders[0].Lord!);
        var (first, lord) = (raiders[0].Lord!.Uid, port.Lord.Uid);
        if (battle.AttackerWins) At<ContestDesk>().SharePoints(first, lord);
        else if (port.Owner != null) At<ContestDesk>().SharePoints(lord, first);
        if (Server.Alliances.Of(lord) is { } allies)
            Server.Alliances.Note(allies,
                battle.AttackerWins ? eGUILD_LOG_TYPE.eGUILD_LOG_DEFENCE_LOSE_ISLE : eGUILD_LOG_TYPE.eGUILD_LOG_DEFENCE_WIN_ISLE,
                port.Lord.Name, raiders[0].Lord!.Name, x: x, y: y);
        var freed = battle.AttackerWins ? At<BootyDesk>().FreeBooty(port.Lord.Uid) : 0;
        if (port.Owner is { } owner) Server.SessionOf(owner).At<AttacksDesk>().HaveDefended(battle, port, raiders[0].Lord!, freed);
        else if (battle.AttackerWins)
        {
            Server.Sea.Take(port.Place, 1);
            Server.TellSea(port.Place.X, port.Place.Y, session => session.At<SeaDesk>().SendThing(port.Place));
        }
        if (port.Owner == null) Server.Murmurs.Say(port.Place, battle.AttackerWins ? Murmurs.About.Defeat : Murmurs.About.Victory);
        if (battle.AttackerWins && prize != null) At<BootyDesk>().CarryOff(prize, raiders[0], port);
        return true;
    }

    /// <summary>The player's fleet has fought for an ally's port.</summary>
    void HaveGuarded(FoughtBattle battle, Captain guard, ReportLord enemy)
    {
        At<FightsDesk>().ComeOut(battle, guard.Fleet, guard.Lord!, !battle.AttackerWins);
        TellOfBattle(battle, eBATTLE_TYPE.CITY_DEFENCE, !battle.AttackerWins, enemy);
        if (Me.ShipsOf(guard.Fleet).Any(ship => ship.CanFight)) return;
        guard.Fleet.End = LocalServer.Now;
        At<FleetsDesk>().SailHome(guard.Fleet);   // wrecks guard nothing
    }

    void ComeOutOf(FoughtBattle battle, Fleet fleet, ReportLord lord, Port port)
    {
        ComeOut(battle, fleet, lord);
        TellOfBattle(battle, eBATTLE_TYPE.CITY_ATTACK, battle.AttackerWins, port.Lord);
        if (port.Place.IsOutpost) HaveRaided(port.Place, battle);
        At<FleetsDesk>().SailHome(fleet);
    }

    /// <summary>What an attack has for its lord, however many of his fleets have fought in it.</summary>
    void HaveStormed(FoughtBattle battle, Port port)
    {
        if (battle.AttackerWins) At<WoundedDesk>().Capture(battle, port.Lord, isAtSea: true);
        if (port.Place.IsOutpost) return;
        At<EffectsDesk>().Upset(port.Lord);
        if (!battle.AttackerWins || port.Lord.Castle <= Me.BeatenPort) return;
        Me.BeatenPort = port.Lord.Castle;
        At<PresentsDesk>().TreatAllies(PresentsDesk.Occasion.FirstAttack, Me.BeatenPort);
    }

    /// <summary>What is left of the player's ships after an attack, and what they carry home.</summary>
    internal void ComeOut(FoughtBattle battle, Fleet fleet, ReportLord lord)
    {
        var spoils = battle.Sides.Spoils!(battle, lord);
        fleet.Spoils = new(spoils.Bread, spoils.Wood, spoils.Silver);
        At<FightsDesk>().ComeOut(battle, fleet, lord, battle.AttackerWins);
        fleet.End = LocalServer.Now;
    }

    internal void StoreSpoils(Fleet fleet)
    {
        Me.Bread += fleet.Spoils.Bread;
        Me.Wood += fleet.Spoils.Wood;
        Me.Silver += fleet.Spoils.Silver;
    }

    /// <param name="freed">So many pieces of equipment that the player had carried off are on their way back to others.</param>
    void HaveDefended(FoughtBattle battle, Port port, ReportLord enemy, int freed)
    {
        var (lord, lost) = (port.Lord, battle.Sides.Spoils!(battle, port.Lord));
        Me.Bread -= lost.Bread;
        Me.Wood -= lost.Wood;
        Me.Silver -= lost.Silver;
        if (battle.AttackerWins) At<CaveDesk>().Hide(new(lost.Bread, lost.Wood, lost.Silver), battle, lord);
        else At<WoundedDesk>().Capture(battle, enemy, isAtSea: false);
        var ships = lord.Ships.Select(fought => (Fought: fought, Ship: Me.Ship(fought.Uid)!)).ToArray();
        foreach (var (fought, ship) in ships) At<FightsDesk>().Suffer(ship, battle.Sound(fought), battle.Losses(fought));
        foreach (var (kind, survived, injured, _) in battle.Losses(lord))
        {
            Me.Troops[kind] = survived;
            At<WoundedDesk>().TakeIn(kind, injured);
        }
        var wall = Me.House(KIND_BUILD_RAMPART);
        if (wall != null) wall.Durability = (int)Math.Ceiling(battle.WallLeft / At<StrengthDesk>().Mine.Endurance);
        Send(b => b.GS_FIELD_BATTLE_DEFENDER_RESULT_SET_ACK(Stocks(b), ships.Select(each => At<FightsDesk>().AfterBattle(b, each.Ship)),
            Session.Troops(b), wall?.Durability ?? 0, (sbyte)freed));
        At<WoundedDesk>().SendPatients();
        foreach (var (_, ship) in ships) FightsDesk.ForgetEmpty(ship);
        TellOfBattle(battle, eBATTLE_TYPE.CITY_DEFENCE, !battle.AttackerWins, enemy);
        Send(b => b.GS_FIELD_BATTLE_RESULT_NFY((sbyte)(battle.AttackerWins ? 0 : 1)));
        if (battle.AttackerWins)
        {
            At<ThreatsDesk>().Burn();
            return;
        }
        Me.Victories++;
        Count(eEVENTCONDITION_TYPE.DEFEND_SUCCESS, 0, 1);
    }

    internal void TellOfBattle(FoughtBattle battle, eBATTLE_TYPE type, bool won, ReportLord other, eMAIL_TYPE mail = eMAIL_TYPE.BATTLE_CITY,
        SeaThing? spot = null, int city = 0, int house = 0, long at = 0)
    {
        if (Me.Mails?.Exists(letter => letter.Battle == battle.Sides.Id) == true) return;   // several of his fleets have fought there
        At<MailDesk>().Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Type = mail, Battle = battle.Sides.Id,
            Head = MailDesk.Json(new JsonBattleTitle
            {
                IsWin = won, BattleType = (int)type, ServerID = Server.Id, BattleID = battle.Sides.Id,
                GuildName = other.Guild, LordName = other.Name,
                LordLevel = other.Level, CastleLevel = other.Castle, ResourceLevel = spot?.Level ?? 0, TradeCityKind = city,
                GuildBuildKind = house,
                ResourceType = spot == null ? 0 : TableFieldResourceInfo.Instance.Get(spot.Kind)?.resourceType ?? 0,
            }),
        }, at);
        if (!won && type is eBATTLE_TYPE.CITY_ATTACK or eBATTLE_TYPE.CITY_DEFENCE or eBATTLE_TYPE.RESOURCE_ATTACK
            or eBATTLE_TYPE.RESOURCE_DEFENCE) At<NotesDesk>().OfferAdvice();
    }
}
