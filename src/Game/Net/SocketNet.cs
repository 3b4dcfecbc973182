using System.Net.Http.Headers;
using System.Net.Sockets;

namespace GaleHarbour;

/// <summary>Real sockets and web requests, on other threads until they are done.</summary>
public sealed class SocketNet : INet
{
    const int ConnectMs = 10_000;

    static readonly HttpClient _http = new() { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = 16 << 20 };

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
        Headers = { { "AccessToken", "" } },   // the services want to see it, though this client never has one
    }, timeout);

    public AsyncOp Download(string url, string file, long most, Action<int> arrived, float silence) => Loop.Start(() =>
    {
        using var limit = new CancellationTokenSource();
        void Wait() => limit.CancelAfter(TimeSpan.FromSeconds(silence));
        Wait();
        using var answer = _http.Send(new(HttpMethod.Get, url), HttpCompletionOption.ResponseHeadersRead, limit.Token);
        answer.EnsureSuccessStatusCode();
        using var from = answer.Content.ReadAsStream(limit.Token);
        using var to = File.Create(file);
        var buffer = new byte[1 << 20];
        for (var left = most; from.ReadAsync(buffer, limit.Token).AsTask().GetAwaiter().GetResult() is > 0 and var count;)
        {
            if ((left -= count) < 0) throw new InvalidDataException($"{url} is longer than {most} bytes");
            to.Write(buffer, 0, count);
            arrived(count);
            Wait();
        }
    });

    static AsyncOp<byte[]> Ask(HttpRequestMessage request, float timeout) => Loop.Start(() =>
    {
        using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(timeout));
        using var answer = _http.Send(request, limit.Token);
        answer.EnsureSuccessStatusCode();
        return answer.Content.ReadAsByteArrayAsync(limit.Token).GetAwaiter().GetResult();
    });
}
