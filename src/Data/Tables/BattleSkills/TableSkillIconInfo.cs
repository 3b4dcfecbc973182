namespace GaleHarbour;

/// <summary>How the effects of battle skills are shown.</summary>
public sealed class TableSkillIconInfo : KeyTable<TableSkillIconInfo, eBATTLE_EFFECT, NrSkillIconDataInfo>
{
    TableSkillIconInfo() : base(row => row.effectDefine, Duplicates.KeepFirst) { }

    public int TotalCount() => Rows.Count;
}
