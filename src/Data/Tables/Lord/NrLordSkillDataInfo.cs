namespace GaleHarbour;

/// <summary>One level of a lord's skill.</summary>
public sealed class NrLordSkillDataInfo : LearnedSkillInfo
{
    public override void SetData(Row row) => Learn(row, SKILL_LORDSKILL_KIND);
}
