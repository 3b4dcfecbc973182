namespace GaleHarbour;

/// <summary>The prison camp's head-up; the plate tells how full the camp is.</summary>
public sealed class PowcampHeadupDlg : BuildingHeadupDlg
{
    protected override eCOMMAND_TYPE[] Works => [eCOMMAND_TYPE.POWCAMP_COAX_TYPE];
    protected override eCOMMAND_TYPE[] Helped => [eCOMMAND_TYPE.POWCAMP_COAX_TYPE];
    protected override Sign[] Signs =>
    [
        new(State.TRAINING_CEREMONY, "Pic_CompletTraining", () => Collect(Territory.Instance.GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE.POWCAMP_COAX_TYPE)), WaitsForUpgrade: true),
        Free, Guild, new(State.POWCAMP_OPEN, "pic_POWcamp", OnClick_Powcamp, WaitsForUpgrade: true),
    ];

    protected override State Conditions(TerritoryBuilding building)
    {
        var held = User.Instance.POWCamp_.GetUnitTotalCount();
        ShowCount(held, building.GetCurrentBuildingInfo() is { } row ? BuffAssistant.GetTotalOnUser_U(row.value[0], eBUFF_STAT_KIND.BATTLE_TROOP_PRISONERCAPACITY) : 0);
        var busy = Territory.Instance.GetPowcampWorkCount() > 0;
        return (Territory.Instance.ContainsWorkRewardStandby(eCOMMAND_TYPE.POWCAMP_COAX_TYPE) ? State.TRAINING_CEREMONY : State.NONE) | (held > 0 && !busy ? State.POWCAMP_OPEN : State.NONE);
    }

    void OnClick_Powcamp()
    {
        PublicSoundMethod.PlaySelectBuilding(GameDefine.KIND_BUILD_POWCAMP);
        if (Work != null) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_POWCAMP_NOT_COMPLETE_PERSUADE_PRISONER"));
        else POWcampDlg.Ask();
    }
}
