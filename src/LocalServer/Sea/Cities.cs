using static GaleHarbour.GameDefine.eCHAT_TYPE;
using static GaleHarbour.GameDefine.eTRADECITY_OCCUPATION;
using static GaleHarbour.GameDefine.eTRADECITY_STATE_NOTICE;

namespace GaleHarbour.Server;

/// <summary>The cities of the sea, the alliances that hold them, and the wars by which they change hands.</summary>
public sealed class Cities(LocalServer server)
{
    public const int HighestToll = 20;
    const int Hour = 3600, KeptDays = 7, KeptEvents = 30;
    /// <summary>Seconds between two wars for a city, and between two attacks in one.</summary>
    const int Peace = 6 * Hour, SoonFight = 60, LateFight = 150, Unseen = 600;
    /// <summary>The neighbours' alliances hold one each; the nearest city is free, so nobody takes a toll of beginners.</summary>
    const int Free = 1;
    /// <summary>How strong the citizens of Brackhaven are: no fleet beats them alone.</summary>
    const int FreeCity = 22;
    /// <summary>So many cities a neighbours' alliance keeps.</summary>
    const int Enough = 2;
    /// <summary>In one war of so many it sails with all that it has; else the captain of the harbour drives it off.</summary>
    const int InEarnest = 20;

    static readonly int[] _firstTolls = [4, 2, 3, 5, 1, 6];

    public IReadOnlyList<City> All
    {
        get
        {
            if (server.State.Cities.Count < Towns.Count()) Found();
            return server.State.Cities;
        }
    }

    public City? Find(int kind) => All.FirstOrDefault(city => city.Kind == kind);

    /// <summary>A city as the target of a voyage: its quay.</summary>
    public SeaThing? PlaceOf(int kind) =>
        server.Sea.Map.Ports.TryGetValue(kind, out var quay) && Markets.Row(kind) is { Type: not TOWER_OF_CHALLENGE_CITY_TYPE }
        ? new(Occupancy.TradeCity, kind, 0, (int)quay.X, (int)quay.Y) : null;
    public City? At(int x, int y) => All.FirstOrDefault(city => PlaceOf(city.Kind) is { } quay && (quay.X, quay.Y) == (x, y));

    IEnumerable<int> Towns => server.Sea.Map.Ports.Keys.Where(kind => Markets.Row(kind) is { Type: not TOWER_OF_CHALLENGE_CITY_TYPE });

    /// <summary>Also those that a newer map has more than the one that was played on.</summary>
    void Found()
    {
        var (now, alliances) = (LocalServer.Now, server.Alliances.All);
        foreach (var (i, kind) in Towns.Order().Index())
        {
            if (server.State.Cities.Exists(city => city.Kind == kind)) continue;
            var city = new City { Kind = kind, Since = now - Peace * i / 12 };
            for (var day = now / OneDay - KeptDays + 1; day < now / OneDay; day++)   // people have always traded here
                city.Days.Add(new() { Day = day, Count = Usual(i, server.Chance.Next(Quiet, Busy)) });
            if (i >= Free && i - Free < _firstTolls.Length && alliances.ElementAtOrDefault(i - Free) is { } holder)
            {
                city.Holder = holder.Id;
                city.Toll = _firstTolls[i - Free];
                city.TollAt = now - OneDay;
                city.Captain = Strongest(holder)?.Id ?? 0;
                foreach (var day in city.Days) day.Toll = city.Toll;
            }
            server.State.Cities.Add(city);
        }
    }

    // ---- trade

    /// <summary>What the alliance that holds a city takes, in percent.</summary>
    public int TollOf(int kind) => Find(kind) is { Holder: not 0 } city ? city.Toll : 0;

    /// <summary>Books a trade; the toll goes to the alliance that holds the city.</summary>
    public void Book(int kind, long count, long price)
    {
        if (Find(kind) is not { } city) return;
        TakeToll(city, count, price);
        var day = LastDays(city)[^1];
        day.Count += count;
        day.Silver += count * price;
        day.Toll = TollOf(kind);
    }

    void TakeToll(City city, long count, long price) =>
        server.Alliances.Find(city.Holder)?.Tax += count * ((price * city.Toll + 99) / 100);

