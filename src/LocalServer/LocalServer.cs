using System.Collections.Concurrent;

namespace GaleHarbour.Server;

/// <summary>
/// Stands in for all servers that the client talks to. It has no threads: whoever runs it hands it connections and web requests
/// and steps it. It lives in a world of its own, whose clock is the servers' time.
/// </summary>
public sealed partial class LocalServer
{
    /// <summary>Seconds after which a player's orders are saved, and what goes on by itself: that is lived through again anyway.</summary>
    const float SaveEvery = 1, SaveAllEvery = 60;

    readonly World _world;
    readonly SaveFile? _file;
    readonly List<Session> _sessions = [];
    readonly List<AuthLine> _authLines = [];
    readonly PriorityQueue<Action, (DateTime At, int Number)> _later = new();
    Sea? _sea;
    int _calls;
    DateTime _saveAt, _saveAllAt;
    bool _ordered;

    /// <summary>A player has asked for something, or was told something, that must still be so after a crash.</summary>
    internal void Ordered() => Home._ordered = true;

    /// <param name="world">Has the tables, or borrows them.</param>
    /// <param name="file">Where the state is kept; without one it ends with the server.</param>
    /// <param name="tables">Fills the tables meanwhile. A state that is looked at without them would count as damaged.</param>
    public LocalServer(World world, string? file = null, Task? tables = null) : this(world, file, null, tables) { }

    /// <param name="home">Of a sea where harbours are only guests: the server to which they belong.</param>
    LocalServer(World world, string? file, LocalServer? home, Task? tables = null)
    {
        (_world, _home) = (world, home);
        using var _ = world.Enter();
        _file = file == null ? null : new(file);
        IsRealTime = !Clock.Stepped;
        var state = home?.State.Abroad ?? _file?.Read();
        tables?.GetAwaiter().GetResult();
        for (var isSound = false; !isSound;)
            try
            {
                State = state ?? new();
                Begin();
                Faults = home?.Faults ?? new();
                Accounts = home?.Accounts ?? new(this);
                Contest = home?.Contest ?? new(this);
                Battles = new(this);
                Divers = new(this);
                Chat = new(this);
                Gossip = new(this);
                Ambitions = new(this);
                Alliances = new(this);
                Wars = new(this);
                Markets = new(State);
                (Marches, Rallies) = (new(this), new(this));
                Cities = new(this);
                Patrols = new(this);
                Merchants = new(this);
                Bosses = new(this);
                Lures = new(this);
                JointBattles = new(this);
                Murmurs = new(this);
                Rounds = new(this);
                Web = new(this);
                isSound = true;
            }
            catch (Exception e) when (_file?.Refuse(e) == true)
            {
                _later.Clear();
                state = _file.Read();
            }
    }

    /// <summary>It goes by the machine's clock, not by the steps of a test.</summary>
    internal bool IsRealTime { get; }

    /// <summary>All that outlives the program.</summary>
    public State State { get; }
    public Accounts Accounts { get; }
    public Battles Battles { get; }
    public Divers Divers { get; }
    public Chat Chat { get; }
    /// <summary>The neighbours who talk there.</summary>
    public Gossip Gossip { get; }
    internal Ambitions Ambitions { get; }
    public Alliances Alliances { get; }
    internal Wars Wars { get; }
    internal Markets Markets { get; }
    public Marches Marches { get; }
    public Rallies Rallies { get; }
    public Cities Cities { get; }
    public Patrols Patrols { get; }
    internal Merchants Merchants { get; }
    public Bosses Bosses { get; }
    public Lures Lures { get; }
    public JointBattles JointBattles { get; }
    public Murmurs Murmurs { get; }
    /// <summary>Days, weeks and seasons.</summary>
    internal Rounds Rounds { get; }
    public WebServer Web { get; }
    public Faults Faults { get; }
    /// <summary>Which newer files of tables the clients shall use, where they have them: 7 is "x_7.txt" in place of "x.txt".</summary>
    public int[] TableVersions { get; set; } = [];
    public IReadOnlyList<Session> Sessions => _sessions;

    /// <summary>Made when somebody first looks at it.</summary>
    public Sea Sea
    {
        get
        {
            if (_sea != null) return _sea;
            using var _ = _world.Enter();
            return _sea = new(this);
        }
    }

    /// <summary>Players may give orders in the chat that try something out: each of them gets whatever he wants.</summary>
    public bool ObeysChat;

    /// <summary>New players choose their lord's face and name before anything else.</summary>
    public bool AsksForFace;

    /// <summary>When it is not 0, the calendar of presents goes on after so many minutes, so that one can look at it.</summary>
    public int MinutesOfADay;

    /// <summary>Changes the port that new players get; a test can begin with a grown one.</summary>
    public Action<Player>? Settle;

    /// <summary>The luck of the sea; a test can bring its own.</summary>
    public Random Chance = new();

    /// <summary>Where the client finds the parts of this server.</summary>
    public Places Places = new("http://127.0.0.1:8080", 9000, 9001);

    /// <summary>Settles the sea on another thread, so that nobody waits for it at the first look.</summary>
    internal Task Prepare() => Task.Run(() =>
    {
        using var _ = _world.Enter();
        return SeaLife.All.Length;
    });

