namespace GaleHarbour;

/// <summary>A page of the guide book.</summary>
public sealed class NrGuideBookInfo : ISetRow
{
    public int order;
    [TextKey] public string title = "", content = "";
    public string atlas = "", icon = "";

    public void SetData(Row row) => row.Cells().To(ref order).To(ref title).To(ref content).To(ref atlas).To(ref icon);
}
