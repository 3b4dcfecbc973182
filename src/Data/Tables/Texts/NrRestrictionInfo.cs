namespace GaleHarbour;

/// <summary>What a blocked player is told.</summary>
public sealed class NrRestrictionInfo : ISetRow
{
    public int type_unique;
    [TextKey] public string title = "", reason = "", msg = "";

    public void SetData(Row row) => row.Cells().To(ref type_unique).To(ref title).To(ref reason).To(ref msg);
}
