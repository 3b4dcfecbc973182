namespace GaleHarbour.Server;

/// <summary>How far an alliance is with something that it learns.</summary>
public sealed class AllianceStudy : Stored
{
    /// <summary>Members can bring something for it; nobody can; it is being learned.</summary>
    public const byte Open = 1, Closed = 2, Learning = 3;

    public short Level;
    public byte State = Closed;
    /// <summary>What members have brought, by its place among the requirements.</summary>
    public long[] Brought = new long[4];
    public long Began, Ends;
    /// <summary>Of a skill: when it was used last, how long that helps, and when it can be used again.</summary>
    public long UsedAt, UsedUntil, RestsUntil;
}
