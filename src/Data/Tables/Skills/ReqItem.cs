namespace GaleHarbour;

/// <summary>Items that learning a skill takes.</summary>
public record struct ReqItem([property: Refers<TableItemInfo>] int _kind, int _count);
