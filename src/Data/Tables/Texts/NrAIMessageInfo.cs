namespace GaleHarbour;

/// <summary>Something that the lords of the server say.</summary>
public sealed class NrAIMessageInfo : ISetRow
{
    public string kind = "";
    [TextKey] public string message = "";

    public void SetData(Row row) => row.Cells().To(ref kind).To(ref message);
}
