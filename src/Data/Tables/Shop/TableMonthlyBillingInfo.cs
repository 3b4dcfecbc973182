namespace GaleHarbour;

/// <summary>The subscriptions; the first one is on sale.</summary>
public sealed class TableMonthlyBillingInfo : KeyTable<TableMonthlyBillingInfo, int, NrMonthlyBillingInfo>
{
    TableMonthlyBillingInfo() : base(row => row.CashPack_Kind, Duplicates.Refuse) { }

    public NrMonthlyBillingInfo? GetByKind(int kind) => Get(kind);

    public List<NrMonthlyBillingInfo> getList() => [.. Rows.Values];
}
