using System.Text.Json;

namespace GaleHarbour.Server;

/// <summary>Scouts need no ship of the player; what they have seen comes by mail.</summary>
public sealed partial class Session
{
    /// <summary>Their boat is small and fast.</summary>
    const double ScoutSpeed = 1000;
    const int ScoutBoat = 1;

    static bool IsScout(Fleet fleet) => fleet.Command == eFIELD_COMMAND_TYPE.RECONNAISSANCE;

    /// <summary>The port of another player.</summary>
    Player? LordAt(int x, int y) => _server.State.Players.Find(lord => lord != Me && lord.LeftAt == 0 && (lord.IsleX, lord.IsleY) == (x, y));
    SeaThing? HarbourAt(int x, int y) => LordAt(x, y) is { } lord ? new(Occupancy.Isle, -1, CastleOf(lord).Level, x, y) : null;

    int MayScout(SeaThing? target) => target is not { What: Occupancy.Isle or Occupancy.Resource } ? (int)eRESULT.R_FAIL_EMPTY_BLOCK
        : Me.Fleets.Exists(fleet => IsScout(fleet) && IsBound(fleet, target)) ? (int)eRESULT.R_FAIL_SAILING_ALREADY : Refusal.None;

    void EndScouting(Fleet fleet)
    {
        var (x, y) = (fleet.ToX, fleet.ToY);
        if (LordAt(x, y) is { } lord)
            TellOfHarbour(lord.Name, "", lord.Uid, CastleOf(lord).Level, x, y, lord.Ships.Count, lord.Troops.Values.Sum() + lord.Ships.Sum(ship => ship.Crew.Values.Sum()), new(lord.Bread, lord.Wood, lord.Silver));
        else if (Sea.At(x, y) is { What: Occupancy.Isle } neighbour)
        {
            var (name, alliance, level, depot) = (Neighbours.NameOf(neighbour), Neighbours.AllianceOf(neighbour), neighbour.Level, TableDepotInfo.Instance.Get(neighbour.Level));
            TellOfHarbour(name, alliance, neighbour.Id, level, x, y, Math.Min(6, 1 + level / 2), 60 * level, new((depot?.Max_Food ?? 0) / 3, (depot?.Max_Wood ?? 0) / 3, (depot?.Max_Silver ?? 0) / 3));
        }
        else TellOfPlace(Sea.At(x, y), x, y);
        SailHome(fleet);
    }

    void TellOfHarbour(string name, string alliance, long id, int castle, int x, int y, int ships, int troops, Price stocks) => Deliver(new()
    {
        Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.RECON_CITY, Text = "SYSTEM_MAIL_SCOUT_CITY_TEXT",
        Head = JsonSerializer.Serialize(new { BattleType = (int)eBATTLE_TYPE.CITY_RECON_USER, LordName = name, GuildName = alliance, UserID = id, CastleLevel = castle, CellX = x, CellY = y }),
        Facts = [new(name), new($"{x}:{y}"), new($"{ships:N0}"), new($"{troops:N0}"), new($"{stocks.Bread:N0}"), new($"{stocks.Wood:N0}"), new($"{stocks.Silver:N0}")],
    });

    void TellOfPlace(SeaThing? place, int x, int y)
    {
        var there = place == null ? null : _server.Gatherer(place);
        var row = place == null ? null : TableFieldResourceInfo.Instance.Get(place.Kind);
        Deliver(new()
        {
            Category = eMAIL_CATEGORY.REPORT, Type = eMAIL_TYPE.RECON_RESOURCE, Text = there == null ? "SYSTEM_MAIL_SCOUT_NOBODY_TEXT" : "SYSTEM_MAIL_SCOUT_FLEET_TEXT",
            Head = JsonSerializer.Serialize(new { BattleType = (int)eBATTLE_TYPE.RESOURCE_RECON_USER, LordName = there?.Lord.Name ?? "", CellX = x, CellY = y, ResourceLevel = row?.level ?? 1, ResourceType = row?.resourceType ?? 0, CastleLevel = there is { Lord: var lord } ? CastleOf(lord).Level : 0 }),
            Facts = there is not { } gatherer ? [new($"{x}:{y}")]
                : [new(gatherer.Lord.Name), new($"{x}:{y}"), new($"{gatherer.Fleet.Ships.Count:N0}"), new($"{Ships(gatherer.Fleet, gatherer.Lord).Sum(ship => ship.Crew.Values.Sum()):N0}")],
        });
    }

    /// <summary>Who holds a place to gather from.</summary>
    void GS_FIELD_SCOUT_INFO_REQ(Fb.GS_FIELD_SCOUT_INFO_REQ request)
    {
        var (x, y) = (request.CellX, request.CellY);
        var lord = Sea.At(x, y) is { } place ? _server.Gatherer(place)?.Lord : null;
        Send(b => b.GS_FIELD_SCOUT_INFO_ACK(Judge(Refusal.None), CellX: x, CellY: y, LordName: lord?.Name ?? "",
            LoadImageIdx: (sbyte)(lord?.Portrait ?? 0)));
    }
}
