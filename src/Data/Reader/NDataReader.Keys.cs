using System.Numerics;
using System.Text;

namespace GaleHarbour;

// Sections and lines of the form key=value, as settings files have them.
public sealed partial class NDataReader
{
    /// <summary>Chooses a section by name; a missing one reads as a section without lines.</summary>
    public NDataSection this[string sectionName] => _curSection.FindSection(sectionName) ? _curSection : new NDataReader()._curSection;

    public NDataSection CurrentSection => _curSection;
    public Row CurrentRow => _curSection.CurrentRow;

    public Row NextRow
    {
        get
        {
            _curSection.NextLine();
            return CurrentRow;
        }
    }

    public void FirstLine() => _curSection.FirstLine(0);
    public int NextLine() => _curSection.NextLine();
    public int NextDataLine(bool bSubSection) => _curSection.NextDataLine(bSubSection);
    public bool IsEOF() => _curSection.IsEOF;
    public bool IsEndOfSection() => _curSection.IsEndOfSection;
    public bool IsEndOfSubSection() => _curSection.IsEndOfSubSection;

    public NDataSection? GetFirstSection()
    {
        _curSection.Clear();
        return GetNextSection();
    }

    public NDataSection? GetNextSection() => _curSection.FindNextSection() ? _curSection : null;

    public int GetRowCountAt(string sectionName, string strSubSectionName) => this[sectionName].DataCount;

    public bool ReadSection(string sectionName, ref StringBuilder output)
    {
        output.Append(this[sectionName].SectionString);
        return true;
    }

    public bool ReadSection(string sectionName, ref string output, string default_value)
    {
        output = default_value + this[sectionName].SectionString;
        return true;
    }

    /// <summary>Finds the first line of the section whose key begins with the wanted one, in any letter case.</summary>
    public bool ReadKeyDataNoException(string keyName, ref string value, string default_value)
    {
        value = default_value;
        _curSection.FirstLine(_curSection.SectionName == "" ? 0 : 1);
        foreach (var row in _curSection)
        {
            var line = row.ToDataString();
            var equals = line.IndexOf('=');
            if (equals < 0 || !line[..equals].TrimStart().StartsWith(keyName, StringComparison.OrdinalIgnoreCase)) continue;
            value = line[(equals + 1)..].Trim();
            return true;
        }
        return false;
    }

    public bool ReadKeyData(string keyName, ref string value, string default_value) =>
        ReadKeyDataNoException(keyName, ref value, default_value) ? true : throw new NoKeyDataException(this, _curSection, keyName);

    public NDataStr ReadKeyData(string keyName)
    {
        var value = "";
        return ReadKeyDataNoException(keyName, ref value, "") ? new(value) : NDataStr.Empty;
    }

    public bool ReadKeyDataNoException<T>(string keyName, ref T value, T defalut_value = default) where T : struct, INumberBase<T>
    {
        var text = "";
        value = defalut_value;
        return ReadKeyDataNoException(keyName, ref text, "") && Row.TryNumber(text, out value);
    }

    public bool ReadKeyData<T>(string keyName, ref T value, T defalut_value = default) where T : struct, INumberBase<T>
    {
        var text = "";
        value = defalut_value;
        return ReadKeyData(keyName, ref text, "") && Row.TryNumber(text, out value);
    }

    public bool ReadKeyDataNoException(string keyName, ref bool value, bool defalut_value = false)
    {
        var text = "";
        value = defalut_value;
        return ReadKeyDataNoException(keyName, ref text, "") && TryFlag(text, ref value);
    }

    public bool ReadKeyData(string keyName, ref bool value, bool defalut_value = false)
    {
        var text = "";
        value = defalut_value;
        return ReadKeyData(keyName, ref text, "") && TryFlag(text, ref value);
    }

    static bool TryFlag(string text, ref bool value)
    {
        if (text.Contains("true", StringComparison.OrdinalIgnoreCase)) value = true;
        else if (text.Contains("false", StringComparison.OrdinalIgnoreCase)) value = false;
        else if (Row.TryNumber(text, out int number)) value = number != 0;
        else
        {
            NDebug.LogError("int.TryParse Failed!!!!");
            return false;
        }
        return true;
    }

    public bool ReadKeyData(string keyName, ref Vector2 value, Vector2 defalut_value = default)
    {
        value = defalut_value;
        if (!ReadReals(keyName, 2, out var v)) return false;
        value = new(v[0], v[1]);
        return true;
    }

    public bool ReadKeyData(string keyName, ref Vector3 value, Vector3 defalut_value = default)
    {
        value = defalut_value;
        if (!ReadReals(keyName, 3, out var v)) return false;
        value = new(v[0], v[1], v[2]);
        return true;
    }

    public bool ReadKeyData(string keyName, ref Vector4 value, Vector4 defalut_value = default)
    {
        value = defalut_value;
        if (!ReadReals(keyName, 4, out var v)) return false;
        value = new(v[0], v[1], v[2], v[3]);
        return true;
    }

    bool ReadReals(string keyName, int count, out float[] values)
    {
        var text = "";
        ReadKeyData(keyName, ref text, "");
        return Row.TryReals(text, count, out values);
    }

    public bool ReadKeyData(string keyName, ref Color output, Color defalut_value)
    {
        var text = "";
        output = defalut_value;
        return ReadKeyData(keyName, ref text, "") && Row.TryColor(text, ref output);
    }

    /// <summary>Every key of the section with its value.</summary>
    public bool ReadKeyDataToDictionary(ref Dictionary<string, string> dicKeyValues)
    {
        _curSection.FirstLine(_curSection.SectionName == "" ? 0 : 1);
        foreach (var row in _curSection)
            if (row.ToDataString().Split('=', 2) is [var name, var value])
                dicKeyValues.Add(name.TrimEnd(), value.TrimStart());
        return true;
    }
}
