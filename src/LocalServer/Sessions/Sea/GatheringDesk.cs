namespace GaleHarbour.Server;

/// <summary>Places to gather from: who may, who fights for one, and what comes home.</summary>
sealed class GatheringDesk : Desk
{
    const byte Gathering = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE;

    internal bool IsStranger(Captain? gatherer) =>
        gatherer != null && gatherer.Id != Me.Uid && MyAlliance?.Members.ContainsKey(gatherer.Id) != true;

    /// <summary>The fight for the place is over, or the gathering.</summary>
    internal void Leave(Fleet fleet)
    {
        if (fleet.Move == FleetsDesk.Fighting) DriveAway(fleet);
        else EndGathering(fleet);
    }

    /// <summary>A fleet of the player's has fought for the place that it is to gather from.</summary>
    void DriveAway(Fleet fleet)
    {
        if (Server.Sea.At(fleet.ToX, fleet.ToY) is not { What: Occupancy.Resource } spot)
            At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_EMPTY");
        else if (Server.IsInPeace(spot)) At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_TRUCE");
        else if (Server.Gatherers(spot) is { Length: > 0 } holders) Contend(Server, spot, [new(Me.Uid, fleet, Session, null)], holders);
        else BeginGathering(fleet);   // he has left meanwhile
    }

    /// <summary>Fleets fight with all who gather at a place. The first of them stays there when they win.</summary>
    internal static void Contend(LocalServer server, SeaThing spot, Captain[] raiders, Captain[] holders)
    {
        var battle = server.Battles.Fight([.. raiders.Select(raider => raider.Lord!)], [.. holders.Select(holder => holder.Lord!)]);
        foreach (var neighbour in raiders.Concat(holders).Where(captain => captain.March != null))
            server.Marches.Sink(neighbour.Lord!, battle, neighbour.Fleet);
        foreach (var raider in raiders)
        {
            raider.Session?.At<CitiesDesk>().ComeOut(battle, raider, eBATTLE_TYPE.RESOURCE_ATTACK, battle.AttackerWins, holders[0].Lord!,
                spot);
            raider.Fleet.End = LocalServer.Now;
        }
        foreach (var holder in holders)
        {
            holder.Session?.At<CitiesDesk>().ComeOut(battle, holder, eBATTLE_TYPE.RESOURCE_DEFENCE, !battle.AttackerWins, raiders[0].Lord!,
                spot);
            if (!battle.AttackerWins && holder.Fleet.Ships.Count > 0) holder.Tell(server);   // they gather on, with holes that all see
            else if (holder.Session != null) holder.Session.At<GatheringDesk>().EndGathering(holder.Fleet);
            else server.Marches.EndGathering(holder.March!);
        }
        if (raiders[0].March is { Fleet.Command: eFIELD_COMMAND_TYPE.RESOURCE_COLLECT } robbers)
        {
            if (battle.AttackerWins) server.Marches.Gather(robbers);
            else server.Marches.SailHome(robbers);
        }
        if (raiders[0] is not { Session: { } first, Fleet: var fleet }) return;
        if (battle.AttackerWins) first.At<GatheringDesk>().StayAt(fleet);
        else if (fleet.Command != eFIELD_COMMAND_TYPE.RALLY) first.At<FleetsDesk>().SailHome(fleet);
    }

    /// <summary>What a rally has won is its leader's.</summary>
    void StayAt(Fleet fleet)
    {
        (fleet.Command, fleet.Drives, fleet.HasTaken) = (eFIELD_COMMAND_TYPE.RESOURCE_COLLECT, false, true);
        BeginGathering(fleet);
    }

    internal int MayGather(SeaThing? target) => target is not { What: Occupancy.Resource } ? R_FAIL_EMPTY_BLOCK
        : Me.IsAbout(target) ? R_FAIL_TUTORIAL_RESOURCE
        : IsStranger(Server.Gatherer(target)) && Server.IsInPeace(target) ? R_FAIL_ISLE_SHIELD_STATE
        : IsFull(target, Server.Gatherers(target)) ? R_FAIL_GUILD_RESOURCE_COLLECT_MAX_COUNT : R_OK;

    /// <summary>Allies gather side by side, but not any number of them.</summary>
    bool IsFull(SeaThing spot, Captain[] there) =>
        !Array.Exists(there, IsStranger) && there.Length >= Math.Max(1, TableFieldResourceInfo.Instance.Get(spot.Kind)?.limitLord ?? 1);

