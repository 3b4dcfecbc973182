using System.Collections;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public sealed class CoFSMTests : IDisposable
{
    readonly World.Back _world = new World().Enter();
    readonly List<string> _told = [];
    readonly CoFSM _fsm = new(true);

    public void Dispose() => _world.Dispose();

    class Stage(List<string> told, Func<Stage, IEnumerator>? routine = null) : CoState
    {
        public override void OnStart()
        {
            told.Add("start " + stateName);
            SetCoUpdater(OnUpdate());
        }
        public override void OnClear() => told.Add("clear " + stateName);
        public override IEnumerator OnUpdate() => routine?.Invoke(this) ?? Forever();

        static IEnumerator Forever()
        {
            while (true) yield return null;
        }
    }

    sealed class Other(List<string> told, Func<Stage, IEnumerator>? routine = null) : Stage(told, routine);

    string Pass(int count = 1)
    {
        for (; count > 0; count--)
        {
            Clock.Advance(0.25f);
            _fsm.UpdateCoState();
        }
        var all = string.Join(", ", _told);
        _told.Clear();
        return all;
    }

    [Fact]
    public void A_new_main_state_ends_the_others_and_starts_in_the_next_pass()
    {
        _fsm.AddState(new Stage(_told));
        Assert.Equal("start Stage", Pass());

        _fsm.ChangeMainState(new Stage(_told));   // two in one frame: the last one counts
        Assert.True(_fsm.ChangeMainState(new Other(_told)));
        Assert.Equal("null", _fsm.mainStateName);
        Assert.Equal("clear Stage, start Other", Pass());
        Assert.Equal("Other", _fsm.mainStateName);
        Assert.False(_fsm.AddState(new Other(_told)));
        Assert.Null(_fsm.FindState(typeof(Stage)));   // Other derives from it, but only the very class counts
    }

    [Theory]
    [InlineData(0f, 1)]
    [InlineData(1f, 5)]
    public void A_nested_wait_holds_the_routine_for_its_game_time(float seconds, int passes)
    {
        IEnumerator Sleep(Stage _)
        {
            _told.Add("sleep");
            yield return CFSM.WaitForSec(seconds);
            _told.Add("wake");
            yield return null;
        }
        _fsm.AddState(new Stage(_told, Sleep));
        Assert.Equal("start Stage, sleep", Pass(2));
        Assert.Equal("", Pass(passes - 1));
        Assert.Equal("wake", Pass());
    }

    [Fact]
    public void A_next_state_takes_over_in_the_pass_in_which_it_is_named()
    {
        IEnumerator Leave(Stage me)
        {
            me.SetNextState(new Other(_told));
            yield return null;
            _told.Add("never");
        }
        _fsm.AddState(new Stage(_told, Leave));
        Pass();
        Assert.Equal("clear Stage, start Other", Pass());
        Assert.Equal("Other", _fsm.mainStateName);
    }

    [Fact]
    public void An_ended_state_is_cleared_once_and_keeps_its_place()
    {
        static IEnumerator End(Stage _)
        {
            yield break;
        }
        _fsm.AddState(new Stage(_told, End));
        Assert.Equal("start Stage, clear Stage", Pass(3));
        Assert.Equal("Stage", _fsm.mainStateName);
    }

    [Fact]
    public void Inside_a_pass_the_main_state_cannot_be_changed()
    {
        IEnumerator Try(Stage _)
        {
            _told.Add(_fsm.ChangeMainState(new Other(_told)).ToString());
            yield return null;
        }
        Log.Sink = (_, text) => _told.Add(text);
        _fsm.AddState(new Stage(_told, Try));
        Pass();
        Assert.Equal("Invalid method call - CoFSM.TransitState(). Don't use this method in the CoFSM.UpdateCoState() function!, False",
            Pass());
        Assert.Equal("Stage", _fsm.mainStateName);
    }
}
