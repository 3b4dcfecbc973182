namespace GaleHarbour;

/// <summary>Something that happened in a city.</summary>
public sealed record TradeCityLog(TradeCityLog.TradeCityLogCommandType What, long At, int Before, int After, string Who)
{
    public enum TradeCityLogCommandType { CommandType_NONE, CommandType_ChangeTax, CommandType_OccupationCity }

    public static TradeCityLog Of(Fb.TRADE_CITY_LOG log) =>
        new((TradeCityLogCommandType)log.CommandType, log.ServerTime, log.Param1, log.Param2, log.CharParam1);

    public string Told => What switch
    {
        TradeCityLogCommandType.CommandType_ChangeTax =>
            string.Format(Text("UI_TRADE_CITY_MANAGE_HISTORY_CHANGE_TAX_FORMAT"), Who, Before, After),
        TradeCityLogCommandType.CommandType_OccupationCity =>
            string.Format(Text("UI_TRADE_CITY_MANAGE_HISTORY_WIN_OCCUPATION_FORMAT"), Who),
        _ => "",
    };
}
