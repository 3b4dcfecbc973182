namespace GaleHarbour;

/// <summary>A member of a flock; the flock's <see cref="BoidController"/> moves it.</summary>
public sealed class Boid : Component
{
    public Vector3 curpos, velforce;
    Vector3 _force, _before, _size;

    protected override void Created() => _size = Node.LocalScale;

    /// <summary>Begins somewhere near the flock's middle, on a way of its own.</summary>
    public void SetRandomValues(Vector3 middle, Flocking.Settings flock)
    {
        var random = Random.Shared;
        float Either() => random.NextSingle() * 2 - 1;
        curpos = middle + new Vector3(Either(), Either() * flock.verticalScale, Either()) * 2 * flock.sightRadius;
        var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
        _before = velforce = new Vector3(cos, 0, sin) * flock.minSpeed;
    }

    /// <summary>What the others and the flock's goal ask of it.</summary>
    public void CalcFlockForces(List<Boid> flock, Vector3 goal, Flocking.Settings settings)
    {
        var (near, middle, way, apart) = (0, Vector3.Zero, Vector3.Zero, Vector3.Zero);
        foreach (var other in flock)
        {
            var away = curpos - other.curpos;
            var square = away.LengthSquared();
            if (other == this || square >= settings.sightRadius * settings.sightRadius) continue;
            near++;
            middle += other.curpos;
            way += other.velforce;
            if (square > 1e-5f) apart += away / square;
        }
        _force = apart * settings.sepStrength + (goal - curpos) * settings.atrStrength;
        if (near > 0) _force += (middle / near - curpos) * settings.cohStrength + (way / near - velforce) * settings.alnStrength;
        _force.Y *= settings.verticalScale;
    }

    public void Move(Flocking.Settings settings, float seconds)
    {
        _before = velforce;
        velforce += _force * settings.rotSpeed * seconds;
        if (velforce.Length() is > 0 and var speed) velforce *= Math.Clamp(speed, settings.minSpeed, settings.maxSpeed) / speed;
        curpos += velforce * seconds;
    }

    public void Place(Flocking.Settings settings)
    {
        Node.Pos = curpos;
        var rotation = Flocking.Tools.CalcRotation(settings.inclineFactor, settings.limitInclineAngle, _before, _force);
        if (Flocking.Tools.IsValid(rotation)) Node.Rot = Quaternion.Slerp(Node.Rot, rotation, Math.Min(1, 4 * Clock.Delta));
        if (GameCameraController.Instance is { CamPosition: { Y: > 0 } eye })
            Node.LocalScale = _size * Math.Min(1, Vector3.Distance(curpos, eye) / eye.Y);   // none fills the picture right before the lens
    }
}
