namespace GaleHarbour;

/// <summary>Wounded troops, and how many of them are being cured.</summary>
public sealed class Hospital
{
    readonly SortedDictionary<int, (int Hurt, int InCure)> _units = [];

    /// <summary>The kinds that the hospital knows, with how many wait for a cure and how many are in it.</summary>
    public IReadOnlyDictionary<int, (int Hurt, int InCure)> Units => _units;

    /// <summary>A number in cure changes only that; without one the number of those who wait is new.</summary>
    public void SetUnitCure(int kind, int count, int cureCount)
    {
        var known = _units.TryGetValue(kind, out var unit);
        _units[kind] = !known ? (count, Math.Max(0, cureCount)) : cureCount == 0 && count >= 0 ? (count, unit.InCure)
            : (unit.Hurt, Math.Max(0, cureCount));
    }

    /// <summary>All hospitals of the port together, with and without what buffs add.</summary>
    public static long Beds => BuffAssistant.CalcToProduceHospitalCureCapacity(PlainBeds);
    public static long PlainBeds => (long)Houses.Beds(Territory.Instance.Houses);

    public int GetUnitCount(int kind) => _units.GetValueOrDefault(kind).Hurt;
    public int GetUnitTotalCount() => _units.Values.Sum(unit => Math.Max(0, unit.Hurt) + Math.Max(0, unit.InCure));
    public int GetTotalNotCureUnit() => _units.Values.Sum(unit => Math.Max(0, unit.Hurt));
    public bool HasPatient() => GetUnitTotalCount() > 0;
    public bool IsAbleCure() => GetTotalNotCureUnit() > 0;
    public void Clear() => _units.Clear();
}
