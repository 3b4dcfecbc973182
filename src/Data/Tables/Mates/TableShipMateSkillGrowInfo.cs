namespace GaleHarbour;

/// <summary>How the skills of navigators grow.</summary>
public sealed class TableShipMateSkillGrowInfo : KeyTable<TableShipMateSkillGrowInfo, int, NrShipMateSkillGrowInfo>
{
    TableShipMateSkillGrowInfo() : base(row => row.GrowType, Duplicates.Replace) { }

    /// <summary>The next level at which a skill grows; 0 when it has stopped growing.</summary>
    public int GetNextLevel(int iKind, int curLv) => Get(iKind)?.GrowLevels.Where(level => level > curLv).DefaultIfEmpty().Min() ?? 0;
}
