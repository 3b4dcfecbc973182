namespace GaleHarbour;

/// <summary>The hospital's head-up: the wounded wait to be cured, the cured to be let out. The plate tells how full it is.</summary>
public sealed class HospitalHeadupDlg : BuildingHeadupDlg
{
    protected override eCOMMAND_TYPE[] Works => [eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE];
    protected override eCOMMAND_TYPE[] Helped => [eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE];
    protected override Sign[] Signs =>
    [
        new(State.TRAINING_CEREMONY, "Pic_CompletTraining", () => Collect(Territory.Instance.GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE)), WaitsForUpgrade: true),
        Free, Guild, new(State.HOSPITAL_CURE, "Pic_Hospital", OnClick_HospitalCure, WaitsForUpgrade: true),
    ];

    protected override State Conditions(TerritoryBuilding building)
    {
        var hospital = User.Instance.Hospital_;
        ShowCount(hospital.GetUnitTotalCount(), building.GetCurrentBuildingInfo() is { } row ? BuffAssistant.CalcToProduceHospitalCureCapacity((long)row.value[0]) : 0);
        var busy = Territory.Instance.GetHospitalWorkCount() > 0;
        return (Territory.Instance.ContainsWorkRewardStandby(eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE) ? State.TRAINING_CEREMONY : State.NONE) | (hospital.IsAbleCure() && !busy ? State.HOSPITAL_CURE : State.NONE);
    }

    void OnClick_HospitalCure()
    {
        PublicSoundMethod.Play_CommonN3DIcon();
        if (Work is { } work) PublicUIMethod.SetPopUpAlarmMsg(Text((eCOMMAND_TYPE)work.COMMANDTYPE == eCOMMAND_TYPE.EXTEND_TYPE ? "ERROR_HOSPITAL_UPGRADE_NOT_COMPLETE_CURE" : "ERROR_HOSPITAL_NOT_COMPLETE_CURE"));
        else HospitalDlg.Ask();
    }
}
