namespace GaleHarbour;

/// <summary>Keeps a flock of gulls about the place that the player looks at.</summary>
public sealed class SeaGulls : Component
{
    const float Height = 2.4f, TooFar = 25;

    BoidController _flock = null!;

    protected override void Created()
    {
        _flock = Node.GetOrAdd<BoidController>();
        _flock.range = 9;
        _flock.cntxt.minSpeed = 1;
        _flock.cntxt.maxSpeed = 2;
        _flock.cntxt.sightRadius = 1.6f;
    }

    protected override void Frame()
    {
        if (GameCameraController.Instance is not { } camera) return;
        var place = camera.CamGroundPosition + new Vector3(0, Height, 0);
        var isNew = Vector3.Distance(Node.Pos, place) > TooFar;
        Node.Pos = place;
        if (!isNew) return;
        foreach (var gull in Node.Kids) gull.Get<Boid>()?.SetRandomValues(place, _flock.cntxt);   // others fly here
    }
}
