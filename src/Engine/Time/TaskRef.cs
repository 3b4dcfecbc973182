using System.Collections;

namespace GaleHarbour.Engine;

/// <summary>A running task. Yield it to wait for its end.</summary>
public sealed class TaskRef : IHold
{
    readonly Stack<IEnumerator> _routines = new();
    double _until, _bound;
    IHold? _hold;
    bool _busy, _told;

    internal TaskRef(Component owner, IEnumerator body)
    {
        Owner = owner;
        Name = Routine(body);
        _routines.Push(body);
    }

    internal Component Owner { get; }
    internal string Name { get; }
    internal Wait.Kind? Pause { get; private set; }

    public bool Running { get; private set; } = true;
    public bool KeepWaiting => Running;
    /// <summary>The waits inside a task have bounds of their own.</summary>
    public float AtMost => float.PositiveInfinity;

    public void Stop()
    {
        if (!Running) return;
        Running = false;
        if (!_busy) CleanUp();
    }

    /// <summary>Runs the next stretch if what the task waits for has come.</summary>
    internal void Go()
    {
        switch (Pause)
        {
            case Wait.Kind.Seconds when Clock.Now < _until:
            case Wait.Kind.RealSeconds when Clock.RealNow < _until:
                return;
        }
        if (_hold is { } hold)
        {
            if (hold.KeepWaiting)
            {
                if (Clock.RealNow < _bound) return;
                Log.Warning($"{Name} on {Owner.Node} stopped waiting for {hold} after {hold.AtMost} s");
            }
            _hold = null;
        }
        Pause = null;
        try
        {
            Stretch();
        }
        catch (Exception e)
        {
            Loop.Report(e, Owner);
            Running = false;
            CleanUp();
        }
    }

    void Stretch()
    {
        // A routine that starts ended ones for ever would freeze the game: after so many it waits a frame.
        for (var rounds = 0; rounds < 1000 && Running; rounds++)
        {
            var routine = _routines.Peek();
            _busy = true;
            bool goes;
            try { goes = routine.MoveNext(); }
            finally { _busy = false; }
            if (!Running)
            {
                CleanUp();   // stopped from within
                return;
            }
            if (!goes)
            {
                (_routines.Pop() as IDisposable)?.Dispose();
                if (_routines.Count > 0) continue;
                Running = false;
                return;
            }
            switch (routine.Current)
            {
                case IEnumerator nested:
                    _routines.Push(nested);
                    continue;
                case Wait wait:
                    Pause = wait.For;
                    _until = wait.Length + (wait.For == Wait.Kind.Seconds ? Clock.Now : Clock.RealNow);
                    return;
                case IHold hold when hold.KeepWaiting:
                    _hold = hold;
                    _bound = Clock.RealNow + hold.AtMost;
                    return;
                case IHold:
                    continue;
                default:
                    return;
            }
        }
        if (!Running || _told) return;
        _told = true;
        Log.Warning($"{Name} on {Owner.Node} went round a thousand times without waiting");
    }

    /// <summary>Runs the routines' finally blocks; one that is running right now cannot take that.</summary>
    void CleanUp()
    {
        while (_routines.TryPop(out var routine)) (routine as IDisposable)?.Dispose();
    }

    /// <summary>
    /// The name that the developer gave the routine: the compiler's class is "&lt;Open&gt;d__12", or "&lt;&lt;Open&gt;g__Fade|3&gt;d" for
    /// one inside a method.
    /// </summary>
    static string Routine(IEnumerator body)
    {
        var name = body.GetType().Name;
        var inner = name.IndexOf("g__", StringComparison.Ordinal);
        if (inner > 0) return name[(inner + 3)..name.IndexOf('|')];
        return name.StartsWith('<') ? name[1..name.IndexOf('>')] : name;
    }
}
