namespace GaleHarbour.Server;

/// <summary>The prices of a city as a player last saw them, by good, with how many there were.</summary>
public sealed class Quote : Stored
{
    public long At;
    public Dictionary<int, long> Prices = [], Left = [];
}
