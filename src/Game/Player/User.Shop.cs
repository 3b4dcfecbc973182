namespace GaleHarbour;

// Shops and payments.
public sealed partial class User
{
    /// <summary>How far the bridge to the platform's purchases has come up.</summary>
    public enum KestroShopStatus
    {
        eKestroShopNone, eKestroShopStartUpStart, eKestroShopStartUp, eKestroShopQueryInventoryStart, eKestroShopQueryInventory, eKestroShopRestart
    }

    public GoldShop GoldShop { get; } = new();
    public PackageShop PackageShop { get; } = new();
    public SpecialStoreInfo SpecialStoreInfo { get; } = new();
    public MonthRewardShop MonthRewardShop { get; } = new();
    public KestroShop KestroShop { get; } = new();
    public PackageShopItem packageFreeItem = new();

    public KestroShopStatus ShopStatus;
    public int ShopStatusTryCount, ShopInfoTryCount;
    public bool IsTryAgain, WasShopStatus, GameServerShopStatus, CheckKestroShopQueryInventory;
    public int ShopPackageGroup, ShopPackageSubGroup, FocusShopPackageKind, FocusShopPackagePackType = -1, FocusTabNumber;
    public bool IsShopSpecialPackageIcon;
    public int ShopSpecialPackageCount, ShopPointPackageCount;
    public bool IsShopPointNotice, IsShopResetComplete;
    public eSHOP_STATUS_TYPE ShopStatusType;
    public long PackageCompleteTotalTime, PackageCompleteTime, ShopPoint;
    public bool IsShopOpenDataGet, IsLoginShopOpen, IsLoginPackageShopOpen;
    public DateTime ShopOpenStartTime, ShopOpenEndTime;
    public int ShopOpenCastleLevel;
    public bool IsClickSpecialShopIcon, IsSubscriptionRestoreSuccess;
    public string currencySimbol = "";
    public int MonthTotalDay, SelectMonthKind;
    public bool IsMonthNoticeLogin, IsSpecialStoreNoticeLogin, IsStoreMailGiftAppending, IsFindRecommendMail;

    public void SendGS_SHOP_GOLD_LIST_GET_REQ(bool isPrevOpenStore = false, bool isPackageUpdate = false) => Pending.Do();
    public void SendGS_MAIL_BILLING_SET(long mailID) => Pending.Do();
    public void SendShopRewardReq() => Pending.Do();
    public void SendGS_BILLING_GET_REQ() => Pending.Do();
    public void SendGS_USER_CUSTOMIZED_SHOP_TIME_GET_REQ() => Pending.Do();
    public void Send_GS_MARKET_INFO_REQ() => Pending.Do();
    public void Send_GS_SUBSCRIPTION_RESTORE_REQ() => Pending.Do();
    public void Send_GS_SHOP_POINT_TOTAL_GET_REQ() => Pending.Do();
    public void Send_GS_SHOP_POINT_LIST_GET_REQ(long pivotID, int length) => Pending.Do();
    public void Send_GS_SHOP_POINT_LOG_LIST_GET_REQ(long pivotId, int length) => Pending.Do();
    public void Send_GS_SHOP_POINT_DESTRUCTION_GET_REQ() => Pending.Do();
    public void Send_GS_KESTRO_COMMON_LOGGER_PAYMENT_NFY(string strPaymentKey, string strName, string strKind, string strPrice, int i32MarketType) => Pending.Do();
}
