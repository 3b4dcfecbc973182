using EngineButton = GaleHarbour.Engine.Button;
using EngineLabel = GaleHarbour.Engine.Label;
using EngineSlider = GaleHarbour.Engine.Slider;
using EngineSprite = GaleHarbour.Engine.Sprite;
using EngineToggle = GaleHarbour.Engine.Toggle;

namespace GaleHarbour;

// Single controls. Each kind puts a fixed set of components on its node, so that GetControl finds what the code usually asks for.
public static partial class Templates
{
    static Node Child(Node parent, string name, float w = 0, float h = 0, bool covers = false)
    {
        var node = new Node(name, parent);
        var cell = node.Add<Cell>();
        cell.Width = w;
        cell.Height = h;
        cell.Covers = covers;
        return node;
    }

    static EngineSprite Picture(Node node, string sprite)
    {
        var picture = node.Add<EngineSprite>();
        (picture.Atlas, picture.SpriteName) = (AtlasManager.Instance.Get(Theme.Atlas), sprite);
        return picture;
    }

    /// <summary>Lets the node take taps over all its size.</summary>
    static void Tappable(Node node)
    {
        var widget = node.Get<Widget>() ?? node.Add<Widget>();
        widget.FitsCollider = true;
        node.GetOrAdd<EngineButton>();
    }

    static EngineLabel Write(Node node, string text, TemplateLine line, Ground ground)
    {
        var counts = line.Has("count");
        var label = counts ? Count(node) : node.Add<EngineLabel>();
        label.FontSize =
            line.Get("size", line.Has("title") ? Theme.Title : line.Has("big") ? Theme.Big : line.Has("small") || counts ? Theme.Small
                : Theme.Normal);
        label.Bold = line.Has("bold") || line.Has("title") || counts;
        label.MaxLines = line.Has("multi") ? 0 : 1;
        label.Align = line.Has("mid") ? TextAlign.Center : line.Has("right") ? TextAlign.Right : TextAlign.Left;
        var dark = ground.IsDark && !line.Has("ink") || line.Has("light") || counts;
        label.Color = line.Has("good") ? Theme.Good : line.Has("bad") ? Theme.Bad : line.Has("accent") ? Theme.Accent : line.Has("dim")
            ? dark ? Theme.LightDim : Theme.InkDim : dark ? Theme.Light : Theme.Ink;
        Caption.Put(label, text);
        return label;
    }

    static Badge Count(Node node)
    {
        var badge = node.Add<Badge>();
        (badge.Atlas, badge.Plate) = (AtlasManager.Instance.Get(Theme.Atlas), "skin_plate");
        return badge;
    }

    static void Label(Node node, TemplateLine line, Ground ground) => Write(node, line.Text ?? "", line, ground);

    static void Sprite(Node node, TemplateLine line, Ground ground)
    {
        var name = line.Sprite ?? line.Name;
        Picture(node, name).IsGrey = line.Has("grey");
        var cell = node.Get<Cell>()!;
        if (!name.StartsWith("skin_") && !cell.Covers)
        {
            if (cell.Width == 0) cell.Width = cell.Height > 0 ? cell.Height : Theme.Icon;
            if (cell.Height == 0) cell.Height = cell.Width;
        }
        if (line.Text != null) Inside(node, "Caption", line.Text, line, ground);
        Slots(node, line, ground);
        if (line.Lines.Count > 0) Flow(node, line, Cell.Flow.Stack, name.StartsWith("skin_plate") ? new(true) : ground);
    }

    static void Face(Node node, TemplateLine line, Ground ground)
    {
        Sprite(node, line, ground);
        var frame = Child(node, "PatronFrame", covers: true);
        Picture(frame, "patron");
        frame.On = false;
    }

    static void Cloth(Node node, TemplateLine line, Ground ground)
    {
        var cloth = node.Add<Cloth>();
        cloth.Atlas = AtlasManager.Instance.Get(Theme.Atlas);
        cloth.SpriteName = "Guild_Flag_1";
        cloth.Sign = "anchor";
    }

