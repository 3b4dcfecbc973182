using static GaleHarbour.eGUILD_SKILL_STATE;

namespace GaleHarbour;

// Research, skills, and the buffs that come of them.
public sealed partial class Guild
{
    readonly List<GuildSkill> m_GuildSkillList = [];
    readonly Dictionary<int, (long StartTime, long CompleteTime)> m_dicBuff = [];
    readonly GuildResearchTree _guildResearchTree = new();
    readonly GuildSkillTree _guildSkillTree = new();

    public GuildSkillTree guildSkillTree => _guildSkillTree;

    /// <summary>What the guild has researched and holds, for its members.</summary>
    public BuffController buffController { get; } = new(0, (int)eBUFF_OWNERTYPE.GUILD);
    /// <summary>The guild's running skills as they act on the player.</summary>
    public BuffController activeBuffController { get; } = new(0, (int)eBUFF_OWNERTYPE.USER);

    /// <summary>One that the server has not told of is closed.</summary>
    public GuildSkill GetSkill(int kind)
    {
        if (m_GuildSkillList.Find(skill => skill.Kind == kind) is { } known) return known;
        m_GuildSkillList.Add(new(kind) { Category = GuildLearning.Row(kind, 1)?._category ?? 0 });
        return m_GuildSkillList[^1];
    }

    public void SetSkill(int kind, int level, int state)
    {
        var skill = GetSkill(kind);
        (skill.Level, skill.State) = ((short)level, (eGUILD_SKILL_STATE)state);
        if (!PublicMethod.IsGuildResearch(kind)) _guildSkillTree.AddSkill(kind, level, false);
        else if (_guildResearchTree.AddSkill(kind, level, false) != null) _guildResearchTree.RefreshTable();
    }

    /// <summary>Another one of its field is being learned, and all others wait for that.</summary>
    public bool IsOtherLearned(int kind)
    {
        var field = (PublicMethod.IsGuildResearch(kind), GetSkill(kind).Category);
        return m_GuildSkillList.Exists(other => other.Kind != kind && other.State == eGUILD_SKILL_STATE_WORK
            && (PublicMethod.IsGuildResearch(other.Kind), other.Category) == field);
    }

    /// <summary>Members bring things for one of a category at a time.</summary>
    public void DisableCategory(int category, int kind)
    {
        var isResearch = PublicMethod.IsGuildResearch(kind);
        foreach (var skill in m_GuildSkillList)
            if (skill.Category == category && skill.Kind != kind && PublicMethod.IsGuildResearch(skill.Kind) == isResearch)
                skill.State = eGUILD_SKILL_STATE_DISABLE;
    }

    IEnumerable<GuildSkill> Researches => m_GuildSkillList.Where(skill => PublicMethod.IsGuildResearch(skill.Kind));
    public int GetCurrentOpenSkillCount(int category) =>
        Researches.Count(skill => skill.Category == category && skill.State == eGUILD_SKILL_STATE_ENABLE);
    public int GetCurrentOpenSkillCount_AllCategory() => Researches.Count(skill => skill.State == eGUILD_SKILL_STATE_ENABLE);
    public int GetLearnedSkillCount() => Researches.Count(skill => skill.Level > 0);
    public int GetCurrentOpenBuffSkillCount(int category) => m_GuildSkillList.Count(skill =>
        !PublicMethod.IsGuildResearch(skill.Kind) && skill.Category == category && skill.State == eGUILD_SKILL_STATE_ENABLE);

    public bool IsPossibleToSkillLearn(int kind, int level) => TableGuildResearchInfo.Instance.Get(kind, level) is { } row
        && row._researchCount <= Researches.Count() && GetSkill(kind).State is not (eGUILD_SKILL_STATE_DISABLE or eGUILD_SKILL_STATE_WORK);

    // ---- buffs that the guild uses for a while

    public void AddBuff(int kind, long startTime, long completeTime) => m_dicBuff[kind] = (startTime, completeTime);
    public void DeleteBuff(int kind) => m_dicBuff.Remove(kind);
    /// <summary>What must be learned before the next level of something.</summary>
    public int[] LacksBefore(GuildSkillRow row) =>
        [.. row.reqParents.Where(need => need._kind != 0 && GetSkill(need._kind).Level < need._level).Select(need => need._kind)];

    /// <summary>Until when it helps; 0 for one that does not.</summary>
    public long GetBuffEnd(int kind) => m_dicBuff.GetValueOrDefault(kind).CompleteTime;
    public int GetActiveGuildBuffCnt() => GetActiveGuildBuffs().Count();
    /// <summary>The kinds of those that run now.</summary>
    public IEnumerable<int> GetActiveGuildBuffs()
    {
        var now = ServerClock.Now;
        return m_dicBuff.Where(buff => buff.Value.StartTime <= now && now <= buff.Value.CompleteTime).Select(buff => buff.Key);
    }
}
