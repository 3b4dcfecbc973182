using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace GaleHarbour;

/// <summary>
/// Reads the text of a table: lines of cells in sections, found while it is walked, so that a text costs no more than its own bytes.
/// </summary>
public sealed partial class NDataReader : IDisposable, IEnumerable<Row>
{
    byte[] _text = [];              // UTF-8, whatever the file holds
    internal int _start;            // after a byte-order mark
    bool _anyLineEnd;               // files may end a line in any way, texts only by CR LF
    byte _separator = (byte)'\t';
    readonly NDataSection _curSection;
    readonly Dictionary<string, int> m_dic_FieldIndex = [];

    public NDataReader() => _curSection = new(this, "");

    public bool UseSubSection { get; set; }
    public char ColumnSeperator { get => (char)_separator; set => _separator = checked((byte)value); }
    public string FileName { get; set; } = "";
    public string EncryptedFileName { get; private set; } = "";
    public bool UseFileNameEncryption { get; set; }
    public string GetName => UseFileNameEncryption ? EncryptedFileName : FileName;

    /// <summary>How texts without a byte-order mark are encoded.</summary>
    public Encoding encoding { get; set; } = Encoding.UTF8;

    public static NDataReader? FromFile(string filename, bool useFileNameEncryption)
    {
        var reader = new NDataReader { UseFileNameEncryption = useFileNameEncryption };
        return reader.Load(filename, true) ? reader : null;
    }

    public static NDataReader? FromContext(string context)
    {
        var reader = new NDataReader();
        return reader.LoadFrom(context) ? reader : null;
    }

    /// <summary>Reads a file; false when there is none, or it cannot be opened.</summary>
    /// <exception cref="TableException">It is damaged.</exception>
    public bool Load(string? strFileName, bool logError)
    {
        Dispose();
        if (string.IsNullOrEmpty(strFileName)) return false;
        FileName = strFileName;
        EncryptedFileName = "";
        var path = strFileName;
        if (UseFileNameEncryption)
        {
            var full = Path.GetFullPath(strFileName);
            path = EncryptedFileName = Path.Combine(Path.GetDirectoryName(full)!, GetMD5(full));
        }
        if (!File.Exists(path))
        {
            if (logError) NDebug.LogError($"{path} does not exist.");
            return false;
        }
        try
        {
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite, 0);
            Open(ReadAll(file), Encoding.UTF8, true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (logError) NDebug.LogError($"{path} cannot be read: {e.Message}");
            return false;
        }
    }

    /// <summary>The whole text of a file, empty when there is none.</summary>
    public string GetFileString(string? strFileName)
    {
        var text = Load(strFileName, true) ? Encoding.UTF8.GetString(_text.AsSpan(_start)) : "";
        Dispose();
        return text;
    }

    public bool LoadFrom(string? strContext)
    {
        Dispose();
        if (strContext == null) return false;
        Open(Encoding.UTF8.GetBytes(strContext), Encoding.UTF8, false);
        return true;
    }

    public bool LoadFrom(byte[] bytes)
    {
        Open((byte[])bytes.Clone(), encoding, false);   // unscrambling writes into its array
        return true;
    }

    public bool LoadFrom(Stream baseStream)
    {
        using (baseStream) Open(ReadAll(baseStream), encoding, false);
        return true;
    }

    public bool LoadFrom(Stream stream, Encoding _encoding)
    {
        encoding = _encoding;
        return LoadFrom(stream);
    }

    void Open(byte[] bytes, Encoding assumed, bool anyLineEnd)
    {
        var from = 0;
        if (NEncrypt.IsForwarded(bytes))
            from = NEncrypt.Decrypt(bytes) ? NEncrypt.HEADER_SIZE
                : throw new TableException($"{(FileName == "" ? "A table text" : FileName)} is damaged: install the game again.");
        var mark = CheckBOM(bytes.AsSpan(from), out var named);
        if (mark > 0) assumed = named;
        from += mark;
        if (assumed.CodePage != Encoding.UTF8.CodePage)
            (bytes, from) = (Encoding.Convert(assumed, Encoding.UTF8, bytes, from, bytes.Length - from), 0);
        _text = bytes;
        _start = from;
        _anyLineEnd = anyLineEnd;
        _curSection.Clear();
    }

    static byte[] ReadAll(Stream stream)
    {
        if (!stream.CanSeek)
        {
            var copy = new MemoryStream();
            stream.CopyTo(copy);
            return copy.ToArray();
        }
        var bytes = GC.AllocateUninitializedArray<byte>(checked((int)(stream.Length - stream.Position)));
        var read = stream.ReadAtLeast(bytes, bytes.Length, false);
        return read == bytes.Length ? bytes : bytes[..read];   // cut off while it was read
    }

    /// <summary>Drops the text.</summary>
    public void Dispose()
    {
        (_text, _start) = ([], 0);
        _curSection.Clear();
    }

    /// <summary>Chooses the section that the reader walks.</summary>
    public bool BeginSection(string sectionName) => _curSection.FindSection(sectionName);

    public IEnumerator<Row> GetEnumerator() => _curSection.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Takes the column names from the first line of [FieldNames]; a name that repeats gets a number.</summary>
    public bool ReadFieldNames()
    {
        if (!BeginSection("[FieldNames]") && !BeginSection("[FiledNames]")) return false;
        foreach (var row in this)
        {
            m_dic_FieldIndex.Clear();
            for (var i = 0; i < row.ColumnCount; i++)
            {
                var name = row.GetColumn(i);
                var candidate = name;
                for (var n = 1; m_dic_FieldIndex.ContainsKey(candidate.ToLowerInvariant()); n++) candidate = name + n;
                if (candidate != name) NxDebug.WriteLine("Two columns are called {0}; the second one is read as {1}", name, candidate);
                m_dic_FieldIndex[candidate.ToLowerInvariant()] = i;
            }
            break;
        }
        return m_dic_FieldIndex.Count > 0;
    }

    public IReadOnlyDictionary<string, int> FieldIndex => m_dic_FieldIndex;
    public int GetFieldIndex(string fieldName) => m_dic_FieldIndex.GetValueOrDefault(fieldName.ToLowerInvariant(), -1);
    public string GetFieldName(int index) => index >= 0 && index < m_dic_FieldIndex.Count ? m_dic_FieldIndex.ElementAt(index).Key : "";

    /// <summary>The name under which a file lies when names are hidden.</summary>
    public static string GetMD5(string str) =>
        str == "" ? "" : Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(Path.GetFileName(str).ToLowerInvariant())));

    /// <summary>The length of the byte-order mark, and the encoding that it names; UTF-8 without one.</summary>
    public static int CheckBOM(ReadOnlySpan<byte> bom, out Encoding encoding)
    {
        foreach (var (mark, named) in Marks)
            if (bom.StartsWith(mark))
            {
                encoding = named;
                return mark.Length;
            }
        encoding = Encoding.UTF8;
        return 0;
    }

    static readonly (byte[] Mark, Encoding Encoding)[] Marks =
    [
        ([0xEF, 0xBB, 0xBF], Encoding.UTF8),
        ([0xFF, 0xFE], Encoding.Unicode),
        ([0xFE, 0xFF], Encoding.BigEndianUnicode),
        ([0, 0, 0xFE, 0xFF], new UTF32Encoding(true, true)),
    ];
}
