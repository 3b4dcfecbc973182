namespace GaleHarbour;

/// <summary>What sirens bring from one place or damage to another.</summary>
/// <param name="IsMine">The player would have it if it ended now.</param>
public sealed record MermaidPrize(long From, long To, List<RewardItem> Gifts, bool IsMine)
{
    /// <summary>Above that nobody counts.</summary>
    const long NoEnd = 100_000_000;

    public string Range => To >= NoEnd ? $"{From:N0} +" : From == To ? $"{From:N0}" : $"{From:N0} – {To:N0}";
}
