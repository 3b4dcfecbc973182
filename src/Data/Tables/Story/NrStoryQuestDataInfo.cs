namespace GaleHarbour;

/// <summary>What the adviser says about a quest of the story.</summary>
public sealed class NrStoryQuestDataInfo : ISetRow
{
    public int Kind, RequiredCastleLevel;
    [TextKey] public string dialog1 = "", dialog2 = "", dialog3 = "";

    public void SetData(Row row) => row.Cells()
        .To(ref Kind).To(ref RequiredCastleLevel).To(ref dialog1).To(ref dialog2).To(ref dialog3);
}
