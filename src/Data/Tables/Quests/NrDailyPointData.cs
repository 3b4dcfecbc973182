namespace GaleHarbour;

/// <summary>A step of the bar of daily points.</summary>
public sealed class NrDailyPointData : ISetRow
{
    public int Kind, RequiredCastleLevel, Step, RequiredPoint;
    public List<Item> Rewards = [], CompleteRewards = [];
    public int Tier;

    public void SetData(Row row) => row.Cells()
        .To(ref Kind).To(ref RequiredCastleLevel).To(ref Step).To(ref RequiredPoint).To(ref Rewards)
        .To(ref CompleteRewards).To(ref Tier);

    public string GetIconName() => Tier is >= 1 and <= 3 ? $"item_reward_box_{Tier}" : "";
}
