using System.Text;

namespace GaleHarbour;

/// <summary>The texts of one group by their keys, and the files they came from.</summary>
public class NTextGroup(NTextManager owner, string name, bool useMD5 = false)
{
    readonly Dictionary<string, string> m_TextTable = new(16384);
    readonly List<string> m_LoadedFiles = [];
    string m_strFilePath = "";

    public string Name => name;
    public int Count => m_TextTable.Count;
    public int LoadedFileCount => m_LoadedFiles.Count;
    public Dictionary<string, string> Dic => m_TextTable;
    public string this[string strTextKey] => GetText(strTextKey);

    /// <summary>The text, or a marker that names what is missing.</summary>
    public virtual string GetText(string strTextKey) => GetText(strTextKey, "");

    public virtual string GetText(string? strTextKey, string srcText)
    {
        if (strTextKey == null) return "(Exception)";
        if (m_TextTable.TryGetValue(strTextKey, out var text))
            return owner.CRLFReplaceTime == NTextManager.CRLFReplaceTimeType.GETTING ? Unescape(text) : text;

        var (group, key) = (Marked(name), Marked(strTextKey));
        NTextManager._OutPutDelegate($"(notext! TextKey: \"{key}\" - (Group: {group} (texts:{Count}))");
        return $"(noTextGroup:{group},{key})";
    }

    public virtual bool SetText(string? strTextKey, string strText)
    {
        if (strTextKey == null) return false;
        m_TextTable[strTextKey] = strText;
        return true;
    }

    public bool LoadFromFile(string path, string _filepath, string sectionName)
    {
        Remember(path, _filepath);
        return LoadFromDataReader(_filepath + path, sectionName);
    }

    /// <summary>Adds the texts of a table file; one that is missing is logged and adds none.</summary>
    public bool LoadFromDataReader(string path, string sectionName)
    {
        using var reader = new NDataReader { UseFileNameEncryption = useMD5 };
        try
        {
            return reader.Load(Path.HasExtension(path) ? path : path + ".txt", true) ? Add(reader, sectionName) : true;
        }
        catch (TableException e)
        {
            NDebug.LogError(e.Message);
            return false;
        }
    }

    /// <summary>Adds the texts of a table that is packed with the program.</summary>
    public bool LoadFromResource(string path, string _filepath, string sectionName)
    {
        Remember(path, _filepath);
        return new ContextLoader.AtBuiltInResource().Load(_filepath + path, out var text) && LoadFromContext(text, sectionName);
    }

    public bool LoadFromContext(string context, string sectionName = "[Table]")
    {
        using var reader = new NDataReader();
        return reader.LoadFrom(context) && Add(reader, sectionName);
    }

    bool Add(NDataReader reader, string sectionName)
    {
        var replace = owner.CRLFReplaceTime == NTextManager.CRLFReplaceTimeType.LOADING;
        var key = NTextManager.TextKeyStartColumnIndex;
        if (reader.BeginSection(sectionName))
            foreach (var row in reader) SetText(row.GetColumn(key, replace), row.GetColumn(key + 1, replace));
        return true;
    }

    void Remember(string path, string folder)
    {
        if (!m_LoadedFiles.Contains(path)) m_LoadedFiles.Add(path);
        m_strFilePath = folder;
    }

    /// <summary>Reads every file again; texts from elsewhere are gone.</summary>
    public bool Reload()
    {
        m_TextTable.Clear();
        return m_LoadedFiles.All(file => LoadFromFile(file, m_strFilePath, "[Table]"));
    }

    static string Unescape(string text) =>
        text.Contains('\\') ? text.Replace(@"{\r\n}", "\r\n").Replace(@"\n", "\n").Replace(@"{\t}", @"\t") : text;

    internal static string Marked(string text) =>
        text.Replace("\r\n", "◀┘").Replace("\r", @"\r").Replace("\n", @"\n").Replace("\t", @"\t");

    public static string ReplaceNewLine(string strOrg) => strOrg.Replace(@"\n", "\n");

    public string[] GetKeyList() => [.. m_TextTable.Keys];

    public string GetTextAll()
    {
        var text = new StringBuilder().AppendLine(NTextManager.Rule);
        foreach (var (key, value) in m_TextTable) text.AppendLine($"{key}\t\t{value}");
        return text.AppendLine(NTextManager.Rule).ToString();
    }

    public override string ToString() => $" {name,12} - texts: {Count,4}, files: {LoadedFileCount,4}{Environment.NewLine}";
}
