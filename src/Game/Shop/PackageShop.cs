namespace GaleHarbour;

/// <summary>The packages on offer.</summary>
public sealed class PackageShop
{
    public int Count => Pending.Value<int>();

    public PackageShopItem? GetbyKind(int kind, bool isEvent = false) => Pending.Value<PackageShopItem>();
    public int GetPackageListCountByGroup(int group) => Pending.Value<int>();
    public void Clear() => Pending.Do();

    public void SendGS_SHOP_PACKAGE_LIST_GET_REQ(bool IsGuildGiftDlg = false) => Pending.Do();
    public void SendGS_SHOP_PACKAGE_GROUP_LIST_GET_REQ(int groupIdx, bool IsJustUpdate = false, int FocusShopPackageKind = 0) => Pending.Do();
    public void SendGS_SHOP_PACKAGE_SUB_GROUP_LIST_GET_REQ(int groupIdx, int subgroupIdx, bool IsJustUpdate = false, int ItemKind = 0, bool IsGoldStoreOpen = false) => Pending.Do();
    public void SendUpdateShopPackageInfoByGroup(int group) => Pending.Do();
}
