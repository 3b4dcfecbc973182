namespace GaleHarbour;

/// <summary>The timed events of the event board.</summary>
public sealed class TableEventInfo : KeyTable<TableEventInfo, int, NrEventInfoData>
{
    TableEventInfo() : base(row => row.Kind, Duplicates.KeepFirst) { }

    public Dictionary<int, NrEventInfoData> GetEnum() => Rows;
}
