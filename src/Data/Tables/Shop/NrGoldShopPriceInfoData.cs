namespace GaleHarbour;

/// <summary>A price in the currencies of the stores.</summary>
public sealed class NrGoldShopPriceInfoData : ISetRow
{
    public int PriceKind, PriceBase;
    public double Common_USD;
    public int AOS_KRW, AOS_JPY;
    public double AOS_CNY, IOS_KRW, IOS_JPY, IOS_CNY;
    public int PAYBACK_POINT, AOS_NTD;

    public void SetData(Row row) => row.Cells()
        .To(ref PriceKind).To(ref PriceBase).To(ref Common_USD).To(ref AOS_KRW).To(ref AOS_JPY).To(ref AOS_CNY)
        .To(ref IOS_KRW).To(ref IOS_JPY).To(ref IOS_CNY).To(ref PAYBACK_POINT).To(ref AOS_NTD);
}
