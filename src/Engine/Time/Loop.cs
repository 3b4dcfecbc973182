using System.Collections.Concurrent;

namespace GaleHarbour.Engine;

/// <summary>The frame, and the only place that says in which order things happen in it.</summary>
public static class Loop
{
    const int MostSteps = 10;
    const int PatienceMs = 10_000;

    sealed class State
    {
        public readonly World World = World.Now;
        public readonly ConcurrentQueue<Action> Results = new();
        public readonly Action?[] Phases = new Action?[Enum.GetValues<Phase>().Length];
        public readonly object Gate = new();
        public int Jobs;
        public float Steps;
    }

    static readonly PerWorld<State> _state = new(() => new());

    /// <summary>Runs one frame that is so many seconds after the last.</summary>
    public static void Tick(float seconds)
    {
        var s = _state.Value;
        var tree = Tree.Now;
        if (Clock.Stepped) AwaitJobs(s);
        Clock.Advance(seconds);

        for (var i = s.Results.Count; i > 0 && s.Results.TryDequeue(out var result); i--) Guard(result);
        Assets.LoadWaiting();
        Input.Update();
        Do(s, Phase.Input);

        s.Steps = Math.Min(s.Steps + Clock.Delta, MostSteps * Clock.StepDelta);
        for (; s.Steps >= Clock.StepDelta; s.Steps -= Clock.StepDelta)
        {
            tree.Run(Hooks.Step);
            Do(s, Phase.Contacts);
            tree.Tasks.Run(Wait.Kind.NextStep);
        }

        tree.Begin();
        tree.Run(Hooks.Frame);
        tree.Timers.Run();
        Tween.RunAll();
        tree.Tasks.Run(null);
        tree.Run(Hooks.Animate);
        tree.Run(Hooks.LateFrame);
        tree.Tasks.Run(Wait.Kind.EndOfFrame);
        tree.DestroyDoomed();
        Do(s, Phase.Draw);
    }

    /// <summary>Joins in at one moment of every frame.</summary>
    public static void At(Phase phase, Action call) => _state.Value.Phases[(int)phase] += call;
    public static void Leave(Phase phase, Action call) => _state.Value.Phases[(int)phase] -= call;

    /// <summary>Runs a job on another thread, in this world; its result arrives at the start of a later frame.</summary>
    public static AsyncOp<T> Start<T>(Func<T> job)
    {
        var s = _state.Value;
        var op = new AsyncOp<T>();
        lock (s.Gate) s.Jobs++;
        Task.Run(() =>
        {
            using var _ = s.World.Enter();
            try
            {
                var result = job();
                Post(() => op.Finish(result));
            }
            catch (Exception e)
            {
                Log.Warning($"A background job failed: {e}");
                Post(() => op.Finish(e));
            }
            lock (s.Gate)
            {
                s.Jobs--;
                Monitor.PulseAll(s.Gate);
            }
        });
        return op;
    }

    public static AsyncOp Start(Action job) => Start(() => { job(); return true; });

    /// <summary>Tells all components that the program goes to the background, or comes back.</summary>
    public static void Pause(bool paused) => Tree.Now.TellAll(c => c.AppPaused(paused));

    /// <summary>The program ends: tells all components and writes the settings.</summary>
    public static void End()
    {
        Tree.Now.TellAll(c => c.AppQuit());
        Prefs.Flush();
    }

    /// <summary>Runs the call at the start of the next frame, on the game's thread.</summary>
    public static void Post(Action call) => _state.Value.Results.Enqueue(call);

    /// <summary>Logs what went wrong inside a component; the frame goes on.</summary>
    public static void Report(Exception e, Component? where = null) =>
        Log.Error(where == null ? e.ToString() : $"{where}: {e}");

    static void AwaitJobs(State s)
    {
        lock (s.Gate)
            while (s.Jobs > 0)
                if (!Monitor.Wait(s.Gate, PatienceMs))
                {
                    Log.Error($"{s.Jobs} jobs have not ended after {PatienceMs / 1000} s; the frame goes on without them");
                    return;
                }
    }

    static void Do(State s, Phase phase)
    {
        if (s.Phases[(int)phase] is { } call) Guard(call);
    }

    static void Guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Report(e);
        }
    }
}
