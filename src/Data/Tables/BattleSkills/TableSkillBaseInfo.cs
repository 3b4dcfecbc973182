/*
 * Keeps the battle skills by battle_skill_kind, the key that NrSkillDetailInfo rows refer to.
 */
namespace GaleHarbour;

/// <summary>The battle skills.</summary>
public sealed class TableSkillBaseInfo : KeyTable<TableSkillBaseInfo, int, NrSkillBaseDataInfo>
{
    TableSkillBaseInfo() : base(row => row.battle_skill_kind, Duplicates.Refuse) { }
}
