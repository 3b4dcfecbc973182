/*
 * Keeps the latest record for each count type and answers 0 for a type the server has not
 * reported. UpdateTradeCount combines these counts with the bag: a row counts once if its limit is
 * 0 (none) or not yet reached, and all its items are at hand. With a limit of 3, a count of 2
 * passes and 3 does not.
 */
namespace GaleHarbour;

/// <summary>What the server counts because there is a limit to it: trade points, exchanges, purchases.</summary>
public sealed class LimitCounts
{
    const int TradePoints = 0;

    readonly Dictionary<int, USER_LIMIT_COUNT> _limitCounts = [];

    public void SetUserLimitCountInfo(Fb.USER_LIMITCOUNT record)
    {
        // A known record is updated in place, so whoever holds it sees the new values.
        if (!_limitCounts.TryGetValue(record.CountType, out var known)) _limitCounts[record.CountType] = known = new();
        known.Set(record);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.LimitsUpdated, 0);
    }

    /// <summary>
    /// Unlike a new record, clearing raises no event.
    /// </summary>
    public void ClearLimitCounts() => _limitCounts.Clear();
    public USER_LIMIT_COUNT? GetUserLimitCountInfo(int countType) => _limitCounts.GetValueOrDefault(countType);
    public int GetUserLimitCount(int countType) => GetUserLimitCountInfo(countType)?.CurCount ?? 0;
    public long GetUserLimitRefreshTime(int countType) => GetUserLimitCountInfo(countType)?.RefreshTime ?? 0;
    public void InitTradePoint() => _limitCounts.Remove(TradePoints);
    public void SendGS_USER_LIMIT_COUNT_INIT_REQ(int CountType) => SendBytes(b => b.GS_USER_LIMIT_COUNT_INIT_REQ(CountType: CountType));

    /// <summary>How many exchanges of an event the player has the items for.</summary>
    public int UpdateTradeCount(int eventKind) => TablePeriodEventItemInfo.Instance.GetValueArray(eventKind).Count(row =>
        (row.eventTradeCount == 0 || GetUserLimitCount(row.Counter) < row.eventTradeCount)
        && row.eventValue.TrueForAll(list =>
            list.TrueForAll(item => item.itemKind > 0 && Inventory.Instance.IsItemEnough(item.itemKind, item.itemCnt))));
}
