namespace GaleHarbour;

/// <summary>The client's only way to other machines. Tests set one that calls the local server directly.</summary>
public interface INet
{
    static readonly PerWorld<INet> _now = new(() => new SocketNet());

    static INet Now { get => _now.Value; set => _now.Value = value; }

    /// <param name="host">A name or an address.</param>
    AsyncOp<ILine> Connect(string host, int port);

    AsyncOp<byte[]> Get(string url, float timeout = 60);

    /// <summary>Saves what an address answers in a file.</summary>
    /// <param name="most">More bytes than these are an error.</param>
    /// <param name="arrived">Hears of the bytes as they come, on any thread.</param>
    /// <param name="silence">Seconds without any byte that are an error.</param>
    AsyncOp Download(string url, string file, long most, Action<int> arrived, float silence = 30);

    AsyncOp<byte[]> Post(string url, byte[] body, string contentType, float timeout = 60);
}
