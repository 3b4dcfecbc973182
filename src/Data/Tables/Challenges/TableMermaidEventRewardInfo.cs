namespace GaleHarbour;

/// <summary>The rewards of the mermaid isle, by its level.</summary>
public sealed class TableMermaidEventRewardInfo : GroupTable<TableMermaidEventRewardInfo, int, NrMermaidEventRewardInfo>
{
    TableMermaidEventRewardInfo() : base(row => row.Level) { }

    public List<NrMermaidEventRewardInfo>? GetList(int Level) => GetByKind(Level);

    public NrMermaidEventRewardInfo? Get(int lv, int min, int max) => GetList(lv)?.Find(row => row.RankMin == min && row.RankMax == max);
}
