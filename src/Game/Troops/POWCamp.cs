namespace GaleHarbour;

/// <summary>Prisoners who may be won over.</summary>
public sealed class POWCamp
{
    readonly SortedDictionary<int, int> _units = [];

    public IReadOnlyDictionary<int, int> Units => _units;

    public void SetPOWCampUnit(int kind, int count) => _units[kind] = count;
    /// <summary>Adds to a kind, or takes away.</summary>
    public void AddPOWCampUnit(int kind, int count) => _units[kind] = _units.GetValueOrDefault(kind) + count;
    /// <summary>So many have changed sides.</summary>
    public void CompleteConversion(int kind, int count) => _units[kind] = Math.Max(0, _units.GetValueOrDefault(kind) - count);
    public int GetUnitTotalCount() => _units.Values.Sum(count => Math.Max(0, count));
    public bool HasPow() => GetUnitTotalCount() > 0;
    public void Clear() => _units.Clear();
}
