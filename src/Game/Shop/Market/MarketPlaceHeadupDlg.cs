namespace GaleHarbour;

/// <summary>The market's head-up: the merchants show other goods for nothing.</summary>
public sealed class MarketPlaceHeadupDlg : BuildingHeadupDlg
{
    protected override Sign[] Signs => [Free, Guild, Unlock, new(State.FREE_REFRESH, "Pic_Refresh", OnClick_FreeRefresh)];
    protected override State Conditions(TerritoryBuilding building) =>
        building.Level > 1 && Work == null && DelegationShop.Instance.CanFreeRefresh ? State.FREE_REFRESH : State.NONE;

    static void OnClick_FreeRefresh()
    {
        PublicSoundMethod.Play_CommonN3DIcon();
        UIFormManager.Instance.OpenUIForm<Delegation2Dlg>();
    }
}
