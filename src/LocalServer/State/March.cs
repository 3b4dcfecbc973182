namespace GaleHarbour.Server;

/// <summary>A neighbour's fleet at sea: against a player's port, to its help, or with a rally.</summary>
public sealed class March : Stored
{
    /// <summary>The neighbour.</summary>
    public long Lord;
    /// <summary>The player whose port it is about.</summary>
    public long Player;
    /// <summary>The lord whom he has followed against somebody else; 0 when it is his own affair.</summary>
    public long With;
    /// <summary>The level that his ships are as strong as.</summary>
    public int Strength;
    /// <summary>What gun towers have shot from its hulls, and how many of its crews.</summary>
    public long Holes, Fallen;
    /// <summary>How often those at the gun towers have seen it in their reach.</summary>
    public int InReach;
    public Fleet Fleet = new();
}
