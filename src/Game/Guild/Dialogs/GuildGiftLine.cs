namespace GaleHarbour;

/// <summary>One good that a research takes.</summary>
/// <param name="Good">Its place among the requirements.</param>
public sealed record GuildGiftLine(int Kind, int Good);