    /// <summary>What a city's goods are worth today, one with the other.</summary>
    long UsualPrice(int kind) =>
        (long)(Markets.Row(kind)?.dictValues.Keys.Select(good => server.Markets.Price(kind, good)).DefaultIfEmpty().Average() ?? 0);

    /// <summary>What others trade on a day, before it is known how large the city is.</summary>
    const int Quiet = 120, Busy = 400;

    /// <param name="place">The city's place among all: the later ones are larger.</param>
    static long Usual(int place, int goods) => goods * (2 + place) / 2;

    /// <summary>The trade up to today: people trade on every day, whether a player does or not, and pay their toll.</summary>
    public List<City.Trade> LastDays(City city)
    {
        var (today, place) = (LocalServer.Now / OneDay, server.State.Cities.IndexOf(city));
        for (var day = Math.Max(today - KeptDays, city.Days.LastOrDefault()?.Day ?? 0) + 1; day <= today; day++)
        {
            // Of a generator whose neighbouring seeds are strangers: else each day had as much more than the one before
            var goods = new WellRandom.Random((int)day * 31 + city.Kind).Range(Quiet, Busy);
            var usual = Usual(place, goods);
            city.Days.Add(new() { Day = day, Count = usual, Toll = TollOf(city.Kind) });
            TakeToll(city, usual, UsualPrice(city.Kind));
        }
        city.Days.RemoveRange(0, Math.Max(0, city.Days.Count - KeptDays));
        return city.Days;
    }

    public void SetToll(City city, int toll, string who)
    {
        Note(city, new() { Type = City.Event.NewToll, Who = who, Before = city.Toll, After = toll });
        (city.Toll, city.TollAt) = (toll, LocalServer.Now);
        Tell(city);
    }

    static void Note(City city, City.Event what)
    {
        what.At = LocalServer.Now;
        city.Log.Insert(0, what);
        if (city.Log.Count > KeptEvents) city.Log.RemoveAt(KeptEvents);
    }

    // ---- war

    /// <summary>How long a stage lasts.</summary>
    public static long Length(eTRADECITY_OCCUPATION stage) => stage switch
    {
        eTRADECITY_OCCUPATION_BATTLE_WAIT => TableConstData.Instance.CONST_CITY_OCCUPATION_BATTLE_WAIT_TIME,
        eTRADECITY_OCCUPATION_BATTLE_ACTION => TableConstData.Instance.CONST_TRADECITY_CAPTURE_KEEP_MINUTE * 60,
        _ => Peace,
    };

    /// <summary>When the next stage begins, and when the next fleet comes.</summary>
    internal static IEnumerable<long> Dues(City city) =>
        [city.Since + Length(city.Stage), city.IsAtWar ? city.NextFight : long.MaxValue];

    internal void Update()
    {
        foreach (var city in All)
        {
            LastDays(city);   // each day's toll is for who holds it then
            var overdue = LocalServer.Now - city.Since - Length(city.Stage);
            if (overdue < 0) Muster(city);   // ships that have held out to the end may leave with it
            // After days in which nobody was there the wars come one after the other, not all at once
            if (overdue > Unseen && city.Stage == eTRADECITY_OCCUPATION_PEACE)
            {
                city.Since = LocalServer.Now - server.Chance.Next(Peace);
                Tell(city);
            }
            else if (overdue >= 0) GoOn(city);
            if (city.IsAtWar && city.NextFight <= LocalServer.Now) Attack(city);
        }
    }

    /// <summary>A player commands a harbour as long as his ships are there; then an ally does who stays, or the claim is over.</summary>
    void Muster(City city)
    {
        if (city.Captain is 0 or >= SeaThing.FirstId) return;
        var there = Inside(city);
        if (Array.Exists(there, captain => captain.Id == city.Captain)) return;
        city.Captain = there.FirstOrDefault()?.Id ?? 0;
        if (there.Length == 0) city.Challenger = 0;
        Tell(city);
    }

