namespace GaleHarbour;

/// <summary>The prison camp's head-up.</summary>
public sealed class PowcampHeadupDlg() : TroopHouseHeadupDlg(eCOMMAND_TYPE.POWCAMP_COAX_TYPE, State.POWCAMP_OPEN, "pic_POWcamp")
{
    protected override long Held => User.Instance.POWCamp_.GetUnitTotalCount();
    protected override long Room(NrBuildingDataInfo level) =>
        BuffAssistant.GetTotalOnUser_U(level.Room, eBUFF_STAT_KIND.BATTLE_TROOP_PRISONERCAPACITY);
    protected override bool CanBegin => Held > 0 && Territory.Instance.Works.GetPowcampWorkCount() == 0;

    protected override void Tap()
    {
        PublicSoundMethod.PlaySelectBuilding(GameDefine.KIND_BUILD_POWCAMP);
        if (Work != null) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_POWCAMP_NOT_COMPLETE_PERSUADE_PRISONER"));
        else POWcampDlg.Visit();
    }
}
