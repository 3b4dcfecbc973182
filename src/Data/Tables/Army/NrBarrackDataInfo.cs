/*
 * Describes one kind of troops by its stats, its hiring cost and its skill. SetData fills the
 * fields from the cells of a row, and TableBarrackInfo keeps the rows by Kind. The sprite name is
 * not stored but built from Kind on each read.
 */
namespace GaleHarbour;

/// <summary>A kind of troops.</summary>
public sealed class NrBarrackDataInfo : ISetRow
{
    public int Kind, Tier;
    [TextKey] public string Name = "";
    public string NameKo = "";
    public int Army_Type, Army_Class, Army_Attack, Army_Defense, Army_Health, Army_AttackSpeed, Army_Labor;
    public int HireBarrackLevel;
    public long HireBread, HireWood, HireIron, HireSilver;
    [Refers<TableItemInfo>] public int HireItemKind, HireItemKind_2;
    public int HireItemCount, HireItemCount_2;
    [Refers] public int HireArmyKind;
    public int HireArmyCount;
    public long HireTime;
    public float CureTime, CoaxTime;
    [TextKey] public string Instruction = "";
    [Refers<TableRoyalSocietyInfo>] public int SkillKind;
    public short SkillLevel;
    public int ConsumeBread, ReleaseRatio;

    /// <summary>
    /// Cells are taken in column order, not in the order of the declarations: each hire item kind
    /// comes right before its own count. Two cells are passed over before ReleaseRatio.
    /// </summary>
    public void SetData(Row row) => row.Cells()
        .To(ref Kind).To(ref Tier).To(ref Name).To(ref NameKo).To(ref Army_Type).To(ref Army_Class).To(ref Army_Attack)
        .To(ref Army_Defense).To(ref Army_Health).To(ref Army_AttackSpeed).To(ref Army_Labor).To(ref HireBarrackLevel)
        .To(ref HireBread).To(ref HireWood).To(ref HireIron).To(ref HireSilver).To(ref HireItemKind)
        .To(ref HireItemCount).To(ref HireItemKind_2).To(ref HireItemCount_2).To(ref HireArmyKind)
        .To(ref HireArmyCount).To(ref HireTime).To(ref CureTime).To(ref CoaxTime).To(ref Instruction)
        .Pair(ref SkillKind, ref SkillLevel).To(ref ConsumeBread).Skip(2).To(ref ReleaseRatio);

    public string KindSpriteName => GetKindSpriteName(Kind);

    /// <summary>
    /// D3 pads to three digits, so 7 gives Tier_007 while 1234 gives Tier_1234. KindSpriteName
    /// passes Kind here, not Tier.
    /// </summary>
    public static string GetKindSpriteName(int tier) => $"Tier_{tier:D3}";
}
