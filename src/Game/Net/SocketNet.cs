using System.Net.Http.Headers;
using System.Net.Sockets;

namespace GaleHarbour;

/// <summary>Real sockets and web requests, on other threads until they are done.</summary>
public sealed class SocketNet : INet
{
    const int ConnectMs = 10_000;

    static readonly HttpClient _http = new() { Timeout = Timeout.InfiniteTimeSpan };

    public AsyncOp<ILine> Connect(string host, int port) => Loop.Start<ILine>(() =>
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        try
        {
            using var limit = new CancellationTokenSource(ConnectMs);
            socket.ConnectAsync(host, port, limit.Token).AsTask().GetAwaiter().GetResult();
            return new SocketLine(socket);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    });

    public AsyncOp<byte[]> Get(string url, float timeout) => Ask(new(HttpMethod.Get, url), timeout);

    public AsyncOp<byte[]> Post(string url, byte[] body, string contentType, float timeout) => Ask(new(HttpMethod.Post, url)
    {
        Content = new ByteArrayContent(body) { Headers = { ContentType = MediaTypeHeaderValue.Parse(contentType) } },
    }, timeout);

    static AsyncOp<byte[]> Ask(HttpRequestMessage request, float timeout) => Loop.Start(() =>
    {
        using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(timeout));
        using var answer = _http.Send(request, limit.Token);
        answer.EnsureSuccessStatusCode();
        return answer.Content.ReadAsByteArrayAsync(limit.Token).GetAwaiter().GetResult();
    });
}
