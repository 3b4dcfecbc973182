namespace GaleHarbour.Server;

/// <summary>Somebody who can talk: a player, or a neighbour of the sea.</summary>
public sealed record Person(long Id, string Name, long AllianceId, string Alliance, short Level, short Face, int Power)
{
    public bool IsNeighbour => Id >= SeaThing.FirstId;
    /// <summary>His castle's level. A neighbour is told of by nothing else, a player has one of his own besides.</summary>
    public short Castle { get; init; } = Level;
    /// <summary>News of a city name it in place of a speaker, beside the lord whom they are about and his alliance.</summary>
    public bool IsCity { get; init; }

    public static Person Of(Player player) =>
        new(player.Uid, player.Name, 0, "", player.Level, player.Portrait, StrengthDesk.Powers.Of(player).All)
        {
            Castle = (short)player.Castle.Level,
        };

    static Person Of(SeaThing neighbour) => new(neighbour.Id, Neighbours.NameOf(neighbour), Neighbours.AllianceIdOf(neighbour),
        Neighbours.AllianceOf(neighbour), (short)neighbour.Level, Neighbours.FaceOf(neighbour),
        (int)(UsualPower(neighbour.Level) * Talent(neighbour.Id, 0)));

    /// <summary>
    /// Players have about so much battle power, times the square of their castle's level. Gold levels take weeks in which they go on
    /// learning, so from there on it grows faster.
    /// </summary>
    const int Growth = 70, Golden = 30;
    const double Square = 2, OfGold = 7;

    static double UsualPower(int castle) => Growth * Golden * Golden * Math.Pow(castle / (double)Golden, castle > Golden ? OfGold : Square);

    /// <summary>The level of a castle whose lord usually is that strong.</summary>
    public static double LevelOf(double power) =>
        power / (Growth * Golden * Golden) is var part && part > 1 ? Golden * Math.Pow(part, 1 / OfGold) : Golden * Math.Sqrt(part);

    /// <summary>How far a neighbour has come, as a part of what the first of them has.</summary>
    public double Standing() => Level / (double)AllNeighbours.Max(one => one.Level);

    /// <summary>Everybody is better at something: what others of his level have, times this.</summary>
    public static double Talent(long id, int what) => 0.7 + 0.6 * ((id * 31 + what * 17) % 101) / 100;

    /// <summary>Who lives there, as long as nobody grows.</summary>
    sealed record Folk(SeaThing[] Sea, Person[] People);

    static readonly PerWorld<Folk?> _neighbours = new(() => null);

    /// <summary>All who live on this sea, by their number. Some found no room for a harbour, and talk from their ships.</summary>
    public static IReadOnlyList<Person> AllNeighbours
    {
        get
        {
            var (sea, known) = (SeaLife.All, _neighbours.Value);
            if (known?.Sea != sea) _neighbours.Value = known = new(sea, Settled(sea));
            return known.People;
        }
    }

    static Person[] Settled(SeaThing[] sea)
    {
        var harbours = sea.Where(thing => thing.IsHarbour).ToDictionary(thing => thing.Kind);
        return [.. Enumerable.Range(0, Neighbours.Count)
            .Select(i => Of(harbours.GetValueOrDefault(i) ?? SeaLife.Today(new(Occupancy.Isle, i, 5, 0, i))))];
    }
}
