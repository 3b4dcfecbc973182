namespace GaleHarbour;

/// <summary>What the chat window shows.</summary>
/// <param name="UniqueKey">The partner's user id or the room's; 0 is the list of conversations.</param>
public readonly record struct ChatCategory(eCHAT_CATEGORY Category, long UniqueKey = 0);
