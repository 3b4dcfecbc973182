namespace GaleHarbour;

/// <summary>The hospital's head-up: the wounded wait to be cured, the cured to be let out.</summary>
public sealed class HospitalHeadupDlg() : TroopHouseHeadupDlg(eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE, State.HOSPITAL_CURE, "Pic_Hospital")
{
    protected override long Held => User.Instance.Hospital_.GetUnitTotalCount();
    protected override long Room(NrBuildingDataInfo level) => Hospital.Beds;
    protected override bool CanBegin => User.Instance.Hospital_.IsAbleCure() && Territory.Instance.Works.GetHospitalWorkCount() == 0
        && !Territory.Instance.Results.ContainsWorkRewardStandby(eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE);

    protected override void Tap()
    {
        PublicSoundMethod.Play_CommonN3DIcon();
        if (Work is { } work)
            PublicUIMethod.SetPopUpAlarmMsg(Text((eCOMMAND_TYPE)work.COMMANDTYPE == eCOMMAND_TYPE.EXTEND_TYPE
                ? "ERROR_HOSPITAL_UPGRADE_NOT_COMPLETE_CURE" : "ERROR_HOSPITAL_NOT_COMPLETE_CURE"));
        else HospitalDlg.Visit(_buildingData!.idx);
    }
}
