namespace GaleHarbour.Server;

/// <summary>A fleet as all see it who look at the sea there: a player's, or a neighbour's.</summary>
/// <param name="Light">What shines around the first ship of somebody who has won it; 0 for others.</param>
sealed record Sight(long Uid, string Name, string Alliance, Fleet Fleet, Sight.Ship[] Ships, int Light = 0)
{
    /// <param name="Sound">What is left of her hull, as a share of it.</param>
    public readonly record struct Ship(long Id, int Kind, byte[] Sails, float Sound);

    static readonly byte[] _plain = new byte[5];

    public static Sight Of(Player lord, Fleet fleet) => new(lord.Uid, lord.Name, "", fleet, [.. lord.ShipsOf(fleet)
        .Select(ship => new Ship(ship.Id, ship.Kind, FleetsDesk.SailsOf(ship),
            ship.Durability / (float)Math.Max(1, ship.Row?.durability ?? 1)))], SeaDesk.ShipLightOf(lord));

    public static Sight? Of(March march) => Neighbours.AtSea(march) is { } lord ? Of(lord, march.Fleet) : null;

    public static Sight Of(ReportLord lord, Fleet fleet) =>
        new(lord.Uid, lord.Name, lord.Guild, fleet,
            [.. lord.Ships.Select(ship => new Ship(ship.Uid, ship.Kind, _plain, (float)ship.Sound))]);
}
