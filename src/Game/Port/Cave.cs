namespace GaleHarbour;

/// <summary>Troops and goods hidden in the cave.</summary>
public sealed class Cave
{
    public long SaveTime;

    public void SetStorageCaveUnit(int unitKind, int unitCount) => Pending.Do();
    public void PushStorageCaveUnit(int unitKind, int unitCount) => Pending.Do();
    public int GetStorageCaveUnitCount(int unitKind) => Pending.Value<int>();
    public int GetTotalStorageCaveUnitCount(bool isImmortal) => Pending.Value<int>();
    public int GetUnitTotalCount() => Pending.Value<int>();
    public void Clear() => Pending.Do();
}
