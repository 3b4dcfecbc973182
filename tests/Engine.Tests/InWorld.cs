using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>Gives each test a world of its own, with a clock that only it steps and a log it can read.</summary>
public abstract class InWorld : IDisposable
{
    readonly World.Back _back = new World().Enter();
    protected readonly List<string> Logged = [];

    protected InWorld()
    {
        Clock.StepFrom(new(2030, 1, 1));
        Log.Sink = (level, text) => { lock (Logged) Logged.Add($"{level}: {text}"); };
    }

    protected static void Frames(int count = 1, float seconds = 1 / 32f)   // exact in binary, so that sums are
    {
        for (var i = 0; i < count; i++) Loop.Tick(seconds);
    }

    public virtual void Dispose() => _back.Dispose();
}
