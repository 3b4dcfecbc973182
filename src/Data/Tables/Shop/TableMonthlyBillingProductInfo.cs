/*
 * Keeps the display rows of the subscriptions under Product_Kind, an unsigned key, and hands one
 * out by that kind.
 */
namespace GaleHarbour;

/// <summary>How the subscriptions are shown.</summary>
public sealed class TableMonthlyBillingProductInfo : KeyTable<TableMonthlyBillingProductInfo, uint, NrMonthlyBillingProductInfo>
{
    TableMonthlyBillingProductInfo() : base(row => row.Product_Kind, Duplicates.Refuse) { }

    public NrMonthlyBillingProductInfo? GetByKind(uint kind) => Get(kind);
}
