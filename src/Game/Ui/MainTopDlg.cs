namespace GaleHarbour;

/// <summary>The bar at the top of the screen: resources, the lord, events and shops.</summary>
public sealed partial class MainTopDlg : UIForm
{
    public enum eMainTopStage { eMAINTOP_STAGE_NONE, eMAINTOP_STAGE_TERRITORY, eMAINTOP_STAGE_FIELD }

    /// <summary>The kind of building that the next rise of battle power comes from.</summary>
    public static int BattlePowerUpBuildKind { set => Pending.Do(); }

    public void SetStage(eMainTopStage stage) => Pending.Do();
    public void ShowMenu(bool show) => Pending.Do();
    public void HideMenu() => Pending.Do();
    public void UpdateData() => Pending.Do();
    public void UpdateLordStamina() => Pending.Do();
    public void UpdateLordInfo() => Pending.Do();
    public void UpdateGrid() => Pending.Do();
    public void UpdateShieldRestrictionTime() => Pending.Do();
    public void updateBuffList(int kind) => Pending.Do();
    public void startBattlePower(long power) => Pending.Do();
    public void removeBattleRewardEffect() => Pending.Do();
    public void CheckUniqueShipCondition(float delaySeconds) => Pending.Do();
}
