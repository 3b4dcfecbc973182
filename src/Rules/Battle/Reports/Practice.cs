namespace GaleHarbour;

/// <summary>A battle of made-up fleets, to be looked at or to try the rules.</summary>
public static class Practice
{
    const int BestShip = 12, BestTroop = 12, BestNavigatorSkill = 12;

    /// <param name="ships">On each side; only half as many defend a port.</param>
    /// <param name="port">Whether the defenders lie before a port, with a wall, turrets and troops.</param>
    /// <param name="seed">The same one makes the same battle.</param>
    public static Encounter Of(int ships, bool port, int seed)
    {
        var dice = new Random(seed);
        int[] mates = [.. TableShipMateInfo.Instance.GetAll().Keys.Order()];
        var tier = dice.Next(1, BestShip + 1);
        ReportLord attacker = Lord(1000, "Ysolde Quick", ships),
            defender = Lord(2000, "Old Barnaby", port ? Math.Max(1, ships / 2) : ships);
        if (port)
            defender = defender with
            {
                Troops = [.. ReportTroops.Of([KeyValuePair.Create(Troop(), 40 * ships * tier),
                    KeyValuePair.Create(Troop(), 25 * ships * tier)])],
                Wall = new(Durability: 500 * ships * tier, Turrets: 6, Power: 2 * tier * tier, Armour: 5 * tier, FocusRate: 3000,
                    Level: tier, Sound: 500 * ships * tier),
            };
        return new(Encounter.NewId(dice, (uint)seed), [attacker], [defender]);

        ReportLord Lord(long uid, string name, int ships) =>
            new(uid, name, 10 * tier, [.. Enumerable.Range(1, ships).Select(i => Ship(uid + i))]) { Image = dice.Next(1, 10) };

        ReportShip Ship(long uid)
        {
            var row = TableShipInfo.Instance.Get(Near(BestShip), 1)!;
            var crew = ReportTroops.Of([KeyValuePair.Create(Troop(), row.specPirates * dice.Next(60, 101) / 100)]);
            return new(uid, row.shipKind, 1, ShipStats.Of(row), dice.Next(70, 101) / 100.0, crew)
            {
                Element = (eSHIPMATE_ATTRIBUTE)dice.Next(6), Sails = [(byte)dice.Next(16), (byte)dice.Next(17), .. Colours()],
                Skills = [(dice.Next(1, BestNavigatorSkill + 1), dice.Next(1, 6))],
                MateKind = mates.Length > 0 ? mates[uid % mates.Length] : 0,
            };
        }

        byte[] Colours() => [(byte)dice.Next(1, 17), (byte)dice.Next(1, 17), (byte)dice.Next(1, 17)];
        int Troop() => Near(BestTroop);
        int Near(int best) => Math.Clamp(tier + dice.Next(-1, 2), 1, best);
    }

    /// <summary>Two lords on each side, who share the ships.</summary>
    public static Encounter Rally(int ships, int seed)
    {
        var sides = Of(ships, port: false, seed);
        return sides with
        {
            Attackers = Share(sides.Attackers[0], "Odalys Finch"), Defenders = Share(sides.Defenders[0], "Captain Moth"),
        };

        static ReportLord[] Share(ReportLord lord, string other)
        {
            var own = (lord.Ships.Length + 1) / 2;
            if (own == lord.Ships.Length) return [lord];
            return
            [
                lord with { Ships = lord.Ships[..own] },
                lord with { Uid = lord.Uid + 500, Name = other, Image = lord.Image % 9 + 1, Ships = lord.Ships[own..] },
            ];
        }
    }

    /// <summary>A monster, and as many ships as are told, each as good as its best.</summary>
    public static Encounter Hunt(int ships, int monster)
    {
        var prey = ReportLord.Of(TableMonsterInfo.Instance.Get(monster) ?? throw new InvalidDataException($"No monster {monster}"));
        var best = prey.Ships[^1];
        var hunter = Of(ships, port: false, monster).Attackers[0];
        return new(Encounter.NewId(new(monster), 1), [hunter with { Ships = [.. hunter.Ships.Select(ship => best with
        {
            Uid = ship.Uid, MateKind = ship.MateKind, Element = ship.Element, Skills = ship.Skills,
        })] }], [prey]) { IsHunt = true };
    }
}
