namespace GaleHarbour;

// The frames of forms and the usual groups in them.
public static partial class Templates
{
    /// <summary>A window in the middle; what lies around it takes the tap that closes it.</summary>
    static void Popup(Node root, TemplateLine line, Ground ground)
    {
        Root(root);
        var cell = root.Get<Cell>()!;
        cell.Lays = Cell.Flow.Stack;
        cell.Across = 0.5f;
        cell.Along = 0.5f;
        // One that changes its height keeps its head in place.
        if (line.Get("hangs") is > 0 and var down)
        {
            cell.Lays = Cell.Flow.Column;
            cell.Along = 0;
            cell.Pad = new(0, 0, 0, down);
        }
        Child(root, "Back_Collider", covers: true).Add<Widget>().FitsCollider = true;
        var window = Child(root, "Sheet", line.Get("w", 660), line.Get("h"));
        (cell.Width, cell.Height) = (0, 0);
        Picture(window, "skin_window").FitsCollider = true;
        root.Tag = UIShadedLayer.Tag;
        Opens(root, window);
        Content(window, line, new(false));
    }

    /// <summary>The body grows into place while the form fades in, and the other way round.</summary>
    static void Opens(Node root, Node body)
    {
        var tweens = root.Add<UICom_TweenController>();
        foreach (var (node, what, from, curve) in ((Node, KeyClip.Channel, float, Ease)[])[(root, KeyClip.Channel.Alpha, 0, Ease.OutQuad),
            (body, KeyClip.Channel.Scale, 0.88f, Ease.OutBack)])
        {
            var tween = node.Add<NodeTween>();
            tween.What = what;
            tween.From = new(from);
            tween.To = Vector3.One;
            tween.Curve = curve;
            tween.Seconds = 0.22f;
            tween.Enabled = false;
            tweens.listTweener.Add(tween);
        }
    }

    /// <summary>A page over the whole height.</summary>
    static void Screen(Node root, TemplateLine line, Ground _)
    {
        Root(root);
        var back = Child(root, "Back", covers: true);
        var ground = Picture(back, "skin_white");
        (ground.Color, ground.FitsCollider) = (Theme.Dim, true);
        if (!line.Has("plain"))
        {
            var page = root.Add<PageSheet>();
            page.Back = ground;
            page.Border = Picture(root, "skin_window");
            ground.Depth = -1;
            root.Get<Cell>()!.Inset = 16;
        }
        Content(root, line, new(line.Has("plain")));
    }

    /// <summary>A bare sheet for head-ups and parts of other forms.</summary>
    static void Plate(Node root, TemplateLine line, Ground ground)
    {
        root.Add<Panel>();
        if (line.Sprite != null) Picture(root, line.Sprite);
        var cell = root.Get<Cell>()!;
        if (line.Has("solid")) cell.IsRoot = true;
        if (line.Sprite != null) cell.Pad = new(14, 10, 14, 10);
        Flow(root, line, Cell.Flow.Column, new(line.Sprite?.StartsWith("skin_plate") ?? true));
    }

    /// <summary>The root of a list's row.</summary>
    static void Item(Node root, TemplateLine line, Ground ground)
    {
        var cell = root.Get<Cell>()!;
        if (cell.Height == 0 && !line.Has("varied")) cell.Height = 104;
        if (line.Has("bare")) root.Add<Widget>();
        else Picture(root, line.Sprite ?? "skin_row");
        root.Get<Widget>()!.FitsCollider = true;
        cell.Pad = new(16, 10, 16, 10);
        Flow(root, line, Cell.Flow.Row, ground);
    }

    static void Root(Node root)
    {
        root.Add<Panel>();
        root.Get<Cell>()!.IsRoot = true;
    }

    static void Content(Node sheet, TemplateLine line, Ground ground)
    {
        var cell = sheet.Get<Cell>()!;
        cell.Pad = new(Theme.Margin, Theme.Margin, Theme.Margin, line.Lines.FirstOrDefault()?.Box == "header" ? 14 : Theme.Margin);
        Flow(sheet, line, Cell.Flow.Column, ground);
    }

