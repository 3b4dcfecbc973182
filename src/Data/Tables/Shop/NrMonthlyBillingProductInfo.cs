namespace GaleHarbour;

/// <summary>How a subscription is shown.</summary>
public sealed class NrMonthlyBillingProductInfo : ISetRow
{
    public uint Product_Kind;
    [TextKey] public string Product_Instruction = "";
    public string Product_Icon = "";

    public void SetData(Row row) => row.Cells().To(ref Product_Kind).To(ref Product_Instruction).To(ref Product_Icon);
}
