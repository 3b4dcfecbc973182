namespace GaleHarbour;

/// <summary>The sets of treasures.</summary>
public sealed class TableTreasureCollectionInfo : KeyTable<TableTreasureCollectionInfo, int, NrTreasureCollectionInfoData>
{
    TableTreasureCollectionInfo() : base(row => row.TreasureSetKind, Duplicates.KeepFirst) { }

    public Dictionary<int, NrTreasureCollectionInfoData> Get() => Rows;

    public int GetMax() => Rows.Count;

    public NrTreasureCollectionInfoData? GetFromSequence(int seq) => Rows.Values.FirstOrDefault(row => row.Sequence == seq);

    public NrTreasureCollectionInfoData? GetFromSkillKind(int kind) => Rows.Values.FirstOrDefault(row => row.SkillKind == kind);

    public int GetItemKind(int setkind, int setposition) => Get(setkind)?.GetTreasureKind(setposition) ?? 0;
}
