namespace GaleHarbour;

/// <summary>The rewards for one's own part on the mermaid isle.</summary>
public sealed class TableMermaidEventUserRewardInfo : ListTable<TableMermaidEventUserRewardInfo, NrMermaidEventUserRewardInfo>
{
    TableMermaidEventUserRewardInfo() { }
}
