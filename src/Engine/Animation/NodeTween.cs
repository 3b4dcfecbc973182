namespace GaleHarbour.Engine;

/// <summary>Moves, scales, turns or fades its own node from one value to another.</summary>
public sealed class NodeTween : TweenPart
{
    [Template] public KeyClip.Channel What;
    /// <summary>For alpha the first number counts.</summary>
    [Template] public Vector3 From, To;

    protected override void Apply(float t, bool finished) => KeyClip.Set(Node, What, Vector3.Lerp(From, To, t));
}
