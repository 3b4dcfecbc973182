namespace GaleHarbour;

/// <summary>The steps of the adviser's tutorials, by their bit in the tutorial status.</summary>
public sealed class TableTanseyInfo : KeyTable<TableTanseyInfo, int, NrTanseyData>
{
    TableTanseyInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    public NrTanseyData? GetFromQuestKind(int questKind) => Rows.Values.FirstOrDefault(row => row.QuestKind == questKind);
}
