namespace GaleHarbour;

/// <summary>What guilds research.</summary>
public sealed class TableGuildResearchInfo : SkillTable<TableGuildResearchInfo, NrGuildResearchInfo>
{
    TableGuildResearchInfo() : base(row => row.lsKind, row => row.lsLevel) { }
}
