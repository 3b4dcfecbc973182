namespace GaleHarbour.Server;

// The notice board, and the daily roll-call.
public sealed partial class Alliances
{
    /// <summary>What the neighbours' own alliances have had on their boards for a while.</summary>
    static readonly Dictionary<string, (string Title, string Text)[]> _notices = new()
    {
        ["FOX"] = [("Crabs", "Three crabs were sunk before breakfast. Whoever it was: we are proud, and we want the recipe."),
            ("Research first", "Bring something every day. A crate is a crate, even if it fell off another ship.")],
        ["TID"] = [("Every day", "Roll-call, one gift for the research, one hand for a neighbour. In this order, then supper.")],
        ["OAK"] = [("Slowly", "Nobody sails alone against anything larger than himself. Ask. We have time.")],
        ["STR"] = [("The vote", "Onward it is, 5 to 4. Where to is put to the vote tomorrow.")],
        ["WRN"] = [("UP EARLY", "Who is up early helps first. Who helps first sings first. Sorry, neighbours.")],
        ["KRK"] = [("Manners", "We knock before we board. Twice, if it is raining.")],
    };

    internal void PinUp(Alliance alliance, Person writer, string title, string text, long before = 0)
    {
        var notice = new AllianceNotice
        {
            Id = State.NextId(), At = LocalServer.Now - before, Who = writer.Name, Rank = alliance.Members[writer.Id].Rank,
            Writer = writer.Id, Face = writer.Face, Title = title, Text = text,
        };
        alliance.Notices.Insert(0, notice);
        if (alliance.Notices.Count > GuildLimits.Notices) alliance.Notices.RemoveAt(GuildLimits.Notices);
    }

    void PinUpFirst(Alliance alliance)
    {
        if (LeaderOf(alliance) is not { } leader) return;
        foreach (var (title, text) in _notices.GetValueOrDefault(alliance.Tag, []))
            PinUp(alliance, leader, title, text, OneDay * (1 + leader.Id % 3));
    }

    // ---- roll-call

    internal static long Today => LocalServer.Now / OneDay * OneDay;

    /// <summary>When he last answered the roll. Neighbours come at their own hour, sooner when they are called.</summary>
    public static long Answered(Alliance alliance, Person person, AllianceMember member) =>
        Answered(alliance, person, member, LocalServer.Now);

    static long Answered(Alliance alliance, Person person, AllianceMember member, long now)
    {
        if (!person.IsNeighbour) return member.Answered;
        const int Hurry = 900;
        var today = now / OneDay * OneDay;
        var hour = HourOf(person, today);
        if (alliance.RollCalled >= today) hour = Math.Min(hour, alliance.RollCalled + person.Id * 37 % Hurry);
        if (hour > now) hour -= OneDay;
        return hour >= member.Joined + OneDay ? hour : 0;   // nobody is called on his first day
    }

    /// <summary>When a neighbour comes on a day, if nobody calls him.</summary>
    static long HourOf(Person neighbour, long day)
    {
        const int Awake = 20 * 3600;
        return day + neighbour.Id * 7919 % Awake;
    }

    /// <summary>
    /// When a neighbour was here last; now, if he is. He keeps his hours, but he is here when he joins, speaks, answers the roll, sends
    /// ships out or tells of prices.
    /// </summary>
    /// <param name="met">When somebody has had to do with him besides.</param>
    internal long SeenAt(Person neighbour, long met = 0)
    {
        const int Stays = 900;
        var (now, alliance) = (LocalServer.Now, Of(neighbour.Id));
        var hour = HourOf(neighbour, Today);
        List<long> moments =
            [met, server.Chat.SpokeAt(neighbour.Id), server.Marches.SailedAt(neighbour.Id), hour > now ? hour - OneDay : hour];
        if (alliance?.Members.GetValueOrDefault(neighbour.Id) is { } member)
            moments.AddRange([member.Joined, Answered(alliance, neighbour, member),
                .. alliance.Quotes.Values.Where(told => told.Who == neighbour.Name).Select(told => told.Quote.At)]);
        var last = moments.Max();
        return neighbour.Id / 7 % 3 != 0 || _called.Contains(neighbour.Id) || now - last < Stays ? now : last;
    }

    internal static bool MayAnswer(AllianceMember member) => LocalServer.Now >= member.Joined + OneDay && member.Answered < Today;

    internal void Answer(Alliance alliance, Player player)
    {
        var member = alliance.Members[player.Uid];
        (member.Answered, member.Presents) = (LocalServer.Now, 0);
        HandOut(alliance);
    }

    /// <summary>
    /// Whoever answered today gets what is due, by mail, as soon as enough members are there; what more of them earn comes in one letter
    /// when the day is over.
    /// </summary>
    internal void HandOut(Alliance alliance)
    {
        foreach (var player in State.Players)
            if (alliance.Members.TryGetValue(player.Uid, out var member) && member.Presents == 0)
                HandOut(alliance, player, LocalServer.Now);
    }

    /// <summary>A day is over: he gets what those have earned him who came after he had left.</summary>
    internal void HandOut(Player player, long day)
    {
        if (Of(player.Uid) is { } alliance) HandOut(alliance, player, (day + 1) * OneDay - 1);
    }

    void HandOut(Alliance alliance, Player player, long now)
    {
        var (member, today) = (alliance.Members[player.Uid], now / OneDay * OneDay);
        if (member.Answered < today) return;
        var here = Members(alliance).Count(each => Answered(alliance, each.Person, each.Member, now) >= today);
        NrGuildAttendanceReward[] due = [.. TableGuildAttendanceReward.Instance.GetAll().Values
            .OrderBy(tier => tier._attendanceMemberNum).TakeWhile(tier => tier._attendanceMemberNum <= here)];
        if (member.Presents >= due.Length) return;
        var (desk, before) = (server.SessionOf(player).At<MailDesk>(), member.Presents);
        member.Presents = due.Length;
        desk.Give("SYSTEM_MAIL_ROLLCALL_TITLE", "SYSTEM_MAIL_ROLLCALL_TEXT", 0, [.. due.Skip(before)
            .SelectMany(tier => tier._listRewardItem).Where(item => item.itemKind > 0)
            .Select(item => desk.Grown(item.itemKind, item.itemCnt))], joins: true);
    }
}
