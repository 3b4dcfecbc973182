namespace GaleHarbour;

/// <summary>The one way to send a request to the game server, at hand everywhere: <c>SendBytes(b => b.GS_X_REQ(Kind: 3))</c>.</summary>
public static class NFlatBufferBuilder
{
    static readonly PerWorld<FlatBufferBuilder> _fbb = new(() => new(0x6000));

    /// <param name="build">Writes the message and answers its root; it must not send a request itself.</param>
    /// <returns>Whether it has left; see <see cref="NetFB.SendBytes"/>.</returns>
    public static bool SendBytes<T>(Func<FlatBufferBuilder, Offset<T>> build) where T : Table, IMessage
    {
        var builder = _fbb.Value;
        builder.Clear();
        builder.Finish(build(builder).Value);
        var bytes = builder.DataBuffer;
        return NetFB.Instance?.SendBytes(T.Id, bytes.ToArraySegment(bytes.Position, bytes.Length - bytes.Position)) ?? false;
    }

    public static bool SendBytes<T, TAnswer>(Func<FlatBufferBuilder, Request<T, TAnswer>> build) where T : Table,
        IMessage where TAnswer : Table =>
        SendBytes<T>(b => build(b));

    /// <summary>Sends a message of which nothing needs to be said.</summary>
    public static bool SendBytes<T>() where T : Table, IMessage => SendBytes(Empty<T>);

    static Offset<T> Empty<T>(FlatBufferBuilder builder) where T : Table
    {
        builder.StartTable(0);
        return new(builder.EndTable());
    }
}
