namespace GaleHarbour;

/// <summary>What the people of the port say.</summary>
public sealed class TableTerritoryNpcTooltipInfo : ListTable<TableTerritoryNpcTooltipInfo, NrTerritoryNpcTooltipInfo>
{
    TableTerritoryNpcTooltipInfo() { }

    public int Count => Rows.Count;

    public NrTerritoryNpcTooltipInfo? Get(int kind) => Rows.Find(row => row.npc_tooltip_kind == kind);

    public int GetIndex(int kind) => Rows.FindIndex(row => row.npc_tooltip_kind == kind);
}
