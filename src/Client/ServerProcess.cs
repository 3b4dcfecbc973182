using System.Diagnostics;
using System.Runtime.InteropServices;
using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Client;

/// <summary>The local server as a process of its own: this same program, started with <c>--serve</c>.</summary>
sealed class ServerProcess : IDisposable
{
    static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(5);

    Task? _start;
    Task<string?>? _address;
    Process _process = null!;
    bool _ended;

    /// <summary>Where it is found; empty until it is ready.</summary>
    public string Address => _address is not { IsCompleted: true } ? "" : _address.GetAwaiter().GetResult() ?? throw new IOException("The local server did not start: its messages stand above");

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
        return await _process.StandardOutput.ReadLineAsync();
    }

    /// <summary>Starts it again when it ends before the client; it comes back to the same ports.</summary>
    void Watch(World world)
    {
        _process.Exited += (process, happened) =>
        {
            if (_ended || _address is not { IsCompleted: true, Result: not null }) return;   // one that never got ready would not do so now
            using var _ = world.Enter();
            Log.Warning("The local server has ended, and is started again");
            _process = Launch();
            Watch(world);
        };
        _process.EnableRaisingEvents = true;
    }

    static Process Launch()
    {
        var program = Environment.ProcessPath!;
        List<string> args = ["--serve", "--child"];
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

    /// <summary>Runs it here: says its address in the first line and serves until it is ended, or the client that it is for has gone.</summary>
    /// <param name="data">The folder that keeps the state.</param>
    /// <param name="child">A client started it, and ends it by closing its standard input.</param>
    public static void Serve(string? data, bool child = false)
    {
        var world = new World();
        using var _ = world.Enter();
        App.UseDesktop(data);
        Log.Sink = (level, line) => Console.Error.WriteLine($"{level}: {line}");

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

        // One server at a time keeps this folder. While another start's does, it serves this client, too; then this one takes its place.
        var kept = Path.Combine(App.DataDir!, "server.json");
        FileStream? mine;
        for (var tries = 0; (mine = Take(kept + ".lock")) == null; tries++)
        {
            if (tries == 30 && LocalServer.AddressIn(kept) is { } other) Console.WriteLine(other);   // longer than the last save of one that ends
            if (end.Token.WaitHandle.WaitOne(100)) return;
        }
        using var _1 = mine;

        // The client goes on as soon as it knows the address; what it asks before the tables are there waits at the door.
        var server = new LocalServer(world, kept);
        server.AsksForFace = true;
        foreach (var (file, title, opens) in ((string, string, string)[])[("fleet.jpg", "Fair winds, captain!", "/community"), ("castle.jpg", "Your harbour is growing", "")])
        {
            server.Web.Platform.PictureNotices.Add((title, "/" + file, opens));
            server.Web.Platform.Pictures["/" + file] = () => File.ReadAllBytes(Path.Combine(Shipped.Folder("assets"), "notices", file));
        }
        using var host = new Host(server);
        Console.WriteLine(host.Address);
        DataLoad.Run();
        var newer = Path.Combine(App.DataDir!, "newer-data");   // what lies here is offered to clients as the next version of the data
        if (Directory.Exists(newer))
            server.Web.Patch.Offer(Directory.GetFiles(newer, "*", SearchOption.AllDirectories).ToDictionary(file => Path.GetRelativePath(newer, file).Replace('\\', '/'), File.ReadAllBytes));

        host.Run(end.Token);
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