    void GoOn(City city)
    {
        var (ends, held) = (city.IsAtWar, city.Holder);
        if (ends) EndWar(city);
        (city.Stage, city.Since) = (city.Stage switch
        {
            eTRADECITY_OCCUPATION_PEACE => eTRADECITY_OCCUPATION_BATTLE_WAIT,
            eTRADECITY_OCCUPATION_BATTLE_WAIT => eTRADECITY_OCCUPATION_BATTLE_ACTION,
            _ => eTRADECITY_OCCUPATION_PEACE,
        }, LocalServer.Now);
        city.NextFight = LocalServer.Now + server.Chance.Next(SoonFight / 3, SoonFight);
        if (city.IsAtWar) city.HeldOut = 0;
        if (city.IsAtWar) SayToAll(city, CITYOCCUPATION_WAR_START);
        else if (city.Stage == eTRADECITY_OCCUPATION_BATTLE_WAIT)
            SayToAll(city, CITYOCCUPATION_REMAIN_TIME, facts: $"{Length(city.Stage) / 60}&0");
        TellOfWar(city, ends ? OCCUPY_RELAY_END : OCCUPY_RELAY_SUCCESS_NONE, "", "", "", held);   // also who has tried
        if (ends) city.Challenger = 0;
        Tell(city);
    }

    void EndWar(City city)
    {
        if (city.Challenger != 0 && server.Alliances.Find(city.Challenger) is { } winner)
        {
            if (server.Alliances.Find(city.Holder) is { } loser)
            {
                loser.Taken.Add(city.Kind);   // once had is had
                server.Alliances.Note(loser, eGUILD_LOG_TYPE.eGUILD_LOG_BATTLE_LOSE_TRADECITY, winner.Name, kind: city.Kind);
            }
            city.Holder = winner.Id;
            city.Toll = Math.Max(1, city.Toll);
            city.TollAt = 0;
            if (!HasPlayers(winner)) LeaveOthers(winner, city);
            if (winner.Taken.Add(city.Kind)) server.Alliances.Tell(winner, session => session.At<AllianceDesk>().TellConquest(winner));
            bool HadIt(City other) => other.Holder == winner.Id || winner.Taken.Contains(other.Kind);
            if (All.Where(other => Markets.Row(other.Kind) is { Type: 1 }).All(HadIt)) Rule(winner);
            Note(city, new() { Type = City.Event.Taken, Who = winner.Name });
            server.Alliances.Note(winner, eGUILD_LOG_TYPE.eGUILD_LOG_BATTLE_WIN_TRADECITY, Markets.Row(city.Kind)?.Name ?? "",
                kind: city.Kind);
            var lord = server.Alliances.LeaderOf(winner)?.Name ?? "";
            TellOfWar(city, OCCUPY_RELAY_WIN, winner.Tag, lord, "");
            SayToAll(city, CITYOCCUPATION_RELAY_WIN, winner.Tag, lord, $"-1&0&{winner.Id}&0");
        }
        else SayToAll(city, CITYOCCUPATION_WAR_END);
        foreach (var player in server.State.Players) server.SessionOf(player).At<CitiesDesk>().LeaveCity(city);
    }

    /// <summary>These decide for themselves how many cities they want.</summary>
    static bool HasPlayers(Alliance alliance) => alliance.Members.Keys.Any(id => id < SeaThing.FirstId);

    /// <summary>Neighbours keep no more cities than they can guard: for a new one they give up what they have had longest.</summary>
    void LeaveOthers(Alliance winner, City taken)
    {
        static long Since(City city) => city.Log.Find(what => what.Type == City.Event.Taken)?.At ?? 0;
        foreach (var city in All.Where(city => city.Holder == winner.Id && city != taken && !city.IsAtWar).OrderByDescending(Since)
            .Skip(Enough - 1).ToArray()) GiveUp(city);
    }

    /// <summary>Then everything begins anew.</summary>
    void Rule(Alliance winner)
    {
        winner.Taken.Clear();
        CitiesDesk.Remember(server.State, winner);
        foreach (var player in server.State.Players) server.SessionOf(player).At<CitiesDesk>().Bless(winner);
        server.Chat.Say(Chat.All, server.Alliances.LeaderOf(winner), "", type: CHATTYPE_CONQUEST_COMPLETE);
    }

