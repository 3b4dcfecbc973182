namespace GaleHarbour.Engine;

/// <summary>A tween that a template carries: played forwards and backwards by name of its group.</summary>
public sealed class TweenPart : Component
{
    public enum Kind { Alpha, Scale, Move, Turn }

    [Template] public Kind What;
    [Template] public Vector3 From, To;
    [Template] public float Seconds = 0.3f, Delay;
    [Template] public Ease Curve = Ease.OutQuad;
    [Template] public int Group;
    [Template] public int Loops = 1;
    [Template] public bool PingPong;

    public event Action? Done;
    public bool Playing => Pending.Value(false);

    public void Play(bool forward = true) => Pending.Do();
    /// <summary>Stands at its start and waits.</summary>
    public void Rewind() => Pending.Do();
}
