using System.Collections;
using System.Text;

namespace GaleHarbour;

/// <summary>A table of a data set: it knows its files and reads its own section of them.</summary>
public abstract class TableBase
{
    static readonly PerWorld<TableList> _allRef = new(() => [], lent: true);

    protected TableBase() => Varifier = new() { OwnTable = this };

    /// <summary>Every table that was made since the data sets were last dropped.</summary>
    public static TableList allRef => _allRef.Value;

    public eTableType Type { get; protected init; }
    public List<string> Files { get; internal set; } = [];

    /// <summary>Whether the files are packed with the program.</summary>
    public bool IsAppResource { get; private set; }

    public TableVarifier Varifier { get; }
    public string VarifierReport => Varifier.Report.ToString();
    public bool IsParseSuccess { get; protected set; }

    /// <summary>Reads more of each file before the table's own section.</summary>
    public Func<NDataReader, bool>? LoadFromExtra { get; set; }

    /// <summary>The dictionary or list that holds the rows; none before the first is stored.</summary>
    protected internal virtual object? Store { get => null; set { } }

    protected virtual Type? StoreType => null;

    public int Count => (Store as ICollection)?.Count ?? 0;
    public bool IsVaild => Store != null;
    public virtual Type? KeyType => null;
    public virtual Type? ValueType => null;

    /// <summary>The rows in the order of their file.</summary>
    public virtual IEnumerable<object> Rows => [];

    internal TableBase? Owner { get; private set; }
    internal TableList RefTables { get; } = [];

    public static T CreateTable<T>(params IEnumerable<string> files) where T : TableBase, new()
    {
        var table = new T();
        table.Files.AddRange(files);
        allRef.Add(table);
        return table;
    }

    public void SetAppResources(bool flag) => IsAppResource = flag;

    /// <summary>Makes a table follow this one's rows.</summary>
    protected T Feed<T>(T index) where T : TableBase
    {
        index.Owner = this;
        RefTables.Add(index);
        allRef.Add(index);
        return index;
    }

    /// <summary>Reads one file; false, and a line in the log, when it is missing or refused.</summary>
    /// <exception cref="TableException">The file is damaged, or one of its rows cannot be read.</exception>
    public bool Load(string filename, out long iolength)
    {
        iolength = 0;
        using var reader = new NDataReader { FileName = filename, encoding = Encoding.Unicode };
        try
        {
            if (IsAppResource)
            {
                if (new ContextLoader.AtBuiltInResource().Load(filename, out var text)) reader.LoadFrom(text);
                else throw new FileNotFoundException("No such resource.");
            }
            else
            {
                using var file = new FileStream(filename, FileMode.Open, FileAccess.Read, FileShare.ReadWrite, 0);
                iolength = file.Length;
                reader.LoadFrom(file);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            NDebug.LogError($"{GetType().Name}.Load Failed! - filename : {filename} - {e.Message}");
            return false;
        }
        return Read(reader);
    }

    public bool LoadFromStream(string filename, Stream stream)
    {
        using var reader = new NDataReader { FileName = filename };
        reader.LoadFrom(stream, Encoding.Unicode);
        return Read(reader);
    }

    public bool LoadFromContext(string filename, string text)
    {
        using var reader = new NDataReader { FileName = filename };
        return reader.LoadFrom(text) && Read(reader);
    }

    bool Read(NDataReader reader)
    {
        try
        {
            var extra = LoadFromExtra?.Invoke(reader) ?? true;
            reader.BeginSection("[Table]");
            IsParseSuccess = LoadFrom(reader) && extra;
        }
        catch (Exception e) when (e is not TableException)
        {
            throw TableException.At(reader, reader.CurrentRow, true, e);
        }
        if (IsParseSuccess) OnLoadCompleted();
        return IsParseSuccess;
    }

    /// <summary>Reads the table's rows; the reader stands at [Table], and may be sent elsewhere.</summary>
    public virtual bool LoadFrom(NDataReader reader) => true;

    public virtual void OnLoadCompleted() { }

    public virtual void Clear()
    {
        foreach (var table in RefTables) table.Clear();
    }

    internal virtual bool Insert(object row) => false;
    internal virtual void Delete(object row) { }

    public void Error(string msg) => NDebug.LogError($"{GetType().Name} : {msg}");

    public void ErrorRow(Row row, string message) =>
        NDebug.LogError($"{GetType().Name} - {message} : {row.Owner?.FileName}({row.LineAtFile}): {row.ToDataString().Replace('\t', '|')}");

    /// <summary>Whether one of the first rows, or of all for -1, has that value in a public field.</summary>
    public bool IsExists(string memberName, object? value, int end_row)
    {
        var field = ValueType?.GetField(memberName);
        return field != null && (end_row < 0 ? Rows : Rows.Take(end_row)).Any(row => Equals(field.GetValue(row), value));
    }

    /// <summary>Checks every row; what is wrong stands in the report.</summary>
    public bool CheckConstraint()
    {
        foreach (var row in Rows)
        {
            Varifier.NewRowCheck();
            if (CheckConstraint(row)) continue;
            Varifier.Report.AppendLine($"[DEBUG/ERROR] {GetType().Name}.CheckConstraint: row {Varifier.CurrentRow} breaks the conditions "
                + string.Join(", ", Varifier.InvaildCondition));
        }
        return Varifier.Report.Length == 0;
    }

    /// <summary>Checks one row by the conditions of the verifier.</summary>
    public virtual bool CheckConstraint(object rowData) => true;

    /// <summary>Whether another table of the same class holds equal rows; the first difference goes to the log.</summary>
    public bool EqualTable(TableBase other)
    {
        if (other.GetType() != GetType()) return false;
        if (TableTrace.ValueEquals(Store, other.Store, out var field)) return true;
        NDebug.LogError($"{GetType().Name} differs in {field}");
        return false;
    }

    /// <summary>Writes the rows to a cache file; false when there are none.</summary>
    public bool SaveToBinary(string filename)
    {
        if (Store is { } store)
        {
            UtilProtoBuf.Write(filename, store, UtilProtoBuf.RowModel(ValueType!));
            return true;
        }
        Error("there are no rows to write");
        return false;
    }

    /// <summary>Takes the rows of a cache file; false, the rows unchanged, when it cannot be read.</summary>
    public bool LoadFromBinary(string filename)
    {
        try
        {
            Store = UtilProtoBuf.Read(filename, StoreType!, UtilProtoBuf.RowModel(ValueType!));
            return true;
        }
        catch (Exception e)
        {
            Error($"{filename} cannot be read: {e.Message}");
            return false;
        }
    }
}
