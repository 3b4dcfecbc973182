namespace GaleHarbour;

/// <summary>Tobin Marsh, who knows what there is to do.</summary>
public sealed class TerritoryUnit_Marsh : TerritoryResident<TerritoryUnit_Marsh>
{
    const string Home = "SpawnPoint_Marsh";

    protected override string Title => Text("UI_MAIN_POP_TOBINMARSH");
    protected override string Front => Home;

    public static void RefreshUnitInstance()
    {
        Begin(KIND_OBJ.T_TobinMarsh, Home);
        if (Instance is { } unit) PersonHeadupDlg.Over<HeadupDlg_Marsh>(unit.Node);
    }

    public override void OnClick()
    {
        PublicSoundMethod.PlayClickCommon();
        if (PublicMethod.IsBattleRoyalServer())
        {
            PublicUIMethod.ShowAlarmUnsupportedFuncByBattleRoyal();
            return;
        }
        base.OnClick();
        if (WaitsForRampart) return;
        ShowName(true);
        CurrentTrritoryUnit = this;
        UIFormManager.Instance.OpenUIForm<TansyDlg>();
    }
}
