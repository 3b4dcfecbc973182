namespace GaleHarbour;

/// <summary>One ship that lies in the port.</summary>
public sealed partial class TerritoryObjectController : Component
{
    public void OnClick() => Pending.Do();
    // What is being done to the ship; a work whose end is its start has ended.
    public void SetUpgrade(WORK_INFO work) => Pending.Do();
    public void SetLevelUp(WORK_INFO work) => Pending.Do();
    public void SetCoolTime(WORK_INFO work) => Pending.Do();
    public void DeleteFreeWorking() => Pending.Do();
    public void ShowHeadupDlg() => Pending.Do();
    public void UpdateLevelFlag() => Pending.Do();
    public void AttachEffect(KIND_OBJ kind) => Pending.Do();
}
