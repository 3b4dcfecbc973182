namespace GaleHarbour.Server;

/// <summary>
/// The seasons of the arena, with a day of rest between them. The prize for a place waits in the arena as long as the next season.
/// </summary>
sealed class ArenaSeasons(LocalServer server) : Round<ArenaRun>(server)
{
    const int Id = 201, Days = 28, Rest = 1;

    /// <summary>The season that runs; on the day between two of them the next one.</summary>
    public static Season Season => Season.Next(LocalServer.Now, Days, Rest);
    static Season Of(int number) => Season.Of(number, Days, Rest);

    protected override IEnumerable<ArenaRun> Of(Player player) => [player.Arena];
    /// <summary>A season that is not on the calendar yet counts as none: the file has come from another clock.</summary>
    protected override Term TermOf(ArenaRun run) => run.Season == 0 || run.Season > Season.Number ? default : TermOf(run.Season);
    static Term TermOf(int season) => new(Id, season, Of(season).End);

    protected override void Close(Player player, ArenaRun run) => player.Arena = new()
    {
        Season = Season.Number, Fights = run.Fights, Bought = run.Bought, Deck = run.Deck, VisitAt = run.VisitAt, Result = run.Result,
    };

    protected override List<Ranked> RankingOf(Term term) => RankingOf((int)term.Start);
    protected override int Remembered(Term term) => 1;

    public List<Ranked> RankingOf(int season) => Ranked.Sorted(Server.State.Lords
        .Where(player => player.Arena.Season == season && (player.Arena.Battles > 0 || player.Arena.Points > 0))
        .Select(player => new Ranked(Server.Chat.WithAlliance(Person.Of(player)), player.Arena.Points))
        .Concat(Person.AllNeighbours.Select(who => new Ranked(Server.Chat.WithAlliance(who), PointsOf(who, season)))));

    /// <summary>
    /// Neighbours fight their way up through the season, each as well as he can. Whoever comes meets his equals there, at every castle.
    /// </summary>
    public static long PointsOf(Person who, int number)
    {
        const int ForTheBest = 1500, Luck = 190;
        const double Steep = 4;
        var season = Of(number);
        var share = Math.Clamp((LocalServer.Now - season.Start) / (double)(season.End - season.Start), 0, 1);
        return (long)(share * (ForTheBest * Math.Pow(who.Standing(), Steep) + (who.Id * 37 + number * 53) % Luck));
    }

    /// <summary>Who was first in a season that is over.</summary>
    public Ranked BestOf(int season) => Server.State.BestOf(Id, season)?.FirstOrDefault().Ranked ?? RankingOf(season)[0];

    protected override void Pay(Session player, ArenaRun run, int place)
    {
        if (place == 0) return;
        if (run.Result is { } old) player.BringLeftovers("UI_BATTLEFIELD_TITLE", PrizeOf(old));
        if (place == 1) Server.State.FirstMates[run.Season] = [.. player.At<ArenaDesk>().MyMates];
        if (place == 1 && Server.Chat.Find(player.Player!.Uid) is { } best)
            Server.Chat.Say(Chat.All, null, "", $"4&0&{Server.Id}&0&{best.Name}&0&{best.Alliance}", eCHAT_TYPE.CHATTYPE_MERIDIA);
        player.Player!.Arena.Result = new() { Season = run.Season, Rank = place, Points = run.Points };
    }

    public static IEnumerable<(int Kind, int Count)> PrizeOf(ArenaResult result) =>
        (GD_Reward.Ref.m_table_reward.FirstOrDefault(row => result.Rank >= row.pvpRankMin && result.Rank <= row.pvpLimitRank)?.items ?? [])
        .Select(item => (item.itemKind, item.itemCnt));

    /// <summary>Seconds until the season ends, or the next one begins.</summary>
    static long Left => (Season is var season && season.Runs(LocalServer.Now) ? season.End : season.Start) - LocalServer.Now;
    static bool IsNear => Left <= 3600;

    protected override object Now => Season is var season ? (season.Number, season.Runs(LocalServer.Now), IsNear) : default;
    protected override void Tell(Session player) => player.At<ArenaDesk>().TellArena();
    protected override void Announce()
    {
        const string Begins = "0", Ends = "1", WillBegin = "2", WillEnd = "3";
        var runs = Season.Runs(LocalServer.Now);
        Server.Chat.SayTurn(IsNear ? $"{(runs ? WillEnd : WillBegin)}&{(Left + 59) / 60 * 60}" : runs ? Begins : Ends,
            eCHAT_TYPE.CHATTYPE_MERIDIA);
    }
}
