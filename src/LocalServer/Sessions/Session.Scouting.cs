using System.Text;

namespace GaleHarbour.Server;

/// <summary>Scouts need no ship of the player; what they have seen comes by mail.</summary>
public sealed partial class Session
{
    /// <summary>Their boat is small and fast.</summary>
    const double ScoutSpeed = 1000;
    const int ScoutBoat = 1;

    static bool IsScout(Fleet fleet) => fleet.Command == eFIELD_COMMAND_TYPE.RECONNAISSANCE;

    /// <summary>The port of another player.</summary>
    Player? LordAt(int x, int y) => _server.State.Players.Find(lord => lord != Me && lord.LeftAt == 0 && lord.LiesAt(x, y));
    SeaThing? HarbourAt(int x, int y) => LordAt(x, y) is { } lord ? new(Occupancy.Isle, -1, CastleOf(lord).Level, x, y) : null;

    bool CanBeSeen(SeaThing? place) => place switch
    {
        { Story: > 0 } => IsToBeSeen(place),
        { What: Occupancy.Isle or Occupancy.Resource or Occupancy.GuildBuild_1x1 or Occupancy.GuildBuild_2x2 } => true,
        _ => false,
    };

    int MayScout(SeaThing? target) => !CanBeSeen(target) ? R_FAIL_EMPTY_BLOCK
        : Me.Fleets.Exists(fleet => IsScout(fleet) && IsBound(fleet, target!)) ? R_FAIL_SAILING_ALREADY : R_OK;

    void EndScouting(Fleet fleet)
    {
        var (x, y) = (fleet.ToX, fleet.ToY);
        if (fleet.Story > 0) SeeInTale(fleet);
        else if (PortAt(x, y) is { } port)
        {
            if (port.Owner is { } owner && _server.SessionOf(owner).IsInFog)
                Deliver(new() { Category = eMAIL_CATEGORY.NOTICE, Type = eMAIL_TYPE.MAIL_TYPE_RECON_FAILED_BY_SHIELD });
            else TellOfHarbour(port);
            if (port.Owner == null) _server.Murmurs.Say(port.Place, Murmurs.About.Spyglass);
            Count(eEVENTCONDITION_TYPE.RECON, 0, 1);
        }
        else if (Alliances.HouseAt(x, y) is var (owner, house)) TellOfBuilding(owner, house);
        else TellOfPlace(Sea.At(x, y), x, y);
        SailHome(fleet);
    }

    /// <summary>Scouts learn nothing about the harbour.</summary>
    bool IsInFog => Buffed(1, eBUFF_STAT_KIND.ITEM_INTERRUPTSCOUT) > 1;

    static string Json(object record) => Encoding.UTF8.GetString(WebJson.WriteAnswer(record));

    int Watchtower => Me.Buildings.Where(tower => tower.Kind == KIND_BUILD_WATCHTOWER).Select(tower => tower.Level).DefaultIfEmpty().Max();

    BATTLE_RESULT Scout => new()
    {
        ID = Me.Uid, LordName = Me.Name, LordImage = Me.Portrait, LordLevel = Me.Level, CellX = Me.IsleX, CellY = Me.IsleY,
            WatchTowerLevel = Watchtower, GuildName = MyAlliance?.Tag ?? "",
    };

