namespace GaleHarbour;

/// <summary>The guild's skills. One that is learned acts on the members only while the guild uses it.</summary>
public sealed class GuildSkillTree() : GuildLearningTree(eBUFF_CONTENTS_TYPE.BUFF_GUILD_SKILL_ACTIVE)
{
    readonly Dictionary<int, ActiveSkill> _skills = [];

    protected override GuildSkillRow? RowOf(int kind, int level) => TableGuildSkillInfo.Instance.Get(kind, level);

    public ActiveSkill? GetActiveSkill(int kind) => _skills.GetValueOrDefault(kind);

    public void AddActiveSkillBuff(int kind, int level)
    {
        if (TableGuildActiveSkillInfo.Instance.Get(kind) == null || RowOf(kind, level) == null) return;
        var skill = GetActiveSkill(kind) ?? UpdateActiveSkill(kind, level, 0, 0, 0);
        skill.Update(level, skill.StartTime, skill.ExpireTime, skill.CooldownTime);
    }

    public void RemoveActiveSkillBuff(int kind) => _skills.Remove(kind);

    /// <param name="cooldownEnd">When it can be used again.</param>
    public ActiveSkill UpdateActiveSkill(int kind, int level, long startTime, long expireTime, long cooldownEnd)
    {
        if (!_skills.TryGetValue(kind, out var skill)) _skills.Add(kind, skill = new(kind));
        skill.Update(level, startTime, expireTime, cooldownEnd - expireTime);
        return skill;
    }

    /// <summary>The server says when a skill begins and ends: the times are not looked at.</summary>
    public void RefreshActiveSkillBuffs()
    {
        if (Buffs == null) return;
        Buffs.DeleteAllBuffsIn(BuffTableID);
        foreach (var skill in _skills.Values) AddBuffs(Buffs, skill.Kind, skill.Level, User.Instance.UID, (int)eBUFF_OWNERTYPE.USER);
    }

    public override void Clear()
    {
        base.Clear();
        _skills.Clear();
    }
}
