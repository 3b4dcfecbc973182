namespace GaleHarbour;

/// <summary>What the player has researched.</summary>
public sealed class RSSkillTree
{
    public void AddSkill(int SkillKind, int SkillLevel, bool bUpdate = true) => Pending.Do();
    public void RefreshTable() => Pending.Do();
    public void Clear() => Pending.Do();
}
