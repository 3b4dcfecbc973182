namespace GaleHarbour;

/// <summary>The flag of a country.</summary>
public sealed class NrGuildNationalFlagInfo : ISetRow
{
    public int _kind;
    public string _icon = "";
    [TextKey] public string _nationalName = "";
    public string _mccCode = "";

    public void SetData(Row row) => row.Cells().To(ref _kind).To(ref _icon).To(ref _nationalName).To(ref _mccCode);
}
