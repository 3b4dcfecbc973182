using static GaleHarbour.GameDefine;

namespace GaleHarbour.Server;

/// <summary>
/// What comes up from the deep and is too much for anybody alone. All lords strike at it, each when he likes, neighbours too;
/// whoever took part when it is beaten has his share.
/// </summary>
public sealed partial class Bosses(LocalServer server)
{
    const int Hour = 3600, Stay = 2 * Hour;
    /// <summary>One a day for each lord who can do something about it, soon after he has come.</summary>
    const int Round = 20 * Hour, Soon = 240;
    /// <summary>Whoever comes when so little of its stay is left has not had his chance.</summary>
    const int Late = Hour / 2;
    /// <summary>Cells from his harbour.</summary>
    const int Far = 13;
    /// <summary>Seconds between two neighbours who sail against it: without players they are a little too few.</summary>
    const int NextSoon = 100, NextLate = 260;
    /// <summary>Neighbours who care.</summary>
    const int Hunters = 12;

    /// <summary>When the next one comes; 0 while nobody is here who could hurt it.</summary>
    long _comes;

    public List<Boss> All => server.State.Bosses;
    public Boss? At(int x, int y) => All.Find(boss => (boss.X, boss.Y) == (x, y));
    public Boss? At(Fleet fleet) => fleet.Story == 0 ? At(fleet.ToX, fleet.ToY) : null;
    public static NrMonsterDataInfo RowOf(Boss boss) => TableMonsterInfo.Instance.Get(boss.Kind)!;

    internal IEnumerable<SeaThing> Standing => All.Select(PlaceOf);
    internal static SeaThing PlaceOf(Boss boss) => new(boss.Alliance == 0 ? Occupancy.RaidMonster : Occupancy.MermaidIsleRaidMonster,
        boss.Kind, RowOf(boss).MonsterLevel, boss.X, boss.Y);
    /// <summary>Of those that all lords fight.</summary>
    internal int Count => All.Count(boss => boss.Alliance == 0);

    /// <summary>From which castle on a lord hears of them.</summary>
    internal static int Lowest => Kinds.Min(row => row.MonsterLevel);
    static List<NrMonsterDataInfo> Kinds => TableMonsterInfo.Instance.Get(eMONSTER_CATEGORY.MONSTER_WORLDBOSS);

    internal void Update()
    {
        RaiseSirens();
        foreach (var boss in All.ToArray())
        {
            if (boss.NextStrike <= LocalServer.Now) SendHunter(boss);
            if (boss.End <= LocalServer.Now) End(boss);
        }
        if (All.Find(boss => boss.Alliance == 0) is { } there)
        {
            if (there.End - LocalServer.Now > Late)
                foreach (var player in server.Watching) player.NextBoss = there.Start + Round;
            return;
        }
        var lord = server.Watching.Where(player => player.IsleX > 0 && player.Castle.Level >= Lowest && player.NextBoss <= LocalServer.Now)
            .MaxBy(player => player.Castle.Level);
        if (lord == null) _comes = 0;
        else if (_comes == 0) _comes = LocalServer.Now + Soon;
        else if (_comes <= LocalServer.Now) Rise(lord);
    }

    /// <summary>The strongest that a lord can do anything about comes up near his harbour.</summary>
    internal void Rise(Player lord)
    {
        var (castle, now) = (lord.Castle.Level, LocalServer.Now);
        _comes = 0;
        var row = Kinds.Where(kind => kind.MonsterLevel <= castle).MaxBy(kind => kind.MonsterLevel);
        if (row == null || server.Sea.Room(lord.IsleX, lord.IsleY, Far, SeaThing.BossSize) is not var (x, y)) return;
        Show(new() { Kind = row.MonsterKind, X = x, Y = y, End = now + Stay });
        Say(null, $"0&{row.MonsterKind}");
        TellCount();
    }

    void Show(Boss boss)
    {
        var now = LocalServer.Now;
        boss.Id = server.State.NextId();
        boss.Health = RowOf(boss).MonsterHP;
        boss.Start = now;
        boss.NextStrike = now + NextSoon;
        All.Add(boss);
        var place = PlaceOf(boss);
        server.Sea.Raise(place);
        server.TellSea(boss.X, boss.Y, session => session.At<SeaDesk>().SendThing(place));
    }

    void TellCount()
    {
        foreach (var session in server.Sessions)
            if (session.Player != null) session.At<BossesDesk>().SendBossCount();
    }

    /// <param name="facts">What has happened, by its number in the chat, and what it is about.</param>
    void Say(Person? lord, string facts) => server.Chat.Say(Chat.All, lord, "", facts, eCHAT_TYPE.CHATTYPE_WORLDBOSS);

