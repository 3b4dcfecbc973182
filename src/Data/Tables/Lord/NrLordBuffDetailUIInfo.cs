namespace GaleHarbour;

/// <summary>A group of buff tables that the lord's details show together.</summary>
public sealed class NrLordBuffDetailUIInfo : ISetRow
{
    [TextKey] public string contentsName = "";
    public bool showOnlyValid;
    public List<int> contentTypes = [];

    public void SetData(Row row) => row.Cells().To(ref contentsName).To(ref showOnlyValid).To(ref contentTypes);
}
