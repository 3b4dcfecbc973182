using System.Runtime.InteropServices;
using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>
/// A client without a window and the local server, stepped together in the test's own thread, used and read as a player would.
/// Its world is the thread's world until it is disposed.
/// </summary>
public sealed class TestClient : IDisposable
{
    const float Frame = 1 / 30f;

    /// <summary>The tables, loaded once for all tests.</summary>
    static readonly Lazy<World> _tables = new(() =>
    {
        var world = new World();
        using var _ = world.Enter();
        Log.Sink = (_, _) => { };
        DataLoad.Run();
        return world;
    });

    readonly World _world;
    readonly World.Back _before;
    readonly HeadlessBackend _window = new();
    readonly List<TestClient> _together;
    readonly List<string> _errors = [], _expected = [];

    public TestClient() : this(null) { }

    /// <param name="friend">Another player on the same server; stepping one steps both.</param>
    /// <param name="ownTables">For a test in which the game data changes: it is read again, which must not reach the other tests.</param>
    /// <param name="file">Where the server keeps its state; without one it is forgotten.</param>
    /// <param name="hour">Of the day.</param>
    public TestClient(TestClient? friend, bool ownTables = false, string? file = null, double hour = 0)
    {
        _world = new(ownTables ? null : _tables.Value);
        _before = _world.Enter();
        Log.Sink = Hear;
        Clock.StepFrom(friend?.In(() => Clock.UtcNow) ?? new DateTime(2030, 1, 1).AddHours(hour));
        Display.Backend = _window;
        Server = friend?.Server ?? OtherServer(file, Clock.UtcNow);
        INet.Now = Net = new(Server);
        _together = friend?._together ?? [];
        _together.Add(this);
    }

    public LocalServer Server { get; }
    public List<string> Logged { get; } = [];
    internal ServerNet Net { get; }

    /// <summary>Names an error that the test brings about: any other that is logged fails it in the end.</summary>
    /// <param name="part">Of what is logged.</param>
    public void Expect(string part) => _expected.Add(part);

    void Hear(LogLevel level, string line)
    {
        lock (Logged) Logged.Add(line);
        if (level == LogLevel.Error) lock (_errors) _errors.Add(line);
    }

    public void Dispose()
    {
        _together.Remove(this);
        _before.Dispose();
        var failsAnyway = Marshal.GetExceptionPointers() != 0;   // its own reason must not be lost
        var unheard = _errors.Where(error => !_expected.Exists(error.Contains)).ToList();
        if (!failsAnyway && unheard.Count > 0) Assert.Fail($"Errors were logged:\n{string.Join('\n', unheard)}");
    }

    /// <summary>Runs something in this client's world, while another client's is the thread's.</summary>
    public T In<T>(Func<T> call)
    {
        using var _ = _world.Enter();
        return call();
    }
    public void In(Action call) => In(() =>
    {
        call();
        return true;
    });

    /// <summary>Starts the game, as the program does for a player.</summary>
    public void Launch() => In(() =>
    {
        Art.Makers.Register();
        return GameMain.Launch();
    });

    /// <summary>Starts the game, signs a player in and waits until the port is theirs.</summary>
    public void EnterPort(string player)
    {
        KestroURL.S3URL = "http://here/";
        Templates.Register();
        GameScene.Register();
        Launch();
        SignIn(player);
    }

    /// <summary>The same, and on to the sea map.</summary>
    public void EnterSea(string player)
    {
        EnterPort(player);
        Run(2);
        Tap("Button_Convert");
        Until(() => FieldStage._InitComplete);
        Run(2);
    }

    /// <summary>From the title to the port.</summary>
    public void SignIn(string player) => Until(() =>
    {
        var dialog = GameFramework.Instance.FindLoginDlg();
        if (dialog is { AsksPlayer: true }) dialog.LogIn(player, "sea");
        return GameMain.IsTerritoryStage && dialog is not { Visible: true };
    }, 120);

    public void Run(float seconds)
    {
        for (; seconds > Frame / 2; seconds -= Frame) Step();
    }

    /// <summary>Runs until something is so, and fails when it takes too long.</summary>
    public void Until(Func<bool> condition, float atMost = 30)
    {
        for (var left = atMost; !In(condition); left -= Frame)
        {
            if (left < 0)
                Assert.Fail($"Still not so after {atMost} s. The last that was logged:\n{string.Join('\n', Logged.TakeLast(10))}");
            Step();
        }
    }

    /// <summary>Taps a control as soon as it can be tapped; fails when it does not come, or something else covers it for good.</summary>
    public void Tap(string name) => Tap(() => Find(name), () => Node.FindActive(name) != null);
    public void Tap(Node node) => Tap(() => node, () => true);

    public bool CanTap(Node node) => In(() => node.OnInScene && IsFree(node));

    void Tap(Func<Node> control, Func<bool> isThere)
    {
        const float Patience = 5;
        for (var left = Patience; left > 0 && !In(() => isThere() && IsFree(control())); left -= Frame)
            Step();
        var (pixel, inTheWay) = In(() => Aim(control()));
        Assert.True(inTheWay == null, $"{inTheWay} takes the taps on {In(control)}");
        Tap(pixel);
    }

