/*
 * Holds the resources, the gold and one item reward for a castle level; the reward starts as (0,
 * 0) and is replaced from the last two cells.
 */
namespace GaleHarbour;

/// <summary>What the story gives at a castle level.</summary>
public sealed class NrStoryQuestRewardDataInfo : ISetRow
{
    public int CastleLevel, Bread, Wood, Iron, Silver, Gold;
    public QuestReward reward = new(0, 0);

    public void SetData(Row row) => row.Cells().To(ref CastleLevel).To(ref Bread).To(ref Wood).To(ref Iron).To(ref Silver).To(ref Gold)
        .Groups<int>(nameof(reward), 2, item => reward = new(item[0], item[1]));
}
