namespace GaleHarbour;

/// <summary>The cave's head-up: what hides there can come back.</summary>
public sealed class HeadupDlg_Cave : BuildingHeadupDlg
{
    protected override Sign[] Signs => [new(State.CONVERSION, "Pic_CompletTraining", OnClick_Conversion), Free, Guild, Unlock];
    protected override State Conditions(TerritoryBuilding building) => User.Instance.Cave_.HasCave() ? State.CONVERSION : State.NONE;

    static void OnClick_Conversion()
    {
        PublicSoundMethod.Play_CommonN3DIcon();
        UIFormManager.Instance.OpenUIForm<MainShelterDlg>();
    }
}
