namespace GaleHarbour;

/// <summary>A monster of the sea: turns to who attacks it, fights, dies, and moves about now and then.</summary>
public sealed class MonsterAniController : Component
{
    public enum State { Idle, Attack, Die }

    /// <param name="isWorldBoss">It covers three cells each way instead of one.</param>
    public readonly record struct Param(Node? target, State state, bool isWorldBoss = false);

    const float TurnSeconds = 1, Dead = 100;

    StateAnim? _animator;
    float _idle02PlayTime;

    static float Pause => MathF.FusedMultiplyAdd(5, Random.Shared.NextSingle(), 10);

    protected override void Created()
    {
        _animator = Node.GetBelow<StateAnim>(includeOff: true);   // the model below is switched on after this
        if (_animator == null) Log.Warning($"The monster {Node.Path} has nothing to be animated");
        _idle02PlayTime = Pause;
    }

    /// <summary>Each lies in the water in its own way, the same for all players, but shows its face.</summary>
    protected override void TurnedOn()
    {
        if (_animator == null) return;
        Stop("IsAttack", "IsDie", "IsIdle02");
        _animator.Node.LocalRot = Quaternion.CreateFromAxisAngle(Vector3.UnitY, YawAt(Node.Pos) * MathF.PI / 180);
    }

    const int ToCamera = 225, Aside = 60;   // degrees

    public static int YawAt(Vector3 place) => ToCamera + (int)((7 * place.X + 3 * place.Z) * Math.Max(place.X, place.Z) * 11) % Aside;

    void Stop(params ReadOnlySpan<string> triggers)
    {
        foreach (var trigger in triggers) _animator!.SetBool(trigger, false);
    }

    public void SetTrigger(Param param)
    {
        if (_animator == null) return;
        if (OrNull(param.target) is { } target) Face(target.Pos, param.isWorldBoss ? 1.5f : 0.5f);
        Stop("IsIdle02", "IsAttack");
        if (param.state != State.Idle) _animator.Fire(param.state == State.Attack ? "IsAttack" : "IsDie");
        _idle02PlayTime = param.state switch { State.Die => Dead, State.Attack => Pause, _ => _idle02PlayTime };
    }

    void Face(Vector3 target, float toMiddle)
    {
        var (turned, way) = (_animator!.Node, target - (Node.Pos with { Y = 0 } + new Vector3(toMiddle, 0, toMiddle)));
        if (way.X == 0 && way.Z == 0) return;
        var (from, to) = (turned.Rot, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(way.X, way.Z)));
        Tween.Float(0, 1, TurnSeconds, t => turned.Rot = Quaternion.Slerp(from, to, t), this);
    }

    protected override void Frame()
    {
        if (_animator == null || (_idle02PlayTime -= Clock.Delta) > 0) return;
        if (!_animator.GetBool("IsAttack") && !_animator.GetBool("IsDie")) _animator.Fire("IsIdle02");
        _idle02PlayTime = Pause;
    }
}
