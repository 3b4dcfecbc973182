namespace GaleHarbour;

/// <summary>A ball on its bow from ship to ship, or into the sea. It stays lit by its own fire, so that the eye can follow it.</summary>
public sealed class FireBall : Component
{
    const float High = 0.5f;

    static readonly PuffRecipe[] _rubble = [PuffRecipe.Dust, PuffRecipe.Splinter, PuffRecipe.Spark, PuffRecipe.Flash];

    Vector3 _from, _to;
    double _start = -1;
    float _length;
    FightingShip? _target;
    Action? _lands;
    bool _ashore;

    public Puffs Air = null!;
    public bool IsFlying => _start >= 0;

    /// <param name="target">Null falls into the sea, or strikes a wall.</param>
    /// <param name="trail">What it leaves in the air.</param>
    public void Fly(Vector3 from, Vector3 to, FightingShip? target, float seconds, Action? lands, PuffRecipe trail, bool ashore = false)
    {
        _from = from;
        _to = to;
        _target = target;
        _start = Clock.Now;
        _length = seconds;
        _lands = lands;
        _ashore = ashore;
        Air.Throw(trail, from, to, Vector3.UnitY);
        Node.Pos = from;
        Node.LocalScale = Vector3.One;
    }

    protected override void Animate()
    {
        if (!IsFlying) return;
        var t = (float)(Clock.Now - _start) / _length;
        if (t < 1) Node.Pos = Vector3.Lerp(_from, _to, t) + new Vector3(0, 4 * High * t * (1 - t), 0);
        else Land();
    }

    /// <summary>It is there, in time or before; what it does it does once.</summary>
    public void Land()
    {
        if (!IsFlying) return;
        _start = -1;
        Node.LocalScale = new(0.001f);
        if (_target is { } ship) ship.Strike(_to, Vector3.Normalize(_to - _from));
        else if (_ashore)
            foreach (var recipe in _rubble) Air.Throw(recipe, _to, _to, Vector3.Normalize(_from - _to + Vector3.UnitY), 1.2f);
        else
        {
            Air.Throw(PuffRecipe.Column, _to);
            Air.Throw(PuffRecipe.Spray, _to);
            Air.Throw(PuffRecipe.Rings, _to with { Y = 0.03f });
        }
        var lands = _lands;
        _lands = null;
        lands?.Invoke();
    }
}
