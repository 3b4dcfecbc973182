namespace PROTOCOL.COMMON;

/// <summary>One learnt skill; its category is set by the holder.</summary>
public sealed class SKILL_INFO
{
    public long UID;
    public int SkillKind;
    public short SkillLevel;
    public int SkillCategory;

    public void Set(Fb.COMMON_SKILL table)
    {
        UID = table.UID;
        SkillKind = table.SkillKind;
        SkillLevel = table.SkillLevel;
    }
}
