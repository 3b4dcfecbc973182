namespace GaleHarbour;

/// <summary>An announcement of the operators.</summary>
public sealed class _NoticeInfo
{
    public long idx, start_date, end_date;
    public string content = "";
    public int platform, frequency_time, noticeType;
    /// <summary>Seconds from one time to the next; below 1 it comes again and again.</summary>
    public int interval;
    /// <summary>It is due, and the last interval in which it was.</summary>
    public bool intervalCheck;
    public int intervalTurn;
    long _dueAt;

    const int Late = 20;   // it may wait so long for its turn

    public bool IsDue => interval < 1 || intervalCheck;

    public void Check(long now)
    {
        if (interval < 1 || intervalCheck || now < start_date || now > end_date || now < _dueAt + interval - Late) return;
        var (turn, into) = Math.DivRem(now - start_date, interval);
        if (into < Late && turn > intervalTurn)
        {
            intervalCheck = true;
            intervalTurn = (int)turn;
            _dueAt = now;
        }
    }

    /// <summary>Takes the place of the same announcement: it has rolled when that did, though its turns may be counted anew.</summary>
    public void GoOn(_NoticeInfo known)
    {
        (intervalCheck, _dueAt) = (known.intervalCheck, known._dueAt);
        if ((start_date, interval) == (known.start_date, known.interval)) intervalTurn = known.intervalTurn;
    }
}
