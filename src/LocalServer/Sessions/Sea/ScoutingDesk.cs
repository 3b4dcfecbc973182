namespace GaleHarbour.Server;

/// <summary>Scouts need no ship of the player; what they have seen comes by mail.</summary>
sealed class ScoutingDesk : Desk
{
    /// <summary>Their boat is small and fast.</summary>
    internal const double ScoutSpeed = 1000;
    internal const int ScoutBoat = 1;

    static bool IsScout(Fleet fleet) => fleet.Command == eFIELD_COMMAND_TYPE.RECONNAISSANCE;

    bool CanBeSeen(SeaThing? place) => place switch
    {
        { Story: > 0 } => At<TalesDesk>().IsToBeSeen(place),
        { What: Occupancy.Isle or Occupancy.Resource or Occupancy.GuildBuild_1x1 or Occupancy.GuildBuild_2x2 } => true,
        _ => false,
    };

    internal int MayScout(SeaThing? target) => !CanBeSeen(target) ? R_FAIL_EMPTY_BLOCK
        : Me.Fleets.Exists(fleet => IsScout(fleet) && fleet.IsBoundFor(target!)) ? VoyageResult.BoundThere : R_OK;

    internal void EndScouting(Fleet fleet)
    {
        var (x, y) = (fleet.ToX, fleet.ToY);
        if (fleet.Story > 0) At<TalesDesk>().SeeInTale(fleet);
        else if (At<AttacksDesk>().PortAt(x, y) is { } port)
        {
            if (port.Owner is { } owner && Server.SessionOf(owner).At<ScoutingDesk>().IsInFog)
                At<MailDesk>().Deliver(new() { Category = eMAIL_CATEGORY.NOTICE, Type = eMAIL_TYPE.MAIL_TYPE_RECON_FAILED_BY_SHIELD });
            else TellOfHarbour(port);
            if (port.Owner == null) Server.Murmurs.Say(port.Place, Murmurs.About.Spyglass);
            Count(eEVENTCONDITION_TYPE.RECON, 0, 1);
        }
        else if (Server.Alliances.HouseAt(x, y) is var (owner, house)) TellOfBuilding(owner, house);
        else TellOfPlace(Server.Sea.At(x, y), x, y);
        At<FleetsDesk>().SailHome(fleet);
    }

    /// <summary>Scouts learn nothing about the harbour.</summary>
    internal bool IsInFog => At<StrengthDesk>().Buffed(1, eBUFF_STAT_KIND.ITEM_INTERRUPTSCOUT) > 1;

    BATTLE_RESULT Scout => new()
    {
        ID = Me.Uid, LordName = Me.Name, LordImage = Me.Portrait, LordLevel = Me.Level, CellX = Me.IsleX, CellY = Me.IsleY,
        WatchTowerLevel = Me.Watchtower, GuildName = MyAlliance?.Tag ?? "",
    };

