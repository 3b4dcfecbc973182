using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What gives the lord or a great ship new strength, or something else that is missing: out of the bag, or for gold.</summary>
public sealed class PurchaseStaminaDlg : UIForm
{
    public enum STATE { STAMINA, SHIPSTAMINA, ITEM }

    public enum Components { Label_Title, Button_Return, Sprite_Icon01, Label_Total01, Label_Empty, Grid_Resourcelist }

    Rows<PurchaseResourceGridItemInfo> _offers = null!;
    STATE _state;
    int _item;
    long _ship;

    Ship? Ship => User.Instance.Ships.GetShipFromShipID(_ship);

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.Items, eGameEvent.UserLordInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => UpdateData();

    public override void BindUIControls()
    {
        _offers = BindList<PurchaseResourceGridItem, PurchaseResourceGridItemInfo>(Components.Grid_Resourcelist);
    }

    public static void OpenStamina() => Open(STATE.STAMINA, 0, 0);
    public static void OpenShipStamina(long ship) => Open(STATE.SHIPSTAMINA, 0, ship);
    /// <summary>All that gives an item of that kind.</summary>
    public static void OpenItme(int itemkind) => Open(STATE.ITEM, itemkind, 0);

    static void Open(STATE state, int item, long ship)
    {
        if (UIFormManager.Instance.OpenUIForm<PurchaseStaminaDlg>() is not { } dialog) return;
        dialog._state = state;
        dialog._item = item;
        dialog._ship = ship;
        dialog.UpdateData();
        dialog.Call(dialog.ShowTotal, 1, 1);
    }

    void UpdateData()
    {
        SetText(Components.Label_Title, _state == STATE.ITEM ? Text(TableItemInfo.Instance.Get(_item)?.itemName) : Text("UI_COMMON_BUY"));
        var sold = TableShopStaminaInfo.Instance.GetAll().Values.Select(offer => offer.itemKind);
        var held = Inventory.Instance.GetAllItem().Where(item => item.num > 0).Select(item => item.kind);
        PurchaseResourceGridItemInfo[] rows = [.. sold.Concat(held).Distinct().Select(kind =>
            TableItemInfo.Instance.Get(kind)).OfType<NrItemDataInfo>()
            .Where(Helps).OrderBy(row => row.Amount).Select(row => new PurchaseResourceGridItemInfo(row))];
        if (_offers.Select(offer => offer.Row).SequenceEqual(rows.Select(offer => offer.Row))) _offers.RefreshRows();
        else _offers.SetData(rows);
        SetActive(Components.Label_Empty, rows.Length == 0);
        ShowTotal();
        Node.Get<Cell>()?.Lay();
    }

    bool Helps(NrItemDataInfo row) => _state switch
    {
        STATE.STAMINA => row is { itemType: (int)eITEM_TYPE.ITEM_TYPE_POINT, Resource: eRESOURCE_TYPE.eSTAMINA },
        STATE.SHIPSTAMINA => row is { itemType: (int)eITEM_TYPE.ITEM_TYPE_SHIP_STAMINA, Resource: eRESOURCE_TYPE.eSTAMINA }
            && row.TiredShip == Ship?.shipKind,
        _ => row.itemKind == _item && TableShopStaminaInfo.Instance.GetByItemKind(_item) != null
            || row is { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE, itemUseType: (int)eITEM_USE_TYPE.RESOURCE_ITEM }
            && row.itemvalue1 == _item,
    };

    void ShowTotal()
    {
        var lord = User.Instance.LORD;
        SetText(Components.Label_Total01, _state switch
        {
            STATE.STAMINA => $"{lord.GetStamina()}/{lord.GetMaxStamina()}",
            STATE.SHIPSTAMINA => Ship is { } ship
                ? $"{ship.SHIP_STAMINA}/{TableShipInfo.Instance.Get(ship.shipKind, ship.shipLevel)?.ship_stamina}" : "",
            _ => $"{Inventory.Instance.GetItemKindNum(_item):N0}",
        });
        if (_state == STATE.ITEM && TableItemInfo.Instance.Get(_item) is { } row) SetSprite(Components.Sprite_Icon01, row.atlasName,
            row.itemIcon);
        else SetSprite(Components.Sprite_Icon01, _state == STATE.SHIPSTAMINA ? "ship" : "muscle");
    }

    public override void Close_End()
    {
        base.Close_End();
        CancelCalls();
    }
}
