namespace GaleHarbour;

// What is asked of the web shop; the members are called as the service expects them.

public class ShopRequest
{
    public long UserId = User.Instance.UID;
    /// <summary>Proves it.</summary>
    public string PageKey = User.Instance.kestroEncUserKey;
}

/// <summary>Questions whose answer depends on where and how the player plays.</summary>
public class PlacedShopRequest : ShopRequest
{
    public int GameServerId = LoginStageWorker.Instance.GetRecentConnectGameServerID(),
        Language = GaleHarbour.Language.Instance.GetLanguageCode(), IsChina, Platform = OneKestroSettings.LAUNCH_STORE;
}

public sealed class ShopPackageInfoRequest : ShopRequest
{
    public int Platform = OneKestroSettings.LAUNCH_STORE, Region;
    public bool IsTryAgain, IsInit;
}

public sealed class ShopCustomizedPackageInfoRequest : PlacedShopRequest
{
    public bool IsGuildGiftDlg;
}

public class GroupPackageInfoRequest : PlacedShopRequest
{
    public int Group;
}

public sealed class GroupPackageCountRequest : GroupPackageInfoRequest
{
    public long Point = User.Instance.ShopPoint;
}

public sealed class SubGroupPackageInfoRequest : PlacedShopRequest
{
    public int Group, SubGroup, ItemKind;
    public bool IsNotEmptyPackageListNoti;
}

public sealed class PopupStoreRequest : PlacedShopRequest
{
    public string Mcc = OneKestroSettings.MCC;
}

public sealed class EventPackageListInfoRequest : PlacedShopRequest
{
    public List<int> CashPackKinds = [];
    public bool IsEventCheck;
}

public sealed class MailPackageListInfoRequest : ShopRequest
{
    public MailPackageListInfoRequest() => UserId = 0;

    public int Language = GaleHarbour.Language.Instance.GetLanguageCode();
    public List<int> CashPackKinds = [];
}

public sealed class SpecialStoreInfoRequest : PlacedShopRequest
{
    public bool IsCastleLevelUp, IsPurchase;
}

public sealed class SpecialStoreIconUpdateRequest : PlacedShopRequest;

public sealed class CheckPurchasePackageRequest : ShopRequest
{
    public bool Restore, IsSubCastleLevel = User.Instance.PackageShop.Shown.SubGroup != 0;
    public int ServerID = LoginStageWorker.Instance.GetRecentConnectGameServerID(), PackageKind, IsLoginPopUpStore;
}

public class PurchasePackageRequest : ShopRequest
{
    const int Google = 1, LocalRestore = 1;

    public string IP = User.Instance.ServerAddressIP, Game_Build_Version = GameDefine.VERSION.ToString(), Tracker_Account_ID = "",
        AD_ID = "", PaymentKey = "", Mcc = OneKestroSettings.MCC;
    public string Client_Log_Time = Clock.UtcNow.ToString("yyyy-MM-dd HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture);
    public int Game_User_Level = Territory.Instance.GetBuildLevelFromKind(GameDefine.KIND_BUILD_CASTLE), Market_ID = Google, OS_ID = 1,
        GlobalFlag, IsLoginPopUpStore;
    public int ServerID = LoginStageWorker.Instance.GetRecentConnectGameServerID(),
        Language = GaleHarbour.Language.Instance.GetLanguageCode();
    public long SN = User.Instance.UserSN, UserKey;
    public bool Restore;
    public int IsKestroRestore => Restore ? LocalRestore : 0;
}

public sealed class PurchasePackageQARequest : PurchasePackageRequest
{
    public string productId = "";
}
