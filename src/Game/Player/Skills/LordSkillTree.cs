namespace GaleHarbour;

/// <summary>The lord's skills of one preset.</summary>
public sealed class LordSkillTree : ISkillTree
{
    public INode? AddSkill(int skillKind, int skillLevel, bool bUpdate = true) => Pending.Value<INode>();
    /// <summary>Brings the buffs of what is learned, in place of another preset's.</summary>
    public void RefreshTable() => Pending.Do();
}
