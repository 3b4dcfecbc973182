namespace GaleHarbour;

/// <summary>A subscription.</summary>
public sealed class NrMonthlyBillingInfo : ISetRow
{
    public int CashPack_Kind, Price_Type, Price_Discount, Item_Price;
    public string Product_Code_AOS = "", Product_Code_IOS = "", Product_Code_AOS_QA = "";
    public string Product_Code_IOS_QA = "", Product_Code_BAIDU = "";
    [Refers<TableBuffPackageInfo>] public int Product_BuffPackage;
    [TextKey] public string Product_Desc = "";

    public void SetData(Row row) => row.Cells()
        .To(ref CashPack_Kind).To(ref Price_Type).To(ref Price_Discount).To(ref Item_Price).To(ref Product_Code_AOS)
        .To(ref Product_Code_IOS).To(ref Product_Code_AOS_QA).To(ref Product_Code_IOS_QA).To(ref Product_Code_BAIDU)
        .To(ref Product_BuffPackage).To(ref Product_Desc);
}
