namespace GaleHarbour;

/// <summary>What the adviser says, by castle level.</summary>
public sealed class TableStoryQuestInfo : GroupTable<TableStoryQuestInfo, int, NrStoryQuestDataInfo>
{
    TableStoryQuestInfo() : base(row => row.RequiredCastleLevel) { }

    public List<NrStoryQuestDataInfo>? Get(int castleLevel) => GetByKind(castleLevel);
}
