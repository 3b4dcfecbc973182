namespace GaleHarbour.Server;

/// <summary>A neighbour's fleet at sea: against a player's port, to its help, or with a rally.</summary>
public sealed class March : Stored
{
    /// <summary>The neighbour.</summary>
    public long Lord;
    /// <summary>The player whose port it is about.</summary>
    public long Player;
    /// <summary>The level that his ships are as strong as.</summary>
    public int Strength;
    public Fleet Fleet = new();
}
