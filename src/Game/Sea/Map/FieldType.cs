namespace GaleHarbour;

/// <summary>The sea that all players share, or that of a story.</summary>
public enum FieldType { PVP, STORY }
