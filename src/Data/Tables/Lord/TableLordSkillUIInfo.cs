namespace GaleHarbour;

/// <summary>The trees of the lord's skills.</summary>
public sealed class TableLordSkillUIInfo : KeyTable<TableLordSkillUIInfo, int, NrLordSkillUIDataInfo>
{
    TableLordSkillUIInfo() : base(row => row._kind, Duplicates.Refuse) { }
}
