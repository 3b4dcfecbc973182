namespace GaleHarbour;

/// <summary>What the player has researched.</summary>
public sealed class RSSkillTree
{
    public void AddSkill(int SkillKind, int SkillLevel, bool bUpdate = true) => Pending.Do();
    /// <summary>The work that the skill is being researched by; 0 ends it.</summary>
    public void SetWork(int skillKind, long workID) => Pending.Do();
    public void RefreshTable() => Pending.Do();
    public void Clear() => Pending.Do();
}
