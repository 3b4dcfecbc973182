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

    /// <summary>Walls around a conquered city add up: each of them holds off so much.</summary>
    public static string Thickness(NrCityBuffInfo buff)
    {
        const int Each = 30, First = 33301, Last = 33308;
        return buff.City_Buff_Kind != TRADECITY_OCCUPY_WALL ? ""
            : $" ({Each * WorksOf(buff.City_Buff_Kind).Count(work => work.KIND is >= First and <= Last && work.Left > 0)}%)";
    }

    /// <summary>The effect that an item would end; null when none runs. The same truce once more is added to what is left of it.</summary>
    public static WORK_INFO? Replaced(NrCityBuffInfo buff, NrItemDataInfo item) =>
        Running(buff) is { } running && (buff.City_Buff_Kind != SHIELD || running.KIND != item.itemKind) ? running : null;

    /// <summary>
    /// Whether an item may take the place of the effect that runs: it has to be stronger, or to last longer. Else the player is told.
    /// </summary>
    public static bool MayReplace(NrCityBuffInfo buff, NrItemDataInfo item)
    {
        if (Replaced(buff, item) is not { } running) return true;
        if (buff.City_Buff_Kind == SHIELD ? item.Lasts >= running.Left : (item.Strength, (long)item.Lasts)
            .CompareTo((TableItemInfo.Instance.Get(running.KIND)?.Strength ?? 0, running.Left)) > 0) return true;
        PublicUIMethod.SetPopUpAlarmMsg(Text(buff.City_Buff_Kind == SHIELD ? "ERROR_BUFF_CANT_USE_TIME" : "ERROR_BUFF_CANT_USE_LOW_STAT"));
        return false;
    }
}
