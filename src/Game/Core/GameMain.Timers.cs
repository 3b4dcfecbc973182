namespace GaleHarbour;

// Questions to the servers that are asked again and again, whatever stage the player is in.
public sealed partial class GameMain
{
    const int SpecialPackageGroup = 1000;

    long _nextDay;

    public void StartUpdateSpecailShopIcon() => StartIfShopIsOpen(chek_shop_specail_package_list, 0, 60);
    public void StopUpdateSpecailShopIcon() => CancelCall(chek_shop_specail_package_list);
    public void StartMonthlyBonusList(float sec) => StartIfShopIsOpen(chek_monthly_bonus_list, sec);
    public void StopMonthlyBonusList() => CancelCall(chek_monthly_bonus_list);
    public void StartNewMailCountNoti() => Call(check_new_mail_count_noti, 180);
    public void StopNewMailCountNoti() => CancelCall(check_new_mail_count_noti);
    public void StartCheckSubscription() => Call(check_subscription, 1);
    public void StopCheckSubscription() => CancelCall(check_subscription);

    void StartIfShopIsOpen(Action method, float delay, float every = 0)
    {
        if (GameFramework.Instance.ShopStatus && !IsCalling(method)) Call(method, delay, every);
    }

    void chek_shop_specail_package_list()
    {
        if (!GameFramework.Instance.ShopStatus) return;
        User.Instance.PackageShop.SendUpdateShopPackageInfoByGroup(SpecialPackageGroup);
        User.Instance.SpecialStoreInfo.SendUpdateSpecialStoreIcon();
    }

    /// <summary>Asks for the new day's rewards soon after the server's midnight.</summary>
    void chek_monthly_bonus_list()
    {
        if (!GameFramework.Instance.ShopStatus) return;
        var now = ServerClock.Now;
        if (_nextDay > 0 && now >= _nextDay)
        {
            User.Instance.Send_CS_GS_DAILY_INIT_NFY();
            User.Instance.MonthRewardShop.SendGS_SHOP_MONTHREWARD_LIST_GET_REQ();
        }
        _nextDay = (now / PublicMethod.ONE_DAY + 1) * PublicMethod.ONE_DAY;
        Call(chek_monthly_bonus_list, _nextDay - now + 20);
    }

    void check_new_mail_count_noti()
    {
        User.Instance.NewMailCountNoti();
        Call(check_new_mail_count_noti, 180);
    }

    /// <summary>Looks again when the next subscription has run out.</summary>
    void check_subscription()
    {
        User.Instance.KestroShop.ResotreItems(false);
        if (User.Instance.MonthRewardShop.GetExpireSubscription() is not { } next) return;
        Call(check_subscription, Math.Max(0, next.EndTime - ServerClock.Utc) + 10);
    }

    /// <summary>Once the building menu is open again, it points out the button with which the next ship is sold.</summary>
    public void AttatchShipSellEffect() => Call(attatchShipSellEffect, 0.1f);

    void attatchShipSellEffect()
    {
        var menu = UIFormManager.Instance.FindUIForm<MainBuildSelectDlg>();
        if (!UIFormManager.Instance.isShow(menu)) AttatchShipSellEffect();
        else if (menu!.GetCurSelector == MainBuildSelectDlg.Selector.Ship) menu.ShowEffect(0);
    }
}
