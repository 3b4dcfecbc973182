using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Asks before an item is used, and how many of it; of what the player has none, it offers one for gold.</summary>
[Form(NoSwipe = true)]
public sealed class PurchaseConfirmDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Exit, Sprite_Item, Label_Comment, MultiItemUse, Slider_Use, Button_Sprite_Sub, Button_Sprite_Add, Input_UseNum,
            Label_Have, Label_Slide,
        Button_Confirm, Label_Confirm, Button_GoldUse, Label_Goldnum,
    }

    CountChooser _count = null!;
    NrItemDataInfo? _item;
    GameLogic.Resources.ASSET _need;

    long Held => _item == null ? 0 : Inventory.Instance.GetItemKindNum(_item.itemKind);
    /// <summary>It is drunk at once, not put into the bag.</summary>
    bool IsDrink => _item?.itemType is (int)eITEM_TYPE.ITEM_TYPE_POINT or (int)eITEM_TYPE.ITEM_TYPE_SHIP_STAMINA;
    bool IsResource => _item is { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE, itemUseType: not (int)eITEM_USE_TYPE.RESOURCE_ITEM };

    public override void BindUIControls()
    {
        _count = new(this, Components.Slider_Use, Components.Button_Sprite_Sub, Components.Button_Sprite_Add,
            Components.Input_UseNum, Describe);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Confirm, OnClick_ButtonConfirm);
        BindButton(Components.Button_GoldUse, OnClick_ButtonGoldUse);
    }

    /// <param name="need">What the player came for; as many are proposed as cover it.</param>
    public static void Open(int itemKind, GameLogic.Resources.ASSET need = default)
    {
        if (TableItemInfo.Instance.Get(itemKind) is not { } item
            || UIFormManager.Instance.OpenUIForm<PurchaseConfirmDlg>() is not { } dialog) return;
        (dialog._item, dialog._need) = (item, need);
        dialog.Fill();
    }

    void Fill()
    {
        var (held, many) = (Held, Held > 1 && _item!.CanMultiUseInInventory());
        SetText(Components.Label_Title, Text(held > 0 ? "UI_SHOP_USE_CONFIRM_TITLE"
            : IsResource || IsDrink ? "UI_SHOP_BUY_CONFIRM_TITLE" : _item!.itemName));   // other things go into the bag
        SetSprite(Components.Sprite_Item, _item!.atlasName, _item.itemIcon);
        SetActive(Components.MultiItemUse, many);
        SetActive(Components.Button_Confirm, held > 0);
        SetActive(Components.Button_GoldUse, held == 0);
        SetText(Components.Label_Goldnum, Price, true);
        var most = many ? Math.Min(MaxConsumeCount, held) : 1;
        _count.Set(Suggested, most);
        SetText(Components.Label_Have, $"/ {held:N0}");
        Describe();
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>What no shop lists costs what its own row says.</summary>
    int Price => IsResource ? TableShopResourceInfo.Instance.Get(_item!.itemKind)?.itemPrice ?? 0
        : TableShopStaminaInfo.Instance.GetByItemKind(_item!.itemKind)?.itemPrice ?? (int)_item.GoldPrice;

    /// <summary>So many as are of use; one may always be used.</summary>
    long MaxConsumeCount => ItemGridItem.StoreOf(_item!) is { } store
        ? Math.Max(1, (store.Most - store.Held) / Math.Max(1, _item!.Amount)) : Held;

    long Suggested
    {
        get
        {
            var type = _item!.Resource;
            if (!IsResource || _item.Amount < 1) return 1;
            var lacks = type switch { eRESOURCE_TYPE.eBREAD => _need.bread, eRESOURCE_TYPE.eWOOD => _need.wood,
                eRESOURCE_TYPE.eSILVERMINE => _need.silver, _ => 0 } - User.Instance.GetResource(type);
            return lacks > 0 ? (lacks + _item.Amount - 1) / _item.Amount : 1;
        }
    }

    /// <summary>What there will be afterwards.</summary>
    void Describe()
    {
        var name = Text(_item!.itemName);
        SetText(Components.Label_Comment, Held > 0 ? string.Format(Text("UI_SHOP_USE_CONFIRM_CONTENTS"), name)
            : string.Format(Text("UI_SHOP_BUY_CONFIRM_CONTENTS"), name) + (!IsResource && !IsDrink ? ""
                : " " + Text("UI_SHOP_BUY_CONFIRM_CONTENTS_USE")));
        // Who comes from elsewhere than the bag may not know what it is for
        if (!IsResource && !IsDrink) SetText(Components.Label_Comment,
            $"{GetText(Components.Label_Comment)}\n{Text(_item.itemInstruction)}");
        SetText(Components.Label_Slide, PublicUIMethod.UseFormat(_item, _item.Amount * _count.Count, out var isLost));
        SetTextColor(Components.Label_Slide, isLost ? Theme.Bad : Theme.Good);
    }

    void OnClick_ButtonConfirm()
    {
        PublicSoundMethod.PlayUseItemSound();
        var (kind, count, held) = (_item!.itemKind, _count.Count, Held);
        Close();
        SendBytes(b => b.GS_ITEM_USE_REQ(UseItem: b.USE_ITEM(ItemKind: kind, ItemNum: count, ItemCurNum: held)));
    }

    void OnClick_ButtonGoldUse()
    {
        Close();
        if (!User.Instance.IsEnoughGold(Price))
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.WarningEnoughGold();
            return;
        }
        PublicSoundMethod.PlayBuyGold();
        var kind = _item!.itemKind;
        if (IsResource) SendBytes(b => b.GS_RESOURCESHOP_PURCHASE_REQ(kind, User.Instance.assets.MakeToFlatBuffer(b)));
        else if (IsDrink && TableShopStaminaInfo.Instance.GetByItemKind(kind) is { } offer)
            Ask(b => b.GS_SHOP_STAMINA_PURCHASE_REQ(User.Instance.UID, offer.shopItemId, User.Instance.assets.MakeToFlatBuffer(b)));
        else SendBytes(b => b.GS_SHOP_ITEM_PURCHASE_REQ(b.ITEM(ItemKind: kind, ItemNum: 1)));
    }
}
