namespace GaleHarbour.Engine;

/// <summary>A running tween; its settings can be chained: <c>Tween.Move(node, to, 1).Ease(Ease.OutQuad).OnDone(Close)</c>.</summary>
public sealed class TweenRef : IHold
{
    readonly Action<float> _set;
    object? _target;
    ILiving? _owner;
    Func<float, float>? _curve;
    Ease _ease = Engine.Ease.OutQuad;
    Action? _onStep, _onDone;
    float _length, _at, _delay;
    int _loops = 1;
    bool _pingPong, _realTime, _paused;

    /// <param name="set">Takes the eased progress from 0 to 1.</param>
    internal TweenRef(object? target, float seconds, Action<float> set)
    {
        _target = target;
        _owner = target as ILiving;
        _length = Math.Max(0, seconds);
        _set = set;
    }

    public bool Active { get; private set; } = true;
    public bool KeepWaiting => Active;
    public float AtMost => float.PositiveInfinity;
    internal object? Target => _target;
    internal Action<int>? Point;
    internal float Distance;

    public TweenRef Ease(Ease ease) { (_ease, _curve) = (ease, null); return this; }
    public TweenRef Ease(Func<float, float> curve) { _curve = curve; return this; }
    public TweenRef Delay(float seconds) { _delay = seconds; return this; }
    /// <summary>How often it runs; -1 is for ever. With <paramref name="pingPong"/> every second run goes back.</summary>
    public TweenRef Loops(int count, bool pingPong = false) { (_loops, _pingPong) = (count == 0 ? 1 : count, pingPong); return this; }
    /// <summary>Runs whatever the time scale.</summary>
    public TweenRef RealTime() { _realTime = true; return this; }
    /// <summary>Takes as long as its way needs at so many units, or degrees, a second.</summary>
    public TweenRef AtSpeed(float perSecond) { _length = perSecond > 0 ? Distance / perSecond : 0; return this; }
    /// <summary>Ends when this is destroyed, and answers to <see cref="Tween.Kill(object, bool)"/> with it.</summary>
    public TweenRef Owner(object owner) { (_target, _owner) = (owner, owner as ILiving); return this; }
    public TweenRef OnStep(Action call) { _onStep += call; return this; }
    /// <summary>For paths: called with the number of each point that is passed.</summary>
    public TweenRef OnPoint(Action<int> call) { Point += call; return this; }
    public TweenRef OnDone(Action call) { _onDone += call; return this; }

    public void Pause() => _paused = true;
    public void Resume() => _paused = false;

    /// <summary>Back to the start, where it waits to be resumed.</summary>
    public void Rewind()
    {
        (_at, _paused) = (0, true);
        _set(Eased(0));
    }

    /// <summary>Ends it where it stands, or with <paramref name="complete"/> at its end.</summary>
    public void Kill(bool complete = false)
    {
        if (!Active) return;
        Active = false;
        if (!complete) return;
        _set(Eased(_pingPong && _loops % 2 == 0 ? 0 : 1));
        _onDone?.Invoke();
    }

    internal void Run()
    {
        if (!Active || _paused) return;
        if (_owner is { Alive: false })
        {
            Active = false;
            return;
        }
        _at += _realTime ? Clock.RawDelta : Clock.Delta;
        if (_at < _delay) return;

        var runs = _length > 0 ? (_at - _delay) / _length : float.PositiveInfinity;
        if (_loops >= 0 && runs >= _loops)
        {
            Kill(complete: true);
            return;
        }
        if (float.IsInfinity(runs)) runs = 0;
        var run = (int)runs;
        var t = runs - run;
        _set(Eased(_pingPong && run % 2 == 1 ? 1 - t : t));
        _onStep?.Invoke();
    }

    float Eased(float t) => _curve?.Invoke(t) ?? _ease.At(t);
}
