namespace GaleHarbour;

/// <summary>Items of events; the file comes with the others, but nothing of it is kept.</summary>
public sealed class TableEventItemInfo : Table<TableEventItemInfo, NrItemDataInfo>
{
    TableEventItemInfo() { }

    public override void Clear() { }

    public override void Add(NrItemDataInfo row) { }
}
