namespace GaleHarbour;

/// <summary>The name of a condition of quests.</summary>
public sealed class NrQuestNameInfo : ISetRow
{
    public int _conditionKind;
    [TextKey] public string _textKey = "";

    public void SetData(Row row) => row.Cells().To(ref _conditionKind).To(ref _textKey);
}
