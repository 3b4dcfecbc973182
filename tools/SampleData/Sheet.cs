using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace GaleHarbour.SampleData;

/// <summary>A table file in the making. Its rows name their cells as the row's class names its fields.</summary>
sealed class Sheet(TableFile file, Texts texts)
{
    const int Widest = 80;

    readonly List<(string Name, bool IsText)> _columns = Columns(file);
    readonly StringBuilder _rows = new();

    string Title => Path.GetFileName(file.Name).Replace("common_", "").Replace("client_", "").Replace("_info", "").ToUpperInvariant();

    /// <summary>
    /// Adds a row: <c>Add(new { Kind = 1, Name = "Bread" })</c>. A list fills columns of one name; the others stay empty.
    /// </summary>
    public void Add(object cells)
    {
        var given = cells.GetType().GetProperties().ToDictionary(cell => cell.Name, cell => cell.GetValue(cells));
        if (given.Keys.Except(_columns.Select(column => column.Name)).FirstOrDefault() is { } unknown)
            throw new ArgumentException($"{file.Name} has no column {unknown}; it has {string.Join(", ", _columns.Select(column => column.Name).Distinct())}");

        List<string> row = [];
        Dictionary<string, int> seen = [];
        foreach (var (name, isText) in _columns)
        {
            var place = seen[name] = seen.GetValueOrDefault(name, -1) + 1;
            var value = given.GetValueOrDefault(name);
            if (value is IEnumerable many and not string) value = many.Cast<object>().ElementAtOrDefault(place);
            else if (place > 0) value = null;
            row.Add(Cell(value, isText, row.FirstOrDefault("0"), name));
        }
        // A list in the last column may be longer than the class tells.
        if (given.GetValueOrDefault(_columns[^1].Name) is IEnumerable rest and not string)
            row.AddRange(rest.Cast<object>().Skip(seen[_columns[^1].Name] + 1).Select(value => Cell(value, false, row[0], "")));
        _rows.Append(string.Join('\t', row)).Append("\t.\r\n");
    }

    /// <summary>Adds a row cell by cell, for a table whose columns depend on what stands in them.</summary>
    public void AddCells(object[] cells)
    {
        var row = Cell(cells[0], false, "", "");
        _rows.Append(string.Join('\t', cells.Select((cell, i) => Cell(cell, false, row, _columns[Math.Min(i, _columns.Count - 1)].Name))))
            .Append("\t.\r\n");
    }

    string Cell(object? value, bool isText, string row, string column) => value switch
    {
        null => "",
        Say say => texts.Add(say.English, say.Key, $"{Title}_{row}_{column.Trim('_').ToUpperInvariant()}"),
        string { Length: > 0 } text when isText => texts.Add(text, "", $"{Title}_{row}_{column.Trim('_').ToUpperInvariant()}"),
        bool flag => flag ? "1" : "0",
        Enum member => Convert.ToInt64(member).ToString(CultureInfo.InvariantCulture),
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString()!,
    };

    public void Write(string folder) =>
        DataText.Write($"{folder}/{file.Path}",
            $"[FieldNames]\r\n{string.Join('\t', _columns.Select(column => column.Name))}\tend\r\n\r\n[Table]\r\n{_rows}");

    /// <summary>Lets the row's class read an empty line and listens to what it calls the cells.</summary>
    static List<(string, bool)> Columns(TableFile file)
    {
        List<(string, bool)> columns = [];
        var row = file.NewRow();
        using var reader = new NDataReader();
        reader.LoadFrom("[Table]\r\n" + new string('\t', Widest) + ".");
        reader.BeginSection("[Table]");
        GaleHarbour.Columns.Watcher = (_, at, name, _) =>
        {
            while (columns.Count < at) columns.Add(("-", false));
            var plain = name[..(name.IndexOf('[') is >= 0 and var index ? index : name.Length)];
            var isText = row.GetType().GetField(plain) is { } field && field.IsDefined(typeof(TextKeyAttribute));
            columns.Add((plain.Replace('.', '_'), isText));
        };
        row.SetData(reader.First());
        GaleHarbour.Columns.Watcher = null;
        return columns;
    }
}
