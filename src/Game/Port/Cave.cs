namespace GaleHarbour;

/// <summary>Troops hidden in the cave, by kind.</summary>
public sealed class Cave
{
    public readonly Dictionary<int, int> Units = [];
    public long SaveTime;

    public void SetStorageCaveUnit(int unitKind, int unitCount)
    {
        if (unitCount > 0) Units[unitKind] = unitCount;
        else Units.Remove(unitKind);
    }

    public void PushStorageCaveUnit(int unitKind, int unitCount) => SetStorageCaveUnit(unitKind, GetStorageCaveUnitCount(unitKind) + unitCount);
    public int GetStorageCaveUnitCount(int unitKind) => Units.GetValueOrDefault(unitKind);
    public int GetTotalStorageCaveUnitCount(bool isImmortal) => Units.Sum(unit => PublicMethod.IsImmortal(unit.Key) == isImmortal ? unit.Value : 0);
    public int GetUnitTotalCount() => Units.Values.Sum();
    public void Clear() => Units.Clear();
}
