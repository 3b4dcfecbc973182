namespace GaleHarbour;

public static class RowExtensions
{
    /// <summary>The row's cells, to be read from the first one on.</summary>
    public static Columns Cells(this Row row) => new(row, 0, Columns.Watcher);
}
