namespace GaleHarbour;

/// <summary>The quests with levels.</summary>
public sealed class TableChallengeQuestInfo : KeyTable<TableChallengeQuestInfo, int, NrChallengeQuestDataInfo>
{
    TableChallengeQuestInfo() : base(row => row.kind, Duplicates.KeepFirst) { }

    public Dictionary<int, NrChallengeQuestDataInfo> GetEnum() => Rows;
}
