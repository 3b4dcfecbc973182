namespace GaleHarbour;

/// <summary>The guild's researches; what is learned counts all the time.</summary>
public sealed class GuildResearchTree() : GuildLearningTree(eBUFF_CONTENTS_TYPE.BUFF_GUILD_RESEARCH)
{
    protected override GuildSkillRow? RowOf(int kind, int level) => TableGuildResearchInfo.Instance.Get(kind, level);

    public void RefreshTable()
    {
        if (Buffs == null) return;
        Buffs.DeleteAllBuffsIn(BuffTableID);
        foreach (var (kind, node) in GetNodes()) AddBuffs(Buffs, kind, node.STOCK._level, Buffs.ownerID, Buffs.ownerType);
    }
}
