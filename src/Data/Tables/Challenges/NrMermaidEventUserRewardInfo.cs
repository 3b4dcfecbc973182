namespace GaleHarbour;

/// <summary>What a player's own part on the mermaid isle earns.</summary>
public sealed class NrMermaidEventUserRewardInfo : ISetRow
{
    public long Damage_Min, Damage_Max;
    [Filled] public List<RewardItem> rwdItemData = [];

    public void SetData(Row row) => row.Cells().To(ref Damage_Min).To(ref Damage_Max).To(ref rwdItemData);
}
