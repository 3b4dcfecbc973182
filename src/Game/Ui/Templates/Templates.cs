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
        // whole forms
        ["popup"] = Popup,           // a window in the middle, or hangs= so far below the upper edge; a tap beside it is Back_Collider's
        ["screen"] = Screen,         // a page over the whole height
        ["plate"] = Plate,           // a bare sheet: head-ups, parts of other forms
        ["item"] = Item,             // the row of a list

        // groups with a look of their own
        ["header"] = Header,         // the title, with close=, back=, help= and view= naming round buttons; the first two close the form
        ["footer"] = Footer,         // the buttons at the end
        ["tabs"] = Tabs,             // buttons of which one is on; on= and off= name its two looks
        ["card"] = Card,             // a light frame around what belongs together
        ["inset"] = Inset,           // a sunken one
        ["stepper"] = Stepper,       // how many: minus=, slider=, plus= and input= name its parts
        ["switch"] = Switch,         // a line that is tapped, with text=, slider= and thumb=
        ["resources"] = Resources,   // the player's stocks; they keep themselves up to date

        // what can be longer than its place
        ["list"] = List,             // rows from the template row=, h= high, cols= side by side, gap= apart
        ["sheet"] = Sheet,           // a view that the form fills itself
        ["scroll"] = Scroll,         // anything that may be too long

        // how the lines below are laid out
        ["col"] = (node, line, ground) => Flow(node, line, Cell.Flow.Column, ground),    // one under the other
        ["row"] = (node, line, ground) => Flow(node, line, Cell.Flow.Row, ground),       // side by side
        ["stack"] = (node, line, ground) => Flow(node, line, Cell.Flow.Stack, ground),   // one upon the other
        ["wrap"] = (node, line, ground) => Flow(node, line, Cell.Flow.Wrap, ground),     // side by side, in as many lines as it takes
        ["space"] = (node, line, _) => node.Get<Cell>()!.Grow = line.Get("grow", 1),     // room; grow= is its share of what is left

        // single controls; a name that begins so needs no kind
        ["label"] = Label,
        ["sprite"] = Sprite,         // @NAME is the picture
        ["face"] = Face,             // somebody's picture, with the frame of a patron around it: see SetPortrait_Lord
        ["cloth"] = Cloth,           // a flag that waves; see GuildFlag
        ["texture"] = Texture,       // a picture that is loaded
        ["model"] = Model,           // a framed piece of sea with a ship or the like, which the player can turn: see ModelView
        ["button"] = Button,         // look= is its colour
        ["input"] = Input,           // limit= is the most letters
        ["slider"] = Slider,
        ["progress"] = Progress,     // look= is the bar's colour
        ["toggle"] = Toggle,
        ["group"] = Group,           // nothing to see: controls that come and go together
        ["mount"] = (_, _, _) => { },   // a place for an effect or a model
    };

    /// <summary>Words that need no value.</summary>
    static readonly HashSet<string> _flags =
    [
        "title", "big", "small", "bold",          // letters
        "count",       // a number that lies on a picture, with a plate of its own
        "dim", "light", "ink", "good", "bad", "accent",   // their colour; light and ink are for the other ground
        "left", "mid", "right", "top", "bottom",  // where a text stands, or the lines of a group
        "multi",       // a text or an input of several lines
        "password",    // an input whose letters are hidden
        "number",      // an input that takes digits alone
        "active",      // a tab or a toggle that begins switched on
        "hidden",      // it begins switched off
        "grey",        // a picture without its colours
        "covers",      // as large as the group it stands in, and no part of its order
        "even",        // what stands below shares the room equally
        "centred",     // a last line of a list that is not full stands in the middle
        "collapse",    // what is switched off takes no room
        "bare",        // a row without a frame, a bar without its groove
        "plain",       // a screen without the page's frame
        "solid",       // a plate as large as the window
        "across",      // a list that runs sideways
        "pages",       // one that also shows a record at a time, as large as its view
        "vertical",    // a list without soft edges
        "one", "many", // how many rows of a list may have their window open
        "varied",      // rows that are as high as what they say
    ];

    /// <summary>What a name's beginning says about its kind.</summary>
    static readonly (string Prefix, string Kind)[] _kinds =
    [
        ("Label", "label"), ("Sprite", "sprite"), ("Button", "button"), ("Texture", "texture"), ("Input", "input"), ("Slider", "slider"),
        ("Progress", "progress"), ("Toggle", "toggle"),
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

    static readonly PerWorld<Func<string, string?>?> _sources = new(() => null);

    /// <summary>Answers newer texts than those that were built in, for who works on them.</summary>
    public static Func<string, string?>? Sources
    {
        get => _sources.Value;
        set => _sources.Value = value;
    }

    /// <summary>The parsed text beside the class, or null when there is none.</summary>
    public static TemplateLine? Read(string name) =>
        (Sources?.Invoke(name) ?? BuiltIn(name)) is { } text ? TemplateLine.Parse(text, name + ".ui") : null;

    static string? BuiltIn(string name)
    {
        using var stream = typeof(Templates).Assembly.GetManifestResourceStream(name + ".ui");
        return stream == null ? null : new StreamReader(stream).ReadToEnd();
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
        typeof(Templates).Assembly.GetType($"{nameof(GaleHarbour)}.{name}") is { IsAbstract: false, IsGenericTypeDefinition: false } type
            && typeof(Component).IsAssignableFrom(type) ? type : null;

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
        cell.Width = line.Get("w");
        cell.Height = line.Get("h");
        cell.Grow = line.Get("grow");
        cell.Covers = line.Has("covers");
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
        cell.Across = line.Has("top") || line.Has("left") && flow == Cell.Flow.Column ? 0 : line.Has("bottom") ? 1
            : line.Has("mid") ? 0.5f : -1;
        cell.Along = line.Has("right") ? 1 : line.Has("mid") ? 0.5f : 0;
        Below(node, line, ground);
        if (flow == Cell.Flow.Stack && node.Kids.Any(IsBar)) OnBar(node);
    }
}
