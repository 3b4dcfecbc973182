namespace GaleHarbour.Server;

/// <summary>The best of something that comes round again: of a week's work, or a season.</summary>
public sealed class PastRound : Stored
{
    /// <summary>So many are shown of what is long past; of the last one all are known.</summary>
    internal const int Shown = 10;

    public int Id;
    public long Start;
    public List<Leader> Leaders = [];

    public readonly record struct Leader(long Uid, string Name, string Alliance, short Face, long Points, int Power)
    {
        internal static Leader Of(Ranked one) =>
            new(one.Who.Id, one.Who.Name, one.Who.Alliance, one.Who.Face, one.Value, one.Who.Power);
        internal Ranked Ranked => new(new(Uid, Name, 0, Alliance, 0, Face, Power), Points);
    }
}
