namespace GaleHarbour;

/// <summary>The treasures, by kind and by their place in a set.</summary>
public sealed class TableTreasureInfo : KeyTable<TableTreasureInfo, int, NrTreasureDataInfo>
{
    TableTreasureInfo() : base(row => row.treasureKind, Duplicates.Refuse) { }

    readonly Dictionary<int, Dictionary<int, NrTreasureDataInfo>> _sets = [];

    public override void Clear()
    {
        base.Clear();
        _sets.Clear();
    }

    public override void Add(NrTreasureDataInfo row)
    {
        base.Add(row);
        if (!_sets.TryGetValue(row.treasureSetKind, out var set)) _sets[row.treasureSetKind] = set = [];
        set.Add(row.treasurePosition, row);
    }

    public Dictionary<int, Dictionary<int, NrTreasureDataInfo>> GetTreasureSets() => _sets;

    public Dictionary<int, NrTreasureDataInfo>? GetTreasureSet(int setKind) => _sets.GetValueOrDefault(setKind);

    public NrTreasureDataInfo? GetTreasureInfo(int setKind, int setPosition) => GetTreasureSet(setKind)?.GetValueOrDefault(setPosition);

    public int GetItemKind(int setKind, int setPosition) => GetTreasureInfo(setKind, setPosition)?.treasureKind ?? 0;
}
