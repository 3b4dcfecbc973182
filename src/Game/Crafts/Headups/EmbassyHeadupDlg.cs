namespace GaleHarbour;

/// <summary>The embassy's head-up: a codex or a lure is ready there, and allies need a hand.</summary>
public sealed class EmbassyHeadupDlg : BuildingHeadupDlg
{
    protected override Sign[] Signs =>
        [new(State.CRAFTED, "Pic_Complete", () => Collect(Ready(_buildingData)), WaitsForUpgrade: true), Free, Guild, Unlock,
            new(State.GUILD_SUPPORT, "Pic_Suport", OnClick_Support)];

    /// <summary>Allies ask and are helped while nothing changes in the port.</summary>
    public override eGameEvent[] updateEventIDs => [.. base.updateEventIDs, eGameEvent.GuildInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => SetControl();

    static WORK_REWARD_STANDBY? Ready(TerritoryBuilding? building) =>
        Made(building) ?? (building == null ? null
            : Territory.Instance.Results.GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE.CRAFT_SUMMON, building.idx));

    protected override State Conditions(TerritoryBuilding building) => (Ready(building) != null ? State.CRAFTED : State.NONE)
        | (GuildManager.Instance.IsThereSupportWork(User.Instance.UID) ? State.GUILD_SUPPORT : State.NONE);

    static void OnClick_Support()
    {
        PublicSoundMethod.Play_CommonN3DIcon();
        User.Instance.SendGS_GUILD_WORK_SUPPORT_REQ();
    }
}
