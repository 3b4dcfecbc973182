using System.Net;
using GaleHarbour.Engine;
using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The network of a test: every call reaches the local server directly.</summary>
sealed class ServerNet(LocalServer server) : INet
{
    /// <summary>Without a helper the server answers at once.</summary>
    byte[]? Ask(string path, byte[] body)
    {
        byte[]? answer = null;
        server.Ask(path, body, said => answer = said);
        return answer;
    }

    /// <summary>Nobody can be reached any more.</summary>
    public bool Unplugged;

    /// <summary>Web pages with this in their path are never answered, or late.</summary>
    public string SilentPage = "none";
    public float SilentFor = float.PositiveInfinity;

    public AsyncOp<ILine> Connect(string host, int port) => Answer<ILine>(() =>
    {
        var (client, other) = LocalLine.Pair();
        server.Accept(other, port);
        return client;
    });

    public AsyncOp<byte[]> Get(string url, float timeout) => Post(url, [], "", timeout);

    public AsyncOp<byte[]> Post(string url, byte[] body, string contentType, float timeout) => url.Contains(SilentPage)
        ? Silence(Clock.RealNow + Math.Min(timeout, SilentFor),
            () => SilentFor < timeout ? Ask(new Uri(url).AbsolutePath, body) : null)
        : Answer(() => Ask(Uri.UnescapeDataString(new Uri(url).AbsolutePath) + new Uri(url).Query, body)
            ?? throw new HttpRequestException($"There is no {url}", null, HttpStatusCode.NotFound));

    public AsyncOp Download(string url, string file, long most, Action<int> arrived, float silence)
    {
        var saved = new AsyncOp();
        var answer = Get(url, silence);
        answer.WhenDone(() =>
        {
            if (answer.Result is { } bytes)
            {
                File.WriteAllBytes(file, bytes);
                arrived(bytes.Length);
            }
            saved.Finish(answer.Error);
        });
        return saved;
    }

    static AsyncOp<T> Silence<T>(double until, Func<T?> after) where T : class
    {
        var op = new AsyncOp<T>();
        Loop.Post(Wait);
        return op;

        void Wait()
        {
            if (Clock.RealNow < until) Loop.Post(Wait);
            else if (after() is { } late) op.Finish(late);
            else op.Finish(new TimeoutException("Nobody answers"));
        }
    }

    AsyncOp<T> Answer<T>(Func<T> answer)
    {
        var op = new AsyncOp<T>();
        Loop.Post(() =>
        {
            try
            {
                op.Finish(Unplugged ? throw new IOException("The network is unplugged") : answer());
            }
            catch (Exception e) when (e is IOException or HttpRequestException)
            {
                op.Finish(e);
            }
        });
        return op;
    }
}
