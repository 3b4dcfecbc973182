namespace GaleHarbour;

/// <summary>The masters of the port and their levels.</summary>
public sealed class TableMasterInfo : Table<TableMasterInfo, NrMasterData>
{
    /// <summary>The ranking of the first master; those of the others follow in their order.</summary>
    public const int FirstRanking = 13;

    TableMasterInfo() { }

    readonly Dictionary<int, SortedDictionary<short, NrMasterData>> _masters = [];
    readonly Dictionary<int, MasterCategoryInfo> _categories = [];

    public override void Clear()
    {
        _masters.Clear();
        _categories.Clear();
    }

    public override void Add(NrMasterData row)
    {
        if (!_masters.TryGetValue(row.Kind, out var levels)) _masters[row.Kind] = levels = [];
        levels.TryAdd(row.Level, row);
        _categories.TryAdd(row.CategoryInfo.Kind, row.CategoryInfo);
    }

    public NrMasterData? Get(int masterKind, short level) => GetLevelData(masterKind)?.GetValueOrDefault(level);

    public SortedDictionary<short, NrMasterData>? GetLevelData(int masterKind) => _masters.GetValueOrDefault(masterKind);

    public List<int> GetMasterKinds() => [.. _masters.Keys];

    public List<int> GetMasterKindsFromGroup(int groupKind) =>
        GetMasterKinds().FindAll(kind => Get(kind, 1)?.CategoryInfo.Kind == groupKind);

    public int GetMaxLevel(int masterKind) => GetLevelData(masterKind)?.Keys.Last() ?? 0;

    public Dictionary<int, MasterCategoryInfo> GetCategories() => _categories;

    public MasterCategoryInfo? GetCategoryInfo(int categoryKind) => _categories.GetValueOrDefault(categoryKind);
}
