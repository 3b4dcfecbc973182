namespace GaleHarbour;

/// <summary>A row that its table refuses; the message names file, line and column.</summary>
public sealed class TableException(string message, Exception cause) : Exception(message, cause)
{
    /// <summary>Blames the cell that was read last.</summary>
    public static TableException At(NDataReader reader, Row row, Exception cause)
    {
        var (line, column, cell) = (row.LineAtFile, row.LastColumn, row.GetColumn(row.LastColumn));
        var name = reader.ReadFieldNames() ? reader.GetFieldName(column) : "";
        var file = reader.FileName == "" ? "A table text" : reader.FileName;
        return new($"{file}, line {line}, column {column + 1}{(name == "" ? "" : $" ({name})")}: '{cell}' cannot be used. {cause.Message}", cause);
    }
}
