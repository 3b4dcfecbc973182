namespace GaleHarbour.Server;

/// <summary>What a line is about.</summary>
public enum Topic { Any, Hello, Thanks, Trade, Fight, Help, Allies }
