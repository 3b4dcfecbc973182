namespace GaleHarbour;

/// <summary>The ticket for attacking the server's lords of some levels.</summary>
public sealed class NrAITicketData : ISetRow
{
    public int grade, minLevel, maxLevel;
    [Refers<TableItemInfo>] public int itemKind;

    public void SetData(Row row) => row.Cells().To(ref grade).To(ref minLevel).To(ref maxLevel).To(ref itemKind);
}
