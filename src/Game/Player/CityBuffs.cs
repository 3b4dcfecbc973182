namespace GaleHarbour;

/// <summary>Effects that items give to the port for a while; each runs as a work that is named after its item.</summary>
public static class CityBuffs
{
    public const int SHIELD = 100, GATHERING = 101, TRADECITY_OCCUPY_WALL = 10001, INSURANCE = 11001, BUILD_UPGRADE_FEVER = 60001;

    static IEnumerable<WORK_INFO> WorksOf(int cityBuffKind)
    {
        var port = Territory.Instance;
        return cityBuffKind switch
        {
            SHIELD => port.Works.GetWorkInfosFromCommandType(eCOMMAND_TYPE.ISLE_SHIELD_TYPE)
                .Concat(port.Works.GetWorkInfosFromCommandType(eCOMMAND_TYPE.ISLE_BEGINNER_SHIELD_TYPE)),
            INSURANCE => port.Works.GetWorkInfosFromCommandType(eCOMMAND_TYPE.ISLE_INSURANCE_TYPE),
            _ => port.Works.GetWorkInfosFromCommandType(eCOMMAND_TYPE.ITEM_PERIOD_USE),
        };
    }

    /// <summary>What runs longest of an effect, with any of its items; null when nothing does.</summary>
    public static WORK_INFO? Running(NrCityBuffInfo buff) => WorksOf(buff.City_Buff_Kind)
        .Where(work => (buff.City_Buff_Kind == SHIELD || work.KIND == 0 || buff.City_Buff_Position.Contains(work.KIND)) && work.Left > 0)
        .MaxBy(work => work.Left);
    public static WORK_INFO? Running(int cityBuffKind, int itemKind) =>
        WorksOf(cityBuffKind).LastOrDefault(work => work.KIND == itemKind && work.Left > 0);

    /// <summary>The item that it comes from, or the skill of the player's allies.</summary>
    public static string NameOf(WORK_INFO work) => Text((
        work.COMMANDTYPE == (byte)eCOMMAND_TYPE.ISLE_SHIELD_TYPE && !PublicMethod.IsShieldItem(work.KIND)
            ? TableGuildActiveSkillInfo.Instance.Get(work.KIND)?.guildbuff_Name : TableItemInfo.Instance.Get(work.KIND)?.itemName) ?? "");

    /// <summary>How much the fever takes off construction, as long as the player has it.</summary>
    public static string Fever =>
        BuffAssistant.GetTotalOnUser(1, eBUFF_STAT_KIND.TIME_BUILD_FEVER) - 1 is > 0 and var more ? $"{more * 100:0.##}%" : "";

    static bool IsWall(int itemKind) => itemKind is >= 33301 and <= 33308;

    /// <summary>Walls around a conquered city add up: each of them holds off so much.</summary>
    public static string Thickness(NrCityBuffInfo buff)
    {
        const int Each = 30;
        return buff.City_Buff_Kind != TRADECITY_OCCUPY_WALL ? ""
            : $" ({Each * WorksOf(buff.City_Buff_Kind).Count(work => IsWall(work.KIND) && work.Left > 0)}%)";
    }

    /// <summary>
    /// Starts an effect: at once, or when the player has agreed to what would end for it. Where that would be of no use to him he is told.
    /// </summary>
    /// <returns>False when nothing comes of it.</returns>
    public static bool Start(NrItemDataInfo item, Action use)
    {
        var isTruce = PublicMethod.IsShieldItem(item.itemKind);
        var running = IsWall(item.itemKind) ? null : WorksOf(isTruce ? SHIELD : 0).Where(work => work.Left > 0
            && (isTruce ? work.KIND != item.itemKind : item.Replaces(TableItemInfo.Instance.Get(work.KIND)))).MaxBy(work => work.Left);
        if (running == null) use();
        else if (!item.MayReplace(TableItemInfo.Instance.Get(running.KIND), running.Left))
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text(isTruce ? "ERROR_BUFF_CANT_USE_TIME" : "ERROR_BUFF_CANT_USE_LOW_STAT"));
            return false;
        }
        else
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), string.Format(Text("CITY_BUFF_OVERLAP_ITEM_MESSAGE"), Text(item.itemName),
                NameOf(running), Text(item.itemName),
                Text(TableCityBuffInfo.Instance.GetCityBuffKindByItemKind(item.itemKind)?.City_Buff_Comment ?? ""),
                PublicMethod.TimeToString(running.Left)),
                Text("UI_COMMON_USE"), use, Text("UI_COMMON_CONFIRM_CANCEL"));
        return true;
    }
}
