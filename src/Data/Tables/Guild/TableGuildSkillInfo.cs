namespace GaleHarbour;

/// <summary>The skills of guilds.</summary>
public sealed class TableGuildSkillInfo : SkillTable<TableGuildSkillInfo, NrGuildSkillInfo>
{
    TableGuildSkillInfo() : base(row => row.lsKind, row => row.lsLevel) { }
}
