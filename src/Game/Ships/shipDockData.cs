namespace GaleHarbour;

/// <summary>A ship's place in the port's docks.</summary>
public sealed class shipDockData
{
    public int docIdx = -1;
    public Vector3 shipPos;
    public Quaternion shipAngle = Quaternion.Identity;
}
