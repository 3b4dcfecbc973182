namespace GaleHarbour;

/// <summary>The colours of the painter of sails.</summary>
public sealed class TableSailDyeingColorInfo : KeyTable<TableSailDyeingColorInfo, int, NrSailDyeingColorInfoData>
{
    TableSailDyeingColorInfo() : base(row => row.DyeColorKind, Duplicates.KeepFirst) { }
}
