namespace GaleHarbour;

/// <summary>When something on the sea map ends, by the server's clock, and how long it takes in all.</summary>
public sealed record TimeInfo(long progressCompleateTime, long progressTotalSecond);
