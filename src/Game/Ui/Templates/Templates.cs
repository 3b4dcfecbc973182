using System.Reflection;

namespace GaleHarbour;

/// <summary>
/// Makes the node tree of a form or a row from its text template, which lies beside its class (BookmarkDlg.ui). ARCHITECTURE.md shows
/// the format. A class without a template gets one drafted from its list of controls.
/// </summary>
public static partial class Templates
{
    /// <summary>Boxes and kinds that a line can begin with.</summary>
    static readonly Dictionary<string, Action<Node, TemplateLine, Ground>> _boxes = new()
    {
        ["popup"] = Popup, ["screen"] = Screen, ["plate"] = Plate, ["item"] = Item,
        ["header"] = Header, ["footer"] = Footer, ["tabs"] = Tabs, ["card"] = Card, ["inset"] = Inset, ["stepper"] = Stepper, ["switch"] = Switch, ["resources"] = Resources,
        ["list"] = List, ["sheet"] = Sheet, ["scroll"] = Scroll,
        ["col"] = (node, line, ground) => Flow(node, line, Cell.Flow.Column, ground), ["row"] = (node, line, ground) => Flow(node, line, Cell.Flow.Row, ground),
        ["stack"] = (node, line, ground) => Flow(node, line, Cell.Flow.Stack, ground), ["wrap"] = (node, line, ground) => Flow(node, line, Cell.Flow.Wrap, ground),
        ["space"] = (node, line, _) => node.Get<Cell>()!.Grow = line.Get("grow", 1),
        ["label"] = Label, ["sprite"] = Sprite, ["texture"] = Texture, ["button"] = Button, ["input"] = Input, ["slider"] = Slider, ["progress"] = Progress, ["toggle"] = Toggle, ["group"] = Group, ["mount"] = (_, _, _) => { },
    };

    static readonly HashSet<string> _flags =
    [
        "bold", "dim", "mid", "left", "right", "top", "bottom", "small", "big", "title", "light", "ink", "good", "bad", "accent",
        "active", "hidden", "even", "covers", "multi", "password", "number", "vertical", "grey", "bare", "eager", "plain", "solid", "fit", "across", "one", "many", "collapse", "varied",
    ];

    /// <summary>What a name's beginning says about its kind.</summary>
    static readonly (string Prefix, string Kind)[] _kinds =
    [
        ("Label", "label"), ("Sprite", "sprite"), ("Button", "button"), ("Texture", "texture"), ("Input", "input"), ("Slider", "slider"), ("Progress", "progress"), ("Toggle", "toggle"),
        ("ScrollView", "scroll"), ("Infinity_Grid", "list"), ("InfinityGrid", "list"), ("Grid_", "list"), ("FX", "mount"), ("DM_", "mount"),
    ];

    internal static bool IsBox(string word) => _boxes.ContainsKey(word);
    internal static bool IsFlag(string word) => _flags.Contains(word);

    public static void Register() => Assets.Register("*UI/Prefabs/*", path => Make(Path.GetFileNameWithoutExtension(path)));

    /// <summary>The template of that name, switched off; null when neither a text nor a class bears it.</summary>
    public static Node? Make(string name)
    {
        var line = Read(name) ?? (FindClass(name) is { } form ? Inherited(form) ?? TemplateDraft.For(form) : null);
        if (line == null) return null;
        try
        {
            return Build(line, name);
        }
        catch (FormatException e)
        {
            Log.Error(e.Message);
            return null;
        }
    }

    /// <summary>A class that only adds to another one looks like that.</summary>
    static TemplateLine? Inherited(Type form)
    {
        for (var at = form.BaseType; at != null && at != typeof(UIForm); at = at.BaseType)
            if (Read(at.Name) is { } line) return line;
        return null;
    }

    /// <summary>The parsed text beside the class, or null when there is none.</summary>
    public static TemplateLine? Read(string name)
    {
        using var stream = typeof(Templates).Assembly.GetManifestResourceStream(name + ".ui");
        return stream == null ? null : TemplateLine.Parse(new StreamReader(stream).ReadToEnd(), name + ".ui");
    }

