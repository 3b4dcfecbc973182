namespace GaleHarbour;

/// <summary>Researches and skills of alliances lie in tables of their own; their kinds say which.</summary>
public static class GuildLearning
{
    public static GuildSkillRow? Row(int kind, int level) => PublicMethod.IsGuildResearch(kind)
        ? TableGuildResearchInfo.Instance.Get(kind, level) : TableGuildSkillInfo.Instance.Get(kind, level);

    public static GuildSkillUIRow? Look(int kind) => PublicMethod.IsGuildResearch(kind)
        ? TableGuildResearchUIInfo.Instance.Get(kind) : TableGuildSkillUIInfo.Instance.Get(kind);

    public static int MaxLevel(int kind) => PublicMethod.IsGuildResearch(kind)
        ? TableGuildResearchInfo.Instance.GetMaxLevel(kind) : TableGuildSkillInfo.Instance.GetMaxLevel(kind);
}
