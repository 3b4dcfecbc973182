namespace GaleHarbour;

/// <summary>The quests of every day.</summary>
public sealed class TableDailyQuestInfo : KeyTable<TableDailyQuestInfo, int, NrDailyQuestDataInfo>
{
    TableDailyQuestInfo() : base(row => row.kind, Duplicates.KeepFirst) { }

    public Dictionary<int, NrDailyQuestDataInfo> GetEnum() => Rows;
}
