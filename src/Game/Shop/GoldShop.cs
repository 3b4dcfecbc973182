namespace GaleHarbour;

/// <summary>Gold for money.</summary>
public sealed class GoldShop
{
    public void SendGS_SHOP_GOLD_LIST_GET_REQ(bool isPrevOpenStore, bool isPackageUpdate) => PublicUIMethod.OpenDlg("StoreGoldDlg");
}
