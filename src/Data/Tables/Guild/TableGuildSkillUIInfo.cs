namespace GaleHarbour;

/// <summary>The tree of the guild skills.</summary>
public sealed class TableGuildSkillUIInfo : KeyTable<TableGuildSkillUIInfo, int, NrGuildSkillUIInfo>
{
    TableGuildSkillUIInfo() : base(row => row._kind, Duplicates.KeepFirst, "NrGuildSkillUIInfo has two rows of {0}") { }

    /// <summary>The first level of the first skill of a category.</summary>
    public NrGuildSkillInfo? GetFirstInfo(int category) =>
        Rows.Values.FirstOrDefault(row => row._category == category) is { } first ? TableGuildSkillInfo.Instance.Get(first._kind, 0) : null;
}
