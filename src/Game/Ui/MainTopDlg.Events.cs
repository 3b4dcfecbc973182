namespace GaleHarbour;

// Events and secret missions.
public sealed partial class MainTopDlg
{
    public void UpdateCombineEventUI(bool refresh) => Pending.Do();
    public void ShowCombineGroupIcon() => Pending.Do();
    public void Set_NewSpecialEvent(int GroupID, int Value) => Pending.Do();
    public void UpdateNewSkillCount(int preset) => Pending.Do();
    public void UpdateSecretMissionUI() => Pending.Do();
    public void StartNewSecretMissionNotice(float wait) => Pending.Do();
    public void ResetSecretMissionNoticeState() => Pending.Do();
}
