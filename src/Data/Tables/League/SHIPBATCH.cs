namespace GaleHarbour;

/// <summary>The gold that a further dock takes.</summary>
public sealed class SHIPBATCH : ISetRow
{
    public int dockNum;
    public long needGold;

    public void SetData(Row row) => row.Cells().Skip().To(ref dockNum).To(ref needGold);
}
