namespace GaleHarbour;

/// <summary>The times of the events.</summary>
public sealed class TablePeriodEventTimeInfo : KeyTable<TablePeriodEventTimeInfo, int, NrPeriodEventTimeInfo>
{
    TablePeriodEventTimeInfo() : base(row => row.eventKind, Duplicates.KeepFirst) { }

    /// <summary>The event that is shown and still exchanges items; the argument is how far the server's clock is ahead, in seconds.</summary>
    public int Event_Progress_Check(long serverUTCTimeValue) => Running(serverUTCTimeValue, row => row.tradeitemTime);

    /// <summary>The event that is shown and has not ended.</summary>
    public int Check_CombineNew(long serverUTCTimeValue) => Running(serverUTCTimeValue, row => row.eventendTime);

    int Running(long ahead, Func<NrPeriodEventTimeInfo, DateTime> end)
    {
        var now = DateTime.UtcNow.AddSeconds(ahead);
        return Rows.Values.FirstOrDefault(row => row.eventviewTime < now && end(row) > now)?.eventKind ?? 0;
    }
}
