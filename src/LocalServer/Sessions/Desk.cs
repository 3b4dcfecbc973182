namespace GaleHarbour.Server;

/// <summary>
/// A subject of the game server, for one player. A request is handled by the method that is named like it,
/// <c>void GS_X_REQ(Fb.GS_X_REQ request)</c>; what only the subject needs stays with it. Here stands what most subjects use.
/// </summary>
abstract class Desk
{
    /// <summary>Tables have shares in ten-thousandths.</summary>
    protected const double Rate = 0.0001;

    internal Session Session = null!;

    protected LocalServer Server => Session.Server;
    protected T At<T>() where T : Desk, new() => Session.At<T>();

    protected Player Me => Session.Me;
    protected Person Myself => Session.Myself;
    protected Alliance? MyAlliance => Session.MyAlliance;
    protected bool May(eGUILD_AUTH_KIND right) => Session.May(right);
    /// <summary>The frame around somebody's portrait, wherever it is shown; 0 for neighbours and for who has spent nothing.</summary>
    protected short PatronLevelOf(long lord) => (short)PatronsDesk.LevelOf(Server.State.Players.Find(player => player.Uid == lord));

    protected void Send<T>(Func<FlatBufferBuilder, Offset<T>> build) where T : Table, IMessage => Session.Send(build);
    protected void Push(Action send) => Session.Push(send);
    protected int Judge(int result) => Session.Judge(result);
    protected void Deny(int reason) => Session.Deny(reason);

    protected int Pay(Price price) => Session.Pay(price);
    protected bool Holds(IEnumerable<(int Kind, long Count)> items) => Session.Holds(items);
    protected void Spend(int kind, long count) => Session.Spend(kind, count);
    protected int UseForGold(int kind, long price) => Session.UseForGold(kind, price);
    protected bool Gain(int kind, long count) => Session.Gain(kind, count);
    protected List<int> Gain(IEnumerable<QuestReward> rewards) => Session.Gain(rewards);
    /// <summary>A gift as this harbour gets it: its worth in time is the same for all.</summary>
    internal (int Kind, int Count) Grown(int kind, long count = 1) => GrownGift.At(Me.Castle.Level, kind, (int)count);
    protected void Count(eEVENTCONDITION_TYPE what, int which, long times, int level = 1) =>
        Session.Count(what, which, times, level);

    protected Offset<Fb.ASSET> Stocks(FlatBufferBuilder b) => Session.Stocks(b);
    protected Offset<Fb.ITEM>[] Items(FlatBufferBuilder b, IEnumerable<int> kinds) => Session.Items(b, kinds);
    protected void SendStocks() => Session.SendStocks();
    protected void SendItem(int kind) => Session.SendItem(kind);
}
