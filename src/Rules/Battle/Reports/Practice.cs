namespace GaleHarbour;

/// <summary>A battle of made-up fleets, to be looked at or to try the rules.</summary>
public static class Practice
{
    const int BestShip = 12, BestTroop = 12, BestNavigatorSkill = 6;

    /// <param name="ships">On each side.</param>
    /// <param name="port">Whether the defenders lie before a port, with a wall, turrets and troops.</param>
    /// <param name="seed">The same one makes the same battle.</param>
    public static Encounter Of(int ships, bool port, int seed)
    {
        var dice = new Random(seed);
        var tier = dice.Next(1, BestShip + 1);
        ReportLord attacker = Lord(1000, "Ysolde Quick"), defender = Lord(2000, "Old Barnaby");
        if (port)
            defender = defender with
            {
                Troops = [.. ReportTroops.Of([KeyValuePair.Create(Troop(), 200 * tier)])],
                Wall = new(Durability: 3000 * tier * tier, Turrets: 6, Power: 100 * tier * tier, Armour: 30 * tier, FocusRate: 3000),
            };
        return new(Encounter.NewId(dice, (uint)seed), [attacker], [defender]);

        ReportLord Lord(long uid, string name) =>
            new(uid, name, 10 * tier, [.. Enumerable.Range(1, ships).Select(i => Ship(uid + i))]) { Image = dice.Next(1, 10) };

        ReportShip Ship(long uid)
        {
            var row = TableShipInfo.Instance.Get(Near(BestShip), 1)!;
            var crew = ReportTroops.Of([KeyValuePair.Create(Troop(), row.specPirates * dice.Next(60, 101) / 100)]);
            return new(uid, row.shipKind, 1, ShipStats.Of(row), dice.Next(70, 101) / 100.0, crew)
            {
                Element = (eSHIPMATE_ATTRIBUTE)dice.Next(6), Sails = [(byte)dice.Next(16), (byte)dice.Next(17), .. Colours()],
                Skills = [(dice.Next(1, BestNavigatorSkill + 1), dice.Next(1, 6))],
            };
        }

        byte[] Colours() => [(byte)dice.Next(1, 17), (byte)dice.Next(1, 17), (byte)dice.Next(1, 17)];
        int Troop() => Near(BestTroop);
        int Near(int best) => Math.Clamp(tier + dice.Next(-1, 2), 1, best);
    }
}
