namespace GaleHarbour.Server;

/// <summary>
/// A subject of the game server, for one player. A request is handled by the method that is named like it,
/// <c>void GS_X_REQ(Fb.GS_X_REQ request)</c>; what only the subject needs stays with it.
/// </summary>
abstract class Desk
{
    internal Session Session = null!;

    protected Player Me => Session.Me;
    protected void Send<T>(Func<FlatBufferBuilder, Offset<T>> build) where T : Table, IMessage => Session.Send(build);
    protected void Push(Action send) => Session.Push(send);
    protected void Deny(int reason) => Session.Deny(reason);
    protected int Judge(int result) => Session.Judge(result);
    protected int Pay(Price price) => Session.Pay(price);
    protected void Spend(int item, long count) => Session.Spend(item, count);
    protected void Count(eEVENTCONDITION_TYPE what, int kind, long more) => Session.Count(what, kind, more);
    protected LocalServer Server => Session.Server;
}
