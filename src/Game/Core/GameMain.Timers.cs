namespace GaleHarbour;

public sealed partial class GameMain
{
    public void StartShopPackageList(float sec) => Pending.Do();
    public void StopShopPackageList() => Pending.Do();
    public void StartUpdateSpecailShopIcon() => Pending.Do();
    public void StopUpdateSpecailShopIcon() => Pending.Do();
    public void StartMonthlyBonusList(float sec) => Pending.Do();
    public void StopMonthlyBonusList() => Pending.Do();
    public void StartNewMailCountNoti() => Pending.Do();
    public void StopNewMailCountNoti() => Pending.Do();
    public void StartCheckSubscription() => Pending.Do();
    public void StopCheckSubscription() => Pending.Do();
}
