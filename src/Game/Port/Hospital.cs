namespace GaleHarbour;

/// <summary>Wounded troops, and how many of them are being cured.</summary>
public sealed class Hospital
{
    public void SetUnitCure(int kind, int count, int cureCount) => Pending.Do();
    public int GetUnitCount(int kind) => Pending.Value<int>();
    public int GetUnitTotalCount() => Pending.Value<int>();
    public void Clear() => Pending.Do();
}
