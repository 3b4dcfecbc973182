using System.Text;

namespace GaleHarbour;

/// <summary>A message as one text that can be sent and kept: its wording, or where that stands, and the values to fill in.</summary>
public sealed class NParamString
{
    const string Format = "[FORMAT]", Params = "[PARAMS]", Line = "\r\n", TextKey = "$TXTKEY$", Failed = "(ParamStringError)";

    readonly StringBuilder m_sb_ParamString = new();

    public void Clear() => m_sb_ParamString.Clear();

    public void SetFormat(string strFormat) =>
        m_sb_ParamString.Clear().Append(Format).Append(Line).Append(strFormat).Append(Line).Append(Params).Append(Line);

    public void SetFormat(string strTextGroupKey, string strTextKey) => SetFormat($"{TextKey}\t{strTextGroupKey}|{strTextKey}");

    public bool AddParam(string strParam, object? value)
    {
        m_sb_ParamString.Append(strParam).Append('\t').Append(value).Append(Line);
        return true;
    }

    public bool AddParam(string strParam, string strTextGroupKey, string strTextKey) =>
        AddParam(strParam, $"{TextKey}\t{strTextGroupKey}|{strTextKey}");

    public override string ToString() => m_sb_ParamString.ToString();

    /// <summary>Writes out the message that a parameter string describes.</summary>
    public string ParseParamString(string? strParamString, NTextManager? kTextManager)
    {
        using var reader = new NDataReader();
        if (!reader.LoadFrom(strParamString) || !reader.BeginSection(Format))
        {
            NDebug.LogError("Load Failed!");
            return Failed;
        }
        var text = new StringBuilder();
        foreach (var row in reader)
        {
            if (row.GetColumn(0) == TextKey)
            {
                text.Append(Resolve(row.GetColumn(1), kTextManager));
                break;
            }
            text.Append(row.ToDataString()).Append(Line);
        }
        if (!reader.BeginSection(Params))
        {
            NDebug.LogError($"There is no section {Params}.");
            return text.ToString();
        }
        foreach (var row in reader)
            if (row.GetColumn(0) is { Length: > 0 } name)
                text.Replace(name, row.GetColumn(1) == TextKey ? Resolve(row.GetColumn(2), kTextManager) : row.GetColumn(1));
        return text.Replace(@"{\r\n}", Line).ToString();
    }

    static string Resolve(string reference, NTextManager? texts)
    {
        if (texts != null && reference.Split('|', StringSplitOptions.RemoveEmptyEntries) is [var group, var key])
            return texts.GetText(group, key, "");
        NDebug.LogError($"The text {reference} cannot be put in: {(texts == null ? "there are no texts yet" : "that is no key")}");
        return reference;
    }
}