    /// <summary>The names of all texts that come with the game.</summary>
    public static IEnumerable<string> Names =>
        typeof(Templates).Assembly.GetManifestResourceNames().Where(n => n.EndsWith(".ui")).Select(n => n[..^3]);

    public static Node Build(TemplateLine line, string name)
    {
        var root = new Node(name) { On = false };
        root.Add<Cell>();
        Fill(root, line, new Ground(false));
        return root;
    }

    static Type? FindClass(string name) =>
        typeof(Templates).Assembly.GetType($"{nameof(GaleHarbour)}.{name}") is { IsAbstract: false, IsGenericTypeDefinition: false } type && typeof(Component).IsAssignableFrom(type) ? type : null;

    /// <summary>What a control stands on: texts are light on dark ground.</summary>
    readonly record struct Ground(bool IsDark);

    static void Add(Node parent, TemplateLine line, Ground ground)
    {
        var node = new Node(line.Name != "" ? line.Name : line.Box, parent);
        node.Add<Cell>();
        Fill(node, line, ground);
    }

    static void Fill(Node node, TemplateLine line, Ground ground)
    {
        Size(node, line);
        string[] kinds = line.Kinds.Length > 0 ? line.Kinds : [line.Box != "" ? line.Box : KindOf(line.Name)];
        if (line.Box != "" && line.Kinds.Length > 0) kinds = [line.Box, .. line.Kinds];
        foreach (var kind in kinds)
            if (kind == "button" && kinds.Length > 1) Tappable(node);
            else if (_boxes.TryGetValue(kind, out var make)) make(node, line, ground);
            else throw new FormatException($"line {line.Number}: '{kind}' is no kind of control");
        if (line.Has("hidden")) node.On = false;
    }

    static string KindOf(string name)
    {
        foreach (var (prefix, kind) in _kinds)
            if (name.StartsWith(prefix, StringComparison.OrdinalIgnoreCase)) return kind;
        return "group";
    }

    /// <summary>Places that "at" puts a control to; x and y are the way from there.</summary>
    static readonly Dictionary<string, Vector2> _corners = new()
    {
        ["left"] = new(-1, 0), ["right"] = new(1, 0), ["top"] = new(0, 1), ["bottom"] = new(0, -1),
        ["topleft"] = new(-1, 1), ["topright"] = new(1, 1), ["bottomleft"] = new(-1, -1), ["bottomright"] = new(1, -1),
    };

    static void Size(Node node, TemplateLine line)
    {
        var cell = node.Get<Cell>()!;
        (cell.Width, cell.Height, cell.Grow, cell.Covers) = (line.Get("w"), line.Get("h"), line.Get("grow"), line.Has("covers"));
        if (line.Values.ContainsKey("x") || line.Values.ContainsKey("y")) cell.Fixed = new(line.Get("x"), line.Get("y"));
        if (line.Values.GetValueOrDefault("at") is not { } place) return;
        if (!_corners.TryGetValue(place, out cell.Corner)) throw new FormatException($"line {line.Number}: there is no place '{place}'");
        cell.Fixed ??= default(Vector2);
    }

    static void Below(Node node, TemplateLine line, Ground ground)
    {
        foreach (var kid in line.Lines) Add(node, kid, ground);
    }

    static void Flow(Node node, TemplateLine line, Cell.Flow flow, Ground ground)
    {
        var cell = node.Get<Cell>()!;
        cell.Lays = flow;
        cell.Gap = line.Get("gap", Theme.Gap);
        (cell.Even, cell.Closes) = (line.Has("even"), line.Has("collapse"));
        if (line.Values.ContainsKey("pad")) cell.Pad = new(line.Get("pad"));
        cell.Across = line.Has("top") || line.Has("left") && flow == Cell.Flow.Column ? 0 : line.Has("bottom") ? 1 : line.Has("mid") ? 0.5f : -1;
        cell.Along = line.Has("right") ? 1 : line.Has("mid") ? 0.5f : 0;
        Below(node, line, ground);
    }
}
