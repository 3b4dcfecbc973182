namespace GaleHarbour;

/// <summary>A curve that is smoothed, so that its speed hardly changes at the points.</summary>
public class SNS : RNS
{
    const int Passes = 3;

    public override void BuildSpline()
    {
        base.BuildSpline();
        for (var i = 0; i < Passes; i++) Smooth();
    }

    protected void RNS_BuildSpline() => base.BuildSpline();

    /// <summary>Each new direction comes from the old ones of its neighbours.</summary>
    public virtual void Smooth()
    {
        if (nodeCount < 2) return;
        var next = new Vector3[nodeCount];
        (next[0], next[^1]) = (GetStartVelocity(0), GetEndVelocity(nodeCount - 1));
        for (var i = 1; i < nodeCount - 1; i++)
        {
            var (before, after) = (_nodes[i - 1].distance, _nodes[i].distance);
            if (before + after > 0) next[i] = (GetEndVelocity(i) * after + GetStartVelocity(i) * before) / (before + after);
        }
        for (var i = 0; i < nodeCount; i++) _nodes[i].velocity = next[i];
    }
}
