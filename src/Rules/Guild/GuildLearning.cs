namespace GaleHarbour;

/// <summary>Researches and skills of alliances lie in tables of their own; their kinds say which.</summary>
public static class GuildLearning
{
    public static bool IsResearch(int kind) => kind >= GameDefine.SKILL_GUILDSKILL_KIND;

    public static GuildSkillRow? Row(int kind, int level) =>
        IsResearch(kind) ? TableGuildResearchInfo.Instance.Get(kind, level) : TableGuildSkillInfo.Instance.Get(kind, level);

    public static GuildSkillUIRow? Look(int kind) =>
        IsResearch(kind) ? TableGuildResearchUIInfo.Instance.Get(kind) : TableGuildSkillUIInfo.Instance.Get(kind);

    /// <summary>While such a skill is used nobody may attack a member; with each level it lasts longer.</summary>
    public static bool IsTruce(int kind, int level) =>
        Row(kind, level)?.buffElems.Exists(buff => buff.statKinds.Contains((int)eBUFF_STAT_KIND.ITEM_PROTECT)) == true;

    /// <summary>How long a skill that is used helps. There is no stronger truce, but a longer one.</summary>
    public static long Seconds(int kind, int level) =>
        (TableGuildActiveSkillInfo.Instance.Get(kind)?.guildbuff_duration ?? 0) * (IsTruce(kind, level) ? level : 1);

    /// <summary>The share of all that is hurt or broken which surgeons and masons see to at once.</summary>
    public static float Share(int kind, int level) => kind is GameDefine.SURGEONS_SKILL_KIND or GameDefine.MASONS_SKILL_KIND ? level / 5f : 0;

    /// <summary>
    /// What a number can say of a level; nothing where a skill does its work in a moment, and of a truce, which is no stronger with its level.
    /// </summary>
    public static NrBuffElemInfo? Buff(int kind, int level) => IsTruce(kind, level) ? null : Row(kind, level)?.buffElems.FirstOrDefault();

    public static int MaxLevel(int kind) =>
        IsResearch(kind) ? TableGuildResearchInfo.Instance.GetMaxLevel(kind) : TableGuildSkillInfo.Instance.GetMaxLevel(kind);
}