    internal void BeginGathering(Fleet fleet)
    {
        var spot = Server.Sea.At(fleet.ToX, fleet.ToY);
        if (spot is not { What: Occupancy.Resource })
        {
            At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_EMPTY");
            return;
        }
        var (others, resource) = (Server.Gatherers(spot), ResourceOf(spot));
        var amount = Haul.Amount(resource, fleet.Hold, Server.Sea.Left(spot) - others.Sum(other => other.Fleet.Aim));
        var isHeld = Array.Exists(others, IsStranger);
        if (isHeld ? !fleet.Drives : amount < 1 || IsFull(spot, others))
        {
            At<FleetsDesk>().SailHome(fleet, amount < 1 ? "SYSTEM_MAIL_IN_VAIN_EMPTY" : "SYSTEM_MAIL_IN_VAIN_TAKEN");
            return;
        }
        if (isHeld)
        {
            At<FleetsDesk>().Begin(fleet, FleetsDesk.Fighting, Voyage.FightSeconds);
            return;
        }
        fleet.Aim = amount;
        fleet.Drives = false;   // whom it was sent against has gone
        fleet.Bonus ??= Server.BonusOf(spot);
        TellOf(spot, fleet, Gathering);
        At<FleetsDesk>().Begin(fleet, Gathering, Haul.Seconds(resource, amount, GatheringSpeed));
    }

    internal static eRESOURCE_TYPE ResourceOf(SeaThing spot) =>
        (eRESOURCE_TYPE)(TableFieldResourceInfo.Instance.Get(spot.Kind)?.resourceType ?? 0);

    internal double GatheringSpeed => At<StrengthDesk>().Buffed(1, eBUFF_STAT_KIND.SPEED_COLLECT_ISLE);

    /// <summary>The place is told first: a menu over it follows the fleet's next leg.</summary>
    void TellOf(SeaThing spot, Fleet fleet, byte move)
    {
        fleet.Move = move;
        Server.TellSea(spot.X, spot.Y, session => session.At<SeaDesk>().SendThing(spot));
    }

    /// <summary>Also before the hold is full: the player may call the fleet home.</summary>
    internal void EndGathering(Fleet fleet)
    {
        var spot = Server.Sea.At(fleet.ToX, fleet.ToY);
        var amount = spot == null ? 0   // ships may have sunk meanwhile, with their room
            : Math.Min((long)(fleet.Aim * fleet.Share(Math.Min(LocalServer.Now, fleet.End))),
                Haul.Amount(ResourceOf(spot), fleet.Hold, Server.Sea.Left(spot)));
        fleet.Place = spot?.Kind ?? 0;
        fleet.Catch = spot == null ? 0 : Haul.Catch(amount, fleet.Bonus ?? Sea.BonusOf(spot, fleet.Start));
        fleet.End = Math.Min(fleet.End, LocalServer.Now);
        if (spot != null)
        {
            if (At<TutorialDesk>().IsFirstCatch) At<TutorialDesk>().DefendFirstCatch(fleet, spot);
            Server.Sea.Take(spot, amount);
            TellOf(spot, fleet, FleetsDesk.WayHome(fleet));
            At<WatchDesk>().ForgetRaiders(spot);
        }
        At<FleetsDesk>().SailHome(fleet);
    }

    internal void Unload(Fleet fleet)
    {
        if (TableFieldResourceInfo.Instance.Get(fleet.Place) is not { } spot || fleet.Catch < 1) return;
        Gain(spot.resourceType, fleet.Catch);
        var find = FindAmong((eRESOURCE_TYPE)spot.resourceType, fleet.Catch);
        if (find > 0)
        {
            Gain(find, 1);
            SendItem(find);
        }
        At<NotesDesk>().TellOfCatch(fleet, spot, find);
        if (spot.resourceType == (int)eRESOURCE_TYPE.eGOLDMINE) SendStocks();
    }

    /// <summary>In an hour of gathering people come upon one thing that the workshop can use.</summary>
    int FindAmong(eRESOURCE_TYPE resource, long amount)
    {
        if (Server.Chance.NextDouble() * 3600 >= Haul.Seconds(resource, amount)) return 0;
        int[] materials = [.. TableItemInfo.Instance.GetAll().Values
            .Where(item => item is { itemType: (int)eITEM_TYPE.ITEM_TYPE_CRAFT_MATERIAL, grade: 1 }).Select(item => item.itemKind)];
        return materials.Length == 0 ? 0 : materials[Server.Chance.Next(materials.Length)];
    }

    void GS_FIELD_COMMAND_WITHDRAW_RESOURCE_REQ(Fb.GS_FIELD_COMMAND_WITHDRAW_RESOURCE_REQ request)
    {
        var id = request.ShipGroupID;
        if (Me.Fleets.Find(fleet => fleet.Id == id) is { Move: Gathering or AllianceHousesDesk.GathersAtHouse } gathering
            && Judge(R_OK) == 0)
            if (gathering.IsGathering) EndGathering(gathering);
            else At<AllianceHousesDesk>().EndGatheringAtHouse(gathering);
        else Send(b => b.GS_FIELD_COMMAND_ACK(R_FAIL_ALREADY_WITHDRAW));
    }
}
