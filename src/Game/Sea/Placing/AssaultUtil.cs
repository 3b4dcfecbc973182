namespace GaleHarbour;

/// <summary>Whether the player's isle may sail out to attack.</summary>
public static class AssaultUtil
{
    const int Cooldown = 1000;

    /// <summary>When it may sail without orders again; 0 when it never has.</summary>
    public static long FreeAgainAt
    {
        get
        {
            if (GameMain.IsStoryStage || User.Instance.Limits.GetUserLimitRefreshTime(Cooldown) is not (> 0 and var since)) return 0;
            var rest = BuffAssistant.GetTotalOnUser_U(TableConstData.Instance.CONST_ASSAULT_COOLTIME_SEC,
                eBUFF_STAT_KIND.TIME_ASSAULT_COOLDOWN);
            return since + Math.Max((long)rest, TableConstData.Instance.CONST_ASSAULT_REDUCE_COOLTIME_MINIMUM_LIMIT);
        }
    }

    public static bool IsAvailableFreeAssault() => ServerClock.Left(FreeAgainAt) < 1;
    public static int GetAssaultTicketCount() => GameMain.IsStoryStage ? 1 : GetItemCount(eTICKET_TYPE.TICKET_ASSAULT_USE);
    public static int GetAssaultBlockCount() => GetItemCount(eTICKET_TYPE.TICKET_ASSAULT_BLOCK);
    public static int GetAssaultTicketKind() =>
        TableItemInfo.Instance.GetFromItemTicketType(eTICKET_TYPE.TICKET_ASSAULT_USE)?.itemKind ?? 0;

    public static int GetItemCount(eTICKET_TYPE type) =>
        TableItemInfo.Instance.GetFromItemTicketType(type) is { } row
            ? (int)Math.Min(Inventory.Instance.GetItemKindNum(row.itemKind), int.MaxValue) : 0;
}
