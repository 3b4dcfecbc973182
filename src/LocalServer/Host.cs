using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace GaleHarbour.Server;

/// <summary>Puts the local server on real ports of this machine, which no other machine can reach.</summary>
public sealed class Host : IDisposable
{
    const int StepMs = 10;
    const int LongestRequest = 1 << 20;
    /// <summary>Web requests that are answered in a step, and that may wait for one: who never pauses does not keep the game from others.</summary>
    const int PagesAtOnce = 10, MostWaiting = 200;
    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(10);

    readonly LocalServer _server;
    readonly TcpListener _game, _auth;
    readonly HttpListener _web = new();
    readonly Stopwatch _time = Stopwatch.StartNew();
    readonly ConcurrentQueue<(HttpListenerContext, byte[])> _asked = new();
    /// <summary>Half of the machine is left to the game.</summary>
    readonly TaskFactory _helpers = new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default,
        Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler);

    /// <param name="port">Where the web is served; 0 takes any free port.</param>
    public Host(LocalServer server, int port = 0)
    {
        _server = server;
        var before = server.State.Ports;   // where a client that is still there looks for a server that was ended
        (_game, _auth) = (Listen(before.Game), Listen(before.Auth));
        if (port == 0) port = FreePort(before.Web);
        server.State.Ports = (port, Port(_game), Port(_auth));
        var web = $"http://127.0.0.1:{port}";
        _web.Prefixes.Add(web + "/");
        _web.Start();
        _ = Hear();
        server.Places = new(web, Port(_game), Port(_auth));
        server.Helper = (job, then) => _helpers.StartNew(job).ContinueWith(_ => then(), TaskScheduler.Default);
    }

    /// <summary>What the client must be told to find everything else.</summary>
    public string Address => _server.Places.Web;

    /// <summary>Serves until it is told to end, then saves.</summary>
    public void Run(CancellationToken end)
    {
        _server.Prepare();
        while (!end.WaitHandle.WaitOne(StepMs)) Step();
        Step();   // what a client has sent last
        _server.Save();
    }

    public void Step()
    {
        Accept(_game, _server.Places.Game);
        Accept(_auth, _server.Places.Auth);
        for (var i = 0; i < PagesAtOnce && _asked.TryDequeue(out var asked); i++) Answer(asked.Item1, asked.Item2);
        var passed = (float)_time.Elapsed.TotalSeconds;
        _time.Restart();   // what the step takes counts in the next one
        _server.Step(passed);
    }

    /// <summary>Takes in who waits at a port, a few at a time.</summary>
    void Accept(TcpListener door, int port)
    {
        const int AtOnce = 50;
        try
        {
            for (var i = 0; i < AtOnce && door.Pending(); i++) _server.Accept(new SocketLine(door.AcceptSocket()), port);
        }
        catch (SocketException e)   // the machine has no room for another, or he has gone again
        {
            Log.Warning($"Somebody was not let in: {e.Message}");
        }
    }

    public void Dispose()
    {
        _game.Dispose();
        _auth.Dispose();
        _web.Close();
    }

    async Task Hear()
    {
        while (_web.IsListening)
        {
            try
            {
                _ = Read(await _web.GetContextAsync().ConfigureAwait(false));
            }
            // Whoever asked has gone, or the server ends
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { }
        }
    }

    /// <summary>Takes a request in beside the game, which no slow one may hold up.</summary>
    async Task Read(HttpListenerContext context)
    {
        var request = context.Request;
        try
        {
            if (request.Headers["Origin"] != null)   // a web page's: the game sends none
            {
                Refuse(context.Response, HttpStatusCode.Forbidden);
                return;
            }
            if (request.ContentLength64 > LongestRequest)
            {
                Refuse(context.Response, HttpStatusCode.RequestEntityTooLarge);
                return;
            }
            if (_asked.Count >= MostWaiting)
            {
                Refuse(context.Response, HttpStatusCode.ServiceUnavailable);
                return;
            }
            using var body = new MemoryStream();
            if (request.ContentLength64 > 0) await request.InputStream.CopyToAsync(body).WaitAsync(LongestWait).ConfigureAwait(false);
            _asked.Enqueue((context, body.ToArray()));
        }
        catch (Exception)   // it has gone, or takes too long
        {
            Refuse(context.Response, HttpStatusCode.RequestTimeout);
        }
    }

    /// <summary>Ends the connection; what has not been said yet would otherwise be taken for "OK".</summary>
    static void Refuse(HttpListenerResponse response, HttpStatusCode why)
    {
        try
        {
            response.StatusCode = (int)why;
        }
        catch (InvalidOperationException) { }   // the answer had begun
        response.Abort();
    }

    void Answer(HttpListenerContext context, byte[] body)
    {
        var (request, response) = (context.Request, context.Response);
        try
        {
            _server.Ask(Uri.UnescapeDataString(request.Url!.AbsolutePath) + request.Url.Query, body, answer => Say(response, answer));
        }
        catch (Exception e)
        {
            Log.Error($"{request.Url!.AbsolutePath}: {e}");   // what follows may hold a key
            Refuse(response, HttpStatusCode.InternalServerError);
        }
    }

    static void Say(HttpListenerResponse response, byte[]? answer)
    {
        try
        {
            if (answer == null) response.StatusCode = (int)HttpStatusCode.NotFound;
            response.Close(answer ?? [], false);
        }
        catch (Exception e) when (e is IOException or HttpListenerException or ObjectDisposedException)   // the client has gone
        {
            Refuse(response, HttpStatusCode.InternalServerError);
        }
    }

    /// <summary>Takes that port, or any when it is 0 or somebody else has it.</summary>
    static TcpListener Listen(int port)
    {
        var listener = new TcpListener(IPAddress.Loopback, port);
        try
        {
            listener.Start();
            return listener;
        }
        catch (SocketException) when (port != 0)
        {
            return Listen(0);
        }
    }

    static int Port(TcpListener listener) => ((IPEndPoint)listener.LocalEndpoint).Port;

    static int FreePort(int wished)
    {
        using var listener = Listen(wished);
        return Port(listener);
    }
}
