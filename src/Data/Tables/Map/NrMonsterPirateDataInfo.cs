namespace GaleHarbour;

/// <summary>A pirate monster.</summary>
public sealed class NrMonsterPirateDataInfo : ISetRow
{
    public int MonsterKind;
    [TextKey] public string MonsterName = "";
    public int MonsterType, MonsterLevel, MonsterExp;
    [Refers<TableItemInfo>] public readonly int[] MonsterDropItem = new int[5];
    public int MonsterRecyclerKind;
    [TextKey] public string MonsterInstruction = "";

    public void SetData(Row row) => row.Cells()
        .To(ref MonsterKind).To(ref MonsterName).To(ref MonsterType).To(ref MonsterLevel).To(ref MonsterExp)
        .To(MonsterDropItem).To(ref MonsterRecyclerKind).To(ref MonsterInstruction);
}
