/*
 * Keeps the troop rows by Kind and answers questions about them by scanning all rows on each call.
 */
namespace GaleHarbour;

/// <summary>All kinds of troops.</summary>
public sealed class TableBarrackInfo : KeyTable<TableBarrackInfo, int, NrBarrackDataInfo>
{
    TableBarrackInfo() : base(row => row.Kind, Duplicates.Refuse) { }

    const int NormalArmy = 2;

    public int[] GetArmyClasses() => [.. Rows.Values.Select(row => row.Army_Class).Distinct()];

    /// <summary>
    /// Both bounds come from TableConstData and are inclusive, so that table must be available
    /// before this is called.
    /// </summary>
    public static bool IsImmortal(int kind) =>
        kind >= TableConstData.Instance.CONST_MINIMUM_IMMORTAL_KIND && kind <= TableConstData.Instance.CONST_MAXIMUM_IMMORTAL_KIND;

    /// <summary>The immortal troops that a barracks of a level opens.</summary>
    public NrBarrackDataInfo? GetNewImmortalArmy(int level) =>
        Rows.Values.FirstOrDefault(row => row.HireBarrackLevel == level && IsImmortal(row.Kind));

    /// <summary>
    /// DefaultIfEmpty supplies a 0, so Max returns 0 instead of throwing when no row has type 2.
    /// </summary>
    public int GetMaxTierNormalArmy() =>
        Rows.Values.Where(row => row.Army_Type == NormalArmy).Select(row => row.Tier).DefaultIfEmpty().Max();
}
