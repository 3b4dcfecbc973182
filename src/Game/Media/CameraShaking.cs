namespace GaleHarbour;

/// <summary>Shakes the camera for a moment, less and less.</summary>
public sealed class CameraShaking : Component
{
    float _decay, _intensity;
    Vector3 _offset;

    public bool isShaking { get; private set; }

    /// <summary>Lasts as many seconds as the decay goes into the intensity.</summary>
    public void ShakeCamera(float intensity, float decay)
    {
        _intensity = intensity;
        _decay = decay;
        isShaking = true;
    }

    public void StopShake()
    {
        isShaking = false;
        Shift(default);
    }

    protected override void Frame()
    {
        if (!isShaking) return;
        if (_intensity <= 0)
        {
            StopShake();
            return;
        }
        Vector3 way;
        do way = new Vector3(Random.Shared.NextSingle(), Random.Shared.NextSingle(), Random.Shared.NextSingle()) * 2 - Vector3.One;
        while (way.LengthSquared() > 1);
        Shift(way * _intensity * Clock.Delta);
        _intensity -= _decay * Clock.Delta;
    }

    void Shift(Vector3 offset)
    {
        Node.Pos += offset - _offset;
        _offset = offset;
    }
}
