namespace GaleHarbour;

/// <summary>One level of a skill with a lasting effect.</summary>
public sealed class NrEndlessSkillDataInfo : LearnedSkillInfo
{
    [TextKey] public string strBuffName = "", strEffectText = "";

    public override void SetData(Row row) => Learn(row, SKILL_ENDLESSSKILL_KIND).To(ref strBuffName).To(ref strEffectText);
}
