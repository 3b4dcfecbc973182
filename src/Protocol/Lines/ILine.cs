namespace GaleHarbour;

/// <summary>An open connection that carries bytes both ways; no call waits.</summary>
public interface ILine : IDisposable
{
    /// <summary>False once the other side has gone and all it sent was received.</summary>
    bool IsOpen { get; }

    /// <summary>Takes what has arrived, as far as there is room, and answers how much that was.</summary>
    int Receive(Span<byte> target);

    void Send(ReadOnlySpan<byte> bytes);
}
