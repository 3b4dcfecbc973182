using System.Text;

namespace GaleHarbour;

/// <summary>Fills the marks of localised texts: @name@ by a value, {a…} by the Korean particle that fits, {C…} by a colour tag.</summary>
public sealed class CTextParser : NrTSingleton<CTextParser>
{
    const string BaseColor = "[#D6D0C5FF]", EndOfColor = "[-]";

    readonly Dictionary<string, string> m_ColorMap = [];

    CTextParser() { }

    /// <summary>Names a colour by its number in texts; false when the number is taken.</summary>
    public bool SetData(string code, string colorText) => m_ColorMap.TryAdd(code, colorText);

    public string GetTextColor(string code) => m_ColorMap.GetValueOrDefault(code, BaseColor);
    public string GetBaseColor() => BaseColor;

    /// <summary>Fills a template, the first of the list, by the names and values that follow it.</summary>
    public void ReplaceParam(ref string text, params ReadOnlySpan<object> aParam)
    {
        var template = (string)aParam[0];
        var result = new StringBuilder();
        for (var i = 0; i < template.Length; i++)
            switch (template[i])
            {
                case '@':
                    result.Append(Value(aParam, UpTo('@', ref i)));
                    break;
                case '$':                          // a reference to a name, which is not shown
                    UpTo('$', ref i);
                    break;
                case '/' when i + 1 < template.Length:
                    result.Append(template[++i]);
                    break;
                case '/':
                    break;
                case '{' when i + 5 < template.Length && template[i + 1] == 'a':
                    result.Append(template[i + (EndsInConsonant(result) ? 3 : 5)]);
                    i += 5;
                    break;
                case '{' when i + 3 < template.Length && template[i + 1] == '@':
                    result.Append(template, i, 3);
                    i += 3;
                    result.Append(Value(aParam, UpTo('@', ref i)));
                    break;
                case '{':
                    break;
                default:
                    result.Append(template[i]);
                    break;
            }
        text = result.ToString();

        string UpTo(char end, ref int at)
        {
            var begin = at + 1;
            at = template.IndexOf(end, begin) is >= 0 and var close ? close : template.Length;
            return template[begin..at];
        }
    }

    static string Value(ReadOnlySpan<object> list, string name)
    {
        for (var i = 1; i < list.Length - 1; i++)
            if (list[i]?.ToString() == name) return list[i + 1]?.ToString() ?? "";
        return "";
    }

    static bool EndsInConsonant(StringBuilder text)
    {
        var last = text.Length - 1;
        if (last >= 2 && text.ToString(last - 2, 3) == EndOfColor) last -= 3;
        return last >= 0 && text[last] is >= '가' and <= '힣' and var syllable && (syllable - '가') % 28 != 0;
    }

    /// <summary>Writes the colour tags of a template, the first of the list.</summary>
    public void ReplaceParamColor(ref string text, params ReadOnlySpan<string> list)
    {
        text = list.IsEmpty ? "" : list[0];
        for (var open = text.IndexOf("{C"); open >= 0; open = text.IndexOf("{C", open))
        {
            var rest = text[(open + 2)..];
            var close = rest.IndexOf('}');
            var code = close is >= 0 and <= 4 ? rest[..close] : rest[..Math.Min(4, rest.Length)];
            var color = GetTextColor(code);
            text = text[..open] + color + rest[Math.Min(code.Length + 1, rest.Length)..];
            open += color.Length;
        }
    }
}
