namespace GaleHarbour.Engine;

/// <summary>A line from a point on; its direction has the length 1.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Along)
{
    public Vector3 At(float distance) => From + Along * distance;
}
