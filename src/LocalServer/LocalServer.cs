using System.Text.Json;

namespace GaleHarbour.Server;

/// <summary>
/// Stands in for all servers that the client talks to. It has no threads: whoever runs it hands it connections and web requests
/// and steps it. It lives in a world of its own, whose clock is the servers' time.
/// </summary>
public sealed class LocalServer
{
    const float SaveEvery = 1;

    static readonly JsonSerializerOptions _json = new() { IncludeFields = true, WriteIndented = true };

    readonly World _world;
    readonly string? _file;
    readonly List<Session> _sessions = [];
    readonly List<AuthLine> _authLines = [];
    readonly PriorityQueue<Action, (DateTime At, int Number)> _later = new();
    Sea? _sea;
    int _calls;
    byte[] _saved = [];
    bool _unsaved;
    readonly bool _realTime;

    /// <param name="world">Has the tables, or borrows them.</param>
    /// <param name="file">Where the state is kept; without one it ends with the server.</param>
    public LocalServer(World world, string? file = null)
    {
        (_world, _file) = (world, file);
        using var _ = world.Enter();
        State = file != null && File.Exists(file) ? Read(file) : new();
        if (_realTime = !Clock.Stepped) Clock.StepFrom(Max(DateTime.UtcNow, DateTime.UnixEpoch.AddSeconds(State.SavedAt)));
        Accounts = new(this);
        Battles = new(this);
        Web = new(this);
        if (file != null) After(SaveEvery, SaveNowAndThen);
    }

    /// <summary>All that outlives the program.</summary>
    public State State { get; }
    public Accounts Accounts { get; }
    public Battles Battles { get; }
    public WebServer Web { get; }
    public Faults Faults { get; } = new();
    public IReadOnlyList<Session> Sessions => _sessions;

    /// <summary>Made when somebody first looks at it.</summary>
    public Sea Sea => _sea ??= new(this);

