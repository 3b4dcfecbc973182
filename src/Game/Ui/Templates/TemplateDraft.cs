using System.Text;

namespace GaleHarbour;

/// <summary>
/// Writes a template for a class that has none, from the names of its controls. The result is good enough to use, and the text to start
/// from when somebody lays the form out by hand.
/// </summary>
public static class TemplateDraft
{
    const int Crowded = 26;

    static readonly string[] _ends =
        ["OK", "Ok", "Yes", "No", "Confirm", "Cancel", "Buy", "Use", "Start", "Receive", "Send", "Save", "Apply", "Upgrade", "Reward"];

    public static TemplateLine? For(Type form)
    {
        var controls = form.GetNestedType("Components") is { IsEnum: true } list ? Enum.GetNames(list) : [];
        return TemplateLine.Parse(Text(form.Name, controls), form.Name + " (draft)");
    }

    public static string Text(string name, IEnumerable<string> controls)
    {
        var rest = controls.Where(c => c is not ("Back_Collider" or "None" or "Max" or "MAX" or "END")).Distinct().ToList();
        string? Take(params string[] names)
        {
            var found = names.FirstOrDefault(rest.Contains);
            if (found != null) rest.Remove(found);
            return found;
        }

        if (rest.Count == 0) return $"plate {name}";   // a window without anything in it would only be in the way

        var text = new StringBuilder();
        var (isRow, isPlate) = (name.Contains("GridItem"), name.StartsWith("Headup") || name.StartsWith("N3D")
            || name.EndsWith("HeadupDlg"));
        var isScreen = rest.Contains("Button_Return");
        text.AppendLine(isRow ? $"item {name}" : isPlate ? $"plate {name} @skin_plate" : isScreen ? $"screen {name}"
            : $"popup {name} w=660");

        if (!isRow && !isPlate)
        {
            text.Append("  header");
            foreach (var (place, names) in new (string, string[])[] { ("title", ["Label_Title", "Label_Name", "Title"]),
                ("close", ["Button_Close", "Button_X", "Button_x", "Button_Exit"]), ("back", ["Button_Return", "Button_Back"]),
                ("help", ["Sprite_Question", "Button_Help", "Button_Question"]) })
                if (Take(names) is { } found) text.Append($" {place}={found}").Append(place == "title" ? $" \"{Words(name)}\"" : "");
            text.AppendLine();
        }
        if (rest.Contains("Label_Bread") && rest.Contains("Label_Wood") && rest.Contains("Button_ResourceBread"))
        {
            text.AppendLine("  resources");
            rest.RemoveAll(c => c is "Sprite_Goldbox" or "Label_Cash" or "Button_Gold" || c.StartsWith("Resource_")
                || c.StartsWith("Button_Resource") || c is "Label_Bread" or "Label_Wood" or "Label_Silver");
        }

        var footer = new List<string>();
        var crowded = rest.Count > Crowded && !isRow && !isPlate && !rest.Exists(IsList);
        if (crowded) text.AppendLine("  scroll Parts");
        var indent = crowded ? "    " : "  ";
        var line = new List<string>();
        while (rest.Count > 0)
        {
            var control = Take(rest[0])!;
            var stem = control.Contains('_') ? control[(control.IndexOf('_') + 1)..] : control;
            if (control.StartsWith("Button"))
            {
                var caption = Take("Label_" + stem, "Label_Button" + stem);
                var button = $"{control} " + (caption != null ? $"text={caption} \"{Words(stem)}\"" : $"\"{Words(stem)}\"");
                if (!isRow && !isPlate && footer.Count < 3 && _ends.Any(stem.StartsWith)) footer.Add(button);
                else Put(button, 2);
            }
            else if (IsList(control))
            {
                Flush();
                text.AppendLine($"{indent}list {control}");
            }
            else if (control.StartsWith("Input") || control.StartsWith("Slider") || control.StartsWith("Progress"))
            {
                Flush();
                text.AppendLine(indent + control);
            }
            else if (control.StartsWith("Sprite")) Put($"{control} h=44", 6);
            else if (control.StartsWith("ScrollView") || control.StartsWith("FX") || control.StartsWith("DM_")) Put($"{control}:mount", 6);
            else Put(control.StartsWith("Label") ? $"{control} \"\"" : control, 3);
        }
        Flush();
        if (footer.Count > 0)
        {
            text.AppendLine("  footer");
            foreach (var button in footer) text.AppendLine("    " + button);
        }
        return text.ToString();

        void Put(string control, int most)
        {
            if (line.Count >= most) Flush();
            line.Add(control);
        }

        void Flush()
        {
            if (line.Count == 0) return;
            if (isRow || line.Count == 1) foreach (var control in line) text.AppendLine(indent + control);
            else
            {
                text.AppendLine(indent + "row");
                foreach (var control in line) text.AppendLine($"{indent}  {control}");
            }
            line.Clear();
        }
    }

    static bool IsList(string control) => control.StartsWith("Infinity") || control.StartsWith("Grid_");

    /// <summary>"MainUpgradeDlg" reads "Main upgrade".</summary>
    static string Words(string name)
    {
        var words = new StringBuilder();
        foreach (var c in name.Replace("Dlg", "").Replace('_', ' ').Trim())
        {
            if (char.IsUpper(c) && words.Length > 0 && words[^1] != ' ' && !char.IsUpper(words[^1])) words.Append(' ');
            words.Append(words.Length == 0 ? char.ToUpperInvariant(c) : char.ToLowerInvariant(c));
        }
        return words.ToString();
    }
}
