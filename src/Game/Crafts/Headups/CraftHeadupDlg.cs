namespace GaleHarbour;

/// <summary>A head-up over a workplace whose finished work is fetched with a tap.</summary>
public abstract class CraftHeadupDlg(eCOMMAND_TYPE work, string picture) : BuildingHeadupDlg
{
    protected override Sign[] Signs =>
        [new(State.CRAFTED, picture, () => Collect(Territory.Instance.Results.GetWorkRewardStandbyByCommandType(work)),
            WaitsForUpgrade: true),
            Free, Guild, Unlock];
    protected override State Conditions(TerritoryBuilding building) =>
        Territory.Instance.Results.ContainsWorkRewardStandby(work) ? State.CRAFTED : State.NONE;
}

public sealed class ForgeWeaponHeadupDlg() : CraftHeadupDlg(eCOMMAND_TYPE.FORGE_TYPE, "Pic_CompletWeapone");
public sealed class ForgeCannonHeadupDlg() : CraftHeadupDlg(eCOMMAND_TYPE.CANNON_TYPE, "Pic_CompletCanon");

public sealed class TorpedoHeadupDlg() : CraftHeadupDlg(eCOMMAND_TYPE.SUMMON_TORPEDO, "Pic_Torpedo")
{
    public override eGameEvent[] updateEventIDs => [.. base.updateEventIDs, eGameEvent.Items];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => SetControl();

    public override void SetControl()
    {
        base.SetControl();
        PublicMethod.CheckTorpedoEffect(false);
    }
}
