namespace GaleHarbour;

/// <summary>The names of the conditions of quests.</summary>
public sealed class TableQuestNameInfo : KeyTable<TableQuestNameInfo, int, NrQuestNameInfo>
{
    TableQuestNameInfo() : base(row => row._conditionKind, Duplicates.KeepFirst) { }
}
