namespace GaleHarbour.Server;

/// <summary>A member's next gift to his alliance is special if it is of that good, and comes in time.</summary>
public sealed record GiftOffer(int Good, GiftTerms Terms, long Until);
