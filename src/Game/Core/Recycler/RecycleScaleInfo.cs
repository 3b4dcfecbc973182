namespace GaleHarbour;

/// <summary>The size of a part of a map object when it stands on a cell of that occupancy.</summary>
public sealed class RecycleScaleInfo
{
    [Template] public Node? Target;
    [Template] public Occupancy Occupancy;
    [Template] public float scale = 1;

    public void SetLocalScale()
    {
        if (Ok(Target)) Target.LocalScale = new(scale);
    }
}
