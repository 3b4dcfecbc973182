namespace GaleHarbour;

// The shops' buttons.
public sealed partial class MainTopDlg
{
    public bool IsMonthlySend, IsSpecialStoerLeftTimeNotice;

    static bool IsShopOpen => User.EnableShop() && GameFramework.Instance.ShopStatus;

    void BindShops()
    {
        Bind(Components.Button_Package, Open_Package_Store);
        Bind(Components.Button_SpecialShop, () => PublicUIMethod.OpenDlg("RecommendPackageDlg"));
        Bind(Components.Button_SpecialStorePopup, () => PublicUIMethod.OpenDlg("SpecialStoreDlg"));
    }

    void UpdateShops()
    {
        Turn(Components.Button_Package, IsShopOpen);
        Turn(Components.Button_SpecialShop, IsShopOpen && GameFramework.Instance.MonthlyStatus && Territory.Instance.GetCastleLevel() >= TableConstData.Instance.CONST_MONTHLY_CASTLE_LEVEL);
    }

    public void Open_Package_Store() => PublicUIMethod.OpenDlg("PackageShopDlg");

    public void SetActivePackageButton(bool IsActive, bool refresh)
    {
        Turn(Components.Button_Package, IsActive && User.EnableShop());
        Relay();
    }

    public void ActiveButton_SpecialStore(bool IsActive, bool IsCheckLevel)
    {
        Turn(Components.Button_SpecialStorePopup, IsActive && IsCheckLevel && GameFramework.Instance.ShopStatus);
        Relay();
    }

    public void InActiveSpecialStore() => ActiveButton_SpecialStore(false, false);

    public void ChangeShopPackageIcon() => Pending.Do();
    public void ChangeFreePackageIcon() => Pending.Do();
    public void ShowShopPackageNotice(string SubNotiText) => Pending.Do();
    public void ShowSpecialStoreLevelUp() => Pending.Do();
    public void StartSpecialStoreCloseEffect() => Pending.Do();
}
