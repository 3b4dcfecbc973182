namespace GaleHarbour.Server;

/// <summary>Somebody who can talk: a player, or a neighbour of the sea.</summary>
public sealed record Person(long Id, string Name, long AllianceId, string Alliance, short Level, short Face, int Power)
{
    public bool IsNeighbour => Id >= SeaThing.FirstId;

    public static Person Of(Player player) =>
        new(player.Uid, player.Name, 0, "", player.Level, player.Portrait, StrengthDesk.Powers.Of(player).All);

    static Person Of(SeaThing neighbour) => new(neighbour.Id, Neighbours.NameOf(neighbour), Neighbours.AllianceIdOf(neighbour),
        Neighbours.AllianceOf(neighbour), (short)neighbour.Level, Neighbours.FaceOf(neighbour),
        (int)(70 * neighbour.Level * neighbour.Level * Talent(neighbour.Id, 0)));   // as players of that castle have it

    /// <summary>Everybody is better at something: what others of his level have, times this.</summary>
    public static double Talent(long id, int what) => 0.7 + 0.6 * ((id * 31 + what * 17) % 101) / 100;

    static readonly PerWorld<Person[]> _neighbours = new(Settled);

    /// <summary>All who live on this sea. Some found no room for a harbour, and talk from their ships.</summary>
    public static IReadOnlyList<Person> AllNeighbours => _neighbours.Value;

    static Person[] Settled()
    {
        var harbours = SeaLife.All.Where(thing => thing.IsHarbour).ToDictionary(thing => thing.Kind);
        return [.. Enumerable.Range(0, Neighbours.Count).Select(i => Of(harbours.GetValueOrDefault(i) ?? new(Occupancy.Isle, i, 5, 0, i)))];
    }
}
