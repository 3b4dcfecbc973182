namespace GaleHarbour;

/// <summary>The goods in the warehouse.</summary>
public sealed class WareHouseDlg : UIForm
{
    public enum Components { Button_Return, Label_Title, Grid_TradeStorage, Label_StorageLoad, Label_Alarm }

    Rows<WAREHOUSE_TRADEITEM> _goods = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.TradeUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Visible && !Closing) AddItems();
    }

    public override void BindUIControls()
    {
        _goods = BindList<WareHouseGridItem, WAREHOUSE_TRADEITEM>(Components.Grid_TradeStorage);
    }

    public override void Open()
    {
        base.Open();
        AddItems();
    }

    void AddItems()
    {
        _goods.SetData(User.Instance.Trade.ListWareHouseTradeItem.Where(good => good.TradeItemCount > 0));
        SetActive(Components.Label_Alarm, _goods.Count == 0);
        ShowLoad(this, Components.Label_StorageLoad);
    }

    /// <summary>How full the warehouse is.</summary>
    public static void ShowLoad(UIForm form, Enum label)
    {
        var (load, room) = (User.Instance.GetWareHouseCurAmount(), User.Instance.GetWareHouseMaxAmount());
        form.SetText(label, string.Format(Text("UI_WAREHOUSE_CAPACITY_1_FORMAT"), load.ToString("N0"), room.ToString("N0")));
        form.SetTextColor(label, load > room ? Theme.Bad : Theme.Ink);
    }
}
