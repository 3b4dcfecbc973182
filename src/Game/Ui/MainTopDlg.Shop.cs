namespace GaleHarbour;

// Icons and notices of the shops.
public sealed partial class MainTopDlg
{
    public bool IsMonthlySend, IsSpecialStoerLeftTimeNotice;

    public void ChangeShopPackageIcon() => Pending.Do();
    public void ChangeFreePackageIcon() => Pending.Do();
    public void SetActivePackageButton(bool IsActive, bool refresh) => Pending.Do();
    public void ActiveButton_SpecialStore(bool IsActive, bool IsCheckLevel) => Pending.Do();
    public void InActiveSpecialStore() => Pending.Do();
    public void ShowShopPackageNotice(string SubNotiText) => Pending.Do();
    public void ShowSpecialStoreLevelUp() => Pending.Do();
    public void StartSpecialStoreCloseEffect() => Pending.Do();
    public void Open_Package_Store() => Pending.Do();
}