    static void Texture(Node node, TemplateLine line, Ground ground)
    {
        node.Add<Picture>();
        Below(node, line, ground);
    }

    static void Model(Node node, TemplateLine line, Ground ground)
    {
        const int UnderFrame = 5;
        var cell = node.Get<Cell>()!;
        cell.Lays = Cell.Flow.Column;
        cell.Across = -1;
        cell.Pad = new(UnderFrame);
        var view = Child(node, "View");
        view.Get<Cell>()!.Grow = 1;
        view.Add<Picture>().FitsCollider = true;
        Picture(Child(node, "Frame", covers: true), "skin_frame");
        node.Add<ModelView>();
        Below(node, line, ground);
    }

    static void Button(Node node, TemplateLine line, Ground ground)
    {
        var cell = node.Get<Cell>()!;
        if (cell.Height == 0 && !cell.Covers) cell.Height = Theme.ButtonHeight;
        var tab = line.Slots.Exists(s => s.Place is "on" or "off");
        var look = line.Values.GetValueOrDefault("look", "");
        if (tab || line.Has("bare")) node.Add<Widget>();
        else Picture(node, line.Sprite is ['s', 'k', 'i', 'n', ..] skin ? skin : Theme.Button(look));
        Tappable(node);
        (cell.Lays, cell.Closes) = (Cell.Flow.Row, line.Has("collapse"));
        cell.Gap = 8;
        cell.Along = 0.5f;
        cell.Across = -1;
        var (side, head, foot) = (look == "round" ? 10f : cell.Width > 0 ? 14 : 20, 8f, 10f);   // it stands on its shadow
        if (line.Sprite is { } icon && !icon.StartsWith("skin_"))
        {
            var size = MathF.Max(24, (cell.Width > 0 ? MathF.Min(cell.Width, cell.Height) : cell.Height) * 0.62f);
            if (cell.Width > 0) side = MathF.Min(side, (cell.Width - size) / 2);
            if (cell.Height > 0) (head, foot) = (MathF.Min(head, (cell.Height - size) / 2 - 1), MathF.Min(foot, (cell.Height - size) / 2 + 1));
            Picture(Child(node, "Icon", size, size), icon);
        }
        cell.Pad = new(side, foot, side, head);
        var onDark = new Ground(!tab && look is not ("plain" or "gold"));
        Slots(node, line, onDark);
        if (line.Text != null) Inside(node, "Caption", line.Text, line, onDark);
        Below(node, line, onDark);
    }

    /// <summary>A caption that fills its control.</summary>
    static EngineLabel Inside(Node node, string name, string text, TemplateLine line, Ground ground)
    {
        if (node.Get<Cell>() is { Lays: Cell.Flow.None } cell) cell.Lays = Cell.Flow.Stack;
        var kid = Child(node, name);
        kid.Get<Cell>()!.Grow = 1;
        var label = Write(kid, text, line, ground);
        (label.Align, label.Bold) = (TextAlign.Center, true);
        if (line.Get("size") == 0 && !line.Has("small")) label.FontSize = Theme.Normal + 1;
        return label;
    }

    /// <summary>What stands in a fixed place of a control.</summary>
    static void Slots(Node node, TemplateLine line, Ground ground)
    {
        // A chosen tab covers the look that it has otherwise
        foreach (var slot in line.Slots.OrderBy(slot => slot.Place switch { "off" => 0, "on" => 1, _ => 2 }))
            switch (slot.Place)
            {
                case "text": Inside(node, slot.Name, slot.Text ?? "", line, ground); break;
                case "icon": Picture(Child(node, slot.Name, Theme.Icon * 0.8f, Theme.Icon * 0.8f), slot.Sprite ?? slot.Name); break;
                case "on" or "off":
                    var sheet = Child(node, slot.Name, covers: true);
                    Picture(sheet, slot.Sprite ?? (slot.Place == "on" ? "skin_tab_on" : "skin_tab"));
                    sheet.On = slot.Place == "off" || line.Has("active");
                    if (slot.Place == "on") node.Add<TabLook>().Lit = sheet;
                    break;
            }
    }

