namespace GaleHarbour;

// Missing gold, purchases and packages.
public static partial class PublicUIMethod
{
    /// <summary>Tells the player that gold is missing and offers some.</summary>
    public static void WarningEnoughGold(long checkGold = 0)
    {
        if (PublicMethod.IsBattleRoyalServer())
            SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_COMBINE_SERVER_BATTLE_GOLD_SHORTAGE"),
                Text("UI_COMBINE_SERVER_BATTLE_BUTTON_RETURN"), () =>
            {
                User.Instance.BattleRoyalChargeGold = true;
                IntegratedServerInfoDlg.GoHome();
            });
        else if (!GameFramework.Instance.ShopStatus) SetPopUpAlarmMsg(Text("ERROR_NOT_ENOUGH_CASH"));
        else
            SetMessageBox(Text("UI_COMMON_NOTICE"), checkGold != 0 ? string.Format(Text("ERROR_NOT_ENOUGH_CASH_CONFIRM_1"), checkGold)
                : Text("ERROR_NOT_ENOUGH_CASH_CONFIRM"),
                Text("UI_SHOP_BUTTON_ENTER_SHOP"), () => UIFormManager.Instance.GetUIForm<MainTopDlg>()?.Open_Package_Store());
    }

    public static void ShowPurchaseErrMsg(int code, string msg, bool IsMarketError)
    {
        if (code > 0 && IsMarketError) return;
        var key = code switch { -111 => "_ALREADY_APPROVAL", -110 => "_NO_INFO", -105 => "_BLOCK", -7 => "_VERSION", _ => "" };
        TellOfPurchase(string.Format(Text($"UI_PURCHASE_ERROR{key}_CONFIRM_MESSAGE"), Text("UI_PURCHASE_ERROR_CUSTOMERCENTER"), code));
    }

    public static void ShowCheckPurchasePackage(PurchaseStatus status)
    {
        const int Shown = 900_000;
        TellOfPurchase(status switch
        {
            PurchaseStatus.ShopPointReservedMoreThanTotalPoint => Text("UI_POINTSHOP_MESSAGE_SHORT"),
            PurchaseStatus.KestroPayInfoError when User.Instance.KestroShop.Purse is { } purse =>
                string.Format(Text("UI_STORE_PURSE_SHORT"), MoneyText(purse / 100.0)),
            _ => string.Format(Text("UI_PURCHASE_ERROR_CONFIRM_MESSAGE"), "", (int)status + Shown),
        });
    }

    /// <summary>Asks once more, with the price, before a package is bought.</summary>
    /// <param name="origin">Where the player found it, as the web shop counts it.</param>
    public static void CheckPurchasePackage(int kind, Action? onSuccess = null, int origin = 0)
    {
        if (User.Instance.PackageShop.GetbyKind(kind) is not { } package)
        {
            ShowCheckPurchasePackage(PurchaseStatus.CheckInvalidPackage);
            return;
        }
        var text = package.IsForPoints
            ? string.Format(Text("UI_POINTSHOP_MESSAGE_BUY_CONFIRM_NOT"), $"{User.Instance.ShopPoint:N0}",
                $"{package.ShopPoint:N0}", package.Title)
            : string.Format(Text("UI_GOLDSHOP_MESSAGE_BUY_CONFIRM"), package.Title, package.PriceText);
        Forms.OpenUIForm<SpecialStoreRatioDlg>()?.Set(Text(package.Group switch
        {
            HttpRequest.SpecialShop => "UI_SPECIAL_SHOP_TITLE", HttpRequest.PointShop => "UI_BUILDING_MENU_POINTSHOP", _ =>
                "UI_GOLDSHOP_TITLE",
        }), text, package.IsForPoints ? 0 : package.Price, () => HttpRequest.RequestCheckPurchasePakcage(kind, onSuccess, origin),
            showsChances: package.HasChances,
            lack: package.IsForPoints && User.Instance.ShopPoint < package.ShopPoint ? Text("UI_POINTSHOP_MESSAGE_SHORT") : "");
    }

    static void TellOfPurchase(string text) => SetMessageBox(Text("UI_COMMON_NOTICE"), text, Text("UI_COMMON_CONFIRM_CHECK"));

    /// <summary>Offers a missing item where it can be bought.</summary>
    public static void ChoiceNeedItemPurchaseDlg(int ItemKind)
    {
        if (TableItemInfo.Instance.Get(ItemKind) is not { } item) return;
        if (item is { itemType: (int)eITEM_TYPE.ITEM_TYPE_TICKET, itemUseType: 1, TicketOffers: not 0 and var group })
            User.Instance.PackageShop.Go(new(SubGroup: group, Item: ItemKind));
        else if (TableShopStaminaInfo.Instance.GetByItemKind(ItemKind) != null) PurchaseConfirmDlg.Open(ItemKind);
        else PurchaseStaminaDlg.OpenItme(ItemKind);
    }

    /// <summary>A price in the currency that goes with the player's language.</summary>
    public static string GetPriceInfo(int BasePrice) => LocalPrice(BasePrice, price => price);
    /// <summary>The price before a discount, a share of today's in hundredths.</summary>
    public static string GetOriginPriceInfo(int BasePrice, int percent) =>
        LocalPrice(BasePrice, price => Math.Truncate(price * percent / 100));

    static string LocalPrice(int basePrice, Func<double, double> of)
    {
        if (TableGoldShopPriceInfo.Instance.Get(basePrice) is not { } row) return "";
        var (price, cents) = Language.Instance.GetKestroLanguageCodeToLanguageType() switch
        {
            eLANGUAGE_CODE.ZHO => (row.AOS_CNY, true),
            eLANGUAGE_CODE.ENG => (row.Common_USD, true),
            eLANGUAGE_CODE.JPN => (row.AOS_JPY, false),
            _ => (row.AOS_KRW, false),
        };
        return MoneyText(cents ? of(price) : Math.Truncate(of(price)));
    }

    /// <summary>An amount of money as it is said: cents only where there are any.</summary>
    public static string MoneyText(double money) => money == 1 ? Text("UI_COMMON_PRICE_ONE")
        : string.Format(Text("UI_COMMON_PRICE"), money == Math.Truncate(money) ? $"{(long)money:N0}"
            : TwoDecimalPlacesString(money));

    public static string GetPriceInfo(double Price, string currency) =>
        currency is "KRW" or "JPY" ? $"{(long)Price:N0}" : TwoDecimalPlacesString(Price);
    public static string GetOriginPriceInfo(int percent, double Price, string currency) => GetPriceInfo(Price * percent / 100, currency);

    /// <summary>Shows the equipment that came out of an opened package.</summary>
    public static void ShowGetItemPackageDlg(List<EQUIPMENT_INFO> addEquipList, int usePackageKind) =>
        ShowReceived(usePackageKind, eOPEN_PACKAGE_EFFECT_TYPE.NORMAL, (dialog, rare) =>
    {
        foreach (var piece in addEquipList) dialog.AddEquip(piece, rare.Contains(piece._kind), true);
    });

    /// <summary>Shows the items that came out of an opened package.</summary>
    /// <param name="title">What they were given for.</param>
    public static void ShowGetItemPackageDlg(List<int> addItemKindList, List<int> additemCountList, int usePackageKind,
        eOPEN_PACKAGE_EFFECT_TYPE openEffectType, string? title = null) =>
        ShowReceived(usePackageKind, openEffectType, (dialog, rare) =>
        {
            if (title != null) dialog.SetTitle(title);
            foreach (var (kind, count) in addItemKindList.Zip(additemCountList)) dialog.AddItem(kind, count, rare.Contains(kind), true);
        });

    /// <summary>Some packages are seen to open first.</summary>
    static void ShowReceived(int usePackageKind, eOPEN_PACKAGE_EFFECT_TYPE effect, Action<GetItemPackageDlg, List<int>> add)
    {
        var package = TableItemInfo.Instance.Get(usePackageKind);
        if (package is { itemUseDirectionNum: 1 }) EventDirectionQueueManager.Instance.Add(new OpenPackageDirection(package, effect));
        else if (package is { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE, itemUseType: (int)eITEM_USE_TYPE.CASH_SHOP_PACKAGE }
            && TableShopPackageInfo.Instance.Get(usePackageKind) is { DiscountPrice: > 0 and var price })
            EventDirectionQueueManager.Instance.Add(new OpenPackageDirection(package, eOPEN_PACKAGE_EFFECT_TYPE.NORMAL, price));
        EventDirectionQueueManager.Instance.Add(new GetItemPackageDirection(dialog =>
        {
            add(dialog, TablePackageEffectInfo.Instance.Get(package?.Contents ?? 0)?.RareKinds ?? []);
            dialog.Sort();
            dialog.SetFX(true);
            dialog.SetOpenEffectType(effect);
        }));
    }

    /// <summary>Tells about an item; of some packages also what they hold.</summary>
    public static void ShowItemDetails(NrItemDataInfo row, long count) =>
        Forms.OpenUIForm<ItemDetailsDlg>()?.SetItemInfo(row.itemKind, count);
}
