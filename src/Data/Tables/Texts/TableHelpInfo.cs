namespace GaleHarbour;

/// <summary>The help, numbered from 1.</summary>
public sealed class TableHelpInfo : KeyTable<TableHelpInfo, int, NrHelpInfo>
{
    TableHelpInfo() : base(row => row.NO, Duplicates.Refuse) { }
}