    /// <summary>Unix time, in seconds.</summary>
    public static long Now => new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();

    /// <summary>Takes a connection to one of the server's ports.</summary>
    public void Accept(ILine line, int port)
    {
        using var _ = _world.Enter();
        if (port == Places.Auth)
        {
            MakeRoom(_authLines.Where(each => each.IsOpen), each => each.Close());
            _authLines.Add(new(this, line));
        }
        else
        {
            MakeRoom(Everybody.Where(session => session is { IsOpen: true, Player: null }), session => session.Close());
            _sessions.Add(new(this, line));
        }

        // A process that may open no file any more cannot go on; and nobody keeps the others out by staying at the door
        static void MakeRoom<T>(IEnumerable<T> atDoor, Action<T> letGo)
        {
            const int Most = 150;
            if (atDoor.Count() >= Most) letGo(atDoor.First());
        }
    }

    /// <summary>Answers a web request.</summary>
    /// <param name="said">Is given the answer, now or in a later step; nothing when there is no such page.</param>
    public void Ask(string path, byte[] body, Action<byte[]?> said)
    {
        using var _ = _world.Enter();
        Web.Answer(path, body, said);
    }

    /// <summary>Runs what takes long, for who steps the server; without it nobody else does anything meanwhile.</summary>
    public Action<Action, Action>? Helper;

    /// <summary>
    /// Does something that would hold up all others beside the game, and then goes on in a step: also when it has failed, which is logged.
    /// </summary>
    internal void Beside(Action job, Action then)
    {
        Exception? fault = null;
        if (Home.Helper is { } helper) helper(Try, () => _done.Enqueue(GoOn));
        else
        {
            Try();
            GoOn();
        }

        void Try()
        {
            try
            {
                job();
            }
            catch (Exception e)
            {
                fault = e;
            }
        }

        void GoOn()
        {
            if (fault != null) Log.Error($"{fault}");
            then();
        }
    }

    readonly ConcurrentQueue<Action> _done = new();

    /// <summary>Lives through the time that has passed, handles what has arrived, and sends the answers.</summary>
    public void Step(float seconds)
    {
        using var _ = _world.Enter();
        Clock.Advance(seconds);
        FollowTime(from: Clock.UtcNow);
        StepTo(Clock.UtcNow);
        if (_file == null || Clock.UtcNow < (_ordered ? _saveAt : _saveAllAt)) return;
        _saveAt = Clock.UtcNow.AddSeconds(SaveEvery);
        _saveAllAt = Clock.UtcNow.AddSeconds(SaveAllEvery);
        Save();
        _ordered = CannotSave;
    }

    void StepTo(DateTime now)
    {
        using var _ = _world.Enter();
        LiveUntil(now);
        Rounds.Update();   // nobody meets a day that is over
        foreach (var session in _sessions) Guard(session.Wake);
        while (_done.TryDequeue(out var then)) Guard(then);
        foreach (var line in _authLines.ToArray()) Guard(line.Update);
        foreach (var session in _sessions.ToArray()) Guard(session.Receive);
        GoOn();
        Guard(Murmurs.Update);
        foreach (var session in _sessions.ToArray()) Guard(session.Update);
        _abroad?.StepTo(now);
        Player[] left = [.. _sessions.Where(session => !session.IsOpen).Select(session => session.Player).OfType<Player>()];
        _sessions.RemoveAll(session => !session.IsOpen);
        foreach (var player in left) Guard(() => Alliances.TellPresence(player));
        _authLines.RemoveAll(line => !line.IsOpen);
    }

    /// <summary>Runs the call in a later step; with 0 seconds once the requests that wait now have their answers.</summary>
    public void After(float seconds, Action call) => _later.Enqueue(call, (Clock.UtcNow.AddSeconds(seconds), _calls++));

    /// <summary>Tells everybody who sees that cell of the sea.</summary>
    internal void TellSea(int x, int y, Action<Session> tell)
    {
        foreach (var session in _sessions)
            if (session.At<SeaDesk>().Sees(x, y)) tell(session);
    }

    /// <summary>Whoever sees a fleet, and the lord who counts it among his own, wherever he looks.</summary>
    internal void TellSea(Fleet fleet, long lord, Action<Session> tell)
    {
        foreach (var session in _sessions)
            if (session.At<SeaDesk>().Sees(fleet) || session.IsInPort && session.Me.Uid == lord) tell(session);
    }

    /// <summary>All fleets that can be seen.</summary>
    internal IEnumerable<Sight> AtSea() => State.Players.SelectMany(lord => lord.Voyages,
        Sight.Of).Concat(State.Marches.Select(Sight.Of).Concat(State.Rallies.Select(Rallies.Seen)).OfType<Sight>()).Concat(Merchants.AtSea)
        .Concat(Lures.Seen);

