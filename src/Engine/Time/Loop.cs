using System.Collections.Concurrent;
using System.Net.Sockets;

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
        public readonly List<Action>[] Phases = [.. Enum.GetValues<Phase>().Select(_ => new List<Action>())];
        public readonly Dictionary<string, int> Faults = [];
        public readonly object Gate = new();
        public int Jobs, Overdue;   // overdue ones are not waited for again
        public float Steps;
        public bool Away;
    }

    static readonly PerWorld<State> _state = new(() => new());

    /// <summary>Runs one frame that is so many seconds after the last.</summary>
    public static void Tick(float seconds)
    {
        var s = _state.Value;
        var tree = Tree.Now;
        if (Clock.Stepped) AwaitJobs(s);
        Clock.Advance(seconds);

        if (Display.Backend.IsAway != s.Away) Pause(s.Away = !s.Away);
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
        if (!s.Away) Do(s, Phase.Draw);
    }

    /// <summary>Joins in at one moment of every frame.</summary>
    public static void At(Phase phase, Action call) => _state.Value.Phases[(int)phase].Add(call);
    public static void Leave(Phase phase, Action call) => _state.Value.Phases[(int)phase].Remove(call);

    /// <summary>Runs a job on another thread, in this world; its result arrives at the start of a later frame.</summary>
    public static AsyncOp<T> Start<T>(Func<T> job)
    {
        if (typeof(T).IsAssignableTo(typeof(Task)))
            throw new ArgumentException("A job stays on its thread to the end, or it would lose its world: wait inside it instead of 'async'");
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
                Post(() => op.Finish(e));
                // A network that is down fails again and again, and says all in one line
                Log.Warning($"A background job failed: {(e is SocketException or HttpRequestException ? e.Message : e)}");
            }
            finally
            {
                lock (s.Gate)
                {
                    s.Overdue = Math.Min(s.Overdue, --s.Jobs);
                    Monitor.PulseAll(s.Gate);
                }
            }
        });
        return op;
    }

    /// <summary>True while jobs run on other threads, as when pictures and models are made.</summary>
    public static bool IsBusy
    {
        get
        {
            var s = _state.Value;
            lock (s.Gate) return s.Jobs > 0;
        }
    }

    public static AsyncOp Start(Action job) => Start(() => { job(); return true; });

    /// <summary>Tells all components that the program goes to the background, or comes back.</summary>
    static void Pause(bool paused) => Tree.Now.TellAll(c => c.AppPaused(paused));

    /// <summary>The program ends: tells all components and writes the settings.</summary>
    public static void End()
    {
        Tree.Now.TellAll(c => c.AppQuit());
        Prefs.Flush();
    }

    /// <summary>Runs the call at the start of the next frame, on the game's thread.</summary>
    public static void Post(Action call) => _state.Value.Results.Enqueue(call);

    /// <summary>
    /// Logs what went wrong inside a component; the frame goes on. A fault that comes back in every frame is told ever more seldom.
    /// </summary>
    public static void Report(Exception e, Component? where = null)
    {
        var text = where == null ? e.ToString() : $"{where}: {e}";
        var faults = _state.Value.Faults;
        if (faults.Count > 1000) faults.Clear();
        var times = faults[text] = faults.GetValueOrDefault(text) + 1;
        if (BitOperations.IsPow2(times)) Log.Error(times == 1 ? text : $"{times} times: {text}");
    }

    static void AwaitJobs(State s)
    {
        var end = Environment.TickCount64 + PatienceMs;
        lock (s.Gate)
            while (s.Jobs > s.Overdue)
                if (end - Environment.TickCount64 is var left && (left <= 0 || !Monitor.Wait(s.Gate, (int)left)))
                {
                    s.Overdue = s.Jobs;
                    Log.Error($"{s.Jobs} jobs have not ended after {PatienceMs / 1000} s; the frames go on without them");
                }
    }

    static void Do(State s, Phase phase)
    {
        var calls = s.Phases[(int)phase];
        for (var i = 0; i < calls.Count; i++) Guard(calls[i]);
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
