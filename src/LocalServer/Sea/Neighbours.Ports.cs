namespace GaleHarbour.Server;

// What the neighbours have in their ports.
static partial class Neighbours
{
    /// <summary>Those whom players talk to keep a truce for ever.</summary>
    const int Friends = 15;
    const int MostShips = 6, BestTier = 12;
    /// <summary>Young lords have ships of one class. From this level on each new one brings one or two larger ships, as for players.</summary>
    const int Mixed = 14, Larger = 4;
    const double Garrison = 0.35;

    public static bool HasTruce(SeaThing thing, Sea sea, Alliance? alliance) =>
        thing.Kind < Friends && !AreForeign || IsSpared(thing, sea, alliance);

    /// <summary>The others have a truce until they have put out the fires, and while their alliance has raised it.</summary>
    public static bool IsSpared(SeaThing thing, Sea sea, Alliance? alliance) =>
        Burns(thing, sea) || Alliances.GivesTruce(alliance, thing.Id);

    static bool Burns(SeaThing port, Sea sea) => sea.Left(port) == 0;

    public static Port PortOf(SeaThing thing)
    {
        var (level, row) = (thing.Level, TableDepotInfo.Instance.Get(thing.Level));
        int Tier(int berth) => Math.Clamp(1 + Math.Min(level, Mixed) / 3 + Math.Max(0, level - Mixed + berth) / Larger, 1, BestTier);
        ReportTroops[] Troops(int tier, double share) => ReportTroops.Of([KeyValuePair.Create(tier,
            Math.Max(1, (int)(TableShipInfo.Instance.Get(tier, 1)!.specPirates * share)))]);
        ReportShip Ship(int berth) => new(thing.Id * MostShips + berth + 1, Tier(berth), 1,
            ShipStats.Of(TableShipInfo.Instance.Get(Tier(berth), 1)!), 1, Troops(Tier(berth), 1));
        var lord = new ReportLord(thing.Id, NameOf(thing), level,
            [.. Enumerable.Range(0, Math.Min(MostShips, 1 + level / 3)).Select(Ship)])
        {
            Image = FaceOf(thing), Castle = level, Guild = thing.IsOutpost ? HouseOf(thing) : AllianceOf(thing), X = thing.X, Y = thing.Y,
            Troops = Troops(Tier(0), Garrison * level), Wall = ReportWall.Of(level),
        };
        return new(lord, new((row?.Max_Food ?? 0) / 3, (row?.Max_Wood ?? 0) / 3, (row?.Max_Silver ?? 0) / 3), null, thing);
    }
}
