using System.Globalization;

namespace GaleHarbour;

/// <summary>A control that stands in a fixed place of another: its caption, icon, close button.</summary>
public sealed record TemplateSlot(string Place, string Name, string? Text, string? Sprite);

/// <summary>One line of a form's template and the lines indented below it.</summary>
public sealed class TemplateLine
{
    static readonly HashSet<string> _slots =
        ["text", "icon", "on", "off", "title", "close", "back", "help", "view", "minus", "slider", "plus", "input", "thumb"];

    public required int Number { get; init; }
    /// <summary>The kind of box or control, as "popup" or "row"; empty where the name tells the kind.</summary>
    public string Box = "";
    public string Name = "";
    /// <summary>Kinds given after the name: "sprite+button".</summary>
    public string[] Kinds = [];
    public string? Text, Sprite;
    public readonly Dictionary<string, string> Values = [];
    public readonly HashSet<string> Flags = [];
    public readonly List<TemplateSlot> Slots = [];
    public readonly List<TemplateLine> Lines = [];
    /// <summary>Controls that the class names and the form does without.</summary>
    public readonly List<string> Omitted = [];

    public bool Has(string flag) => Flags.Contains(flag);

    public float Get(string key, float otherwise = 0) =>
        Values.TryGetValue(key, out var text) && float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    /// <summary>Reads a template: one control a line, two blanks deeper below its parent, "--" before a remark.</summary>
    /// <exception cref="FormatException">Names file and line.</exception>
    public static TemplateLine Parse(string text, string file)
    {
        var root = new TemplateLine { Number = 0 };
        var lines = text.ReplaceLineEndings("\n").Split('\n');
        Read(root, lines, 0, lines.Length, 0, file, null, 0);
        return root.Lines.Count == 1 ? root.Lines[0]
            : throw new FormatException($"{file}: a template has one control at its root, this has {root.Lines.Count}");
    }

    static void Read(TemplateLine parent, string[] lines, int from, int to, int depth, string file, string? word, int count)
    {
        for (var i = from; i < to; i++)
        {
            var line = lines[i].TrimEnd();
            if (line.TrimStart() is "" or ['-', '-', ..]) continue;
            var indent = line.Length - line.TrimStart(' ').Length;
            if (indent != depth * 2) throw Error("is indented by " + indent + " blanks, not " + depth * 2);

            var end = i + 1;
            while (end < to && (lines[end].Trim() == "" || Indent(lines[end]) > indent)) end++;
            var tokens = Split(word == null ? line.Trim() : Fill(line.Trim(), word, count));
            if (tokens[0] == "repeat")
            {
                var (words, first) = Words(tokens.Skip(1).ToArray());
                for (var w = 0; w < words.Length; w++) Read(parent, lines, i + 1, end, depth + 1, file, words[w], first + w);
            }
            else if (tokens[0] == "omit") parent.Omitted.AddRange(tokens.Skip(1));
            else
            {
                var made = new TemplateLine { Number = i + 1 };
                made.Take(tokens, Error);
                parent.Lines.Add(made);
                Read(made, lines, i + 1, end, depth + 1, file, word, count);
            }
            i = end - 1;

            FormatException Error(string what) => new($"{file}, line {i + 1}: '{line.Trim()}' {what}");
        }
    }

    static int Indent(string line) => line.Length - line.TrimStart(' ').Length;

    /// <summary>"1..5" counts, anything else is a list of words that are counted from 1.</summary>
    static (string[] Words, int First) Words(string[] tokens)
    {
        if (tokens is not [var range] || range.Split("..") is not [var a, var b]) return (tokens, 1);
        var (first, last) = (int.Parse(a, CultureInfo.InvariantCulture), int.Parse(b, CultureInfo.InvariantCulture));
        return ([.. Enumerable.Range(first, last - first + 1).Select(n => n.ToString(CultureInfo.InvariantCulture))], first);
    }

    /// <summary>## is the number with two digits, # the number, $ the word.</summary>
    static string Fill(string line, string word, int number) =>
        line.Replace("##", number.ToString("D2", CultureInfo.InvariantCulture)).Replace("#",
            number.ToString(CultureInfo.InvariantCulture)).Replace("$", word);

    static List<string> Split(string line)
    {
        var tokens = new List<string>();
        for (var i = 0; i < line.Length;)
        {
            if (line[i] == ' ') { i++; continue; }
            var start = i;
            if (line[i] == '"')
            {
                i = line.IndexOf('"', i + 1) is >= 0 and var close ? close + 1 : line.Length;
                tokens.Add(line[start..i]);
                continue;
            }
            while (i < line.Length && line[i] != ' ') i++;
            tokens.Add(line[start..i]);
        }
        return tokens;
    }

    void Take(List<string> tokens, Func<string, FormatException> error)
    {
        for (var i = 0; i < tokens.Count; i++)
        {
            var token = tokens[i];
            if (token[0] == '"') Caption(token.Trim('"').Replace("\\n", "\n"));
            else if (token[0] == '@') Picture(token[1..]);
            else if (token.IndexOf('=') is > 0 and var at && !token[..at].Contains(':'))
            {
                var (key, value) = (token[..at], token[(at + 1)..]);
                if (_slots.Contains(key)) Slots.Add(new(key, value, null, null));
                else if (!Values.TryAdd(key, value)) throw error($"says '{key}' twice");
            }
            else if (i == 0 && Templates.IsBox(token)) Box = token;
            else if (Name == "" && (i == 0 || Box != "") && !Templates.IsFlag(token))
            {
                var parts = token.Split(':');
                Name = parts[0];
                if (parts.Length > 1) Kinds = parts[1].Split('+');
            }
            else if (Templates.IsFlag(token)) Flags.Add(token);
            else throw error($"has '{token}', which is neither a flag nor a value");
        }

        void Caption(string text)
        {
            if (Slots.Count == 0) Text = text;
            else Slots[^1] = Slots[^1] with { Text = text };
        }

        void Picture(string sprite)
        {
            if (Slots.Count == 0) Sprite = sprite;
            else Slots[^1] = Slots[^1] with { Sprite = sprite };
        }
    }
}
