namespace GaleHarbour;

/// <summary>The client's only way to other machines. Tests set one that calls the local server directly.</summary>
public interface INet
{
    static readonly PerWorld<INet> _now = new(() => new SocketNet());

    static INet Now { get => _now.Value; set => _now.Value = value; }

    /// <param name="host">A name or an address.</param>
    AsyncOp<ILine> Connect(string host, int port);

    AsyncOp<byte[]> Get(string url, float timeout = 60);

    AsyncOp<byte[]> Post(string url, byte[] body, string contentType, float timeout = 60);
}
