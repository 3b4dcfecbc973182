namespace GaleHarbour;

/// <summary>A part of the names that the server gives its own lords.</summary>
public sealed class NrAINameInfo : ISetRow
{
    public string type = "";
    [TextKey] public string name = "";

    public void SetData(Row row) => row.Cells().To(ref type).To(ref name);
}
