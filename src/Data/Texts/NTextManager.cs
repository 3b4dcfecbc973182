using System.Text;

namespace GaleHarbour;

/// <summary>Every text that the game shows, by group and key.</summary>
public class NTextManager
{
    /// <summary>When escapes such as {\r\n} become control characters.</summary>
    public enum CRLFReplaceTimeType { LOADING, GETTING }

    public delegate void delegateOutput(string output);

    public const string DEFAULT_GROUP = "localization";
    const string FirstGroup = "FirstLoading";
    internal static readonly string Rule = new('-', 45);

    static readonly PerWorld<NTextManager> _instance = new(() => new(), lent: true);
    static readonly PerWorld<int> _textKeyStartColumnIndex = new(() => 0, lent: true);
    static readonly PerWorld<delegateOutput?> _output = new(() => null);

    readonly Dictionary<string, NTextGroup> m_TextGroups = new(StringComparer.OrdinalIgnoreCase);

    public NTextManager(CRLFReplaceTimeType eType = CRLFReplaceTimeType.GETTING) => CRLFReplaceTime = eType;

    public static NTextManager Instance => _instance.Value;

    /// <summary>The column of the key in text files; the text stands in the next.</summary>
    public static int TextKeyStartColumnIndex
    {
        get => _textKeyStartColumnIndex.Value;
        set => _textKeyStartColumnIndex.Value = value;
    }

    public CRLFReplaceTimeType CRLFReplaceTime { get; set; }
    public int GroupCount => m_TextGroups.Count;
    public int TextCount => m_TextGroups.Values.Sum(group => group.Count);
    public NTextGroup? this[string strGroupKey] => GetTextGroup(strGroupKey);
    public string this[string groupKey, string textKey] => GetText(groupKey, textKey, "");

    public NTextGroup? GetTextGroup(string? strGroupKey) => strGroupKey == null ? null : m_TextGroups.GetValueOrDefault(strGroupKey);

    /// <summary>Makes an empty group; false when there is one.</summary>
    public bool RegistTextGroup(string strTextGroupKey, bool useMD5) =>
        m_TextGroups.TryAdd(strTextGroupKey, new(this, strTextGroupKey, useMD5));

    public bool SetGroupText(string _GroupText, bool useMD5)
    {
        RegistTextGroup(_GroupText, useMD5);
        return true;
    }

    NTextGroup Group(string key, bool useMD5)
    {
        RegistTextGroup(key, useMD5);
        return m_TextGroups[key];
    }

    public bool LoadTextGroup(string strTextGroupKey, string strFileName, string strFilePath, bool useMD5) =>
        Group(strTextGroupKey, useMD5).LoadFromFile(strFileName, strFilePath, "[Table]");

    public bool LoadTextGroupFromResource(string strTextGroupKey, string strFileName, string strFilePath, bool useMD5) =>
        Group(strTextGroupKey, useMD5).LoadFromResource(strFileName, strFilePath, "[Table]");

    /// <summary>Adds texts to a group that is there already.</summary>
    public bool LoadTextGroupFromContext(string strTextGroupKey, string strContext) =>
        GetTextGroup(strTextGroupKey)?.LoadFromContext(strContext) ?? false;

    /// <summary>Loads every group file that a list names, from the list's own folder.</summary>
    public bool LoadFromGroupList(string? groupListPath, bool useMD5, string sectinName)
    {
        using var reader = new NDataReader { UseFileNameEncryption = useMD5 };
        try
        {
            if (groupListPath == null || !reader.Load(groupListPath, true)) return false;
            var folder = groupListPath[..(groupListPath.IndexOf("/textgrouplist", StringComparison.OrdinalIgnoreCase) + 1)];
            return LoadGroups(reader, sectinName, folder, useMD5, file => file.ToLowerInvariant());
        }
        catch (TableException e)
        {
            NDebug.LogError(e.Message);
            return false;
        }
    }

    public bool LoadFromGroupListContext(string strContext, string strFilePath, string sectinName)
    {
        using var reader = new NDataReader();
        return reader.LoadFrom(strContext) && LoadGroups(reader, sectinName, strFilePath, false, file => file);
    }

    bool LoadGroups(NDataReader list, string section, string folder, bool useMD5, Func<string, string> name) =>
        !list.BeginSection(section) || list.All(row => LoadTextGroup(row.GetColumn(0), name(row.GetColumn(1)), folder, useMD5));

    /// <summary>The text of the chosen language, else that of the first screens, else a marker that names the key.</summary>
    public string GetText(string? textKey)
    {
        if (string.IsNullOrEmpty(textKey)) return "";
        var text = GetText(DEFAULT_GROUP, textKey, "");
        return text.Contains("noTextGroup") ? GetText(FirstGroup, textKey, "") : text;
    }

    public string GetText(string? groupKey, string? textKey, string? srcText)
    {
        if (groupKey == null || textKey == null) return $"(Exception:{groupKey}, {textKey})";
        if (GetTextGroup(groupKey) is { } group) return group.GetText(textKey);
        return $"(noTextGroup:{NTextGroup.Marked(groupKey)},{NTextGroup.Marked(textKey)}{(srcText == "" ? "" : "," + srcText)})";
    }

    public string GetText(string strGroupKey, int nTextKey) => GetText(strGroupKey, nTextKey.ToString(), "");

    /// <summary>Whether a text is a reference of the form [[group:key]].</summary>
    public static bool IsTextOneKey(string? keyString) => keyString?.Length > 2 && keyString.Trim().StartsWith("[[");

    /// <summary>The text that [[group:key]] refers to.</summary>
    public string? GetText_OneKey(string? textOneKey)
    {
        if (textOneKey == null || textOneKey.Length < 3) return textOneKey;
        if (!IsTextOneKey(textOneKey)) return $"(keyError:{textOneKey})";
        var parts = textOneKey.Trim()[2..].Replace("]]", "").Split(':');
        return GetText(parts[0], parts.ElementAtOrDefault(1) ?? "", "");
    }

    public bool SetText(string strGroupKey, string strTextKey, string strText) =>
        GetTextGroup(strGroupKey)?.SetText(strTextKey, strText) ?? false;
    public bool ClearTextGroup(string strGroupKey) => m_TextGroups.Remove(strGroupKey);
    public void ClearText() => m_TextGroups.Clear();

    public void Reload()
    {
        foreach (var group in m_TextGroups.Values) group.Reload();
    }

    /// <summary>Takes the debug messages about missing texts.</summary>
    public static void OutputdelegateConnect(delegateOutput? func) => _output.Value = func;

    public static void _OutPutDelegate(string stroutput) => _output.Value?.Invoke(stroutput);

    public string[] GetGroupList() => [.. m_TextGroups.Values.Select(group => group.Name)];

    public override string ToString()
    {
        var text = new StringBuilder().AppendLine(":NTextManager -------------------------------").AppendLine($" Groups: {GroupCount}");
        foreach (var group in m_TextGroups.Values) text.Append(group);
        return text.AppendLine(Rule).Append($"Total Text Count : {TextCount}").ToString();
    }
}
