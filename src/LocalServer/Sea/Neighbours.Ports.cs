namespace GaleHarbour.Server;

// What the neighbours have in their ports.
static partial class Neighbours
{
    /// <summary>Those whom players talk to keep a truce for ever.</summary>
    const int Friends = 15;
    const int MostShips = 6, BestTier = 12;
    const double Garrison = 0.35;

    /// <summary>The others have one until they have put out the fires, and while their alliance has raised it.</summary>
    public static bool HasTruce(SeaThing thing, Sea sea, Alliance? alliance) =>
        thing.Kind < Friends && !AreForeign || sea.Left(thing) == 0 || Alliances.GivesTruce(alliance, thing.Id);

    public static Port PortOf(SeaThing thing)
    {
        var (level, row) = (thing.Level, TableDepotInfo.Instance.Get(thing.Level));
        var tier = Math.Clamp(1 + level / 3, 1, BestTier);
        var ship = TableShipInfo.Instance.Get(tier, 1)!;
        ReportTroops[] Troops(double share) => ReportTroops.Of([KeyValuePair.Create(tier, Math.Max(1, (int)(ship.specPirates * share)))]);
        var lord = new ReportLord(thing.Id, NameOf(thing), level,
            [.. Enumerable.Range(1, Math.Min(MostShips, 1 + level / 3))
                .Select(i => new ReportShip(thing.Id * MostShips + i, tier, 1, ShipStats.Of(ship), 1, Troops(1)))])
        {
            Image = FaceOf(thing), Castle = level, Guild = thing.IsOutpost ? HouseOf(thing) : AllianceOf(thing), X = thing.X, Y = thing.Y,
                Troops = Troops(Garrison * level), Wall = ReportWall.Of(level),
        };
        return new(lord, new((row?.Max_Food ?? 0) / 3, (row?.Max_Wood ?? 0) / 3, (row?.Max_Silver ?? 0) / 3), null, thing);
    }
}
