/*
 * Reads the rewards for a span of ranks over the week, laid out like the daily row but without a
 * day.
 */
namespace GaleHarbour;

/// <summary>What ranks of the week's event get.</summary>
public sealed class NrDailyEventWeekRewardInfoData : ISetRow
{
    public int Kind, MinRanking, MaxRanking;
    [Filled] public List<RewardItem> listRewards = [];
    public int MissionType;

    public void SetData(Row row) => row.Cells()
        .To(ref Kind).To(ref MinRanking).To(ref MaxRanking).To(ref listRewards).To(ref MissionType);
}
