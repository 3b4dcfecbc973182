namespace GaleHarbour;

/// <summary>One reward of an event that runs on all servers.</summary>
public sealed class CombineEventRewardData
{
    public int EventID, RewardID, MainItemCnt, MainItemKind;
    public eCOMBINE_REWARD_TYPE RewardType;
    /// <summary>The first is the threshold: progress, rank or package.</summary>
    public List<long> Condition = [];
    public List<Item> RewardItems = [];
    public int RewardCount;
    public byte RewardState;
}
