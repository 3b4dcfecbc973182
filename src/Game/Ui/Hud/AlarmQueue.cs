namespace GaleHarbour;

/// <summary>What is going on at sea, one of each kind. It waits its turn beside the button of the chart.</summary>
public sealed class AlarmQueue : NrTSingleton<AlarmQueue>
{
    AlarmQueue() { }

    readonly List<AlarmInfo> _alarms = [];

    /// <summary>A second one of a kind that still waits is not told.</summary>
    public void AddAlarmInfo(AlarmInfo alarm)
    {
        _alarms.RemoveAll(IsOver);
        if (!_alarms.Exists(other => other.m_eType == alarm.m_eType)) _alarms.Add(alarm);
    }

    /// <summary>What is told now; none when the player has seen everything.</summary>
    public AlarmInfo? Current
    {
        get
        {
            _alarms.RemoveAll(IsOver);
            return _alarms.Where(alarm => !alarm.m_bChecked && alarm.m_nNoticeStartTime <= ServerClock.Utc).MinBy(alarm => alarm.m_eType);
        }
    }

    public void CheckedAlarmInfo()
    {
        if (Current is { } seen) seen.m_bChecked = true;
    }

    /// <summary>It has left sooner than it would have.</summary>
    public void Forget(AlarmInfo.eTYPE type) => _alarms.RemoveAll(alarm => alarm.m_eType == type);

    public void Clear() => _alarms.Clear();

    static bool IsOver(AlarmInfo alarm) => alarm.m_nNoticeEndTime <= ServerClock.Utc;
}
