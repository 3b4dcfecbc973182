namespace GaleHarbour;

/// <summary>The player loads goods out of the warehouse for a city that trades them.</summary>
public sealed class TradeCityFreightDlg : UIForm
{
    public enum Components
    {
        Button_Return, Label_Title, Grid_TradeItemLoad, Label_MaxFreightAmount, Button_Reset, Button_Save, Button_AutoSale, Sprite_Check,
        Label_AutoSale,
    }

    int selectCityKind = -1;
    bool bAutoSale;
    Rows<Cargo> _goods = null!;

    static string AutoSale => $"AutoSale_{User.Instance.UID}";

    /// <summary>The room that the chosen goods take.</summary>
    int CurFreightAmount => TradePrice.Room(_goods.Select(cargo => (cargo.Kind, (long)cargo.Count)));

    /// <summary>Opens the list of what the city trades; without any goods of that kind the player goes on to his ships.</summary>
    public static void CheckOpenByItems(int city)
    {
        if (TableTradeCityInfo.Instance.Get(city) is not { } row) return;
        Cargo[] goods = [.. User.Instance.Trade.ListWareHouseTradeItem.Where(parcel => parcel.TradeItemCount > 0
            && row.Get(parcel.TradeItemKind) != null)
            .Select(parcel => new Cargo(parcel, city))];
        if (goods.Length == 0)
        {
            User.Instance.Trade.ListShipGroupTradeItemInfo.Clear();
            UnitOrganizationDlg2.OpenForTrade(city, 0);
        }
        else if (UIFormManager.Instance.OpenUIForm<TradeCityFreightDlg>() is { } form) form.UpdateItems(city, goods);
    }

    public override void BindUIControls() => _goods = BindList<TradeCityFreightGridItem, Cargo>(Components.Grid_TradeItemLoad);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Reset, () => Load(_ => 0));
        BindButton(Components.Button_Save, Save);
        BindButton(Components.Button_AutoSale, () =>
        {
            bAutoSale = !bAutoSale;
            SetActive(Components.Sprite_Check, bAutoSale);
            Prefs.Set(AutoSale, bAutoSale ? 1 : 0);
            Prefs.Flush();
        });
    }

    void UpdateItems(int city, Cargo[] goods)
    {
        selectCityKind = city;
        bAutoSale = Prefs.GetInt(AutoSale, 1) != 0;
        SetActive(Components.Sprite_Check, bAutoSale);
        SetText(Components.Label_Title, string.Format(Text("UI_WORK_CONDITION_TRADE"), Traders.CityName(city)));
        _goods.SetData(goods);
        CalcShipFreightInfo();
    }

    void Load(Func<Cargo, int> count)
    {
        foreach (var cargo in _goods) cargo.Count = count(cargo);
        _goods.RefreshRows();
        CalcShipFreightInfo();
    }

    /// <summary>The player has chosen other goods.</summary>
    public void CalcShipFreightInfo()
    {
        var (load, room) = (CurFreightAmount, User.Instance.Ships.GetTotalShipFreight());
        SetText(Components.Label_MaxFreightAmount,
            string.Format(Text("UI_SHIP_CAPACITY_FORMAT"), load.ToString("N0"), room.ToString("N0")));
        SetTextColor(Components.Label_MaxFreightAmount, load > room ? Theme.Bad : Theme.Ink);
        Grey(Components.Button_Reset, load == 0);
    }

    void Save()
    {
        var orders = User.Instance.Trade.ListShipGroupTradeItemInfo;
        orders.Clear();
        orders.AddRange(_goods.Where(cargo => cargo.Count > 0).Select(cargo => new SHIPGROUP_TRADEINFO
        {
            TradeID = cargo.Parcel.TradeID, TradeItemKind = cargo.Kind, TradeItemCount = cargo.Count, m_bAutoTrade = bAutoSale,
        }));
        TellLesson(Components.Button_Save);
        UnitOrganizationDlg2.OpenForTrade(selectCityKind, CurFreightAmount);
    }
}