    static void Input(Node node, TemplateLine line, Ground ground)
    {
        var cell = node.Get<Cell>()!;
        if (cell.Height == 0) cell.Height = line.Has("multi") ? Theme.InputHeight * 3 : Theme.InputHeight;
        if (cell.Width == 0 && cell.Grow == 0) cell.MinWidth = 150;
        Picture(node, "skin_input").FitsCollider = true;
        (cell.Lays, cell.Pad) = (Cell.Flow.Stack, new(16, 6, 16, 6));
        var label = Write(Child(node, "Text"), line.Text ?? "", line, new(false));
        if (!line.Has("left")) label.Align = TextAlign.Center;
        if (line.Has("multi")) label.Pivot = Pivot.TopLeft;   // a letter begins at the top
        label.Overflow = Overflow.Clamp;   // a long text is seen in part, never smaller
        var input = node.Add<TextInput>();
        input.Label = label;
        input.ActiveTextColor = Theme.Ink;
        input.CaretColor = Theme.Ink;
        label.Color = Theme.InkDim;
        if (line.Has("password")) input.Type = TextInput.InputType.Password;
        if (line.Has("number")) input.Validates = TextInput.Validation.Integer;
        input.CharacterLimit = (int)line.Get("limit");
    }

    static void Slider(Node node, TemplateLine line, Ground ground)
    {
        var slider = node.Add<EngineSlider>();
        Bar(node, line, slider);
        node.Get<Widget>()!.FitsCollider = true;
        var thumb = new Node("Thumb", node);
        var handle = Picture(thumb, "skin_thumb");
        (handle.Size, handle.FitsCollider) = (new(46, 46), true);
        thumb.Add<SliderThumb>();
        slider.Thumb = thumb;
    }

    static void Progress(Node node, TemplateLine line, Ground ground)
    {
        Bar(node, line, node.Add<ProgressBar>());
        var ends = line.Get("pad");   // a long text keeps clear of the round ends
        node.Get<Cell>()!.Pad = new(ends, 0, ends, 0);
        Slots(node, line, new(true));
        if (line.Text != null) Inside(node, "Caption", line.Text, line, new(true)).FontSize = Theme.Small;
        OnBar(node);
    }

    /// <summary>Light letters on a bar can be read however far it is filled.</summary>
    static void OnBar(Node texts)
    {
        foreach (var kid in texts.Kids)
            if (kid.Get<EngineLabel>() is { } label && label.Color == Theme.Light) label.Rim = Theme.Rim;
    }

    static bool IsBar(Node node) => node.Get<ProgressBar>() != null || node.Get<EngineSprite>()?.SpriteName.StartsWith("skin_bar") == true;

    static void Bar(Node node, TemplateLine line, ProgressBar bar)
    {
        var cell = node.Get<Cell>()!;
        if (cell.Height == 0) cell.Height = Theme.BarHeight;
        if (cell.Width == 0 && cell.Grow == 0) cell.Grow = 1;
        cell.Lays = Cell.Flow.Stack;
        if (!line.Has("bare")) bar.Background = Picture(node, "skin_bar");
        bar.Foreground = Picture(Child(node, "Foreground", covers: true), "skin_bar_" + line.Values.GetValueOrDefault("look", "fill"));
    }

    static void Toggle(Node node, TemplateLine line, Ground ground)
    {
        var cell = node.Get<Cell>()!;
        if (cell.Width == 0) cell.Width = Theme.Touch * 0.8f;
        if (cell.Height == 0) cell.Height = cell.Width;
        Picture(node, "skin_check").FitsCollider = true;
        var toggle = node.Add<EngineToggle>();
        toggle.Mark = Picture(Child(node, "Mark", covers: true), "skin_check_on");
        toggle.Set(line.Has("active"), notify: false);
    }

    static void Group(Node node, TemplateLine line, Ground ground)
    {
        Slots(node, line, ground);
        Flow(node, line, Cell.Flow.Column, ground);
    }
}
