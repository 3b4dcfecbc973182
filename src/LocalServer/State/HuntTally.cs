namespace GaleHarbour.Server;

/// <summary>What a fleet that hunts by itself has done so far, and the wood that has gone into its repairs.</summary>
public sealed class HuntTally : Stored
{
    public int Won;
    public Dictionary<int, int> Spoils = [];
    public long Wood;

    internal void Add(Dictionary<int, int> spoils)
    {
        Won++;
        foreach (var (kind, count) in spoils) Spoils[kind] = Spoils.GetValueOrDefault(kind) + count;
    }
}
