namespace GaleHarbour.Server;

/// <summary>Races, the week's work and all else that the calendar of the festivals brings.</summary>
sealed class Festivities(LocalServer server) : Round<FestivalScore>(server)
{
    /// <summary>So long one can look at what is over.</summary>
    const int Shown = 14 * OneDay;

    protected override IEnumerable<FestivalScore> Of(Player player) => player.Scores.Where(score => !score.IsSettled);
    protected override Term TermOf(FestivalScore score) =>
        new(score.Id, score.Start, FestivalCalendar.Find(score.Id, score.Start)?.End ?? 0);

    protected override void Close(Player player, FestivalScore score)
    {
        score.IsSettled = true;
        player.Scores.RemoveAll(old => old.IsSettled && old.Start < LocalServer.Now - Shown);
    }

    protected override List<Ranked> RankingOf(Term term) =>
        FestivalCalendar.Find(term.Id, term.Start) is { } festival ? RankingOf(festival) : [];
    protected override int Remembered(Term term) => int.MaxValue;

    /// <summary>What is over stays as it was paid, though the neighbours grow. Older harbours have kept the leaders alone.</summary>
    public List<Ranked> RankingOf(Festival festival)
    {
        if (festival.Best == 0) return [];
        if (Server.State.BestOf(festival.Id, festival.Start) is { Count: > PastRound.Shown } kept)
            return [.. kept.Select(one => one.Ranked)];
        var players = from player in Server.State.Lords
                      from score in player.Scores
                      where (score.Id, score.Start) == (festival.Id, festival.Start)
                      select new Ranked(Server.Chat.WithAlliance(Person.Of(player)), score.Points);
        // The week is the sum of its days.
        Festival[] parts = festival.Id != FestivalCalendar.WholeWeek ? [festival] : [.. Enumerable.Range(1, FestivalCalendar.WorkDays)
            .Select(day => FestivalCalendar.DayOfWork(FestivalCalendar.WeekOf(festival.Start), day))];
        var neighbours = Person.AllNeighbours.Select(who => new Ranked(Server.Chat.WithAlliance(who),
            parts.Sum(part => PointsOf(who, part))));
        return Ranked.Sorted(players.Concat(neighbours).Where(one => one.Value >= festival.Values.ElementAtOrDefault(2)));
    }

    /// <summary>The neighbours do their part, each at his own pace, as far as the time has run; the first of them are up early.</summary>
    static long PointsOf(Person who, Festival festival)
    {
        const double BeforeBreakfast = 0.1;
        if (LocalServer.Now < festival.Start) return 0;
        var share = BeforeBreakfast
            + (1 - BeforeBreakfast) * Math.Min(1, (LocalServer.Now - festival.Start) / (double)(festival.End - festival.Start));
        // Strength grows by a part of what somebody has
        var best = festival.Type == GameDefine.eCOMBINE_EVENT_TYPE.EVENT_FIGHT_POWER ? who.Power * festival.Best / 100 : festival.Best;
        return festival.Possible((long)(share * Eagerness(who.Id, festival) * best), who.Level);
    }

    /// <summary>From 0 to 1; few do very much.</summary>
    static double Eagerness(long who, Festival festival)
    {
        var luck = (ulong)who * 0x9E3779B97F4A7C15 ^ (ulong)(festival.Season * 1000 + festival.Id) * 0xC2B2AE3D27D4EB4F;
        luck = (luck ^ luck >> 29) * 0xBF58476D1CE4E5B9;
        var part = (luck >> 40) / (double)(1 << 24);
        return part * part;
    }

    protected override void Pay(Session player, FestivalScore score, int place)
    {
        if (FestivalCalendar.Find(score.Id, score.Start) is not { } festival) return;
        player.BringLeftovers(festival.Name, festival.For(score.Castle).Take(score));
        if (Array.Find(festival.Places, prize => prize.Best <= place && place <= prize.Worst) is { } prize)
            player.At<MailDesk>().Deliver(new Mail { Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_RACE_TITLE",
                Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Text = "SYSTEM_MAIL_RACE_TEXT",
                Facts = { new(festival.Name, IsKey: true), new($"{place}"), new($"{score.Points:N0}") } }.With(prize.Gifts));
    }

    protected override object Now =>
        string.Join(' ', FestivalCalendar.At(LocalServer.Now).Select(festival => (festival.Id, festival.Start)));
    protected override void Tell(Session player) => player.At<FestivalsDesk>().TellFestivals();
}