    // ---- the fight

    /// <summary>A neighbour sails against it.</summary>
    void SendHunter(Boss boss)
    {
        boss.NextStrike += server.Chance.Next(NextSoon, NextLate);
        var allies = server.Alliances.Find(boss.Alliance)?.Members;
        SeaThing[] near =
        [
            .. SeaLife.All.Where(thing => thing.IsHarbour && allies?.ContainsKey(thing.Id) != false
                && server.Marches.AreHome(thing))
                .OrderBy(home => Math.Abs(home.X - boss.X) + Math.Abs(home.Y - boss.Y)).Take(Hunters),
        ];
        if (near.Length == 0) return;
        var home = near[Math.Min(server.Chance.Next(near.Length), server.Chance.Next(near.Length))];   // some are keener than others
        var strength = RowOf(boss).MonsterLevel - server.Chance.Next(4);
        server.Marches.Send(home, strength, (boss.X, boss.Y), 0, CommandFor(boss), eFIELD_MOVE_GOTO.GOTO_BATTLE);
    }

    static eFIELD_COMMAND_TYPE CommandFor(Boss boss) =>
        boss.Alliance == 0 ? eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS : eFIELD_COMMAND_TYPE.BATTLE_MERMAID;
    public static bool IsStrike(Fleet fleet) => fleet.Command is eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS or eFIELD_COMMAND_TYPE.BATTLE_MERMAID;

    internal void Strike(March march)
    {
        if (At(march.Fleet) is { } boss && Neighbours.AtSea(march) is { } lord) Strike(boss, [lord], isShown: false);
    }

    /// <summary>Lords who sail together share what they do by their strength.</summary>
    /// <param name="isShown">Somebody will want to watch it.</param>
    /// <returns>The battle, and what each lord has taken of its health.</returns>
    internal (FoughtBattle Battle, Dictionary<long, long> Done) Strike(Boss boss, ReportLord[] lords, bool isShown)
    {
        var foe = ReportLord.Of(RowOf(boss), boss.Health);
        var battle = isShown ? server.Battles.Fight(lords, [foe], isHunt: true)
            : FoughtBattle.Try(new(Encounter.NewId(server.Chance, 1), lords, [foe]) { IsHunt = true });
        var taken = battle.AttackerWins ? boss.Health
            : Math.Clamp(foe.Ships[0].Durability - battle.Durability(foe.Ships[0]), 0, boss.Health - 1);
        var (isFirst, power) = (boss.Damage.Count == 0, Math.Max(1, lords.Sum(lord => lord.Power)));
        boss.Health -= taken;
        var done = lords.ToDictionary(lord => lord.Uid, lord => (long)(taken * (lord.Power / (double)power)));
        foreach (var (lord, damage) in done) boss.Damage[lord] = boss.Damage.GetValueOrDefault(lord) + damage;
        if (isFirst && boss.Alliance == 0) Say(null, $"2&{lords[0].Name}");
        if (boss.Health == 0) End(boss, lords[0], taken, battle.Sides.Id);
        else server.TellSea(boss.X, boss.Y, session => session.At<BossesDesk>().SendBoss(boss, SeaDesk.MonsterIsHurt));
        return (battle, done);
    }

    /// <summary>It is beaten, or has had enough of them.</summary>
    void End(Boss boss, ReportLord? killer = null, long blow = 0, long battle = 0)
    {
        All.Remove(boss);
        server.Sea.Sink(PlaceOf(boss));
        var how = killer == null ? SeaDesk.MonsterHasLeft : SeaDesk.MonsterIsDefeated;
        server.TellSea(boss.X, boss.Y, session => session.At<BossesDesk>().SendBoss(boss, how));
        if (killer != null)
            foreach (var player in server.State.Players.Where(player => boss.Damage.ContainsKey(player.Uid)))
                server.SessionOf(player).At<FightsDesk>().CountBeaten(RowOf(boss));
        if (boss.Alliance != 0)
        {
            EndSiren(boss, killer != null);
            return;
        }
        Say(null, killer == null ? "3" : $"1&{killer.Name}");
        TellCount();
        foreach (var player in server.State.Players.Where(player => boss.Damage.ContainsKey(player.Uid)))
            server.SessionOf(player).At<BossesDesk>().TellOfEnd(boss, killer, blow, battle);
    }

    /// <summary>All who took part, the best first.</summary>
    internal static KeyValuePair<long, long>[] Ranking(Boss boss) => [.. boss.Damage.OrderByDescending(lord => lord.Value)];
}
