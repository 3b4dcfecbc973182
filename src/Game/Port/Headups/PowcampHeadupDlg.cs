namespace GaleHarbour;

/// <summary>The prison camp's head-up; the plate tells how full the camp is.</summary>
public sealed class PowcampHeadupDlg : BuildingHeadupDlg
{
    static readonly Vector3 _countPlace = new(0, 200, 0);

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
        ShowCount(building, held);
        var busy = Territory.Instance.GetPowcampWorkCount() > 0;
        return (Territory.Instance.ContainsWorkRewardStandby(eCOMMAND_TYPE.POWCAMP_COAX_TYPE) ? State.TRAINING_CEREMONY : State.NONE) | (held > 0 && !busy ? State.POWCAMP_OPEN : State.NONE);
    }

    void ShowCount(TerritoryBuilding building, int held)
    {
        if (_CastleInfoDlg is not { } plate || TableBuildingInfo.Instance.Get(building.kind, building.Level, building.SubLevel) is not { } row) return;
        var capacity = Pending.Value(row.value[0]);
        plate.SetPosition(_countPlace);
        plate.SetIconTime(held >= 0.9f * capacity ? $"[FF0000]{held}[-]/{capacity}" : $"{held}/{capacity}");
        plate.EnableIconTime(held != 0);
    }

    void OnClick_Powcamp()
    {
        PublicSoundMethod.PlaySelectBuilding(GameDefine.KIND_BUILD_POWCAMP);
        if (Work != null) PublicUIMethod.SetPopUpAlarmMsg(NTextManager.Instance.GetText("ERROR_POWCAMP_NOT_COMPLETE_PERSUADE_PRISONER"));
        else POWcampDlg.Ask();
    }
}
