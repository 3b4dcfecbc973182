using static GaleHarbour.GameDefine;

namespace GaleHarbour.Server;

/// <summary>Secret orders: two kinds come round by the clock, the third is each player's own.</summary>
sealed class OrderRounds(LocalServer server) : Round<SecretOrders>(server)
{
    const int Leaders = 50;

    protected override IEnumerable<SecretOrders> Of(Player player) => player.Orders.Where(orders => orders.HasBegun);
    protected override Term TermOf(SecretOrders orders) => new(orders.Type, orders.Start, orders.End + 1);
    protected override void Close(Player player, SecretOrders orders) => player.Orders.Remove(orders);

    protected override List<Ranked> RankingOf(Term term) => RankingOf(term.Id, term.Start, term.End - 1);

    /// <summary>The neighbours carry out orders, too: each at his own pace, as far as the time has run.</summary>
    public List<Ranked> RankingOf(int type, long start, long end)
    {
        var share = Math.Clamp((LocalServer.Now - start) / (double)Math.Max(1, end - start), 0, 1);
        var players = from player in Server.State.Lords
                      from orders in player.Orders
                      where (orders.Type, orders.Start) == (type, start)
                      select new Ranked(Server.Chat.WithAlliance(Person.Of(player)), orders.Points);
        var neighbours = Person.AllNeighbours.Select(who => new Ranked(Server.Chat.WithAlliance(who),
            (long)(share * Zeal(who.Id, start) * who.Standing()) / 5 * 5));
        return [.. Ranked.Sorted(players.Concat(neighbours)).Take(Leaders)];
    }

    /// <summary>The points that the strongest neighbour has at the end of a round; the others have their part.</summary>
    static long Zeal(long who, long round) => (who * 7919 + round / 60 * 104729) % 300;

    protected override void Pay(Session player, SecretOrders orders, int place)
    {
        var steps = TableNewSecretMissionRewardInfo.Instance.Get(SecretOrdersDesk.KindOf(orders.Type, orders.Start))?._listRewardItems
            ?? [];
        player.BringLeftovers($"UI_SECRET_MISSION_MAINTITLE{orders.Type}",
            steps.Take(orders.Level).Where((_, i) => !orders.Paid.Contains(i + 1)).SelectMany(step => step)
                .Select(item => player.At<SecretOrdersDesk>().Grown(item.itemKind, item.itemCnt)));
        if (TableNewSecretMissionRankRewardInfo.Instance.Get(orders.Type)?.Find(row => row._rankMin <= place && place <= row._rankMax
            && orders.Points >= row._rankrankPointMin) is { } prize && place > 0)
            player.At<MailDesk>().Deliver(new Mail { Category = eMAIL_CATEGORY.NOTICE, Title = "SYSTEM_MAIL_ORDERS_TITLE",
                Sender = "SYSTEM_MAIL_FROM_HARBOURMASTER", Text = "SYSTEM_MAIL_ORDERS_TEXT",
                Facts = { new($"{place}"), new($"{orders.Points}") } }
                .With(prize._listRewardItems.Select(item => (item.itemKind, item.itemCnt))));
    }

    protected override object Now =>
        (SecretOrdersDesk.StartOf(SecretOrdersDesk.Ordinary), SecretOrdersDesk.StartOf(SecretOrdersDesk.Urgent));
    protected override void Tell(Session player) => player.At<SecretOrdersDesk>().TellNewOrders();
}
