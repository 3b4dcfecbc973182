namespace GaleHarbour.Tests;

public sealed class AssetsTests : IDisposable
{
    readonly World.Back _world = new World().Enter();
    readonly UserAssetsHandler _assets = new();

    public void Dispose() => _world.Dispose();

    static string History(MaskedValue value) => string.Join(" ", Enumerable.Range(0, value.historyCount).Select(value.GetHistoryValue));

    [Fact]
    public void A_value_remembers_what_it_was_during_the_last_frames()
    {
        var value = new MaskedValue();
        Clock.Advance(0.1f);
        foreach (var next in (long[])[5, 7, 9]) value.value = next;
        Assert.Equal("5 7", History(value));

        Clock.Advance(0.1f);
        value.value = -3_000_000_000;
        Assert.Equal((-3_000_000_000, "5 7 9"), (value.value, History(value)));
        value.value = 1;
        Assert.Equal("-3000000000", History(value));
    }

    [Fact]
    public void Screens_hear_once_which_resources_have_changed()
    {
        var told = new List<long>();
        GameEventController.Instance.AttachUpdateListener(changes => told.Add(changes[eGameEvent.UserAssetsUpdated]),
            [eGameEvent.UserAssetsUpdated]);

        _assets.Set(100, 50, 0, 7);
        _assets.Add(eAsset.Bread, -40);
        Assert.False(_assets.SetWhenNotZero(0, 50, 0));
        GameEventController.Instance.UpdateEvent();

        Assert.Equal([(long)(eGameEvent.Assets_Flag_Bread | eGameEvent.Assets_Flag_Wood | eGameEvent.Assets_Flag_Gold)], told);
        Assert.Equal(new GameLogic.Resources.ASSET(60, 50, 0, 0, 7, 0), _assets.Get());
    }
}
