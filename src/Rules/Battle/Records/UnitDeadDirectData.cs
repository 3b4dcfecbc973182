namespace GaleHarbour;

/// <summary>Troops of one kind that are still to die on the screen, and those that died there without a figure falling yet.</summary>
public sealed class UnitDeadDirectData
{
    public int kind;
    public float deadCount, dieCount;
}