    /// <summary>New players choose their lord's face and name before anything else.</summary>
    public bool AsksForFace;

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
        if (port == Places.Auth) _authLines.Add(new(this, line));
        else _sessions.Add(new(this, line));
    }

    /// <summary>Answers a web request.</summary>
    /// <returns>Nothing when there is no such page.</returns>
    public byte[]? Ask(string path, byte[] body)
    {
        using var _ = _world.Enter();
        return Web.Answer(path, body);
    }

    /// <summary>Handles what has arrived, then what is due, then sends the answers.</summary>
    public void Step(float seconds)
    {
        using var _ = _world.Enter();
        Clock.Advance(seconds);
        if (_realTime) Clock.StepFrom(Max(DateTime.UtcNow, Clock.UtcNow));   // never back, whatever the machine's clock does
        foreach (var line in _authLines.ToArray()) Guard(line.Update);
        foreach (var session in _sessions.ToArray()) Guard(session.Receive);
        while (_later.TryPeek(out var call, out var due) && due.At <= Clock.UtcNow)
        {
            _later.Dequeue();
            Guard(call);
        }
        if (_sea != null) Guard(_sea.Update);
        foreach (var session in _sessions.ToArray()) Guard(session.Update);
        _sessions.RemoveAll(session => !session.IsOpen);
        _authLines.RemoveAll(line => !line.IsOpen);
    }

    /// <summary>Runs the call in a later step; with 0 seconds once the requests that wait now have their answers.</summary>
    public void After(float seconds, Action call) => _later.Enqueue(call, (Clock.UtcNow.AddSeconds(seconds), _calls++));

    /// <summary>Tells everybody who sees that cell of the sea.</summary>
    internal void TellSea(int x, int y, Action<Session> tell)
    {
        foreach (var session in _sessions)
            if (session.Sees(x, y)) tell(session);
    }

    /// <summary>Whoever gathers at a place, with the fleet.</summary>
    internal (Player Lord, Fleet Fleet)? Gatherer(SeaThing spot)
    {
        foreach (var lord in State.Players)
            foreach (var fleet in lord.Fleets)
                if (fleet.IsGathering && (fleet.ToX, fleet.ToY) == (spot.X, spot.Y)) return (lord, fleet);
        return null;
    }

    /// <summary>Gives a new player's isle its place: the first one in the middle, the others where there is room around it.</summary>
    internal void GivePlace(Player player)
    {
        for (var i = 0; player.IsleX == 0; i++)
        {
            var (angle, far) = (i * 2.4f, 2 * MathF.Sqrt(i));
            var (x, y) = ((int)MathF.Round(SeaChart.Home.X + far * MathF.Cos(angle)), (int)MathF.Round(SeaChart.Home.Y + far * MathF.Sin(angle)));
            if (State.Players.Exists(lord => Math.Abs(lord.IsleX - x) < 4 && Math.Abs(lord.IsleY - y) < 4) || i > 0 && !Sea.Map.IsMovableZone(x - 1, y - 1, Sea.IsleSize + 2)) continue;
            (player.IsleX, player.IsleY) = (x, y);
            _sea?.Map.SetOccupancy(x, y, Occupancy.Isle, Sea.IsleSize, false);
        }
    }

    /// <summary>Cuts all connections to the game, as a broken network does.</summary>
    public void Cut()
    {
        foreach (var session in _sessions) session.Close();
    }

    public void Save()
    {
        if (_file == null) return;
        using var _ = _world.Enter();
        try
        {
            if (Written().AsSpan().SequenceEqual(_saved)) return;
            State.SavedAt = Now;
            var state = Written();
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_file))!);
            using (var file = new FileStream(_file + ".new", OwnerOnly))
            {
                file.Write(state);
                file.Flush(true);   // on the disk before it takes the old one's place, or a power cut may leave it empty
            }
            if (File.Exists(_file)) File.Replace(_file + ".new", _file, _file + ".before");   // whole or not at all
            else File.Move(_file + ".new", _file);
            _saved = state;
            if (_unsaved) Tell(session => session.TellSavedAgain());
            _unsaved = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (_unsaved) return;
            _unsaved = true;
            Log.Error($"{_file} cannot be written, so the port will be lost when the game ends: {e.Message}");
            Tell(session => session.TellUnsaved());
        }
    }

    /// <summary>True while what players do is lost when the server ends.</summary>
    internal bool CannotSave => _unsaved;

    byte[] Written() => JsonSerializer.SerializeToUtf8Bytes(State, _json);

    void Tell(Action<Session> tell)
    {
        foreach (var session in _sessions)
            if (session.Player != null) tell(session);
    }

    /// <summary>What fails for one player must not end the server for all.</summary>
    static void Guard(Action call)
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

    /// <summary>The file holds login keys, so only its owner may read it.</summary>
    static FileStreamOptions OwnerOnly
    {
        get
        {
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            return options;
        }
    }

    static DateTime Max(DateTime a, DateTime b) => a > b ? a : b;

    /// <summary>Where the server that keeps this file is found.</summary>
    public static string? AddressIn(string file)
    {
        try
        {
            var port = JsonSerializer.Deserialize<State>(File.ReadAllBytes(file), _json)?.Ports.Web ?? 0;
            return port > 0 ? $"http://127.0.0.1:{port}" : null;
        }
        catch (Exception e) when (e is IOException or JsonException)
        {
            return null;
        }
    }

    /// <summary>Takes the last sound copy when the file is damaged, which is kept beside it.</summary>
    static State Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<State>(File.ReadAllBytes(file), _json) ?? throw new JsonException("It says nothing");
        }
        catch (JsonException damaged) when (File.Exists(file + ".before"))
        {
            Log.Error($"{file} is damaged ({damaged.Message}): kept as {file}.damaged, and the port is as it was a moment before");
            File.Move(file, file + ".damaged", true);
            File.Move(file + ".before", file);
            return Read(file);
        }
        catch (JsonException damaged)
        {
            throw new InvalidDataException($"{file} is damaged ({damaged.Message}): mend it, or move it away to begin anew", damaged);
        }
    }

    void SaveNowAndThen()
    {
        Save();
        After(SaveEvery, SaveNowAndThen);
    }
}
