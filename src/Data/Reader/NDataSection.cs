using System.Collections;
using System.Text;

namespace GaleHarbour;

/// <summary>A reader's place in its text: the section that was chosen and the line it stands on.</summary>
public sealed class NDataSection : IEnumerable<Row>
{
    readonly NDataReader _owner;
    readonly Row _row;
    (int Offset, int Index)? _header;    // none: the whole text
    int _beginRowSub = -1;

    public NDataSection(NDataReader owner, string sectionName)
    {
        _owner = owner;
        _row = new(owner);
        FindSection(sectionName);
    }

    public string SectionName { get; private set; } = "";
    public Row CurrentRow => _row.LineType == Row.TYPE.LINE_NONE ? Row.EMPTY : _row;
    public int CurrentRowIndex => _row.Index;
    public bool IsEOF => _row.IsPast;

    public bool IsEndOfSection =>
        IsEOF || _row.LineType == Row.TYPE.LINE_SECTION && _header is { } header && header.Index != _row.Index;

    public bool IsEndOfSubSection =>
        IsEndOfSection || _owner.UseSubSection && _row.LineType == Row.TYPE.LINE_SUBSECTION && _row.Index != _beginRowSub;

    public void Clear()
    {
        SectionName = "";
        _header = null;
        _beginRowSub = -1;
        _row.Reset();
    }

    /// <summary>
    /// Chooses the first section of that name, with or without its brackets, in any letter case; no name means the whole text.
    /// </summary>
    public bool FindSection(string? sectionName)
    {
        Clear();
        SectionName = sectionName ?? "";
        if (SectionName == "") return true;
        var wanted = SectionName.StartsWith('[') ? SectionName : $"[{SectionName}]";
        while (NextRow())
            if (_row.LineType == Row.TYPE.LINE_SECTION && _row.GetColumn(0).Equals(wanted, StringComparison.OrdinalIgnoreCase))
            {
                _header = (_row.Offset, _row.Index);
                NextRow();
                return true;
            }
        _row.Reset();
        return false;
    }

    /// <summary>Moves to the next section header and takes its section; false after the last.</summary>
    internal bool FindNextSection()
    {
        while (_row.LineType != Row.TYPE.LINE_SECTION)
            if (!NextRow()) return false;
        _header = (_row.Offset, _row.Index);
        _beginRowSub = -1;
        SectionName = _row.ToDataString().Trim('[', ']', '<', '>', ' ');
        NextDataLine(false);
        return true;
    }

    /// <summary>
    /// Goes to a line counted from the section's header, which is line 0; without a section the first line of the text takes its place.
    /// </summary>
    public void FirstLine(int offset)
    {
        if (_header == null) (_header, _beginRowSub) = ((_owner._start, 0), 0);
        FirstSectionLine();
        while (offset-- > 0) NextRow();
    }

    public void FirstSectionLine()
    {
        if (_header is { } header) _row.Read(header.Offset, header.Index);
        else _row.Reset();
    }

    public int NextLine()
    {
        NextRow();
        return CurrentRowIndex;
    }

    /// <summary>Moves on to the next line that is neither blank nor a comment.</summary>
    public int NextDataLine(bool bSubSection)
    {
        while (!(bSubSection && IsEndOfSubSection) && NextRow())
            if (_row.LineType is Row.TYPE.LINE_SECTION or Row.TYPE.LINE_SUBSECTION or Row.TYPE.LINE_DATA) break;
        return CurrentRowIndex;
    }

    bool NextRow()
    {
        if (!_row.IsPast) _row.Read(_row.Next, _row.Index + 1);
        return !_row.IsPast;
    }

    /// <summary>Walks the data lines from the current line to the end of the section, moving this place along.</summary>
    public IEnumerator<Row> GetEnumerator()
    {
        if (_row.Index < 0) NextRow();
        for (; !IsEndOfSection; NextRow())
            if (_row.LineType == Row.TYPE.LINE_DATA) yield return _row;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>How many data lines follow up to the end of the section; the place goes back to the header.</summary>
    public int DataCount
    {
        get
        {
            var count = this.Count();
            FirstSectionLine();
            return count;
        }
    }

    /// <summary>The data lines from here to the end of the section.</summary>
    public string SectionString
    {
        get
        {
            var text = new StringBuilder();
            foreach (var row in this) text.AppendLine(row.ToDataString());
            return text.ToString();
        }
    }

    /// <summary>The value of a key, which must be there.</summary>
    public NDataStr this[string key]
    {
        get
        {
            var value = "";
            _owner.ReadKeyData(key, ref value, "");
            return new(value);
        }
    }

    /// <summary>The line at an offset from the header, comments and blank lines counted; empty past the section's end.</summary>
    public Row this[int offset]
    {
        get
        {
            FirstLine(0);
            while (offset-- > 0)
            {
                NextRow();
                if (IsEndOfSection) return Row.EMPTY;
            }
            return CurrentRow;
        }
    }
}
