/*
 * Holds one row of tier-up costs, filled by SetData from the row's cells and keyed by ArmyKind in
 * TableArmyTierupInfo.
 */
namespace GaleHarbour;

/// <summary>What making troops of a kind out of lesser ones takes.</summary>
public sealed class NrArmyTierupInfo : ISetRow
{
    [Refers<TableBarrackInfo>] public int ArmyKind;
    public long Bread, Wood, Iron, Silver, Time;
    [Refers<TableBarrackInfo>] public int NeedArmyKind;
    public int NeedArmyCount;
    [Refers<TableBarrackInfo>] public int NeedImmotalArmyKind;
    public int NeedImmotalArmyCount;
    [Refers<TableItemInfo>] public int NeedWeaponKind;
    public int NeedWeaponCount;
    [Refers<TableItemInfo>] public int NeedItemKind;
    public long NeedItemCount;

    /// <summary>
    /// The chain follows the column order, so moving one call shifts what the later fields receive.
    /// Pair fills a kind and its count together.
    /// </summary>
    public void SetData(Row row) => row.Cells()
        .To(ref ArmyKind).To(ref Bread).To(ref Wood).To(ref Iron).To(ref Silver).To(ref Time)
        .Pair(ref NeedArmyKind, ref NeedArmyCount).Pair(ref NeedImmotalArmyKind, ref NeedImmotalArmyCount)
        .Pair(ref NeedWeaponKind, ref NeedWeaponCount).Pair(ref NeedItemKind, ref NeedItemCount);
}
