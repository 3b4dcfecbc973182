namespace GaleHarbour;

/// <summary>Skills with a lasting effect.</summary>
public sealed class TableEndlessSkillInfo : SkillTable<TableEndlessSkillInfo, NrEndlessSkillDataInfo>
{
    TableEndlessSkillInfo() : base(row => row.lsKind, row => row.lsLevel) { }
}
