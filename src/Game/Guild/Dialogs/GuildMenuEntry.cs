namespace GaleHarbour;

/// <summary>Something that allies do together.</summary>
/// <param name="Waiting">How much of it waits for the player.</param>
public sealed record GuildMenuEntry(string Name, string Icon, string About, Func<int> Waiting, Action Open)
{
    /// <summary>It is counted for who looks, but nothing is to be done there.</summary>
    public bool IsNews { get; init; }
}
