using System.Diagnostics;
using System.Runtime.InteropServices;
using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Client;

/// <summary>The local server as a process of its own: this same program, started with <c>--serve</c>.</summary>
sealed class ServerProcess(bool debug) : IDisposable
{
    const string Damaged = "Damaged: ";
    static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(5);

    Task? _start;
    Task<string?>? _address;
    Process _process = null!;
    bool _ended;

    /// <summary>What it cannot read of the game's data; it answers nobody as long as that is so.</summary>
    public string? Damage { get; private set; }

    /// <summary>Where it is found; empty until it is ready.</summary>
    public string Address => _address is not { IsCompleted: true } ? ""
        : _address.GetAwaiter().GetResult() ?? throw new IOException("The local server did not start: its messages stand above");

    /// <summary>Starts it for this client, with which it ends.</summary>
    public void Start()
    {
        var world = World.Now;
        _start = Task.Run(() =>
        {
            using var _ = world.Enter();
            _process = Launch();
            Watch(world);
        });
        _address = Hear(_start);
    }

    async Task<string?> Hear(Task start)
    {
        await start;
        var address = Understand(await _process.StandardOutput.ReadLineAsync());
        _ = Follow(_process);
        return address;
    }

    /// <returns>The address that the line says; empty when it says why there is none.</returns>
    string? Understand(string? line)
    {
        Damage = line?.StartsWith(Damaged, StringComparison.Ordinal) == true ? line[Damaged.Length..] : null;
        return Damage == null ? line : "";
    }

    /// <summary>A server that takes another's place says where it is now: somebody else may have its port.</summary>
    async Task Follow(Process process)
    {
        while (await process.StandardOutput.ReadLineAsync() is { } line)
            if (Understand(line) is ['h', 't', 't', 'p', ..] address) _address = Task.FromResult<string?>(address);
    }

    /// <summary>Starts it again when it ends before the client; it comes back to the same ports if they are free.</summary>
    void Watch(World world)
    {
        _process.Exited += (process, happened) =>
        {
            if (_ended || _address is not { IsCompleted: true, Result: not null }) return;   // one that never got ready would not do so now
            using var entered = world.Enter();
            Log.Warning("The local server has ended, and is started again");
            _process = Launch();
            Watch(world);
            _ = Follow(_process);
        };
        _process.EnableRaisingEvents = true;
    }

    Process Launch()
    {
        var program = Environment.ProcessPath!;
        List<string> args = ["--serve", "--child"];
        if (debug) args.Add("--debug");
        if (Path.GetFileNameWithoutExtension(program) == "dotnet") args.Insert(0, typeof(ServerProcess).Assembly.Location);
        if (App.DataDir is { } data) args.AddRange(["--data", data]);
        return Process.Start(new ProcessStartInfo(program, args) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
    }

    /// <summary>The end of its input ends it, also when this client breaks off; here it gets the time to save.</summary>
    public void Dispose()
    {
        _ended = true;
        if (_start == null) return;
        _start.Wait();
        _process.StandardInput.Close();
        _process.WaitForExit(LongestEnd);
        _process.Dispose();
    }

    /// <summary>
    /// Runs it here: says its address in the first line and serves until it is ended, or the client that it is for has gone.
    /// </summary>
    /// <param name="data">The folder that keeps the state.</param>
    /// <param name="child">A client started it, and ends it by closing its standard input.</param>
    /// <param name="debug">Players may try things out.</param>
    public static void Serve(string? data, bool child, bool debug)
    {
        var world = new World();
        using var _ = world.Enter();
        App.UseDesktop(data);
        var errors = Console.Error;   // is opened here: later there may be no room for another file
        Log.Sink = (level, line) => errors.WriteLine($"{level}: {line}");

        using var end = new CancellationTokenSource();
        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;   // it saves first
            end.Cancel();
        }
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        if (child)
            Task.Run(() =>
            {
                while (Console.Read() >= 0) { }
                end.Cancel();
            });

        var kept = Path.Combine(App.DataDir!, "server.json");
        using var turn = OrTell(() => WaitForTurn(kept, end.Token));
        if (turn == null) return;

        var tables = Task.Run(() =>
        {
            using var __ = world.Enter();
            DataLoad.Run();
        });
        if (OrTell(() => new LocalServer(world, kept, tables)) is not { } server) return;
        (server.AsksForFace, server.ObeysChat) = (true, debug);
        // On all other days the events speak for themselves.
        server.Web.Platform.PictureNotices.Add(("What the new week brings", "/fleet.jpg", PlatformPages.AlmanacPage, DayOfWeek.Sunday));
        server.Web.Platform.Pictures["/fleet.jpg"] = () =>
            File.ReadAllBytes(Path.Combine(Shipped.Folder("assets"), "notices", "fleet.jpg"));
        foreach (var file in Directory.GetFiles(Path.Combine(Shipped.Folder("assets"), "shop")))
            server.Web.Platform.Pictures["/shop/" + Path.GetFileName(file)] = () => File.ReadAllBytes(file);
        using var host = new Host(server);
        Console.WriteLine(host.Address);
        server.Save();   // another start looks there for the address
        var newer = Path.Combine(App.DataDir!, "newer-data");   // what lies here is offered to clients as the next version of the data
        if (Directory.Exists(newer))
            server.Web.Patch.Offer(Directory.GetFiles(newer, "*", SearchOption.AllDirectories)
                .ToDictionary(file => Path.GetRelativePath(newer, file).Replace('\\', '/'), File.ReadAllBytes));

        host.Run(end.Token);

        // The client tells the player what is wrong. Once he has put his folder in order, "Connect again" brings him in.
        T? OrTell<T>(Func<T?> start) where T : class
        {
            for (var told = ""; ;)
                try
                {
                    return start();
                }
                catch (Exception e) when (child && e is TableException or UnauthorizedAccessException)
                {
                    var (help, pause) = e is TableException ? ("Install the game again.", Timeout.Infinite)
                        : ("Your harbour is kept there: the game has to read and write it.", 1000);
                    if (told != e.Message)
                    {
                        Log.Error(told = e.Message);
                        Console.WriteLine($"{Damaged}{e.Message.ReplaceLineEndings(" ")} {help}");
                    }
                    if (end.Token.WaitHandle.WaitOne(pause)) return null;
                }
        }
    }

    /// <summary>
    /// One server at a time keeps a folder. While another start's does, it serves this client, too; when it ends, this one takes its place.
    /// </summary>
    /// <returns>What holds the place; nothing when this server was ended first.</returns>
    static FileStream? WaitForTurn(string kept, CancellationToken end)
    {
        const int patience = 3000, pause = 100;   // a server that ends has saved by then
        var told = false;
        for (var waited = 0; ; waited += pause)
        {
            if (Take(kept + ".lock") is { } turn) return turn;
            if (!told && waited >= patience && SaveFile.AddressIn(kept) is { } other)
            {
                Console.WriteLine(other);
                told = true;
            }
            if (end.WaitHandle.WaitOne(pause)) return null;
        }
    }

    /// <summary>Nobody else gets it until this process ends, however it does.</summary>
    static FileStream? Take(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return null;
        }
    }
}
