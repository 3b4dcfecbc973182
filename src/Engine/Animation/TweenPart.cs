namespace GaleHarbour.Engine;

/// <summary>A tween that stands on a node, as templates carry it: it runs while it is enabled and switches itself off at its end.</summary>
public abstract class TweenPart : Component
{
    public enum Repeat { Once, Loop, PingPong }

    [Template] public float Seconds = 0.3f, Delay;
    [Template] public Ease Curve = Ease.Linear;
    [Template] public Repeat Style;
    [Template] public int Group;
    /// <summary>Runs whatever the time scale, as forms do.</summary>
    [Template] public bool RealTime = true;

    float _factor, _waited;

    /// <summary>It has run to one of its ends.</summary>
    public event Action? Done;

    /// <summary>The way it runs.</summary>
    public bool Forward { get; private set; } = true;

    /// <summary>How far it is from its start (0) to its end (1), before the curve.</summary>
    public float Factor
    {
        get => _factor;
        set => Sample(_factor = Math.Clamp(value, 0, 1), false);
    }

    /// <summary>Runs on from where it is, forwards or backwards.</summary>
    public void Play(bool forward = true)
    {
        Forward = forward;
        Enabled = true;
    }

    /// <summary>Goes back to where it began in its present direction and lets the delay pass again.</summary>
    public void Rewind()
    {
        _waited = 0;
        Factor = Forward ? 0 : 1;
    }

    /// <summary>Shows the tween at this factor.</summary>
    public void Sample(float factor, bool finished) => Apply(Curve.At(factor), finished);

    /// <param name="t">The eased factor; some curves overshoot 0 and 1.</param>
    protected abstract void Apply(float t, bool finished);

    protected override void TurnedOn() => _waited = 0;

    protected override void Animate()
    {
        var delta = RealTime ? Clock.RawDelta : Clock.Delta;
        if (_waited < Delay)
        {
            _waited += delta;
            if (_waited < Delay) return;
            delta = _waited - Delay;
        }
        var next = Seconds > 0 ? _factor + (Forward ? delta : -delta) / Seconds : Forward ? 1 : 0;
        if (Forward ? next < 1 : next > 0)
        {
            Factor = next;
            return;
        }
        switch (Style)
        {
            case Repeat.Loop when Seconds > 0:
                Factor = next - MathF.Floor(next);
                break;
            case Repeat.PingPong when Seconds > 0:
                Forward = !Forward;
                Factor = next >= 1 ? 2 - next : -next;
                break;
            default:
                _factor = Forward ? 1 : 0;
                Enabled = false;
                Sample(_factor, true);
                Done?.Invoke();
                break;
        }
    }
}
