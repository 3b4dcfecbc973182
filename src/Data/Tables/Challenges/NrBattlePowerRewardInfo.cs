namespace GaleHarbour;

/// <summary>What a player gets for reaching a battle power.</summary>
public sealed class NrBattlePowerRewardInfo : ISetRow
{
    public int rwdKind, rwdBattlePower;
    [Filled] public List<RewardItem> rwdItemData = [];

    public void SetData(Row row) => row.Cells().To(ref rwdKind).To(ref rwdBattlePower).To(ref rwdItemData);
}