    /// <summary>
    /// A neighbour's fleet tries to get into the harbour. Alliances that have enough cities come only for those that they have not had yet.
    /// </summary>
    void Attack(City city)
    {
        city.NextFight = LocalServer.Now + server.Chance.Next(SoonFight, LateFight);
        bool Wants(Alliance alliance) => !HasPlayers(alliance) && !alliance.Taken.Contains(city.Kind)
            || All.Count(other => other != city && other.Inside == alliance.Id) < Enough;
        Alliance[] willing =
            [.. server.Alliances.All.Where(alliance => alliance.Id >= SeaThing.FirstId && alliance.Id != city.Inside && Wants(alliance))];
        if (willing.Length == 0) return;
        var attackers = willing[server.Chance.Next(willing.Length)];
        if (Someone(attackers) is not { } attacker) return;
        if (Inside(city).Length > 0)
        {
            Storm(city, attackers, attacker, [new(attacker.Id, new(), null, null) { Lord = FleetOf(attacker) }]);
            return;
        }
        var defender = server.Chat.Find(city.Captain);
        var strength = defender == null ? 0.5 : defender.Power / (double)Math.Max(1, attacker.Power + defender.Power);
        if (MeansIt(attackers, city) && server.Chance.NextDouble() > strength) Enter(city, attackers, attacker, defender?.Name ?? "");
        else HoldOut(city, defender?.Name ?? "", attacker.Name);
    }

    /// <summary>That an alliance has done it again is news of its own.</summary>
    void HoldOut(City city, string defender, string attacker)
    {
        var held = server.Alliances.Find(city.Inside);
        city.HeldOut++;
        TellOfWar(city, held != null && city.HeldOut > 1 ? OCCUPY_RELAY_SUCCESS_DEFEND_CONSECUTIVELY : OCCUPY_RELAY_SUCCESS_DEFEND,
            held?.Tag ?? "", defender, attacker);
    }

    /// <summary>Everybody fights for his own city, and for one of nobody's where he has too few.</summary>
    bool MeansIt(Alliance alliance, City city) => city.Holder == alliance.Id
        || city.Inside == 0 && All.Count(other => other.Inside == alliance.Id) < Enough
        || new Random((int)(city.Since + alliance.Id * 31 + city.Kind)).Next(InEarnest) == 0;

    /// <summary>The players' fleets in the harbour.</summary>
    internal Captain[] Inside(City city) => Captain.Of(server, fleet => CitiesDesk.IsIn(fleet, city));

    /// <summary>
    /// Ships fight their way into the harbour, or are driven off. Players who have won lie there from now on, until others drive them out
    /// or the war ends; neighbours who have helped them sail home.
    /// </summary>
    internal void Storm(City city, Alliance by, Person leader, Captain[] attackers)
    {
        var inside = Inside(city);
        ReportLord[] guards = [.. GuardsOf(city), .. inside.Select(guard => guard.Lord!)];
        var battle = server.Battles.Fight([.. attackers.Select(attacker => attacker.Lord!)], guards);
        foreach (var guard in inside) guard.Session?.At<CitiesDesk>().HaveHeld(guard, battle, attackers[0].Lord!);
        foreach (var attacker in attackers) attacker.Session?.At<CitiesDesk>().HaveStormed(city, attacker, battle, guards[0]);
        if (battle.AttackerWins)
        {
            Enter(city, by, leader, guards[0].Name);
            return;
        }
        var held = server.Alliances.Find(city.Inside);
        HoldOut(city, guards[0].Name, leader.Name);
        SayToAll(city, CITYOCCUPATION_DEFENCE_SUCCES, held?.Tag ?? "", guards[0].Name,
            $"0&0&{held?.Id ?? 0}&{battle.Sides.Id}&{by.Tag}&{leader.Name}");
    }

    /// <summary>A neighbour with his ships, as he comes to a city.</summary>
    static ReportLord FleetOf(Person lord) =>
        Neighbours.AtSea(Neighbours.HomeOf(lord.Id) ?? new(Occupancy.Isle, 0, lord.Level, 0, 0), lord.Level)
        with { Name = lord.Name, Image = lord.Face, Guild = lord.Alliance };