    /// <summary>Whoever gathers at a place, with their fleets: one lord, or several of an alliance.</summary>
    internal Captain[] Gatherers(SeaThing spot) =>
        Captain.Of(this, fleet => fleet.IsGathering && (fleet.ToX, fleet.ToY) == (spot.X, spot.Y));
    internal Captain? Gatherer(SeaThing spot) => Gatherers(spot).FirstOrDefault();
    /// <summary>A place that was rich when those who gather there have set out stays so until they leave.</summary>
    internal int BonusOf(SeaThing spot) =>
        Gatherers(spot).Select(there => there.Fleet.Bonus).FirstOrDefault(bonus => bonus != null) ?? Sea.BonusOf(spot, Now);
    /// <summary>All cells where somebody gathers, for who asks about many.</summary>
    internal HashSet<(int X, int Y)> Gathered() =>
        [.. Captain.Of(this, fleet => fleet.IsGathering).Select(there => (there.Fleet.ToX, there.Fleet.ToY))];
    /// <summary>Somebody gathers there under a flag that others heed, or only newcomers do, who have driven nobody away.</summary>
    internal bool IsInPeace(SeaThing spot)
    {
        var there = Gatherers(spot);
        return Array.Exists(there, gatherer => gatherer.Session?.Player is { } lord && lord.Works.Exists(work => work.End > Now
                && (work.Type, work.Kind) == (eCOMMAND_TYPE.ITEM_PERIOD_USE, GameDefine.GATHERERS_TRUCE_ITEM_KIND)))
            || there.Length > 0 && Array.TrueForAll(there, gatherer => gatherer is { Session.Player.IsNewcomer: true, Fleet.HasTaken: false });
    }

    /// <summary>Gives a new player's isle its place: the first one in the middle, the others where there is room around it.</summary>
    internal void GivePlace(Player player)
    {
        for (var i = 0; player.IsleX == 0; i++)
        {
            var (angle, far) = (i * 2.4f, 2 * MathF.Sqrt(i));
            var x = (int)MathF.Round(SeaChart.Home.X + far * MathF.Cos(angle));
            var y = (int)MathF.Round(SeaChart.Home.Y + far * MathF.Sin(angle));
            if (State.Players.Exists(lord => Math.Abs(lord.IsleX - x) < 4 && Math.Abs(lord.IsleY - y) < 4)) continue;
            // The first harbour of a new world need not wait for its sea
            if ((i > 0 || _sea != null || State.Players.Count > 1) && (!Sea.Map.IsMovableZone(x - 1, y - 1, Sea.IsleSize + 2)
                || Alliances.IsForeign(null, x, y, Sea.IsleSize))) continue;   // nobody begins among strangers
            (player.IsleX, player.IsleY) = (x, y);
            _sea?.Map.SetOccupancy(x, y, Occupancy.Isle, Sea.IsleSize, false);
            ShowIsle(player);
        }
    }

    /// <summary>Cuts all connections to the game, as a broken network does.</summary>
    public void Cut()
    {
        foreach (var session in Everybody) session.Close();
    }

    public void Save()
    {
        if (_file == null) return;
        using var _ = _world.Enter();
        try
        {
            _file.Write(State, _lived);
            if (CannotSave) Tell(session => session.TellSavedAgain());
            CannotSave = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (CannotSave) return;
            CannotSave = true;
            Log.Error($"The port cannot be saved and will be lost when the game ends: {e.Message}");
            Tell(session => session.TellUnsaved());
        }
    }

    /// <summary>Opens and closes the shops of all who play now.</summary>
    public void SetShops(bool open) => Tell(session => session.At<ShopDesk>().TellShops(open));

    /// <summary>What players do is lost when the server ends.</summary>
    internal bool CannotSave { get; private set; }
    /// <summary>What players had done before cannot be read any more.</summary>
    internal bool HasLostAll => _file is { Lost: true };
    /// <summary>Somebody has read that.</summary>
    internal bool HasToldLoss { get; set; }

    /// <summary>Where all is kept; nothing when it is not.</summary>
    internal string? Folder => _file?.Folder;

    void Tell(Action<Session> tell)
    {
        foreach (var session in _sessions)
            if (session.Player != null) tell(session);
    }

    /// <summary>What fails for one player must not end the server for all.</summary>
    internal static void Guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
        }
    }

    /// <summary>
    /// The servers' time goes on from where it was saved, by as much as the machine's clock has gone on since: that one may have been
    /// wrong. The first step lives through what was missed.
    /// </summary>
    void Begin()
    {
        State.Renew();
        State.Prove();
        // A clock that is not behind the game's own time is right now, whatever it was when that was saved
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        var away = State.SavedByClock == 0 || now >= State.SavedAt ? 0 : Math.Max(0, now - State.SavedByClock);
        FollowTime(from: DateTime.UnixEpoch.AddSeconds(State.SavedAt + away));
        var saved = DateTime.UnixEpoch.AddSeconds(State.SavedAt);
        _lived = IsAbroad ? Home._lived : State.SavedAt > 0 && saved < Clock.UtcNow ? saved : Clock.UtcNow;
    }

    /// <summary>Goes with the machine's clock, but never back: works and fleets would wait for the time to come again.</summary>
    void FollowTime(DateTime from)
    {
        if (IsRealTime) Clock.StepFrom(DateTime.UtcNow > from ? DateTime.UtcNow : from);
    }
}
