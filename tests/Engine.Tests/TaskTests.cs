/*
 * Checks the tasks and timers of a Component and the jobs of the Loop, by counting frames of 1/32
 * second. Tasks are iterators that write to a shared list of heard words, so one string shows the
 * order in which their steps ran. Tasks end with their node, whereas timers go on while it is off.
 * Jobs run on other threads, and their results come back during a frame.
 */
using System.Collections;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class TaskTests : InWorld
{
    sealed class Host : Component
    {
        public int Calls;
        public void Count() => Calls++;
        public void Again() { Calls++; if (Calls < 3) Call(Again, 0); }
    }

    readonly Host _host;
    readonly List<string> _heard = [];

    public TaskTests() => _host = new Node("Host").Add<Host>();

    string Heard => string.Join(' ', _heard);

    [Fact]
    public void A_task_runs_at_once_up_to_its_first_wait_and_on_from_there()
    {
        IEnumerator Inner()
        {
            _heard.Add("inner");
            yield return null;
            _heard.Add("innerEnd");
        }
        IEnumerator Body()
        {
            _heard.Add("start");
            yield return null;
            _heard.Add("frame");
            yield return Inner();
            _heard.Add("nested");
            yield return Wait.Sec(0.25f);
            _heard.Add("waited");
        }

        var task = _host.Run(Body());
        Assert.Equal("start", Heard);
        Frames(2);
        // The first frame runs "frame" and goes straight into Inner up to its wait. The second
        // ends Inner and carries on in Body without losing a frame.
        Assert.Equal("start frame inner innerEnd nested", Heard);
        // 0.25 seconds are 8 frames, so the task still waits after 7 and ends with the eighth.
        Frames(7);
        Assert.True(task.Running);
        Frames(1);
        Assert.Equal("start frame inner innerEnd nested waited", Heard);
        Assert.False(task.Running);
    }

    [Fact]
    public void Waits_come_back_at_their_moment_of_the_frame()
    {
        IEnumerator Body()
        {
            yield return Wait.EndOfFrame;
            _heard.Add("end");
            yield return Wait.NextStep;
            _heard.Add("step");
        }
        _host.Run(Body());
        Loop.At(Phase.Draw, () => _heard.Add("draw"));
        Loop.At(Phase.Input, () => _heard.Add("input"));
        Loop.At(Phase.Contacts, () => _heard.Add("contacts"));
        // Each frame lasts half a step, so only the second completes one. That is why contacts and
        // step are heard once, between the second input and draw.
        Frames(2, Clock.StepDelta / 2);
        Assert.Equal("input end draw input contacts step draw", Heard);
    }

    [Fact]
    public void A_task_ends_when_its_node_is_switched_off_and_none_starts_there()
    {
        var cleaned = false;
        IEnumerator Body()
        {
            try
            {
                while (true) yield return null;
            }
            finally
            {
                cleaned = true;
            }
        }
        var task = _host.Run(Body());
        // Switching off only the component leaves its tasks running. Switching off the node ends
        // them at once, finally blocks included, with no frame in between.
        _host.Enabled = false;
        Frames();
        Assert.True(task.Running);
        _host.Node.On = false;
        Assert.True(cleaned);
        Assert.False(task.Running);
        // On a node that is off, Run hands back a task that has already ended, not null, and logs
        // the name of the iterator's method.
        Assert.False(_host.Run(Body()).Running);
        Assert.Contains("Body", Assert.Single(Logged));
    }

    [Fact]
    public void A_task_that_ends_itself_cleans_up()
    {
        IEnumerator Body()
        {
            try
            {
                yield return null;
                // The iterator is in the middle of a step here and can't be disposed yet. It runs
                // on to its next yield, and only there does its finally block run.
                _host.Node.On = false;
                _heard.Add("off");
                yield return null;
                _heard.Add("never");
            }
            finally
            {
                _heard.Add("clean");
            }
        }
        _host.Run(Body());
        Frames(3);
        Assert.Equal("off clean", Heard);
    }

    [Fact]
    public void A_wait_that_runs_out_is_reported_and_the_task_goes_on()
    {
        IEnumerator Stuck()
        {
            yield return Wait.Until(() => false, atMost: 2);
            _heard.Add("on");
        }
        IEnumerator Spinning()
        {
            while (true) yield return Nothing();
        }
        static IEnumerator Nothing() { yield break; }

        _host.Run(Stuck());
        // 2 seconds are 64 frames. After 63 the task still waits, and by 65 it has gone on with
        // one report that names Stuck.
        Frames(63);
        Assert.Equal("", Heard);
        Frames(2);
        Assert.Equal("on", Heard);
        Assert.Contains("Stuck", Assert.Single(Logged));

        // Nothing ends without waiting, so Spinning never gives the frame back by itself. Run has
        // to break off and log that, which makes the second entry.
        var spinning = _host.Run(Spinning());   // comes back instead of freezing the game
        spinning.Stop();
        Assert.Equal(2, Logged.Count);
    }

    [Fact]
    public void Timers_are_known_by_their_method_and_run_while_the_node_is_off()
    {
        _host.Call(_host.Count, 0.5f, 0.25f);
        Assert.True(_host.IsCalling(_host.Count));
        Assert.False(_host.IsCalling(_host.Again));
        _host.Node.On = false;
        Frames(15);
        Assert.Equal(0, _host.Calls);
        Frames(1);
        Assert.Equal(1, _host.Calls);
        // The first call comes after 16 frames and the next ones every 8, so 32 more frames add 4
        // calls: 1 + 4 = 5.
        Frames(32);
        Assert.Equal(5, _host.Calls);
        _host.CancelCall(_host.Count);
        Frames(32);
        Assert.Equal(5, _host.Calls);
        Assert.False(_host.IsCalling());
    }

    [Fact]
    public void A_call_may_ask_for_itself_again()
    {
        _host.Call(_host.Again, 0);
        // A call with delay 0 asked for from within a call waits for the next frame. One frame
        // therefore gives one call, not all three.
        Frames(1);
        Assert.Equal(1, _host.Calls);
        Frames(5);
        Assert.Equal(3, _host.Calls);
        Assert.False(_host.IsCalling(_host.Again));
    }

    [Fact]
    public void A_stepped_frame_waits_for_jobs_and_brings_their_results_to_this_thread()
    {
        var (world, thread) = (World.Now, Environment.CurrentManagedThreadId);
        var gate = new ManualResetEventSlim();
        // The gate holds the job back, so that Done is surely false below. The job returns
        // World.Now to show that it sees the world it was started from.
        var op = Loop.Start(() => { gate.Wait(); return World.Now; });
        var failed = Loop.Start(() => throw new IOException("no wind"));
        var arrived = 0;
        op.WhenDone(() => arrived = Environment.CurrentManagedThreadId);
        Assert.False(op.Done);
        gate.Set();
        // A single tick waits for both jobs, runs WhenDone on the test's own thread and keeps the
        // exception in Error instead of throwing it.
        Frames(1);
        Assert.Equal((world, thread), (op.Result, arrived));
        Assert.Equal("no wind", failed.Error?.Message);
    }
}
