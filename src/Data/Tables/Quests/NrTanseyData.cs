namespace GaleHarbour;

/// <summary>The quest at which the adviser explains something, and what she gives for it.</summary>
public sealed class NrTanseyData : ISetRow
{
    public int Kind;
    [Refers<TableQuestInfo>] public int QuestKind;
    public int QuestState, CastleLevel;
    public Item Reward = new();

    /// <summary>The file gives the number of the bit.</summary>
    public void SetData(Row row)
    {
        row.Cells().To(ref Kind).To(ref QuestKind).To(ref QuestState).To(ref CastleLevel).Pair(ref Reward.kind, ref Reward.num);
        Kind = 1 << Kind;
    }
}
