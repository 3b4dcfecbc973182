using System.Text.RegularExpressions;

namespace GaleHarbour;

// Shops and payments.
public sealed partial class User
{
    /// <summary>How far the bridge to the platform's purchases has come up.</summary>
    public enum KestroShopStatus
    {
        eKestroShopNone, eKestroShopStartUpStart, eKestroShopStartUp, eKestroShopQueryInventoryStart, eKestroShopQueryInventory,
        eKestroShopRestart
    }

    public GoldShop GoldShop { get; } = new();
    public PackageShop PackageShop { get; } = new();
    public SpecialStoreInfo SpecialStoreInfo { get; } = new();
    public MonthRewardShop MonthRewardShop { get; } = new();
    public KestroShop KestroShop { get; } = new();
    public Subscriber subscriber { get; } = new();

    public KestroShopStatus ShopStatus;
    public int ShopInfoTryCount;
    public bool WasShopStatus;
    public bool IsShopSpecialPackageIcon;
    public int ShopSpecialPackageCount, ShopPointPackageCount;
    public bool IsShopPointNotice;
    public long PackageCompleteTotalTime, PackageCompleteTime, ShopPoint;
    public bool IsShopOpenDataGet, IsLoginShopOpen, IsLoginPackageShopOpen;
    public DateTime ShopOpenStartTime, ShopOpenEndTime;
    public int ShopOpenCastleLevel;
    public bool IsMonthNoticeLogin;

    public void SendGS_MAIL_BILLING_SET(long mailID)
    {
        if (!GameFramework.Instance.ShopStatus) return;
        SendBytes(b => b.GS_MAIL_ISBILLING_SET_REQ(MailID: mailID, IsBilling: true));
    }

    public void SendGS_BILLING_GET_REQ() => SendBytes(b => b.GS_BILLING_GET_REQ(UserID: UID));
    public void SendGS_USER_CUSTOMIZED_SHOP_TIME_GET_REQ() => SendBytes(b => b.GS_USER_CUSTOMIZED_SHOP_TIME_GET_REQ(UserID: UID));
    /// <summary>Which store the game came from decides what is for sale.</summary>
    public void Send_GS_MARKET_INFO_REQ() => SendBytes(b => b.GS_MARKET_INFO_REQ(UserID: UID, MarketType: OneKestroSettings.LAUNCH_STORE));
    public void Send_GS_SUBSCRIPTION_RESTORE_REQ() => SendBytes<Fb.GS_SUBSCRIPTION_RESTORE_REQ>();
    public void Send_GS_SHOP_POINT_TOTAL_GET_REQ() => SendBytes(b => b.GS_SHOP_POINT_TOTAL_GET_REQ(UserID: UID));
    /// <summary>Reports a purchase, its name without the tags that colour it.</summary>
    public void Send_GS_KESTRO_COMMON_LOGGER_PAYMENT_NFY(string strPaymentKey, string strName, string strKind, string strPrice,
        int i32MarketType) => SendBytes(b => b.GS_KESTRO_COMMON_LOGGER_PAYMENT_NFY(PaymentKey: strPaymentKey,
        PrroductName: NameTags().Replace(strName, ""), PrroductKind: int.TryParse(strKind, out var kind) ? kind : 0,
        Price: int.TryParse(strPrice, out var price) ? price : 0, MarketType: i32MarketType, PackageGroup: PackageShop.Shown.Group,
        PackageSubGroup: PackageShop.Shown.SubGroup));

    [GeneratedRegex(@"\[[a-z0-9A-Z!@%~?:#$%^&*()_'\\-]+\]*")]
    private static partial Regex NameTags();
}
