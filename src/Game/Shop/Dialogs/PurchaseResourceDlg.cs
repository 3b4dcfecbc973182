namespace GaleHarbour;

/// <summary>Bread, wood and silver from packs in the bag, or for gold.</summary>
public sealed class PurchaseResourceDlg : UIForm
{
    public enum Components
    {
        Button_Return, Tap_Button01, Tap_Button02, Tap_Button04, Button_Tap01, Button_Tap02, Button_Tap04, Sprite_Hide01, Sprite_Hide02,
        Sprite_Hide04, Grid_Resourcelist, Label_Empty,
    }

    Rows<PurchaseResourceGridItemInfo> _packs = null!;
    Tabs<eRESOURCE_TYPE> _type = null!;
    GameLogic.Resources.ASSET _need;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.Items];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        UpdateGridData();
    }

    public override void BindUIControls()
    {
        _packs = BindList<PurchaseResourceGridItem, PurchaseResourceGridItemInfo>(Components.Grid_Resourcelist);
    }

    public override void BindUIEvents() => _type = BindTabs(Fill, (eRESOURCE_TYPE.eBREAD, Components.Tap_Button01, null),
        (eRESOURCE_TYPE.eWOOD, Components.Tap_Button02, null),
        (eRESOURCE_TYPE.eSILVERMINE, Components.Tap_Button04, null));

    public static void OpenBread() => OpenPurchaseDlg(eRESOURCE_TYPE.eBREAD);
    public static void OpenWood() => OpenPurchaseDlg(eRESOURCE_TYPE.eWOOD);
    public static void OpenSilver() => OpenPurchaseDlg(eRESOURCE_TYPE.eSILVERMINE);
    public static void OpenPurchaseDlg(eRESOURCE_TYPE type) => Open_NeedResources(type, default);

    /// <summary>Opens at a resource of which so much is needed.</summary>
    public static void Open_NeedResources(eRESOURCE_TYPE type, GameLogic.Resources.ASSET need)
    {
        if (type is not (eRESOURCE_TYPE.eBREAD or eRESOURCE_TYPE.eWOOD or eRESOURCE_TYPE.eSILVERMINE)
            || UIFormManager.Instance.OpenUIForm<PurchaseResourceDlg>() is not { } dialog) return;
        dialog._need = need;
        dialog._type.Choose(type);
    }

    /// <summary>What the player came here for.</summary>
    public static GameLogic.Resources.ASSET GetNeedResourceInfo() =>
        UIFormManager.Instance.FindUIForm<PurchaseResourceDlg>()?._need ?? default;

    public override void Open()
    {
        base.Open();
        Fill();
    }

    void Fill()
    {
        _packs.SetData(Packs());
        SetActive(Components.Label_Empty, _packs.Count == 0);
        Node.Get<Cell>()?.Lay();
    }

    public void UpdateGridData()
    {
        if (Visible) _packs.SetData(Packs(), toStart: false);
    }

    /// <summary>What the shop sells at this castle, and what lies in the bag, the smallest first.</summary>
    List<PurchaseResourceGridItemInfo> Packs()
    {
        var castle = Territory.Instance.GetCastleLevel();
        var sold = TableShopResourceInfo.Instance.GetAll().Values.Where(offer => offer.requireDepotLevel <= castle)
            .Select(offer => offer.itemKind);
        var held = PublicMethod.IsNormalServer()
            ? Inventory.Instance.GetAllItem().Where(item => item.num > 0).Select(item => item.kind) : [];
        return [.. sold.Concat(held).Distinct().Select(kind => TableItemInfo.Instance.Get(kind)).OfType<NrItemDataInfo>()
            .Where(row => row is { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE, itemUseType: (int)eITEM_USE_TYPE.RESOURCE_VALUE }
                && row.Resource == _type.Chosen)
            .OrderBy(row => row.Amount).Select(row => new PurchaseResourceGridItemInfo(row))];
    }
}
