namespace GaleHarbour;

/// <summary>A row that its table refuses; the message names file, line and column.</summary>
public sealed class TableException(string message, Exception cause) : Exception(message, cause);
