/*
 * Turns each request into a TweenRef whose setter takes the progress t, and keeps it in one list
 * per world. The starting value is read when the method is called and held by the setter. RunAll
 * runs the list and drops what is no longer active; Kill, Pause, Resume and Rewind find their
 * tweens there by target, compared by reference.
 */
namespace GaleHarbour.Engine;

/// <summary>Movements and delayed calls that code starts. They end with the node or component they move.</summary>
public static class Tween
{
    /// <summary>
    /// A killed tween stays listed until RunAll next passes it, so readers check Active first.
    /// </summary>
    static readonly PerWorld<List<TweenRef>> _all = new(() => []);

    public static TweenRef Float(float from, float to, float seconds, Action<float> set, object? target = null) =>
        Start(target, seconds, t => set(from + (to - from) * t));

    public static TweenRef Move(Node node, Vector3 to, float seconds, bool local = true) => local
        ? Way(node, node.LocalPos, to, seconds, at => node.LocalPos = at) : Way(node, node.Pos, to, seconds, at => node.Pos = at);

    public static TweenRef Scale(Node node, Vector3 to, float seconds)
    {
        var from = node.LocalScale;
        return Start(node, seconds, t => node.LocalScale = Vector3.Lerp(from, to, t));
    }

    public static TweenRef Scale(Node node, float to, float seconds) => Scale(node, new Vector3(to), seconds);

    /// <summary>Turns to these angles in degrees, each the way its number says: 360 is a full turn.</summary>
    public static TweenRef Turn(Node node, Vector3 to, float seconds, bool local = true) => local
        ? Way(node, node.LocalAngles, to, seconds, at => node.LocalAngles = at)
        : Way(node, node.Angles, to, seconds, at => node.Angles = at);

    static TweenRef Way(Node node, Vector3 from, Vector3 to, float seconds, Action<Vector3> put)
    {
        var tween = Start(node, seconds, t => put(Vector3.Lerp(from, to, t)));
        tween.Distance = Vector3.Distance(from, to);
        return tween;
    }

    /// <summary>
    /// The target is the faded object itself, so Kill must be given that and not its node.
    /// </summary>
    public static TweenRef Fade(IAlpha what, float to, float seconds)
    {
        var from = what.Alpha;
        return Start(what, seconds, t => what.Alpha = from + (to - from) * t);
    }

    /// <summary>
    /// Moves from where the node is through all points, at constant speed unless eased; with <paramref name="lookAhead"/> it looks where it
    /// goes.
    /// </summary>
    public static TweenRef Path(Node node, IReadOnlyList<Vector3> points, float seconds, PathKind kind = PathKind.Linear,
        bool lookAhead = false, bool local = false)
    {
        // The node's own place becomes point 0, so points[0] is number 1 on the curve.
        var curve = new Curve([local ? node.LocalPos : node.Pos, .. points], kind);
        // The number of the last point told; -1 lets the first run tell the start, point 0.
        var passed = -1;
        TweenRef tween = null!;
        tween = Start(node, seconds, t =>
        {
            var distance = t * curve.Length;
            var at = curve.At(distance);
            // Looks 1% of the way ahead, 0.1 on a length of 10. At the end nothing lies ahead, so
            // the last rotation stays.
            if (lookAhead && curve.At(Math.Min(distance + 0.01f * curve.Length, curve.Length)) - at is var ahead
                && ahead.LengthSquared() > 1e-10f)
            {
                var turn = Node.Looking(ahead, Vector3.UnitY);
                if (local) node.LocalRot = turn;
                else node.Rot = turn;
            }
            if (local) node.LocalPos = at;
            else node.Pos = at;
            if (tween.Point is not { } point) return;
            var now = passed;
            while (now > 0 && curve.LengthTo(now) > distance) now--;   // a new round, or the way back
            // Going back tells only the point it falls back to: with points at 0, 5 and 10, a drop
            // from 10 to 4 tells 0 alone. Going forward tells each one passed.
            if (now < passed) point(passed = now);
            while (passed < points.Count && curve.LengthTo(passed + 1) <= distance) point(++passed);
        });
        tween.Distance = curve.Length;
        // Distance is proportional to t, so only a linear ease keeps the speed constant.
        return tween.Ease(Ease.Linear);
    }

    /// <summary>Jumps to a place in so many hops of this height.</summary>
    public static TweenRef Jump(Node node, Vector3 to, float height, int count, float seconds, bool local = true)
    {
        var from = local ? node.LocalPos : node.Pos;
        return Start(node, seconds, t =>
        {
            var hop = t * count % 1;
            // A parabola that is 0 at both ends of a hop and peaks at height: with 2 hops, t =
            // 0.25 gives hop 0.5 and 4 * 0.25 = 1 times the height.
            var at = Vector3.Lerp(from, to, t) + new Vector3(0, 4 * height * hop * (1 - hop), 0);
            if (local) node.LocalPos = at;
            else node.Pos = at;
        });
    }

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
        // Goes through a copy, since a call may start tweens and so change the list.
        foreach (var tween in _all.Value.ToArray())
            if (tween.Active && tween.Target == target) call(tween);
    }

    internal static void RunAll()
    {
        var all = _all.Value;
        // Tweens started during this pass land behind count and wait for the next one.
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
                // Ends the failing tween so that it does not throw again on each pass, and lets
                // the others run.
                tween.Kill();
                Loop.Report(e, tween.Target as Component);
            }
            // Moves survivors to the front in their order; kept never exceeds i, so no unread
            // entry is overwritten.
            if (tween.Active) all[kept++] = tween;
        }
        // Cuts only the gap: of 5 with 3 kept, entries 3 and 4 go and newly added ones move down.
        if (kept < count) all.RemoveRange(kept, count - kept);
    }
}
