namespace GaleHarbour;

/// <summary>One ship that lies in the port.</summary>
public sealed partial class TerritoryObjectController : Component
{
    public void OnClick() => Pending.Do();
    /// <summary>Takes the model of that recycle key.</summary>
    public void CreateFromRecycler(int kind, Quaternion rotation, long shipUID) => Pending.Do();
    /// <summary>0 is whole, 2 is nearly a wreck.</summary>
    public void SetDamageLevel(int level) => Pending.Do();

    public void SetWork(WORK_INFO work)
    {
        switch ((eCOMMAND_TYPE)work.COMMANDTYPE)
        {
            case eCOMMAND_TYPE.SHIP_LEVELUP_TYPE: SetLevelUp(work); break;
            case eCOMMAND_TYPE.SHIP_COOLTIME_TYPE: SetCoolTime(work); break;
            case eCOMMAND_TYPE.SHIP_UPGRADE or eCOMMAND_TYPE.SHIP_REPAIR_TYPE: SetUpgrade(work); break;
        }
    }

    // What is being done to the ship; a work whose end is its start has ended.
    public void SetUpgrade(WORK_INFO work) => Pending.Do();
    public void SetLevelUp(WORK_INFO work) => Pending.Do();
    public void SetCoolTime(WORK_INFO work) => Pending.Do();
    public void DeleteFreeWorking() => Pending.Do();
    public void ShowHeadupDlg() => Pending.Do();
    public void UpdateLevelFlag() => Pending.Do();
    public void AttachEffect(KIND_OBJ kind) => Pending.Do();
}
