namespace GaleHarbour;

/// <summary>A fixed port of the sea map and the buffs of its holder.</summary>
public sealed class NrBrackhavenDataInfo : ISetRow, IBuffSource
{
    public int Kind;
    [TextKey] public string Name = "";
    public int Type, Population;
    public List<NrBuffElemInfo> buffElems = [];
    public string BuffIcon = "";
    [TextKey] public string BuffName = "", BuffExplain = "";

    public void SetData(Row row) => row.Cells()
        .To(ref Kind).To(ref Name).To(ref Type).To(ref Population).To(ref buffElems).To(ref BuffIcon).To(ref BuffName)
        .To(ref BuffExplain);

    public List<NrBuffElemInfo> BuffElems => buffElems;
}