    static void Header(Node node, TemplateLine line, Ground ground)
    {
        var cell = node.Get<Cell>()!;
        (cell.Height, cell.Lays) = (line.Get("h", Theme.HeaderHeight), Cell.Flow.Stack);
        Picture(node, "skin_header");
        var title = line.Slots.Find(s => s.Place == "title");
        var label = Inside(node, title?.Name ?? "Title", title?.Text ?? line.Text ?? "", line, new(true));
        label.FontSize = Theme.Title;
        var (left, ends) = (0, 0f);
        foreach (var slot in line.Slots.OrderBy(s => s.Place != "back"))
            if (slot.Place is "close" or "back" or "help" or "view")
            {
                var button = Child(node, slot.Name, Theme.Touch, Theme.Touch);
                Picture(button, "skin_round");
                Tappable(button);
                if (slot.Place is "close" or "back") button.Add<WayOut>();
                button.Get<Cell>()!.Lays = Cell.Flow.Stack;
                var mark = Child(button, "Icon", 32, 32);
                Picture(mark,
                    slot.Sprite ?? slot.Place switch { "close" => "cross", "back" => "left", "help" => "question", _ => "search" });
                // Close hangs on the right end, back on the left, the others follow it.
                var place = button.Get<Cell>()!;
                place.Corner = new(slot.Place == "close" ? 1 : -1, 0);
                place.Fixed = new(slot.Place == "close" ? -48 : 48 + left++ * (Theme.Touch + 8), 0);
                ends = Math.Max(ends, Math.Abs(place.Fixed.Value.X) + Theme.Touch / 2 + 8);
            }
        cell.Pad = new(ends, 0, ends, 0);   // a long title keeps off the buttons, and stays in the middle
        Below(node, line, new(true));
    }

    static void Footer(Node node, TemplateLine line, Ground ground)
    {
        Flow(node, line, Cell.Flow.Row, ground);
        var cell = node.Get<Cell>()!;
        cell.Even = line.Lines.Count > 1;
        if (line.Lines.Count == 1 && node.Kids[0].Get<Cell>() is { Width: 0 } only) (only.MinWidth, cell.Along) = (300, 0.5f);
    }

    static void Tabs(Node node, TemplateLine line, Ground ground)
    {
        Flow(node, line, Cell.Flow.Row, ground);
        var cell = node.Get<Cell>()!;
        cell.Even = true;
        cell.Gap = 6;
        cell.Height = line.Get("h", Theme.TabHeight);
    }

    static void Card(Node node, TemplateLine line, Ground ground) => Framed(node, line, "skin_card");
    static void Inset(Node node, TemplateLine line, Ground ground) => Framed(node, line, "skin_inset");

    static void Framed(Node node, TemplateLine line, string skin)
    {
        Picture(node, line.Sprite ?? skin);
        node.Get<Cell>()!.Pad = new(18, 14, 18, 14);
        Flow(node, line, Cell.Flow.Column, new((line.Sprite ?? skin).StartsWith("skin_plate")));
    }

    /// <summary>Fewer, a slider, more, and the number itself.</summary>
    static void Stepper(Node node, TemplateLine line, Ground ground)
    {
        const float Overhang = 8;   // the thumb reaches beyond the bar's ends
        var cell = node.Get<Cell>()!;
        cell.Lays = Cell.Flow.Row;
        cell.Gap = Theme.Gap + Overhang;
        cell.Across = -1;
        foreach (var place in (string[])["minus", "slider", "plus", "input"])
        {
            if (line.Slots.Find(s => s.Place == place) is not { } slot) continue;
            var part = new TemplateLine { Number = line.Number, Name = slot.Name, Box = place is "slider" or "input" ? place : "button",
                Text = slot.Text };
            if (place is "minus" or "plus")
            {
                part.Sprite = place;
                part.Values["w"] = "64";
                part.Values["h"] = "64";
            }
            if (place == "input") (part.Values["w"], _) = ("150", part.Flags.Add("number"));
            Add(node, part, ground);
        }
    }

    /// <summary>A line that is tapped anywhere, with a sliding switch at its end.</summary>
    static void Switch(Node node, TemplateLine line, Ground ground)
    {
        const float Wide = 100, High = 50;
        var cell = node.Get<Cell>()!;
        cell.MinHeight = Theme.Touch;
        Tappable(node);
        Flow(node, line, Cell.Flow.Row, ground);
        cell.Across = 0.5f;
        foreach (var slot in line.Slots.OrderBy(s => s.Place != "text"))
            if (slot.Place == "text")
            {
                var text = Child(node, slot.Name);
                text.Get<Cell>()!.Grow = 1;
                Write(text, slot.Text ?? "", line, ground);
            }
            else if (slot.Place == "slider")
            {
                var bar = Child(node, slot.Name, Wide, High).Add<ProgressBar>();
                Picture(bar.Node, "skin_bar");
                bar.Node.Get<Cell>()!.Lays = Cell.Flow.Stack;
                bar.Foreground = Picture(Child(bar.Node, "Foreground", covers: true), "skin_bar_green");
                // The thumb runs on a way of its own, so that it stays within the frame.
                bar.Background = Child(bar.Node, "Way", Wide - High, 4).Add<Widget>();
                bar.Thumb = new Node(line.Slots.Find(s => s.Place == "thumb")?.Name ?? "Thumb", bar.Node);
                Picture(bar.Thumb, "skin_thumb").Size = new(High + 2, High + 2);
            }
    }

