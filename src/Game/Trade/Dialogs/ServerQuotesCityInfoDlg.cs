namespace GaleHarbour;

/// <summary>The prices that the server tells everybody.</summary>
public sealed class ServerQuotesCityInfoDlg : UIForm
{
    public enum Components { Label_Title, Grid_Citylist, Button_Return }

    Rows<QuotesTradeCity> _cities = null!;

    public override void BindUIControls()
    {
        _cities = BindList<GridItem_WareHouseCity, QuotesTradeCity>(Components.Grid_Citylist);
    }

    public override void Open()
    {
        base.Open();
        _cities.SetData(User.Instance.Trade.ServerQuotes.ByKind.Where(city => city.RefreshTime > 0));
    }
}
