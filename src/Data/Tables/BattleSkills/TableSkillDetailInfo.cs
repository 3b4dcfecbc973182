/*
 * Keeps skill levels by kind and level together, so both are needed to find a row.
 */
namespace GaleHarbour;

/// <summary>The levels of the battle skills.</summary>
public sealed class TableSkillDetailInfo : KeyTable<TableSkillDetailInfo, (int kind, int level), NrSkillDetailInfo>
{
    TableSkillDetailInfo() : base(row => (row.battle_skill_kind, row.skill_level), Duplicates.Replace) { }

    public NrSkillDetailInfo? Get(int kind, int level) => Get((kind, level));

    /// <summary>
    /// Only the low 32 bits of the id are compared with the kind. A kind without rows gives 1.
    /// </summary>
    public int GetMaxLevel(long lUID) => Rows.Keys.Where(key => key.kind == (int)lUID).Select(key => key.level).DefaultIfEmpty(1).Max();
}
