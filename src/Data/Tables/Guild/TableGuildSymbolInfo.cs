namespace GaleHarbour;

/// <summary>The symbols on the flags of guilds.</summary>
public sealed class TableGuildSymbolInfo : KeyTable<TableGuildSymbolInfo, short, NrGuildSymbolDataInfo>
{
    TableGuildSymbolInfo() : base(row => row.SymbolID, Duplicates.Refuse) { }

    public string GetSymbolSpriteName(short symbolID) => Get(symbolID)?.SprName ?? "";
}
