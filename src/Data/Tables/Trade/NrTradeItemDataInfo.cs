namespace GaleHarbour;

/// <summary>A trade good.</summary>
public sealed class NrTradeItemDataInfo : ISetRow
{
    public int Kind;
    [TextKey] public string Name = "";
    public string Icon = "";
    public int Cost;
    public float Volume, Output, Consumption;

    public void SetData(Row row) => row.Cells()
        .To(ref Kind).To(ref Name).To(ref Icon).To(ref Cost).To(ref Volume).To(ref Output).To(ref Consumption);
}
