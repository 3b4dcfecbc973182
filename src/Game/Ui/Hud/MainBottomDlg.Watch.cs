namespace GaleHarbour;

// The alarm: how many sail against the player, with a bell and a red edge for as long as somebody does.
public sealed partial class MainBottomDlg
{
    HashSet<long> _rangFor = [];

    void WatchSea()
    {
        User.Instance.Marches.CheckWatchInfo();
        var count = User.Instance.Marches.GetEnemyWatchInfoCount();
        Badge(Components.Notice_Number_04, Components.Label_Noticel_Number_01, count);
        SetActive(Components.Sprite_Support, User.Instance.Marches.HaveSupportWatchInfo());
        var alarm = UIFormManager.Instance.FindUIForm<AttackAlarmDlg>();
        var shows = count > 0 && (GameMain.IsTerritoryStage || GameMain.IsFieldStage)
            && GameFramework.Instance.FindLoginDlg() is not { Visible: true };
        if (!shows)
        {
            if (alarm is { Visible: true, Closing: false }) alarm.Close();
            return;
        }
        if (alarm is not { Visible: true }) UIFormManager.Instance.OpenUIForm<AttackAlarmDlg>();
        HashSet<long> threats = [.. User.Instance.Marches.Threats.Select(threat => threat.ShipGroupID)];
        if (!threats.IsSubsetOf(_rangFor)) AudioManager.Instance.PlayUI(null, "SFX_C_UnderAttack", AudioManager.ePlayType.OVERLAP);
        _rangFor = threats;
    }
}
