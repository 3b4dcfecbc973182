/*
 * Reads a day of attendance with its target, levels, period and rewards. Rewards hold item kinds
 * only, so GetRewardData looks the icon up in TableItemInfo when asked, and gives an empty name
 * and 0 for a bad index or an unknown item.
 */
namespace GaleHarbour;

/// <summary>One day of an attendance event.</summary>
public sealed class NrAttendDataInfo : ISetRow
{
    public int i32Kind;
    public short i16TargetType, i16DayType, i16Day;
    public string strImage = "";
    public int i32MinLv, i32MaxLv;
    /// <summary>In seconds since 1970.</summary>
    public long i64StartDate, i64EndDate;
    public List<RewardItem> vecReward = [];
    public short i16RewardType;

    public void SetData(Row row)
    {
        // The cells hold dates but the fields hold seconds, so both go through locals.
        DateTime start = default, end = default;
        row.Cells().To(ref i32Kind).To(ref i16TargetType).To(ref i16DayType).To(ref i16Day).To(ref strImage).To(ref i32MinLv)
            .To(ref i32MaxLv)
            .To(ref start).To(ref end).To(ref vecReward, Bad.Skips).To(ref i16RewardType);
        i64StartDate = Seconds(start);
        i64EndDate = Seconds(end);
    }

    /// <summary>
    /// An unset date becomes 0 instead of a large negative number; 2 January 1970 at midnight gives
    /// 86400.
    /// </summary>
    static long Seconds(DateTime date) => date == default ? 0 : (long)(date - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>The icon and the number of one of the items.</summary>
    public (string, int) GetRewardData(int index) =>
        index >= 0 && index < vecReward.Count && TableItemInfo.Instance.Get(vecReward[index].itemKind) is { } item
            ? (item.itemIcon, vecReward[index].itemCnt) : ("", 0);
}
