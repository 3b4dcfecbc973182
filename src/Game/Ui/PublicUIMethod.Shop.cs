namespace GaleHarbour;

// Missing gold, purchases and packages.
public static partial class PublicUIMethod
{
    /// <summary>Tells the player that gold is missing and offers some.</summary>
    public static void WarningEnoughGold(bool IsPackageUpdate = true, long checkGold = 0) => Pending.Do();
    public static void ShowPurchaseErrMsg(int code, string msg, bool IsMarketError) => Pending.Do();
    public static void ShowCheckPurchasePackage(int status) => Pending.Do();
    /// <summary>Offers a missing item where it can be bought.</summary>
    public static void ChoiceNeedItemPurchaseDlg(int ItemKind) => Pending.Do();
    public static void UpdateShopUI(bool isSameList, int recommandPackageKind, int FormType, int ItemKind, bool IsNotEmptyPackageListNoti) => Pending.Do();
    public static void UpdateShopIconBySubGroup(int type, bool IsActive, string SubNotiText) => Pending.Do();

    public static string GetPriceInfo(int BasePrice) => Pending.Value("");
    public static string GetPriceInfo(double Price, string currency) => Pending.Value("");
    public static string GetOriginPriceInfo(int BasePrice, int percent) => Pending.Value("");
    public static string GetOriginPriceInfo(int percent, double Price, string currency) => Pending.Value("");

    /// <summary>Shows what came out of an opened package.</summary>
    public static void ShowGetItemPackageDlg(List<EQUIPMENT_INFO> addEquipList, int usePackageKind) => Pending.Do();
    public static void ShowGetItemPackageDlg(List<int> addItemKindList, List<int> additemCountList, int usePackageKind, eOPEN_PACKAGE_EFFECT_TYPE openEffectType) => Pending.Do();
}
