using static GaleHarbour.GameDefine.eTOWER_OF_CHALLENGE_DIFFICULTY;

namespace GaleHarbour;

// The tower of challenge, the daily bonus and the protection log.
public sealed partial class User
{
    // ---- the daily bonus

    public void SetDailyBonus(short weeks, short days, long date, long serverDate) =>
        (m_i32NumberOfWeeks, m_i32NumberOfDays, m_i64DailyDate, m_i64DailyServerDate) = (weeks, days, date, serverDate);

    public DailyDelegateIcon? GetDailyBonusInfo() =>
        TableDailyBonusInfo.Instance.Get(Territory.Instance.GetCastleLevel(),
            m_i32NumberOfWeeks + 1)?.dbsItemData.ElementAtOrDefault(m_i32NumberOfDays);

    /// <summary>Seconds until the next bonus: a span after the last one, or the next day by the world's clock.</summary>
    public long GetLeftTimeDailyBonus()
    {
        const long Day = 24 * 60 * 60;
        if (GetDailyBonusInfo() is not { } bonus) return 0;
        var next = bonus.dbsDailyTime > 0 ? m_i64DailyDate + bonus.dbsDailyTime : (m_i64DailyDate / Day + 1) * Day;
        return Math.Max(0, next - ServerClock.Utc);
    }

    /// <summary>The first bonus of a calendar day comes with the first login, which sets the date.</summary>
    public bool IsDailyBonusDay() =>
        GetDailyBonusInfo() is { } bonus && (bonus.dbsDailyTime > 0 || m_i64DailyDate > 0) && GetLeftTimeDailyBonus() == 0;

    /// <summary>A castle may have risen while the player was away from the game.</summary>
    public void CheckLastDirectionLevel()
    {
        if (LastDirectionLevel > 0 && Territory.Instance.GetCastleLevel() > LastDirectionLevel)
            EventDirectionQueueManager.Instance.Add(new CastleLevelUpDirection());
    }

    readonly List<ProtectionLog> m_ProtectionLogList = [];

    /// <summary>The newest first.</summary>
    public List<ProtectionLog> GetProtectionLogList() => m_ProtectionLogList;

    public void AddProtectionLogList(Fb.GS_PROTECTION_LOG_GET_ACK ack)
    {
        foreach (var log in ack.LogList)
            if (!m_ProtectionLogList.Exists(known => known.logID == log.LogID)) m_ProtectionLogList.Add(new(log));
        m_ProtectionLogList.Sort((a, b) => b.time.CompareTo(a.time));
    }

    public void SetLanguage_ProtectionLog()
    {
        foreach (var log in m_ProtectionLogList) log.SetLogText();
    }
}
