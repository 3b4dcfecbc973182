namespace GaleHarbour;

/// <summary>The subscriptions; the first one is on sale.</summary>
public sealed class TableMonthlyBillingInfo : KeyTable<TableMonthlyBillingInfo, int, NrMonthlyBillingInfo>
{
    /// <summary>Whoever orders this one ends the order that runs.</summary>
    public const int EndsOrder = 0;

    TableMonthlyBillingInfo() : base(row => row.CashPack_Kind, Duplicates.Refuse) { }

    public NrMonthlyBillingInfo? GetByKind(int kind) => Get(kind);

    public List<NrMonthlyBillingInfo> getList() => [.. Rows.Values];
}
