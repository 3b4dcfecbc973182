using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>One piece of news from the fight for a trade city, ready to be shown.</summary>
public sealed class TradeCityAlarmStateNoticeInfo
{
    public readonly eTRADECITY_STATE_NOTICE eTRADECITY_STATE_NOTICE;
    public readonly long alarmStartTime;
    public readonly string alarmText;

    /// <param name="city">The key of the city's name.</param>
    public TradeCityAlarmStateNoticeInfo(eTRADECITY_STATE_NOTICE state, long time, string city, string guild, string lord, string foe)
    {
        (eTRADECITY_STATE_NOTICE, alarmStartTime) = (state, time);
        const string Key = "UI_TRADE_CITY_OCCUPY_RELAY_";
        var who = guild != "" ? $"[{guild}] {lord}" : lord != "" ? lord : Text("UI_TRADE_CITY_WATCH");
        alarmText = (int)state switch
        {
            1 => string.Format(Text(Key + "SUCCESS_ATTACK"), who, foe, Text(city)),
            2 => string.Format(Text(Key + "SUCCESS_OCCUPY"), who, Text(city)),
            3 => string.Format(Text(Key + "SUCCESS_DEFEND"), who, foe, Text(city)),
            4 => string.Format(Text(Key + "SUCCESS_DEFEND_CONSECUTIVELY"), Text(city), guild),
            5 => string.Format(Text(Key + "WIN"), who, Text(city)),
            6 => string.Format(Text(Key + "END"), Text(city)),
            _ => "",
        };
    }
}
