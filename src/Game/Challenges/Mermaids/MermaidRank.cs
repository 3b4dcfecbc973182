namespace GaleHarbour;

/// <summary>What a member of the alliance has done to the sirens.</summary>
public sealed record MermaidRank(string Name, int Contribution, int Rank)
{
    public static MermaidRank Of(Fb.MERMAID_RANK_INFO lord) => new(lord.UserName, lord.Contribution, lord.Rank);
}
