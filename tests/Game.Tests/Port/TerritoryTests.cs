namespace GaleHarbour.Tests;

/// <summary>The port's model, filled and kept up by the local server.</summary>
public sealed class TerritoryTests : IDisposable
{
    readonly TestClient _client = new();

    public void Dispose() => _client.Dispose();

    void GS_ALL_OBJLIST_NFY(Fb.GS_ALL_OBJLIST_NFY all)
    {
        Territory.Instance.AllClear();
        Territory.Instance.Init();
        Territory.Instance.TakeSnapshot(all);
    }

    void LogIn()
    {
        var session = TestSession.LogIn(_client, "ann");
        NrReceiveGame.Instance.AttachProcessReceiver(this, 1);
        NFlatBufferBuilder.SendBytes<Fb.GS_PATCH_END_REQ>();
        _client.Until(() => session.Seen.Contains("end"));
    }

    [Fact]
    public void A_login_fills_the_port_and_gives_works_their_workers()
    {
        LogIn();
        var port = Territory.Instance;
        Assert.Equal(4, port.GetCastleLevel());
        Assert.True(port.GetForest(1)?.HasForest);
        Assert.Equal((WorkSlot.WORKSLOT_STATE.WAITING, WorkSlot.WORKSLOT_STATE.SLEEPING), (port.WorkSlots[0].State, port.WorkSlots[1].State));
    }
}
