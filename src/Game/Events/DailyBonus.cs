namespace GaleHarbour;

/// <summary>What each day's first visit to the port brings.</summary>
public sealed class DailyBonus
{
    public short m_i32NumberOfWeeks, m_i32NumberOfDays;
    public long m_i64DailyServerDate, m_i64DailyDate;

    public void SetDailyBonus(short weeks, short days, long date, long serverDate)
    {
        m_i32NumberOfWeeks = weeks;
        m_i32NumberOfDays = days;
        m_i64DailyDate = date;
        m_i64DailyServerDate = serverDate;
    }

    public DailyDelegateIcon? GetDailyBonusInfo() =>
        TableDailyBonusInfo.Instance.Get(Territory.Instance.GetCastleLevel(),
            m_i32NumberOfWeeks + 1)?.dbsItemData.ElementAtOrDefault(m_i32NumberOfDays);

    /// <summary>Seconds until the next bonus: a span after the last one, or the next day by the world's clock.</summary>
    public long GetLeftTimeDailyBonus()
    {
        if (GetDailyBonusInfo() is not { } bonus) return 0;
        var next = bonus.dbsDailyTime > 0 ? m_i64DailyDate + bonus.dbsDailyTime : (m_i64DailyDate / OneDay + 1) * OneDay;
        return Math.Max(0, next - ServerClock.Utc);
    }

    /// <summary>The first bonus of a calendar day comes with the first login, which sets the date.</summary>
    public bool IsDailyBonusDay() =>
        GetDailyBonusInfo() is { } bonus && (bonus.dbsDailyTime > 0 || m_i64DailyDate > 0) && GetLeftTimeDailyBonus() == 0;
}
