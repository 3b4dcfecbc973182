using System.Globalization;

namespace GaleHarbour;

// Shops.
public sealed partial class NrReceiveGame
{
    /// <summary>The hours in which the shop opens by itself after a login; the day does not matter.</summary>
    void GS_SHOP_OPEN_TIME_NFY(Fb.GS_SHOP_OPEN_TIME_NFY nfy)
    {
        static DateTime At(string time) => DateTime.TryParse($"1970-01-01 {time}", CultureInfo.InvariantCulture, out var at) ? at : default;
        var user = User.Instance;
        user.ShopOpenStartTime = At(nfy.StartTime);
        user.ShopOpenEndTime = At(nfy.EndTime);
        (user.ShopOpenCastleLevel, user.IsShopOpenDataGet) = (nfy.CastleLevel, true);
    }

    /// <summary>The server switches the shops off, for all, and on again.</summary>
    void GS_SHOP_STATUS_NFY(Fb.GS_SHOP_STATUS_NFY nfy)
    {
        var open = GameFramework.Instance.ShopStatus = nfy.ShopStatus && User.EnableShop();
        if (open) HttpRequest.RequestUpdateShopPackageInfoByGroup(HttpRequest.SpecialShop);
        GameMain.Instance.StopMonthlyBonusList();
        if (open) GameMain.Instance.StartMonthlyBonusList(1);
        else HttpRequest.EndWait();   // no list will come that somebody waits for
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    void GS_SUBSCRIPTION_RESTORE_ACK(Fb.GS_SUBSCRIPTION_RESTORE_ACK ack) => User.Instance.KestroShop.TellRestored(ack.Result == 0);

    void GS_SUBSCRIPTION_INFO_NFY(Fb.GS_SUBSCRIPTION_INFO_NFY nfy)
    {
        User.Instance.subscriber.Set(nfy.Subscriptions);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    /// <summary>When the packages change.</summary>
    void GS_USER_CUSTOMIZED_SHOP_TIME_GET_ACK(Fb.GS_USER_CUSTOMIZED_SHOP_TIME_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        var user = User.Instance;
        user.PackageCompleteTime = ServerClock.UtcLeft(ack.NextRefreshTime);
        user.PackageCompleteTotalTime = ServerClock.Now + user.PackageCompleteTime;
    }

    /// <summary>The store's products, by the packages that are paid as them; the web shop's own word comes first.</summary>
    void GS_PRODUCTCODE_GET_ACK(Fb.GS_PRODUCTCODE_GET_ACK ack) => User.Instance.PackageShop.AddProducts(ack.ProductInfo);

    void GS_SHOP_PACKAGE_PURCHASE_ACK(Fb.GS_SHOP_PACKAGE_PURCHASE_ACK ack)
    {
        const int withGold = 1;
        var (bought, had) = (ack.Result == 0, ack.Result == ShopResult.AlreadyBought);
        PublicUIMethod.SetPopUpAlarmMsg(Text(bought ? "UI_GOLDSHOP_MESSAGE_BUY_SUCCESS"
            : had ? "UI_GOLDSHOP_MESSAGE_ALREADY_BUY" : "ERROR_GOLDSHOP_ENOUGH_BUY_PACKAGE"));
        if ((bought || had) && ack.PackageType == withGold) User.Instance.PackageShop.Go(new(Shelf.Gold));
    }

    /// <summary>What the package for nothing holds now; the answer to who opens the store while there is one.</summary>
    void GS_SHOP_PACKAGE_LIST_GET_ACK(Fb.GS_SHOP_PACKAGE_LIST_GET_ACK ack)
    {
        if (ack.Result == 0 && ack.List.Count > 0) User.Instance.PackageShop.RenewFree(new(ack.List[0]));
    }

    /// <summary>A package stays longer, or goes sooner.</summary>
    void GS_SHOP_PACKAGE_RESET_INFO_ACK(Fb.GS_SHOP_PACKAGE_RESET_INFO_ACK ack)
    {
        if (ack.Result != 0) return;
        var user = User.Instance;
        if (ack.PackageType == 0) user.PackageCompleteTime = ServerClock.UtcLeft(ack.CompleteTime);
        user.PackageShop.GetbyKind(ack.PackageKind)?.SetEnd(ack.CompleteTime);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    // ---- gold for money

    void GS_SHOP_GOLD_LIST_GET_ACK(Fb.GS_SHOP_GOLD_LIST_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        User.Instance.GoldShop.Set(ack.List);
        if (User.Instance.PackageShop.Take(Shelf.Gold)) UIFormManager.Instance.OpenUIForm<StoreGoldDlg>();
    }

    void GS_SHOP_GOLD_PURCHASE_NFY(Fb.GS_SHOP_GOLD_PURCHASE_NFY nfy)
    {
        if (nfy.Result is R_FAIL_ITEMUSE_MAX_RESOURCE or ShopResult.TooPoor)
        {
            LogRefusal(nfy, nfy.Result);
            if (nfy.Result == R_FAIL_ITEMUSE_MAX_RESOURCE) MessageBoxDlg.Open_ResourceCapacityLimit();
            else PublicUIMethod.ShowCheckPurchasePackage(PurchaseStatus.KestroPayInfoError);
            return;
        }
        if (Refused(nfy, nfy.Result)) return;
        TakeStocks(nfy.ResultAsset);
        if (TableItemInfo.Instance.Get(nfy.ItemKind) is { } gold)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_GOLDSHOP_CONFIRM_BUY_GOLD"), $"{gold.Amount:N0}"));
    }

    void GS_SHOP_GOLD_PURCHASE_INFO_NFY(Fb.GS_SHOP_GOLD_PURCHASE_INFO_NFY nfy)
    {
        if (nfy.Result != 0) return;
        User.Instance.GoldShop.PurchaseGoldTotal = nfy.PurchaseGoldTotal;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    void GS_COMPLETE_PAYMENTKEY_NFY(Fb.GS_COMPLETE_PAYMENTKEY_NFY nfy) => User.Instance.KestroShop.DelRestorePaymentKey(nfy.PaymentKey);

    void GS_SHOP_POINT_TOTAL_GET_ACK(Fb.GS_SHOP_POINT_TOTAL_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        User.Instance.ShopPoint = ack.TotalShopPoint;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    /// <summary>A draught was bought and drunk at once, by the lord or by the crew of a great ship.</summary>
    void GS_SHOP_STAMINA_PURCHASE_ACK(Fb.GS_SHOP_STAMINA_PURCHASE_ACK ack)
    {
        if (ack.Result > R_FAIL_LACK_STAMINA)
        {
            LogRefusal(ack, ack.Result);
            Box(Text(ack.ShipUID != 0 ? "ERROR_UNIQUESHIP_STAMINA_MAX" : "ERROR_LORD_STAMINA_IS_ALREADY_FULL"));
            return;
        }
        if (Refused(ack, ack.Result)) return;
        User.Instance.assets.Set(eAsset.Gold, ack.Gold);
        if (ack.ShipUID == 0) User.Instance.LORD.SetStamina(ack.Stamina, ack.StaminaStartTime);
        else User.Instance.Ships.SetStamina(ack.ShipUID, ack.Stamina);
    }

    /// <summary>The chest for who has bought everything from a special store is taken: the store closes.</summary>
    void GS_SPECIALSTORE_REWARD_GET_ACK(Fb.GS_SPECIALSTORE_REWARD_GET_ACK ack)
    {
        if (ack.Result != 0) return;
        User.Instance.SpecialStoreInfo.IsShown = false;
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    /// <summary>What a purchase has brought, straight into bag and stocks.</summary>
    void GS_SHOP_REWARD_ACK(Fb.GS_SHOP_REWARD_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        foreach (var item in ack.Item) Bag.AddItemNum(ItemTrace.ShopReward, item.ItemKind, item.ItemNum);
        if (ack.AssetTotal != null) TakeStocks(ack.AssetTotal);
        PublicSoundMethod.PlayUseItemSound();
    }

    /// <summary>A package that costs nothing is there, or no longer.</summary>
    void GS_SHOP_REWARD_REFRESH_NFY(Fb.GS_SHOP_REWARD_REFRESH_NFY nfy)
    {
        if (nfy.Result != 0 || !User.EnableShop()) User.Instance.PackageShop.SetFree(null);
        else if (nfy.FreePackage is { } package) User.Instance.PackageShop.SetFree(new(package));
    }

    // ---- the Crow

    void GS_MONTH_REWARD_GET_ACK(Fb.GS_MONTH_REWARD_GET_ACK ack)
    {
        if (ack.Result != 0 || ack.MonthRewardList.Count == 0) return;
        User.Instance.MonthRewardShop.Set(ack.MonthRewardList);
        GameMain.Instance.StopCheckSubscription();
        GameMain.Instance.StartCheckSubscription();
    }

    void GS_PURCHASE_MONTH_REWARD_ACK(Fb.GS_PURCHASE_MONTH_REWARD_ACK ack)
    {
        if (ack.Result == ShopResult.TooPoor)
        {
            LogRefusal(ack, ack.Result);
            PublicUIMethod.ShowCheckPurchasePackage(PurchaseStatus.KestroPayInfoError);
        }
        if (ack.Result == ShopResult.TooPoor || Refused(ack, ack.Result)) return;
        if (ack.MonthReward is { } bought) User.Instance.MonthRewardShop.Add(bought);
        MonthRewardShop.Changed();
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GOLDSHOP_MESSAGE_BUY_SUCCESS"));
    }

    /// <summary>The Crow has brought what is due today.</summary>
    void GS_MONTH_REWARD_SET_ACK(Fb.GS_MONTH_REWARD_SET_ACK ack)
    {
        if (ack.Result != 0) return;
        foreach (var gift in ack.RewardItem)
            if (gift.ItemKind > 0) Bag.AddItemNum(ItemTrace.MonthReward, gift.ItemKind, gift.ItemNum);
        if (User.Instance.MonthRewardShop.GetbyKind(ack.ShopKind) is { } offer)
        {
            offer.RewardCheck = ack.RewardCheck;
            offer.SaveMonthRewardDays.Add(offer.SaveMonthRewardDays.Count + 1);
            MonthRewardShop.Changed();
        }
        if (TableMonthlyBonusInfo.Instance.GetByKind(ack.ShopKind) is not { } row) return;
        var told = string.Format(Text("UI_CROW_BRINGS"), Text(row.Product_Title));
        // There is a message for each day that he was away
        if (UIFormManager.Instance.FindUIForm<PopUpAlarmDlg>()?.IsHeld(told) != true) PublicUIMethod.SetPopUpAlarmMsg(told);
    }

    void GS_USER_PAYBACKPOINT_REWARD_GET_ACK(Fb.GS_USER_PAYBACKPOINT_REWARD_GET_ACK ack)
    {
        if (ack.Result != 0)
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("ERROR_PAYBACKPOINT_NO_GET"), Text("UI_COMMON_CONFIRM_CHECK"));
    }

    // ---- patrons

    /// <summary>Told after a login, and whenever something was bought.</summary>
    void GS_VIP_INFO_GET_ACK(Fb.GS_VIP_INFO_GET_ACK ack)
    {
        var vip = User.Instance.vipInfo;
        var before = vip.Level;
        (vip.Level, vip.Point) = (ack.VipLevel, ack.VipPoint);
        vip.SetBuff(ack.VipLevel);
        if (before > 0 && before < vip.Level) EventDirectionQueueManager.Instance.Add(new VIPLevelUpDirection(before));
        if (before == 0 && vip.Level > 0) VipInfo.Send_GS_VIP_DAILY_BONUS_INFO_GET_REQ();
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.ShopUpdated, 0);
    }

    void GS_ACCOUNT_VIPCARE_GET_ACK(Fb.GS_ACCOUNT_VIPCARE_GET_ACK ack) => User.Instance.vipInfo.VipCareState = ack.VipState;

    void GS_VIP_DAILY_BONUS_INFO_GET_ACK(Fb.GS_VIP_DAILY_BONUS_INFO_GET_ACK ack)
    {
        if (ack.Result == 0) User.Instance.vipInfo.SetDailyBonusInfo(ack.VipLevelCur, ack.DayCur, ack.LastTimeCur, ack.RefreshTimeType);
    }

    void GS_VIP_DAILY_BONUS_SET_ACK(Fb.GS_VIP_DAILY_BONUS_SET_ACK ack)
    {
        if (ack.Result != 0) return;
        User.Instance.vipInfo.SetDailyBonusInfo(ack.VipLevelCur, ack.DayCur, ack.LastTimeCur, ack.RefreshTimeType);
        long gold = 0;
        foreach (var gift in ack.RewardItems)
        {
            gold += (TableItemInfo.Instance.Get(gift.ItemKind)?.Amount ?? 0) * Math.Max(0,
                gift.ItemNum - Bag.GetItemKindNum(gift.ItemKind));
            Bag.SetItemNum(ItemTrace.VipBonus, gift.ItemKind, gift.ItemNum);
        }
        if (gold != 0) PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_COMMON_GET_VIP_REWARD_MESSAGE"), gold));
    }

    void GS_VIP_DAILY_BONUS_GM_REFRESH_TIME_NFY(Fb.GS_VIP_DAILY_BONUS_GM_REFRESH_TIME_NFY nfy) =>
        User.Instance.vipInfo.BonusRefreshTimeType = nfy.RefreshTimeType;
}
