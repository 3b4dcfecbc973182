using GaleHarbour.Server;

namespace GaleHarbour.Tests;

/// <summary>The network of a test: every call reaches the local server directly.</summary>
sealed class ServerNet(LocalServer server) : INet
{
    /// <summary>Nobody can be reached any more.</summary>
    public bool Unplugged;

    public AsyncOp<ILine> Connect(string host, int port) => Answer<ILine>(() =>
    {
        var (client, other) = LocalLine.Pair();
        server.Accept(other, port);
        return client;
    });

    public AsyncOp<byte[]> Get(string url, float timeout) => Post(url, [], "", timeout);

    public AsyncOp<byte[]> Post(string url, byte[] body, string contentType, float timeout) =>
        Answer(() => server.Ask(new Uri(url).AbsolutePath, body) ?? throw new HttpRequestException($"There is no {url}"));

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
