namespace GaleHarbour.Server;

/// <summary>A place of the sea map that a player keeps.</summary>
public sealed record Bookmark(short Id, string Name, byte Type, short X, short Y);
