namespace GaleHarbour;

/// <summary>Something that people of the port say.</summary>
public sealed class NrTerritoryNpcTooltipInfo : ISetRow
{
    public int npc_tooltip_kind;
    [TextKey] public string npc_tooltip_desc = "";

    public void SetData(Row row) => row.Cells().To(ref npc_tooltip_kind).To(ref npc_tooltip_desc);
}
