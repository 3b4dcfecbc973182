namespace GaleHarbour;

/// <summary>The times of the events.</summary>
public sealed class TablePeriodEventTimeInfo : KeyTable<TablePeriodEventTimeInfo, int, NrPeriodEventTimeInfo>
{
    TablePeriodEventTimeInfo() : base(row => row.eventKind, Duplicates.KeepFirst) { }

    /// <summary>The event that is shown and still exchanges items.</summary>
    public int Event_Progress_Check() => Running(row => row.tradeitemTime);

    /// <summary>The event that is shown and has not ended.</summary>
    public int Check_CombineNew() => Running(row => row.eventendTime);

    int Running(Func<NrPeriodEventTimeInfo, DateTime> end)
    {
        var now = DateTime.UnixEpoch.AddSeconds(ServerClock.Utc);
        return Rows.Values.FirstOrDefault(row => row.eventviewTime < now && end(row) > now)?.eventKind ?? 0;
    }
}
