namespace GaleHarbour.Server;

/// <summary>How far down the cave the player has come in a season.</summary>
public sealed class TowerRun : Stored
{
    public int Season;
    /// <summary>The floors that were taken, by their kind.</summary>
    public Dictionary<int, TowerClear> Floors = [];
    /// <summary>Results of nightmares that are over, with rewards that wait.</summary>
    public List<TowerResult> Results = [];

    /// <param name="floor">Only the nightmare's points down to this one.</param>
    public long PointsUntil(int floor = int.MaxValue) => Floors.Where(taken => taken.Key <= floor).Sum(taken => taken.Value.Points);

    /// <summary>Those that others and the player can watch again.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public IEnumerable<long> Battles => Floors.Values.SelectMany(floor => (long[])[floor.LowestBattle, floor.FastestBattle]);
}

/// <summary>A floor that was taken, and how well.</summary>
public sealed class TowerClear : Stored
{
    public int Grade, Turns;
    /// <summary>The weakest fleet that has done it.</summary>
    public long Power;
    public long LowestBattle, FastestBattle, FirstAt;
    /// <summary>What it counts in the nightmare, and what it left behind there.</summary>
    public long Points, Debuff;
    public int DebuffLevel;
}

/// <summary>Where the player stood when a nightmare ended.</summary>
public sealed class TowerResult : Stored
{
    public int Season, Rank;
    public long Points;
}
