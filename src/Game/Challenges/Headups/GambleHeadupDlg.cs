namespace GaleHarbour;

/// <summary>The gambling house's head-up: a throw costs nothing.</summary>
public sealed class GambleHeadupDlg : BuildingHeadupDlg
{
    const int FirstCastle = 5;   // newcomers are not led here

    protected override Sign[] Signs => [Free, Guild, Unlock, new(State.GAMBLE, "Pic_Casino_Dice", OnClick_Gamble, WaitsForUpgrade: true)];
    protected override State Conditions(TerritoryBuilding building) =>
        Territory.Instance.GetCastleLevel() >= FirstCastle && User.Instance.GambleData.DiceFreeCount > 0 ? State.GAMBLE : State.NONE;

    static void OnClick_Gamble() => UIFormManager.Instance.OpenUIForm<GamblingDiceDlg_New01>();
}