    static bool IsFree(Node node) => Aim(node) is { InTheWay: null, Pixel: var pixel } && UiCamera.TakesTap(pixel);

    /// <summary>Where a control is on the screen, and what would take a tap there in its place.</summary>
    public static (Vector2 Pixel, string? InTheWay) Aim(Node node)
    {
        var middle = Widget.BoundsOf(node) is { } box ? node.ToWorld(new(box.X + box.Width / 2, box.Y + box.Height / 2, 0)) : node.Pos;
        if (UiCamera.Of(node.Layer) is not { } eye) return (default, "Whatever hides its layer");
        var at = eye.Camera.WorldToScreen(middle);
        var pixel = new Vector2(at.X, at.Y);
        var hit = UiCamera.At(pixel);
        var above = hit;
        while (above != null && above != node) above = above.Parent;
        return (pixel, above != null ? null : hit?.ToString() ?? "Nothing");
    }

    /// <summary>Taps a place of the port's scene.</summary>
    public void Tap(Vector3 place)
    {
        var at = In(() => GameCameraController.Instance!.GetCamera(GameCameraController.CameraLayerType.C1)!.WorldToScreen(place));
        Tap(new Vector2(at.X, at.Y));
    }

    /// <param name="meanwhile">What happens while the finger is down.</param>
    public void Tap(Vector2 pixel, Action? meanwhile = null)
    {
        foreach (var kind in (ReadOnlySpan<InputKind>)[InputKind.PointerMoved, InputKind.PointerDown, InputKind.PointerUp])
        {
            if (kind == InputKind.PointerUp && meanwhile != null) In(meanwhile);
            _window.Send(new(kind, pixel));
            Step();
        }
    }

    /// <summary>Moves the mouse without pressing it.</summary>
    public void Point(Vector2 pixel)
    {
        _window.Send(new(InputKind.PointerMoved, pixel));
        Step();
    }

    /// <summary>Taps a control twice in one frame, as where frames are long.</summary>
    public void DoubleTap(string name)
    {
        var (pixel, inTheWay) = In(() => Aim(Find(name)));
        Assert.Null(inTheWay);
        for (var tap = 0; tap < 2; tap++)
        {
            _window.Send(new(InputKind.PointerDown, pixel));
            _window.Send(new(InputKind.PointerUp, pixel));
        }
        Step();
    }

    /// <summary>Moves a finger from one point of the screen to another.</summary>
    public void Drag(Vector2 from, Vector2 to)
    {
        const int Steps = 8;
        Send(InputKind.PointerMoved, from);
        Send(InputKind.PointerDown, from);
        for (var i = 1; i <= Steps; i++) Send(InputKind.PointerMoved, Vector2.Lerp(from, to, (float)i / Steps));
        Send(InputKind.PointerUp, to);
        Step();

        void Send(InputKind kind, Vector2 at)
        {
            _window.Send(new(kind, at));
            Step();
        }
    }

    /// <summary>Moves two fingers in the middle of the screen from one distance to another.</summary>
    public void Pinch(float from, float to)
    {
        const int Steps = 20;
        Both(InputKind.TouchDown, from);
        for (var i = 1; i <= Steps; i++) Both(InputKind.TouchMoved, from + (to - from) * i / Steps);
        Both(InputKind.TouchUp, to);

        void Both(InputKind kind, float distance)
        {
            var (middle, side) = (new Vector2(Display.Width, Display.Height) / 2, new Vector2(distance / 2, 0));
            _window.Send(new(kind, middle - side, 1));
            _window.Send(new(kind, middle + side, 2));
            Step();
        }
    }

    /// <summary>What a label says, in the form in front that has it; with plain spaces, as one reads it.</summary>
    public string Text(string name) =>
        In(() => Find(name).GetBelow<Label>()?.ProcessedText.Replace('\u00a0', ' ') ?? throw new ArgumentException($"{name} says nothing"));

    static Node Find(string name) =>
        Node.FindActive("UI Root")?.AllBelow<UIForm>().Where(form => form is { Visible: true, Closing: false })
            .OrderByDescending(form => form.GetPanelDepth()).Select(form => form.Node.FindOn(name)).FirstOrDefault(node => node != null)
        ?? Node.FindActive(name) ?? throw new ArgumentException($"There is no {name} on the screen");

    void Step()
    {
        foreach (var client in _together) client.In(() => Loop.Tick(Frame));
        Server.Step(Frame);
    }

    /// <summary>
    /// A server that this client does not play on. New players get a grown port, unless a test wants them to begin as they do in play.
    /// </summary>
    public LocalServer OtherServer(string? file = null, DateTime? at = null)
    {
        var world = new World(_tables.Value);
        using var _ = world.Enter();
        Log.Sink = (level, line) => Hear(level, "Server: " + line);
        Clock.StepFrom(at ?? new(2030, 1, 1));
        var server = new LocalServer(world, file);
        server.Accounts.Rounds = 1;   // nobody steals these passwords
        server.Chance = new(1);   // the same luck each time
        server.Settle = player => GrownPort.Settle(server.State, player);
        return server;
    }
}
