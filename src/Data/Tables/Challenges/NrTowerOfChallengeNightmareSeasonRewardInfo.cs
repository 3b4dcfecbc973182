namespace GaleHarbour;

/// <summary>What ranks get at the end of a nightmare season.</summary>
public sealed class NrTowerOfChallengeNightmareSeasonRewardInfo : ISetRow
{
    public int season, rankMin, rankMax;
    [Filled] public List<RewardItem> rewards = [];

    public void SetData(Row row) => row.Cells().To(ref season).To(ref rankMin).To(ref rankMax).To(ref rewards);
}
