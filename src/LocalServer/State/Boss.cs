namespace GaleHarbour.Server;

/// <summary>A monster from the deep that all lords fight, one after the other, until it is beaten or sinks back.</summary>
public sealed class Boss : Stored
{
    public long Id;
    /// <summary>Whose members alone can fight it; 0 for all lords.</summary>
    public long Alliance;
    public int Kind, X, Y;
    public long Health, Start, End;
    /// <summary>What each lord has taken of its health, and of those before it.</summary>
    public Dictionary<long, long> Damage = [];
    /// <summary>When the next neighbour sails against it.</summary>
    public long NextStrike;
}
