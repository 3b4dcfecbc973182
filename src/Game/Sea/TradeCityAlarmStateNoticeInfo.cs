namespace GaleHarbour;

/// <summary>One piece of news from the fight for a trade city, ready to be shown.</summary>
public sealed class TradeCityAlarmStateNoticeInfo
{
    public GameDefine.eTRADECITY_STATE_NOTICE eTRADECITY_STATE_NOTICE;
    public long alarmStartTime;
    public string alarmText = "";
}
