namespace GaleHarbour.Engine;

/// <summary>Movements and delayed calls that code starts. They end with the node or component they move.</summary>
public static class Tween
{
    static readonly PerWorld<List<TweenRef>> _all = new(() => []);

    public static TweenRef Float(float from, float to, float seconds, Action<float> set, object? target = null) =>
        Start(target, seconds, t => set(from + (to - from) * t));

    public static TweenRef Move(Node node, Vector3 to, float seconds, bool local = true)
    {
        var from = local ? node.LocalPos : node.Pos;
        return Start(node, seconds, t =>
        {
            var at = Vector3.Lerp(from, to, t);
            if (local) node.LocalPos = at;
            else node.Pos = at;
        });
    }

    public static TweenRef Scale(Node node, Vector3 to, float seconds)
    {
        var from = node.LocalScale;
        return Start(node, seconds, t => node.LocalScale = Vector3.Lerp(from, to, t));
    }

    public static TweenRef Scale(Node node, float to, float seconds) => Scale(node, new Vector3(to), seconds);

    /// <summary>Turns to these angles in degrees, each the way its number says: 360 is a full turn.</summary>
    public static TweenRef Turn(Node node, Vector3 to, float seconds, bool local = true)
    {
        var from = local ? node.LocalAngles : node.Angles;
        return Start(node, seconds, t =>
        {
            var at = Vector3.Lerp(from, to, t);
            if (local) node.LocalAngles = at;
            else node.Angles = at;
        });
    }

    public static TweenRef Fade(IAlpha what, float to, float seconds)
    {
        var from = what.Alpha;
        return Start(what, seconds, t => what.Alpha = from + (to - from) * t);
    }

    /// <summary>Moves through the points at constant speed; with <paramref name="lookAhead"/> the node looks where it goes.</summary>
    public static TweenRef Path(Node node, IReadOnlyList<Vector3> points, float seconds, PathKind kind = PathKind.Linear, bool lookAhead = false, bool local = false) =>
        Pending.Value(Start(node, seconds, _ => { }));

    /// <summary>Jumps to a place in so many hops of this height.</summary>
    public static TweenRef Jump(Node node, Vector3 to, float height, int count, float seconds, bool local = true) =>
        Pending.Value(Move(node, to, seconds, local));

    /// <summary>Calls once after some seconds.</summary>
    public static TweenRef After(float seconds, Action call, object? owner = null) => Start(owner, seconds, _ => { }).OnDone(call);

    /// <summary>Ends all tweens of a node, a component or whatever owner was given.</summary>
    public static void Kill(object target, bool complete = false) => Each(target, t => t.Kill(complete));
    public static void Pause(object target) => Each(target, t => t.Pause());
    public static void Resume(object target) => Each(target, t => t.Resume());
    public static void Rewind(object target) => Each(target, t => t.Rewind());
    public static bool IsTweening(object target) => _all.Value.Exists(t => t.Active && t.Target == target);

    static TweenRef Start(object? target, float seconds, Action<float> set)
    {
        var tween = new TweenRef(target, seconds, set);
        _all.Value.Add(tween);
        return tween;
    }

    static void Each(object target, Action<TweenRef> call)
    {
        foreach (var tween in _all.Value.ToArray())
            if (tween.Active && tween.Target == target) call(tween);
    }

    internal static void RunAll()
    {
        var all = _all.Value;
        var count = all.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var tween = all[i];
            try
            {
                tween.Run();
            }
            catch (Exception e)
            {
                tween.Kill();
                Loop.Report(e, tween.Target as Component);
            }
            if (tween.Active) all[kept++] = tween;
        }
        if (kept < count) all.RemoveRange(kept, count - kept);
    }
}
