namespace GaleHarbour;

/// <summary>The choices of the painter of sails.</summary>
public sealed class TableSailDyeingInfo : KeyTable<TableSailDyeingInfo, int, NrSailDyeingInfoData>
{
    TableSailDyeingInfo() : base(row => row.Dyekind, Duplicates.KeepFirst) { }
}