    void TellOfHarbour(Port port)
    {
        var (lord, seen) = (port.Lord, SeenLord.Of(port.Lord));
        seen.Asset = new() { Bread = port.Stocks.Bread, Wood = port.Stocks.Wood, Silver = port.Stocks.Silver };
        Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.RECON_CITY,
            Head = Json(new JsonReconTitle
            {
                BattleType = (int)eBATTLE_TYPE.CITY_RECON_USER, LordName = lord.Name, GuildName = lord.Guild, UserID = lord.Uid,
                    CastleLevel = lord.Castle, CellX = lord.X, CellY = lord.Y,
            }),
            Param = Json(new RECON_USER_RESULT { EnemyBase = [seen], User = Scout, BattleType = (int)eBATTLE_TYPE.CITY_RECON_USER,
                IsShip = true, IsUnit = true }),
        });
        if (port.Owner is not { } owner) return;
        _server.SessionOf(owner).Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.RECON_CITY,
            Head = Json(new JsonReconTitle { BattleType = (int)eBATTLE_TYPE.CITY_RECON_TARGET, LordName = Me.Name, GuildName = MyAlliance?.Tag ?? "", UserID = owner.Uid,
                CastleLevel = Castle.Level, LordImage = Me.Portrait }),
            Param = Json(new RECON_USER_RESULT { User = Scout, BattleType = (int)eBATTLE_TYPE.CITY_RECON_TARGET }),
        });
    }

    void TellOfBuilding(Alliance owner, AllianceHouse house)
    {
        var (seen, store) = (SeenLord.Of(Alliances.GuardOf(owner, house)), Alliances.Store(house));
        seen.Buildings = [new() { Kind = house.Kind, Level = house.Level, Durability = house.Durability }];
        Alliances.Note(owner, eGUILD_LOG_TYPE.eGUILD_LOG_BUILD_BE_RECON, Me.Name, kind: house.Kind, x: house.X, y: house.Y);
        Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.MAIL_TYPE_RECON_GUILDOBJECT,
            Head = Json(new JsonReconTitle
            {
                BattleType = (int)eBATTLE_TYPE.GUILDOBJECT_RECON_USER, LordName = seen.LordName, GuildName = owner.Tag, CellX = house.X,
                CellY = house.Y, GuildBuildKind = house.Kind, GuildBuildLevel = house.Level, CastleLevel = seen.LordLevel,
                CollectBread = store.Bread, CollectWood = store.Wood, CollectSilver = store.Silver,
            }),
            Param = Json(new RECON_USER_RESULT { EnemyBase = [seen], User = Scout, BattleType = (int)eBATTLE_TYPE.GUILDOBJECT_RECON_USER,
                IsShip = true, IsUnit = true }),
        });
    }

    void TellOfPlace(SeaThing? place, int x, int y)
    {
        if (place is not { What: Occupancy.Resource })   // others have emptied it meanwhile, or whoever lay here has moved
        {
            Deliver(new() { Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.MAIL_TYPE_RECON_FAILED_BY_LEAVING });
            return;
        }
        var there = _server.Gatherer(place);
        var row = TableFieldResourceInfo.Instance.Get(place.Kind);
        var seen = there != null ? SeenLord.Of(there.Lord!) : new() { CellX = x, CellY = y };
        Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.RECON_RESOURCE,
            Head = Json(new JsonReconTitle
            {
                BattleType = (int)eBATTLE_TYPE.RESOURCE_RECON_USER, LordName = seen.LordName, UserID = seen.ID, CellX = x, CellY = y,
                ResourceLevel = row?.level ?? 1, ResourceType = row?.resourceType ?? 0, CastleLevel = there?.Lord?.Castle ?? 0,
            }),
            Param = Json(new RECON_USER_RESULT { EnemyBase = [seen], User = Scout, BattleType = (int)eBATTLE_TYPE.RESOURCE_RECON_USER,
                IsShip = true, IsUnit = true }),
        });
    }

    /// <summary>Who holds a place to gather from.</summary>
    void GS_FIELD_SCOUT_INFO_REQ(Fb.GS_FIELD_SCOUT_INFO_REQ request)
    {
        var (x, y) = (request.CellX, request.CellY);
        var lord = Sea.At(x, y) is { What: Occupancy.Resource } place ? _server.Gatherer(place)?.Lord : null;
        Send(b => b.GS_FIELD_SCOUT_INFO_ACK(Judge(R_OK), CellX: x, CellY: y, LordName: lord?.Name ?? "", GuildNickName: lord?.Guild ?? "",
            LoadImageIdx: (sbyte)(lord?.Image ?? 0)));
    }
}
