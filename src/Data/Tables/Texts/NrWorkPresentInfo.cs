namespace GaleHarbour;

/// <summary>An entry of the status dialog.</summary>
public sealed class NrWorkPresentInfo : ISetRow
{
    public int order;
    [TextKey] public string titleName = "";
    public string atlasName = "", iconName = "";

    public void SetData(Row row) => row.Cells().To(ref order).To(ref titleName).To(ref atlasName).To(ref iconName);
}
