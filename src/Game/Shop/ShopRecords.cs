namespace GaleHarbour;

// What the web shop says. Only members that the game reads are named here; the others are skipped.

/// <summary>One package on offer. Numbers come as texts; one that is no number counts as 0.</summary>
public sealed class ServerShopPackageInfo
{
    public string CASHPACK_KIND = "", PACKAGE_KIND = "", CASHPACK_PRICE = "", STATUS_VALUE = "", PRODUCTCODE_ANDROID = "",
        PACKAGE_IMAGE = "", PACKAGE_ICON_IMAGE = "", PACKAGE_TILTE = "", PACKAGE_SUBTEXT = "";
    public string PACKAGE_IN_GOLD = "", PACKAGE_DISCOUNT = "", SHOP_POINT = "", ORIGIN_PRICE_TYPE = "", POINT_DISCOUNT = "",
        PACKAGE_PACK_TYPE = "", PACKAGE_PACK_ORDER = "", PACKAGE_SUBTEXT_MORE = "";
}

/// <summary>What is in a package.</summary>
public sealed class ServerPackageInfo
{
    public string PACKAGE_KIND = "", VALUE = "";
}

/// <summary>The product of the store that a package is paid as.</summary>
public sealed class ShopPackageInfo
{
    public string CashPackKind = "", ProductId = "";
    public bool IsShowLeftTime;
}

/// <summary>The product whose price is shown crossed out.</summary>
public sealed class ShopOriginPackageInfo
{
    public string CashPackKind = "", OriginProductId = "";
}

/// <summary>Terms that hold for some days.</summary>
public sealed record ExEventPackageInfo
{
    public int PackageKind { get; set; }
    public EventPackageType EventType { get; set; }
    public int LimitCnt { get; set; }
    public int BonusCnt { get; set; }
    public int PurchaseLimitCnt { get; set; }
    public int DuringEventPurchaseCnt { get; set; }
    /// <summary>As the service writes dates: /Date(milliseconds since 1970)/.</summary>
    public string BeginTime { get; set; } = "";
    public string EndTime { get; set; } = "";
}

public enum EventPackageType { PLUS_N, DURING_N, SHOW_TIME, DURING_PLUS_N, VISIBLE_SETTING = 999 }

public sealed class FocusPackageInfo
{
    public int PackageKind;
}

public class ShopAnswer
{
    const int Success = 0, GeneralError = 100;

    public int ResultCode = GeneralError;
    public bool IsSuccess => ResultCode == Success;
}

/// <summary>A list of packages; the six lists refer to each other by the kind of the package.</summary>
public class PackageInfoResponse : ShopAnswer
{
    public List<ServerShopPackageInfo> Info1 = [];
    public List<ServerPackageInfo> Info2 = [];
    public List<ShopPackageInfo> Info3 = [];
    public List<ShopOriginPackageInfo> Info4 = [];
    public List<ExEventPackageInfo> Info5 = [];
    public List<FocusPackageInfo> Info6 = [];
    public int FormType, ItemKind, FocusPackageKind, MainPackageKind;
    public bool IsNotEmptyPackageListNoti;
    public string ShopUrl = "", SubNotiText = "";
}

public sealed class ShopPackageInfoResponse : ShopAnswer
{
    public bool IsQAWasPurchase;
    public List<ShopPackageInfo> Info = [];
}

public sealed class GroupPackageCountResponse : ShopAnswer
{
    public int PackageCount, Group;
    public bool IsShowSpecialPackageIcon, IsShopPointNotice;
}

public sealed class NoticePackageTextResponse : ShopAnswer
{
    public string SubNotiText = "";
}

public sealed class MailPackageInfoResponse : ShopAnswer
{
    public ServerShopPackageInfo? Info1;
    public ServerPackageInfo? Info2;
}

public sealed class MailPackageListInfoResponse : ShopAnswer
{
    public List<MailPackageInfoResponse> MailPackageInfos = [];
}

public sealed class CheckPurchasePackageResponse : ShopAnswer
{
    public PurchaseStatus Status;
    public int PackageKind, IsLoginPopUpStore;
}

public sealed class PurchasePackageResponse : ShopAnswer
{
    public PurchaseStatus Status;
    public string PaymentKey = "", SpecialStoreName = "", Price = "", ProductName = "", ProductKind = "";
    public bool IsSpecialStoreComplete, IsNotEmptyPackageListNoti;
    public int MarketType;
}

/// <summary>The service's codes that the game tells apart, and its own.</summary>
public enum PurchaseStatus { Ok = 0, Processing = 1, KestroPayInfoError = 2, ShopPackageInfoNotFound = 3, ShopPointSubPointNotEquals = 23,
    ShopPointReservedMoreThanTotalPoint = 27, ChceckError = 999, CheckInvalidPackage = 1000, RealInvalidPackage = 1001 }

/// <summary>A store that is open for this player for some time.</summary>
public sealed class SpecialStorePackageInfo
{
    public int SHOP_KIND, LimitCastleLevel, MinimumCastleLevel, SHOP_TYPE;
    public string ICON = "", ICON_NAME = "", IMAGE = "", REWARDITEMS = "", BeginTime = "", EndTime = "";
    public List<int> listCanPurcahsePackageKind = [], NotiPopUpLevel = [];
    public bool IsUnlimited;
    public long PROGRESS_TIME;

    /// <summary>For who buys everything there is a chest.</summary>
    public bool HasChest => SHOP_TYPE == 1;
    public bool EndsWithNextLevel => LimitCastleLevel == Territory.Instance.GetCastleLevel();
    public List<Item> Chest => PackageShopItem.Contents(REWARDITEMS);

    /// <summary>Seconds until it closes for this player; null when it stays.</summary>
    public long? Left
    {
        get
        {
            long? own = HasChest ? null : User.Instance.SpecialStoreInfo.StartTime + PROGRESS_TIME;
            var all = IsUnlimited ? null : PackageShopItem.UtcOf(EndTime);
            var until = own == null ? all : all == null ? own : Math.Min(own.Value, all.Value);
            return until == null ? null : ServerClock.UtcLeft(until.Value);
        }
    }
}

public sealed class SpecialStoreInfoResponse : PackageInfoResponse
{
    public List<SpecialStorePackageInfo> specialStoreInfos = [];
    public bool IsShowSpecialStoreIcon, IsCastleLevelUp, IsPurchase;
    public long StartTime;
}
