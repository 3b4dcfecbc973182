namespace GaleHarbour;

/// <summary>What clearing a stage of the tower gives.</summary>
public sealed class NrTableTowerOfChallengeRewardInfo : ISetRow
{
    public int Season, stageKind, Grade;
    public List<Item> RewardItems = [];

    public void SetData(Row row) => row.Cells()
        .To(ref Season).To(ref stageKind).To(ref Grade).To(ref RewardItems, Bad.IsZero);
}
