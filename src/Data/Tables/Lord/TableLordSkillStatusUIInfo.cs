namespace GaleHarbour;

/// <summary>The overview of the lord's buffs.</summary>
public sealed class TableLordSkillStatusUIInfo : ListTable<TableLordSkillStatusUIInfo, NrLordSkillStatusUIDataInfo>
{
    TableLordSkillStatusUIInfo() { }

    public int maxGroup => Rows.Select(row => (int)row.group).DefaultIfEmpty().Max();

    public int MaxCount() => Rows.Count;

    public NrLordSkillStatusUIDataInfo? GetByStatKind(int kind) => Rows.Find(row => row.kind == kind);

    public NrLordSkillStatusUIDataInfo? GetByStatKind(int kind, int target, int situation) =>
        Rows.Find(row => row.IsFor(kind, target, situation));

    public NrLordSkillStatusUIDataInfo? GetByStatKind(int kind, int target, int situation, NrLordSkillStatusUIDataInfo.ShowType showType) =>
        Rows.Find(row => row.IsFor(kind, target, situation) && row.showType == showType);

    public NrLordSkillStatusUIDataInfo? GetByStatKind(int kind, int target, int situation, int displayCalc) =>
        Rows.Find(row => row.IsFor(kind, target, situation) && row.displayCalcType == displayCalc);
}
