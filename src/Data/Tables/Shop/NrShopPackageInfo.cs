namespace GaleHarbour;

/// <summary>How a package of the gold shop is shown.</summary>
public sealed class NrShopPackageInfo : ISetRow
{
    public int PackageKind;
    public string ImageName = "";
    [TextKey] public string Title = "";
    public string SubText = "";
    public int UsePlus, In_Gold;
    public string BuyLimited = "";
    public int Discount, DiscountPrice;

    public void SetData(Row row) => row.Cells()
        .To(ref PackageKind).To(ref ImageName).To(ref Title).To(ref SubText).To(ref UsePlus).To(ref In_Gold)
        .To(ref BuyLimited).To(ref Discount).To(ref DiscountPrice);
}
