/*
 * Reads the rewards for a span of ranks on one day, in column order; the rank bounds stand before
 * the reward list.
 */
namespace GaleHarbour;

/// <summary>What ranks of a day's event get.</summary>
public sealed class NrDailyEventRewardInfoData : ISetRow
{
    public int Kind, DayOfWeek, MinRanking, MaxRanking;
    [Filled] public List<RewardItem> listRewards = [];
    public int MissionType;

    public void SetData(Row row) => row.Cells()
        .To(ref Kind).To(ref DayOfWeek).To(ref MinRanking).To(ref MaxRanking).To(ref listRewards).To(ref MissionType);
}
