namespace GaleHarbour;

/// <summary>All that an offer of the Crow brings: at once, and each day.</summary>
public sealed class RecommendPackItemDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Exit, Back_Collider, Label_Coment, Label_Direct, Grid_Direct, Label_Daily, Grid_Daily, Button_Purchase,
            Label_Purchase,
    }

    const int MostRows = 3;

    Rows<GridItem_PackageInfo> _direct = null!, _daily = null!;
    MonthRewardShopItem? _offer;

    public override eGameEvent[] updateEventIDs => [eGameEvent.ShopUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (_offer?.IsBought == true || !GameFramework.Instance.MonthlyStatus) Close();
    }

    public override void BindUIControls()
    {
        _direct = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_Direct);
        _daily = BindList<GridItem_Package, GridItem_PackageInfo>(Components.Grid_Daily);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Purchase, () =>
    {
        if (_offer != null) RecommendPackageDlg.PurchaseMonthlyBonus(_offer);
    });

    public void SetInfo(MonthRewardShopItem offer)
    {
        if (offer.Row is not { } row) return;
        _offer = offer;
        SetText(Components.Label_Title, Text(row.Product_Title));
        SetText(Components.Label_Coment, Text(row.Product_desc_more));
        SetText(Components.Label_Direct, Text("UI_CROW_STORE_PRODUCT_DETAIL_01"));
        SetText(Components.Label_Daily, string.Format(Text("UI_CROW_STORE_PRODUCT_DETAIL_02"), row.TotalDay));
        _direct.SetFitting(Things(row.DirectGiveItems), MostRows);
        _daily.SetFitting(Things(MonthRewardShopItem.GiftsOf(row.MonthlyRewardItems.FirstOrDefault())), MostRows);
        SetText(Components.Label_Purchase, PublicUIMethod.GetPriceInfo(row.Item_Price));
    }

    static IEnumerable<GridItem_PackageInfo> Things(IEnumerable<Item> items) =>
        items.Select(item => new GridItem_PackageInfo(null, item.kind, item.num, false, false, false));
}
