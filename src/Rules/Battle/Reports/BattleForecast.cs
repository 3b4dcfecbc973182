namespace GaleHarbour;

/// <summary>What can be expected of a battle: it is fought a few times beforehand, each time with other luck.</summary>
public static class BattleForecast
{
    public enum Odds { Lost, Even, Costly, Easy }

    /// <summary>A victory is easy up to so many wounded and dead, as a share of the crews.</summary>
    const double Easy = 0.15;

    const int Hunter = -1;

    /// <summary>So many battles tell what is likely, and all of them what hardly ever happens.</summary>
    const int Few = 5;
    public const int Many = 20;

    static readonly int[] Seeds = [0x51A3C7, 0x2D94E1B, 0x7B13A5D, 0x19C6E37, 0x4EA95B2,
        0x34995EC, 0x307D947, 0xB95CA2, 0x3E988A5, 0x3DCC4E4, 0x3537187, 0x11CC651, 0x128A4D4,
        0x1CB0B65, 0x364F58C, 0x1BBA3B6, 0x5F4EC0, 0x3FCF93, 0x2226D3A, 0x2F744DE];

    /// <summary>Whether these ships are enough for a monster.</summary>
    public static Odds Of(IEnumerable<ReportShip> fleet, NrMonsterDataInfo monster) => Of(fleet, ReportLord.Of(monster));

    /// <summary>Whether they are enough for a lord's fleet, when nobody dies of it.</summary>
    public static Odds Of(IEnumerable<ReportShip> fleet, ReportLord defender)
    {
        var attacker = new ReportLord(Hunter, "", 1, [.. fleet]);
        return attacker.Ships.Length == 0 ? Odds.Lost : Of(attacker, Tries(attacker, [defender]), battle => battle.AttackerWins);
    }

    /// <summary>Whether a lord would hold his port, or his fleet its place, against whoever comes.</summary>
    public static Odds OfDefence(ReportLord defender, ReportLord attacker) =>
        Of(defender, Tries(attacker, [defender]), battle => !battle.AttackerWins);

    /// <summary>The same battle with other luck each time.</summary>
    public static IEnumerable<FoughtBattle> Tries(ReportLord attacker, ReportLord[] defenders, int times = Few) =>
        Seeds.Take(times).Select(seed => FoughtBattle.Try(new(Encounter.IdOf(seed, 0), [attacker], defenders) { IsHunt = true }));

    static Odds Of(ReportLord lord, IEnumerable<FoughtBattle> battles, Predicate<FoughtBattle> isWon)
    {
        int won = 0, crew = 0, left = 0;
        foreach (var battle in battles)
        {
            if (isWon(battle)) won++;
            foreach (var losses in lord.Ships.SelectMany(battle.Losses).Concat(battle.Losses(lord)))
                (crew, left) = (crew + losses.Survived + losses.Injured + losses.Dead, left + losses.Survived);
        }
        return won == 0 ? Odds.Lost : won < Few ? Odds.Even : left < (1 - Easy) * crew ? Odds.Costly : Odds.Easy;
    }

    /// <summary>The best ships first. Each fights the same enemy alone: what counts is how much she leaves of him, and he of her.</summary>
    public static IEnumerable<T> Ranked<T>(IEnumerable<T> ships, Func<T, ReportShip> ready)
    {
        var all = ships.Select(ship => (Ship: ship, Ready: ready(ship))).ToArray();
        if (all.Length < 2) return all.Select(each => each.Ship);
        var enemy = new ReportLord(Hunter - 1, "", 1, [all.MaxBy(each => each.Ready.Power).Ready with { Uid = 2, Sound = 1 }]);
        return [.. all.OrderByDescending(each => Seeds.Take(3).Sum(seed => Duel(each.Ready with { Uid = 1 }, seed)))
            .ThenByDescending(each => each.Ready.Power).Select(each => each.Ship)];

        double Duel(ReportShip ship, int seed)
        {
            var battle = FoughtBattle.Try(new(Encounter.IdOf(seed, 0), [new(Hunter, "", 1, [ship])], [enemy]) { IsHunt = true });
            double Hands(ReportShip of) => battle.Losses(of)
                .Sum(left => left.Survived) / Math.Max(1.0, of.Crew.Sum(troops => troops.Count));
            double Left(ReportShip of) => battle.Sound(of) * Hands(of);
            return Left(ship) - Left(enemy.Ships[0]);
        }
    }
}
