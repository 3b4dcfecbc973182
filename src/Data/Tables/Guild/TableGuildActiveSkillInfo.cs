namespace GaleHarbour;

/// <summary>Guild skills that are used for a while.</summary>
public sealed class TableGuildActiveSkillInfo : KeyTable<TableGuildActiveSkillInfo, int, NrGuildActiveSkillDataInfo>
{
    TableGuildActiveSkillInfo() : base(row => row.guildbuff_Kind, Duplicates.KeepFirst) { }
}
