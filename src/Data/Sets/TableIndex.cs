namespace GaleHarbour;

/// <summary>What the two indexes share: they hold the rows of the table that feeds them, under another key.</summary>
public abstract class TableIndex<TData> : TableBase where TData : class
{
    /// <summary>Stores a row in the table that feeds this index, and so in all its indexes.</summary>
    public TData? InsertRowData(TData data) => Owner!.Insert(data) ? data : null;

    /// <summary>Takes up the rows that the table held before.</summary>
    public void UpdateTable()
    {
        Clear();
        foreach (var row in Owner!.Rows) Insert(row);
    }
}
