namespace GaleHarbour;

/// <summary>Something at sea that is worth a look for a while.</summary>
/// <param name="m_nNoticeEndTime">Seconds of the server's calendar.</param>
/// <param name="m_strName">The city it is about.</param>
public sealed record AlarmInfo(AlarmInfo.eTYPE m_eType, long m_nNoticeStartTime, long m_nNoticeEndTime, string m_strName = "",
    int X = 0, int Y = 0)
{
    /// <summary>What comes first is shown first.</summary>
    public enum eTYPE { MERMAIDISLE, TRADECITY, VETERAN, WORLDBOSS }

    /// <summary>The player has seen it.</summary>
    public bool m_bChecked;

    public static AlarmInfo FromNow(eTYPE type, long seconds, string name = "", int x = 0, int y = 0) =>
        new(type, ServerClock.Utc, ServerClock.Utc + seconds, name, x, y);

    public string GetMessage() => m_eType switch
    {
        eTYPE.MERMAIDISLE => $"{X} : {Y}",
        eTYPE.TRADECITY => Text("UI_TRADE_ANNOUNCE_CITY_WAR_TIME_REMAIN_FORMAT", m_strName,
            Math.Max(1, (m_nNoticeEndTime - ServerClock.Utc + 59) / 60)),
        eTYPE.VETERAN => Text("UI_VETERAN_EMPIRE_COMING"),
        _ => Text("UI_WORLDBOSS_FILDMAP_NOTICE"),
    };
}
