namespace GaleHarbour;

/// <summary>Short notices that come and go by themselves.</summary>
public sealed partial class PopUpAlarmDlg : UIForm
{
    public const string RoundAlarm = "Round_Alarm";

    /// <summary>Shows a notice next and drops those that wait. Without an atlas the type has its own.</summary>
    public void Set(string contents, string sprite = RoundAlarm, UICom_AlarmInfo.ALARM_TYPE alarmType = UICom_AlarmInfo.ALARM_TYPE.NONE, string? atlasName = null, bool useBBCode = true, bool bPlaySFX = false) => Pending.Do();
    /// <summary>The same, before all others.</summary>
    public void SetForce(string contents, string sprite = RoundAlarm, UICom_AlarmInfo.ALARM_TYPE alarmType = UICom_AlarmInfo.ALARM_TYPE.NONE, string? atlasName = null, bool bPlaySFX = false) => Pending.Do();
    /// <summary>Lets a notice wait for its turn.</summary>
    public void Add(string contents, string sprite = "", string? atlasName = null, UICom_AlarmInfo.ALARM_TYPE alarmType = UICom_AlarmInfo.ALARM_TYPE.NONE, bool bPlaySFX = false) => Pending.Do();
}