    /// <summary>The strip of the player's stocks that many forms show at their top.</summary>
    static void Resources(Node node, TemplateLine line, Ground ground)
    {
        var cell = node.Get<Cell>()!;
        cell.Lays = Cell.Flow.Row;
        cell.Gap = 8;
        cell.Even = true;
        cell.Height = 56;
        foreach (var (box, label, button, icon) in ((string, string, string, string)[])
            [("Resource_Bread", "Label_Bread", "Button_ResourceBread", "bread"),
                ("Resource_Wood", "Label_Wood", "Button_ResourceWood", "wood"),
                ("Resource_Silver", "Label_Silver", "Button_ResourceSilver", "silver"),
                ("Resource_Gold", "Label_Cash", "Button_Gold", "gold")])
        {
            var stock = Child(node, box);
            Picture(stock, "skin_plate");
            var inner = stock.Get<Cell>()!;
            inner.Lays = Cell.Flow.Row;
            inner.Gap = 2;
            inner.Pad = new(6, 6, 5, 6);
            Picture(Child(stock, "Sprite_" + icon, 34, 34), icon);
            var value = Inside(stock, label, "0", line, new(true));
            value.FontSize = Theme.Small;
            Add(stock, new TemplateLine { Number = line.Number, Name = button, Box = "button", Sprite = "plus",
                Values = { ["w"] = "36", ["h"] = "36", ["look"] = "green" } }, ground);
            var change = Child(stock, "Label_UnitDamage", 100, 34);
            change.Get<Cell>()!.Fixed = new(0, 42);   // above the stock: what follows would hide it
            Picture(change, "skin_plate");
            var gain = Write(change, "", line, new(true));
            gain.Align = TextAlign.Center;
            gain.FontSize = Theme.Small;
            gain.Bold = true;
            change.On = false;
            if (icon == "gold") Picture(Child(stock, "Sprite_Goldbox", covers: true), "skin_glow").Node.On = false;
        }
        node.Add<TopResourceBar>();
    }

    /// <summary>A view that cuts off, and in it the node that bears the list's name.</summary>
    static void List(Node grid, TemplateLine line, Ground ground)
    {
        if (line.Has("varied"))
        {
            InView(grid, line, ContentKind.DynamicGrid);
            var varied = grid.Add<DynamicGrid>();
            (varied.RowName, varied.Gap) = (line.Values.GetValueOrDefault("row", ""), line.Get("gap", 8));
            return;
        }
        InView(grid, line, ContentKind.InfinityGrid);
        var list = grid.Add<InfinityGrid>()._serializeInfo;
        list.row = line.Values.GetValueOrDefault("row", "");
        list.cellWidth = line.Get("cell");
        list.cellHeight = line.Get("h");
        list.maxPerLine = (int)line.Get("cols", 1);
        list.gap = line.Get("gap", 8);
        list.centred = line.Has("centred");
        if (line.Has("across"))
        {
            list.arrangement = InfinityGrid.Arrangement.Horizontal;
            list.cellWidth = line.Get("cell", 200);
            list.cellHeight = 0;
        }
        if (line.Has("pages"))
        {
            list.arrangement = InfinityGrid.Arrangement.Horizontal;
            list.cellWidth = InfinityGrid.WholeView;
            list.cellHeight = 0;
            grid.Add<CenterOnChild>().NextPageThreshold = 40;
        }
        if (line.Has("one")) list.extensionWindow = SerializeInfo.ExtWndOpenOption.One;
        else if (line.Has("many")) list.extensionWindow = SerializeInfo.ExtWndOpenOption.Multi;
    }

    static void Sheet(Node grid, TemplateLine line, Ground ground) => InView(grid, line, ContentKind.Sheet);

    static void Scroll(Node view, TemplateLine line, Ground ground)
    {
        Clips(view, line, ContentKind.None);
        var content = Child(view, "Content");
        Flow(content, line, Cell.Flow.Column, ground);
        var cell = view.Get<Cell>()!;
        (cell.Lays, cell.Across) = (Cell.Flow.Column, -1);
    }

    static void InView(Node grid, TemplateLine line, ContentKind kind)
    {
        var view = Child(grid.Parent!, grid.Name + "_View", line.Get("w"), line.Get("height"));
        view.Get<Cell>()!.Grow = line.Get("grow");
        view.SiblingIndex = grid.SiblingIndex;
        grid.SetParent(view, keepWorld: false);
        Clips(view, line, kind);
        grid.Get<Cell>()!.Covers = true;
    }

    static void Clips(Node view, TemplateLine line, ContentKind kind)
    {
        var cell = view.Get<Cell>()!;
        if (cell.Height == 0 && cell.Grow == 0) (cell.Grow, cell.MinHeight) = (1, line.Get("min", 240));
        view.Add<Widget>().FitsCollider = true;
        var panel = view.Add<Panel>();
        (panel.IsClipping, panel.Softness) = (true, line.Has("vertical") ? new(0, 0) : new(0, 6));
        view.Add<ScrollView>().Content = kind;
    }
}
