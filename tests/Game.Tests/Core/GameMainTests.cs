using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class GameMainTests : IDisposable
{
    readonly World.Back _world = new World().Enter();
    readonly List<string> _log = [];
    readonly GameMain _main;

    public GameMainTests()
    {
        Log.Sink = (_, text) => _log.Add(text);
        _main = GameMain.Launch();
    }

    public void Dispose() => _world.Dispose();

    static void Frames(int count)
    {
        for (; count > 0; count--) Loop.Tick(1 / 30f);
    }

    [Fact]
    public void The_start_goes_through_its_steps_to_the_login()
    {
        Assert.False(GameMain.IsStartStage);
        Frames(20);
        Assert.True(GameMain.IsStartStage);
        Assert.Equal("StartStage", _main.mainStage);
        Assert.Equal(OptionToggle.On, OptionManager.Instance.OptionSoundBgm);
        Assert.DoesNotContain(_log, line => line.Contains("Exception"));
    }

    [Fact]
    public void Stages_change_together_with_their_part_of_the_scene()
    {
        Node port = new("@TerritoryRoot"), sea = new("@FieldRoot");
        Frames(5);
        _main.InitMapDataRoot();
        Assert.Equal((false, false), (port.On, sea.On));

        var changes = new List<string>();
        _main.onChangeScene += stage => changes.Add(stage.stateName);
        GameEventController.Instance.AttachUpdateListener(_ => changes.Add("told"), [eGameEvent.StageChanged]);

        _main.ChangeStage(typeof(TerritoryStage));
        Assert.Equal("StartStage", _main.PrevStageName);
        Assert.False(GameMain.IsStartStage || GameMain.IsTerritoryStage);
        Frames(1);
        Assert.True(GameMain.IsTerritoryStage);
        Assert.Equal((true, false), (port.On, sea.On));

        _main.ChangeStage(typeof(FieldStage));
        Frames(1);
        Assert.Equal((false, true), (port.On, sea.On));
        Assert.Equal(["TerritoryStage", "told", "FieldStage", "told"], changes);
    }

    [Fact]
    public void Time_stands_still_while_the_program_is_in_the_background()
    {
        Frames(5);
        ((HeadlessBackend)Display.Backend).IsAway = true;
        Frames(1);
        var before = Clock.Now;
        Frames(3);
        Assert.Equal(before, Clock.Now);
        Assert.True(Ear.Paused);
        ((HeadlessBackend)Display.Backend).IsAway = false;
        Frames(2);
        Assert.True(Clock.Now > before);
        Assert.False(Ear.Paused);
    }
}
