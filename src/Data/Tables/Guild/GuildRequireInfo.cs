namespace GaleHarbour;

/// <summary>What a guild skill takes of one resource, in all and at a time, and the honour that giving it earns.</summary>
public record struct GuildRequireInfo(int _max, int _unit, int _honor);
