namespace GaleHarbour;

/// <summary>What making troops of a kind out of lesser ones takes.</summary>
public sealed class NrArmyTierupInfo : ISetRow
{
    [Refers<TableBarrackInfo>] public int ArmyKind;
    public long Bread, Wood, Iron, Silver, Time;
    public int NeedArmyKind, NeedArmyCount;
    public int NeedImmotalArmyKind, NeedImmotalArmyCount;
    public int NeedWeaponKind, NeedWeaponCount;
    public int NeedItemKind;
    public long NeedItemCount;

    public void SetData(Row row) => row.Cells()
        .To(ref ArmyKind).To(ref Bread).To(ref Wood).To(ref Iron).To(ref Silver).To(ref Time)
        .Pair(ref NeedArmyKind, ref NeedArmyCount).Pair(ref NeedImmotalArmyKind, ref NeedImmotalArmyCount)
        .Pair(ref NeedWeaponKind, ref NeedWeaponCount).Pair(ref NeedItemKind, ref NeedItemCount);
}
