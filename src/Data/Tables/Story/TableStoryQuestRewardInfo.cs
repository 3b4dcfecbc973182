namespace GaleHarbour;

/// <summary>What the story gives, by castle level.</summary>
public sealed class TableStoryQuestRewardInfo : KeyTable<TableStoryQuestRewardInfo, int, NrStoryQuestRewardDataInfo>
{
    TableStoryQuestRewardInfo() : base(row => row.CastleLevel, Duplicates.KeepFirst) { }

    public Dictionary<int, NrStoryQuestRewardDataInfo> GetEnum() => Rows;
}
