namespace GaleHarbour;

/// <summary>The chances of tiers by the grade of the material.</summary>
public sealed class TableManufactureRatio : KeyTable<TableManufactureRatio, int, NrManufactureRatio>
{
    TableManufactureRatio() : base(row => row.grade, Duplicates.Replace) { }
}
