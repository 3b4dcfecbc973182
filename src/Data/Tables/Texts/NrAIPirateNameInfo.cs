namespace GaleHarbour;

/// <summary>A part of the names of notorious pirates.</summary>
public sealed class NrAIPirateNameInfo : ISetRow
{
    public string _type = "";
    [TextKey] public string _name = "";

    public void SetData(Row row) => row.Cells().To(ref _type).To(ref _name);
}
