namespace GaleHarbour;

/// <summary>A word that names or messages may not hold.</summary>
public sealed class NrFilteringInfo : ISetRow
{
    public int iKind;
    public string strFilteringData = "";

    public void SetData(Row row) => row.Cells().To(ref iKind).To(ref strFilteringData);
}
