namespace GaleHarbour.Server;

/// <summary>Midnight: what a player may do so often a day begins anew, and the chests of his daily quests are not lost.</summary>
sealed class Days(LocalServer server) : Round<Days.Run>(server)
{
    /// <summary>What a player has done on a day.</summary>
    /// <param name="Castle">By what it had in the morning is measured what the quests ask for.</param>
    internal sealed record Run(long Day, Dictionary<int, Steps> Quests, int Points, HashSet<byte> Paid, int Castle);

    protected override IEnumerable<Run> Of(Player player) =>
        [new(player.Day, player.Daily, player.DailyPoints, player.PointsPaid, player.DayCastle)];
    protected override Term TermOf(Run run) => new(0, run.Day, (run.Day + 1) * OneDay);

    protected override void Close(Player player, Run run)
    {
        player.Day = LocalServer.Now / OneDay;
        player.DayCastle = player.Castle.Level;
        player.Daily = [];
        player.DailyPoints = 0;
        player.PointsPaid = [];
        Server.SessionOf(player).BeginDay();
    }

    protected override void Pay(Session player, Run run, int place)
    {
        player.BringLeftovers("UI_QUEST_DAILY_QUESTS", player.At<StepsDesk>().Earned(run));
        Server.Alliances.HandOut(player.Player!, run.Day);
    }

    protected override object Now => LocalServer.Now / OneDay;
    protected override void Tell(Session player)
    {
        player.TellDay();
        player.At<MastersDesk>().TellWhoAsks();   // each day others do
        player.At<SeaDesk>().ShowRichPlaces();
        if (player.MyAlliance is { } mine) player.At<AllianceDesk>().SendAlliance(mine, quietly: true);   // its cellar takes something again
    }
}
