namespace GaleHarbour.Server;

/// <summary>What an alliance knows of a member.</summary>
public sealed class AllianceMember : Stored
{
    /// <summary>1 for a beginner, 5 for the leader.</summary>
    public byte Rank = 1;
    public long Joined, RankedAt, Contribution;
    /// <summary>Until then he has brought enough for researches, for skills and for buildings.</summary>
    public long Waits, SkillWaits, BuildWaits;
    /// <summary>How often he has brought something for them, and what is special about the next time.</summary>
    public int Gifts;
    public GiftOffer? Offer;
    /// <summary>When he last answered the roll, and how many presents of that day he has got.</summary>
    public long Answered;
    public int Presents;
    /// <summary>Bread, wood and silver that allies have sent him on a day.</summary>
    public long GotDay;
    public long[] Got = new long[3];
    /// <summary>What he has in the cellar, and has brought there on a day: bread, wood, iron and silver.</summary>
    public long[] Cellar = new long[4], Stowed = new long[4];
    public long StowedDay;
    /// <summary>What the things were worth that he has sent allies on a day, by ally.</summary>
    public long SentDay;
    public Dictionary<long, long> Sent = [];
    /// <summary>The highest level of monsters for which he has treated his allies, if he is a neighbour.</summary>
    public int BeatenLevel;
    /// <summary>What he got when the leader last shared out what had come in, and when.</summary>
    public Dictionary<int, int> Share = [];
    public long SharedAt;

    /// <summary>Until when he has brought enough for such a research or skill.</summary>
    public ref long WaitsFor(int study) => ref GuildLearning.IsResearch(study) ? ref Waits : ref SkillWaits;
}
