namespace GaleHarbour;

/// <summary>What buildings make of items: for each building the rows by level, or by their number where they have one.</summary>
public abstract class CraftTable<TSelf, TRow>(Func<TRow, (int buildkind, short at)> key, params int[] buildings) : Table<TSelf, TRow>
    where TSelf : class
    where TRow : class, ISetRow
{
    readonly Dictionary<int, Dictionary<short, TRow>> _rows = buildings.ToDictionary(building => building,
        _ => new Dictionary<short, TRow>());

    public override void Clear()
    {
        foreach (var rows in _rows.Values) rows.Clear();
    }

    /// <summary>Rows of other buildings are passed over.</summary>
    public override void Add(TRow row)
    {
        var (buildkind, at) = key(row);
        if (GetTargetMap(buildkind) is { } rows) rows[at] = row;
    }

    public TRow? Get(int buildkind, short level) => GetTargetMap(buildkind)?.GetValueOrDefault(level);

    public Dictionary<short, TRow>? GetTargetMap(int buildkind) => _rows.GetValueOrDefault(buildkind);

    public short GetMinLevel(int buildkind) => GetMinLevel(buildkind, _ => true);

    /// <summary>The first level at which the building makes such a thing; the highest number there is when it never does.</summary>
    protected short GetMinLevel(int buildkind, Func<TRow, bool> fits) =>
        GetTargetMap(buildkind)?.Where(row => fits(row.Value)).Select(row => row.Key).DefaultIfEmpty(short.MaxValue).Min()
            ?? short.MaxValue;
}
