namespace GaleHarbour;

/// <summary>Somebody who swings on a rope from one deck to the other, and lets go there.</summary>
public sealed class RopeSwing : Component
{
    const float Long = 7.6f, From = -62, To = 40, Seconds = 1.25f, Fall = 0.25f, Below = 60;

    Vector3 _held;
    int _way = 1;
    double _start;
    Node? _rope;

    /// <param name="held">Where the rope is made fast.</param>
    /// <param name="way">1 along x, -1 against it.</param>
    public void Begin(Vector3 held, int way, float delay)
    {
        _held = held;
        _way = way;
        _start = Clock.Now + delay;
        _rope = Assets.Load<Node>("Background/Replay/Prefabs/R_Rope")?.Clone(Node.Parent);
        if (_rope != null) _rope.On = true;
        Node.Get<BattleUnit>()?.HoldRope();
        Hang(0);
        Node.LocalPos -= new Vector3(0, Below, 0);   // until it is his turn
        if (_rope != null) _rope.LocalPos -= new Vector3(0, Below, 0);
    }

    protected override void Animate()
    {
        var t = (float)(Clock.Now - _start) / Seconds;
        if (t < 0) return;
        if (t <= 1) Hang(t);
        else if (t < 1 + Fall) Node.LocalPos = Vector3.Lerp(At(1), Landing, (t - 1) / Fall * ((t - 1) / Fall));
        else
        {
            Node.LocalPos = Landing;
            Node.Get<BattleUnit>()?.Run([Landing + new Vector3(_way * 0.4f, 0, 0)]);
            End();
        }
    }

    Vector3 Landing => At(1) with { Y = _held.Y - 9 };

    Vector3 At(float t)
    {
        var angle = (From + (To - From) * (0.5f - 0.5f * MathF.Cos(t * MathF.PI))) * MathF.PI / 180;
        return _held + new Vector3(_way * MathF.Sin(angle), -MathF.Cos(angle), 0) * Long;
    }

    void Hang(float t)
    {
        var hands = At(t);
        Node.LocalPos = hands - new Vector3(0, 1, 0);
        if (_rope is not { Alive: true } rope) return;
        rope.LocalPos = hands;
        rope.LookAt(Node.Parent!.ToWorld(_held));
        rope.LocalScale = new(1, 1, Long);
    }

    /// <summary>The rope swings out of the picture by itself.</summary>
    void End()
    {
        _rope?.Destroy();
        Enabled = false;
    }

    protected override void Destroyed() => _rope?.Destroy();
}
