namespace GaleHarbour;

/// <summary>Leads the things below its node as a flock: they keep together, and wander over the region around it.</summary>
public sealed class BoidController : Component
{
    /// <summary>A member asks the others only in every so many steps.</summary>
    const int UpdateDivider = 3;
    const float LeastStay = 5, LongestStay = 11;

    public readonly Flocking.Settings cntxt = new();
    /// <summary>How far from the node they go.</summary>
    public float range = 16;

    readonly List<Boid> boidlist = [];
    int divideUpdate;
    double _staysUntil;
    Vector3 _goal;

    protected override void Created()
    {
        foreach (var member in Node.Kids) boidlist.Add(member.GetOrAdd<Boid>());
        foreach (var boid in boidlist)
        {
            boid.SetRandomValues(Node.Pos, cntxt);
            if (boid.Node.Get<StateAnim>() is { } wings) wings.Speed = 0.85f + Random.Shared.NextSingle() * 0.3f;
        }
    }

    protected override void Step()
    {
        if (Clock.Now >= _staysUntil)
        {
            _staysUntil = Clock.Now + LeastStay + Random.Shared.NextSingle() * (LongestStay - LeastStay);
            var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
            _goal = Node.Pos + new Vector3(cos, 0.15f * sin, sin) * range * Random.Shared.NextSingle();
        }
        divideUpdate = (divideUpdate + 1) % UpdateDivider;
        for (var i = 0; i < boidlist.Count; i++)
        {
            if (i % UpdateDivider == divideUpdate) boidlist[i].CalcFlockForces(boidlist, _goal, cntxt);
            boidlist[i].Move(cntxt, Clock.StepDelta);
        }
    }

    protected override void Frame()
    {
        foreach (var boid in boidlist) boid.Place(cntxt);
    }
}
