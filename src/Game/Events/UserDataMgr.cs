namespace GaleHarbour;

/// <summary>The calendar of presents for those who come each day.</summary>
public sealed class UserDataMgr : NrTSingleton<UserDataMgr>
{
    UserDataMgr() { }

    /// <param name="Date">When its present was taken; 0 for one that still waits.</param>
    public sealed record UserData(int Kind, long Date)
    {
        public bool IsTaken => Date > 0;
        public NrAttendDataInfo? Row => TableAttendInfo.Instance.Get(Kind);
    }

    readonly List<UserData> _days = [];
    bool _isClosed;
    int _forceMinute;

    public IReadOnlyList<UserData> Days => _days;
    public bool OnEvent => !_isClosed && _days.Count > 0;

    /// <summary>A present waits to be taken now.</summary>
    public bool HasPresent => OnEvent && GetCurData() is { IsTaken: false };

    /// <summary>The day that can be taken or has been taken today; after the last one it stays that.</summary>
    public UserData? GetCurData() => _days.Find(day => !day.IsTaken || ServerClock.Utc < NextTurn(day)) ?? _days.LastOrDefault();

    /// <summary>When the day after one that was taken begins: at midnight, or after some minutes.</summary>
    public long NextTurn(UserData day)
    {
        var midnight = (day.Date / OneDay + 1) * OneDay;
        return _forceMinute > 0 ? Math.Min(midnight, day.Date + _forceMinute * 60) : midnight;
    }

    public void Take(Fb.GS_ATTENDANCE_INFO_ACK ack)
    {
        (_isClosed, _forceMinute) = (ack.Close == 1, ack.ForceMin);
        _days.Clear();
        foreach (var (kind, date) in ack.Kind.Zip(ack.RewardDate))
            if (!_days.Exists(day => day.Kind == kind)) _days.Add(new(kind, date));
        PublicUIMethod.RefreshCombineEventUI();
    }

    /// <summary>Another player has a calendar of his own, or none.</summary>
    public void Clear() => _days.Clear();

    /// <returns>Whether the day is in the calendar.</returns>
    public bool Take(int kind, long date)
    {
        var index = _days.FindIndex(day => day.Kind == kind);
        if (index < 0) return false;
        _days[index] = new(kind, date);
        PublicUIMethod.RefreshCombineEventUI();
        return true;
    }

    /// <summary>The event is closed for a while, opened again, or over, or brings other presents.</summary>
    public void Change(int type, int days)
    {
        const int HasNewTable = 1, Opens = 2, Closes = 3;
        if (type == HasNewTable) TableFile.For<TableAttendInfo>().Load();
        if (type is Opens or Closes) _isClosed = type == Closes;
        if (days < 1) _days.Clear();
        else SendBytes(b => b.GS_ATTENDANCE_INFO_REQ());
        PublicUIMethod.RefreshCombineEventUI();
    }
}
