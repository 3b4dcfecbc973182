namespace GaleHarbour;

/// <summary>The tree of the guild research.</summary>
public sealed class TableGuildResearchUIInfo : KeyTable<TableGuildResearchUIInfo, int, NrGuildResearchUIInfo>
{
    TableGuildResearchUIInfo() : base(row => row._kind, Duplicates.KeepFirst, "NrGuildResearchUIInfo has two rows of {0}") { }

    /// <summary>The first level of the first research of a category.</summary>
    public NrGuildResearchInfo? GetFirstInfo(int category) =>
        Rows.Values.FirstOrDefault(row => row._category == category) is { } first
            ? TableGuildResearchInfo.Instance.Get(first._kind, 0) : null;
}
