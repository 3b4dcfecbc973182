namespace GaleHarbour.Server;

/// <summary>The best of a week's work that is over, or of one of its days.</summary>
public sealed class PastWork : Stored
{
    public int Id;
    public long Start;
    public List<Leader> Leaders = [];

    public readonly record struct Leader(long Uid, string Name, string Alliance, short Face, long Points);
}
