namespace GaleHarbour;

/// <summary>A buff for the conquest of the Marentine sea.</summary>
public sealed class NrMarentineRewardInfo : ISetRow
{
    public int rewardKind;
    public short targetUser;
    /// <summary>A buff element and its value.</summary>
    [Refers<TableBuffElemInfo>] public RewardItem rwdItemData;
    public long rewardTime;
    public string SpriteName = "";

    public void SetData(Row row)
    {
        int buff = 0, value = 0;
        row.Cells().To(ref rewardKind).To(ref targetUser).Pair(ref buff, ref value).To(ref rewardTime).To(ref SpriteName);
        rwdItemData = new(buff, value);
    }
}
