namespace GaleHarbour;

/// <summary>The quests of the player.</summary>
public sealed class TableQuestInfo : KeyTable<TableQuestInfo, int, NrQuestDataInfo>
{
    TableQuestInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    public Dictionary<int, NrQuestDataInfo> GetEnum() => Rows;
}