    /// <summary>
    /// Who lies in the harbour of a city beside the players' fleets, the captain first; where nobody does, the citizens man their own ships.
    /// </summary>
    internal ReportLord[] GuardsOf(City city)
    {
        if (server.Chat.Find(city.Captain) is { IsNeighbour: true } captain)
            return [FleetOf(captain),
                .. server.Alliances.Of(captain.Id) is { } allies && Strongest(allies, captain) is { } other
                    ? [FleetOf(other)] : (ReportLord[])[]];
        if (Inside(city).Length > 0) return [];
        var level = Math.Min(4 + city.Kind, FreeCity);
        return [Neighbours.AtSea(new(Occupancy.Isle, 0, level, 0, 0), level)
            with { Name = NameOf(city), Guild = "" }];
    }

    Person? Strongest(Alliance alliance, Person? but = null) => server.Alliances.Members(alliance).Select(each => each.Person)
        .Where(person => person.IsNeighbour && person.Id != but?.Id).MaxBy(person => person.Power);

    Person? Someone(Alliance alliance)
    {
        Person[] lords = [.. server.Alliances.Members(alliance).Select(each => each.Person).Where(person => person.IsNeighbour)];
        return lords.Length == 0 ? null : lords[server.Chance.Next(lords.Length)];
    }

    internal void TellLeaving(City city, Person lord) => SayToAll(city, CITYOCCUPATION_SAIL_BACK, lord.Alliance, lord.Name);

    static string NameOf(City city) => NTextManager.Instance.GetText(Markets.Row(city.Kind)?.Name ?? "");

    /// <summary>Somebody has beaten who was in the harbour, and is there now.</summary>
    void Enter(City city, Alliance by, Person lord, string foe)
    {
        if (city.Inside != by.Id)
            SayToAll(city, CITYOCCUPATION_STRUGGLE, by.Tag, lord.Name,
                foe == NameOf(city) ? "" : $"{server.Alliances.Find(city.Inside)?.Tag}&{foe}");   // its citizens stay
        (city.Challenger, city.Captain, city.HeldOut) = (by.Id == city.Holder ? 0 : by.Id, lord.Id, 0);
        TellOfWar(city, foe == "" ? OCCUPY_RELAY_SUCCESS_OCCUPY : OCCUPY_RELAY_SUCCESS_ATTACK, by.Tag, lord.Name, foe);
        Tell(city);
    }

    internal void GiveUp(City city)
    {
        server.Alliances.Find(city.Holder)?.Taken.Add(city.Kind);
        (city.Holder, city.Captain) = (0, 0);
        Tell(city);
    }

    // ---- what is told

    internal void Tell(City city)
    {
        foreach (var session in server.Sessions)
            if (session.Player != null) session.At<CitiesDesk>().Send(city);
    }

    /// <summary>
    /// The chat tells everybody how a war begins and ends, and of battles that can be watched. Such a line names the city in place of a
    /// speaker. Only the last news of a city stands there, and none that nobody was there to hear: between them people talk.
    /// </summary>
    void SayToAll(City city, eCHAT_TYPE what, string alliance = "", string lord = "", string facts = "")
    {
        server.Chat.Forget(Chat.All, line => line.From == city.Kind);
        if (server.Watching.Any()) server.Chat.Say(Chat.All, new(city.Kind, lord, 0, alliance, 0, 0, 0) { IsCity = true }, "", facts, what);
    }

    /// <summary>Those hear of a war who see the city, or whose alliance is in it, or held it until now.</summary>
    void TellOfWar(City city, eTRADECITY_STATE_NOTICE what, string alliance, string lord, string foe, long held = 0)
    {
        var quay = server.Sea.Map.GetTradePortPosition(city.Kind);
        foreach (var session in server.Sessions)
            if (session.Player is { } player && (session.At<SeaDesk>().LooksAt((int)quay.X, (int)quay.Y)
                || server.Alliances.Of(player.Uid)?.Id is { } mine && (mine == city.Holder || mine == city.Challenger || mine == held)))
                session.At<CitiesDesk>().TellOfWar(city, what, alliance, lord, foe);
    }
}
