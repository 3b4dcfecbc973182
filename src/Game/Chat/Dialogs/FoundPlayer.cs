namespace GaleHarbour;

/// <summary>Somebody who was found by name.</summary>
public sealed record FoundPlayer(long UserID, string GuildName, string LordName, int Power, short LordImg, short VipLevel, bool IsAsleep);