    void TellOfHarbour(Port port)
    {
        var (lord, seen) = (port.Lord, SeenLord.Of(port.Lord));
        var guards = At<RalliesDesk>().GuardsAt(port.Place.X, port.Place.Y).Select(guard => guard.Lord).OfType<ReportLord>()
            .Select(SeenLord.Of);
        seen.Asset = new() { Bread = port.Stocks.Bread, Wood = port.Stocks.Wood, Silver = port.Stocks.Silver };
        At<MailDesk>().Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.RECON_CITY,
            Head = MailDesk.Json(new JsonReconTitle
            {
                BattleType = (int)eBATTLE_TYPE.CITY_RECON_USER, LordName = lord.Name, GuildName = lord.Guild, UserID = lord.Uid,
                CastleLevel = lord.Castle, CellX = lord.X, CellY = lord.Y,
            }),
            Param = MailDesk.Json(new RECON_USER_RESULT { EnemyBase = [seen, .. guards], User = Scout,
                BattleType = (int)eBATTLE_TYPE.CITY_RECON_USER,
                IsShip = true, IsUnit = true }),
        });
        if (port.Owner is { } owner)
            Warn(owner, eMAIL_TYPE.RECON_CITY, new() { BattleType = (int)eBATTLE_TYPE.CITY_RECON_TARGET, UserID = owner.Uid });
    }

    /// <summary>Whoever was looked at reads who it was.</summary>
    void Warn(Player seen, eMAIL_TYPE type, JsonReconTitle title)
    {
        title.LordName = Me.Name;
        title.GuildName = MyAlliance?.Tag ?? "";
        title.CastleLevel = Me.Castle.Level;
        title.LordImage = Me.Portrait;
        Server.SessionOf(seen).At<MailDesk>().Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Type = type, Head = MailDesk.Json(title),
            Param = MailDesk.Json(new RECON_USER_RESULT { User = Scout, BattleType = title.BattleType }),
        });
    }

    void TellOfBuilding(Alliance owner, AllianceHouse house)
    {
        var (seen, store) = (SeenLord.Of(Alliances.GuardOf(owner, house)), Alliances.Store(house));
        seen.Buildings = [new() { Kind = house.Kind, Level = house.Level, Durability = house.Durability }];
        Server.Alliances.Note(owner, eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_BE_RECON, Me.Name, kind: house.Kind, x: house.X, y: house.Y);
        At<MailDesk>().Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.MAIL_TYPE_RECON_GUILDOBJECT,
            Head = MailDesk.Json(new JsonReconTitle
            {
                BattleType = (int)eBATTLE_TYPE.GUILDOBJECT_RECON_USER, LordName = seen.LordName, GuildName = owner.Tag, CellX = house.X,
                CellY = house.Y, GuildBuildKind = house.Kind, GuildBuildLevel = house.Level, CastleLevel = seen.LordLevel,
                CollectBread = store.Bread, CollectWood = store.Wood, CollectSilver = store.Silver,
            }),
            Param = MailDesk.Json(new RECON_USER_RESULT { EnemyBase = [seen], User = Scout,
                BattleType = (int)eBATTLE_TYPE.GUILDOBJECT_RECON_USER,
                IsShip = true, IsUnit = true }),
        });
        foreach (var ally in Server.State.Players.Where(player => owner.Members.ContainsKey(player.Uid)
            && Server.SessionOf(player).May(eGUILD_AUTH_KIND.eGUILD_AUTH_TURN_GUNS)))
            Warn(ally, eMAIL_TYPE.MAIL_TYPE_RECON_GUILDOBJECT, new() { BattleType = (int)eBATTLE_TYPE.GUILDOBJECT_RECON_TARGET,
                UserID = ally.Uid, CellX = house.X, CellY = house.Y, GuildBuildKind = house.Kind, GuildBuildLevel = house.Level });
    }

    void TellOfPlace(SeaThing? place, int x, int y)
    {
        // others have emptied it meanwhile, or whoever gathered or lay here has left
        if (place is not { What: Occupancy.Resource } || Server.Gatherer(place) is not { } there)
        {
            At<MailDesk>().Deliver(new() { Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.MAIL_TYPE_RECON_FAILED_BY_LEAVING });
            return;
        }
        var row = TableFieldResourceInfo.Instance.Get(place.Kind);
        var seen = SeenLord.Of(there.Lord!);
        At<MailDesk>().Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.RECON_RESOURCE,
            Head = MailDesk.Json(new JsonReconTitle
            {
                BattleType = (int)eBATTLE_TYPE.RESOURCE_RECON_USER, LordName = seen.LordName, GuildName = there.Lord!.Guild,
                UserID = seen.ID, CellX = x, CellY = y, ResourceLevel = row?.level ?? 1, ResourceType = row?.resourceType ?? 0, CastleLevel = there.Lord!.Castle,
            }),
            Param = MailDesk.Json(new RECON_USER_RESULT { EnemyBase = [seen], User = Scout,
                BattleType = (int)eBATTLE_TYPE.RESOURCE_RECON_USER,
                IsShip = true, IsUnit = true }),
        });
        if (there.Session?.Player is { } gatherer)
            Warn(gatherer, eMAIL_TYPE.RECON_RESOURCE, new() { BattleType = (int)eBATTLE_TYPE.RESOURCE_RECON_TARGET, UserID = gatherer.Uid,
                CellX = x, CellY = y, ResourceLevel = row?.level ?? 1, ResourceType = row?.resourceType ?? 0 });
    }

    /// <summary>Who holds a place to gather from.</summary>
    void GS_FIELD_SCOUT_INFO_REQ(Fb.GS_FIELD_SCOUT_INFO_REQ request)
    {
        var (x, y) = (request.CellX, request.CellY);
        var lord = Server.Sea.At(x, y) is { What: Occupancy.Resource } place ? Server.Gatherer(place)?.Lord : null;
        Send(b => b.GS_FIELD_SCOUT_INFO_ACK(Judge(R_OK), CellX: x, CellY: y, LordName: lord?.Name ?? "", GuildNickName: lord?.Guild ?? "",
            LoadImageIdx: (sbyte)(lord?.Image ?? 0)));
    }
}
