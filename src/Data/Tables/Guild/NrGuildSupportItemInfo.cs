namespace GaleHarbour;

/// <summary>An item that members can give to their guild, and what it is worth.</summary>
public sealed class NrGuildSupportItemInfo : ISetRow
{
    [Refers<TableItemInfo>] public int Kind;
    public int Value;

    public void SetData(Row row) => row.Cells().To(ref Kind).To(ref Value);
}
