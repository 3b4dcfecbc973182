namespace GaleHarbour;

/// <summary>The flags of countries.</summary>
public sealed class TableGuildNationalFlagInfo : KeyTable<TableGuildNationalFlagInfo, int, NrGuildNationalFlagInfo>
{
    TableGuildNationalFlagInfo() : base(row => row._kind, Duplicates.Refuse) { }

    public string GetNationalFlagName(int kind) => Get(kind)?._icon ?? "";
}
