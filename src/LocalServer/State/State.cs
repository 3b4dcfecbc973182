namespace GaleHarbour.Server;

/// <summary>All that the servers remember, as it stands in their file.</summary>
public sealed class State
{
    public (int Web, int Game, int Auth) Ports;
    public long LastId = 1000;
    public List<Player> Players = [];
    /// <summary>Things of the sea that are not whole, by their cell.</summary>
    public Dictionary<int, Used> Sea = [];

    public long NextId() => ++LastId;
}
