namespace GaleHarbour;

/// <summary>A damaged file, or a row that its table refuses; the message names file, line and column.</summary>
public sealed class TableException(string message, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>Says where in its file a row failed.</summary>
    /// <param name="unread">The row could not be read: the cell that it asked for last is to blame.</param>
    public static TableException At(NDataReader reader, Row row, bool unread, Exception cause)
    {
        var (line, column, cell) = (row.LineAtFile, row.LastColumn, row.GetColumn(row.LastColumn));
        var place = $"{(reader.FileName == "" ? "A table text" : reader.FileName)}, line {line}";
        if (!unread) return new($"{place}: {cause.Message}", cause);
        var name = reader.ReadFieldNames() ? reader.GetFieldName(column) : "";
        return new($"{place}, column {column + 1}{(name == "" ? "" : $" ({name})")}: '{cell}' cannot be used. {cause.Message}", cause);
    }
}
