namespace GaleHarbour;

/// <summary>Whom a letter is for: a player, or all allies.</summary>
public sealed record LetterReceiverInfo(long _receiverUID, string _receiverName, bool _toGuildMember = false);
