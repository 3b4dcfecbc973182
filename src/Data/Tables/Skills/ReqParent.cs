namespace GaleHarbour;

/// <summary>A skill that must be learned first, up to a level.</summary>
public record struct ReqParent(int _kind, short _level);
