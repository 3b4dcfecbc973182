namespace GaleHarbour.Server;

/// <summary>The seasons of the cave below the sea. Who has fought through its nightmare has a place in the end.</summary>
sealed class CaveSeasons(LocalServer server) : Round<TowerRun>(server)
{
    const int Id = 202, Days = 56;

    public static Season Season => Season.At(LocalServer.Now, Days);

    protected override IEnumerable<TowerRun> Of(Player player) => [player.Tower];
    protected override Term TermOf(TowerRun run) => run.Season == 0 || run.Season > Season.Number ? default : TermOf(run.Season);
    static Term TermOf(int season) => new(Id, season, Season.Of(season, Days).End);

    protected override void Close(Player player, TowerRun run)
    {
        player.Tower = new() { Season = Season.Number, Results = run.Results };
        Server.SessionOf(player).At<TowerDesk>().WakeFromNightmare();
    }

    protected override List<Ranked> RankingOf(Term term) => RankingOf((int)term.Start);
    protected override int Remembered(Term term) => 1;

    /// <summary>Who has come furthest through the nightmare.</summary>
    public List<Ranked> RankingOf(int season) => Ranked.Sorted(Server.State.Lords.Where(player => player.Tower.Season == season)
        .Select(player => new Ranked(Server.Chat.WithAlliance(Person.Of(player)), player.Tower.PointsUntil()))
        .Concat(Person.AllNeighbours.Select(who => new Ranked(Server.Chat.WithAlliance(who), PointsOf(who, season)))));

    internal static long PointsOf(Person who, int number) => Enumerable.Range(1, FloorsOf(who, number))
        .Sum(floor => 100L * floor + floor * ((who.Id * 31 + floor * 17 + number * 7) % 97));   // or many would share a place

    /// <summary>Neighbours get further with each week of the season, each as far as his fleet is good for.</summary>
    internal static int FloorsOf(Person who, int number)
    {
        const int Easiest = 8;
        var season = Season.Of(number, Days);
        var depth = Math.Max(0,
            who.Level - Easiest) * 1.2 * Math.Clamp((LocalServer.Now - season.Start) / (0.6 * (season.End - season.Start)), 0, 1);
        return (int)Math.Min(TOWER_OF_CHALLENGE_NIGHTMARE_DEBUFF_MAX, depth);
    }

    /// <summary>Who was first in a season that is over.</summary>
    public Ranked BestOf(int season) => Server.State.BestOf(Id, season)?.FirstOrDefault().Ranked ?? RankingOf(season)[0];

    protected override void Pay(Session player, TowerRun run, int place)
    {
        if (place > 0) run.Results.Add(new() { Season = run.Season, Rank = place, Points = run.PointsUntil() });
    }

    protected override object Now => Season.Number;
    protected override void Tell(Session player) => player.At<TowerDesk>().TellCave();
}
