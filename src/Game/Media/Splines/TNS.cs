namespace GaleHarbour;

/// <summary>A curve that is to reach each point at its time.</summary>
public sealed class TNS : SNS
{
    /// <param name="pTimePeriod">Seconds from the point before.</param>
    public void AddNode(Vector3 pos, float pTimePeriod) => Append(pos, pTimePeriod);

    public override void BuildSpline() => RNS_BuildSpline();

    public override void Smooth()
    {
        base.Smooth();
        Constrain();
    }

    /// <summary>Slows the curve where a fast stretch meets a slow one, or it would swing out.</summary>
    public void Constrain()
    {
        for (var i = 1; i < nodeCount - 1; i++)
        {
            float before = Vector3.Distance(_nodes[i].position, _nodes[i - 1].position) / _nodes[i - 1].distance,
                after = Vector3.Distance(_nodes[i + 1].position, _nodes[i].position) / _nodes[i].distance;
            if (before + after > 0) _nodes[i].velocity *= 4 * before * after / ((before + after) * (before + after));
        }
    }
}
