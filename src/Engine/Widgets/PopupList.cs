/*
 * Lets the player choose one text from a list that exists only while it is open. A click builds a
 * panel below this node with one row for each item; clicking a row closes the list and passes its
 * text to Set, which updates the label and runs Changes. Frame watches the selected node and
 * closes the list once the selection leaves this node and its children.
 */
namespace GaleHarbour.Engine;

/// <summary>Opens a list of choices below itself when it is tapped.</summary>
public class PopupList : Component, IClicked
{
    [Template] string _value = "";
    [Template] public List<string> Items = [];
    /// <summary>Shows the choice.</summary>
    [Template] public Label? Label;
    [Template] public SpriteAtlas? Atlas;
    [Template] public string BackgroundSprite = "", HighlightSprite = "";
    [Template] public Color TextColor = Color.White;
    [Template] public float RowHeight = 56;

    Node? _list;

    public Calls Changes { get; } = new();
    public bool IsOpen => Ok(_list);

    public string Value { get => _value; set => Set(value); }

    /// <summary>
    /// Setting the same value again does nothing. The value and label change before the listeners
    /// run, so these read the new choice.
    /// </summary>
    public void Set(string value, bool notify = true)
    {
        if (_value == value) return;
        _value = value;
        if (Ok(Label)) Label.Text = value;
        if (notify) Changes.Run();
    }

    public void OnClick()
    {
        if (!Working) return;
        if (IsOpen) Close();
        else Open();
    }

    /// <summary>Whoever turns to something else closes the list.</summary>
    protected override void Frame()
    {
        if (!IsOpen) return;
        // Rows are nodes below this one, so selecting something inside the list keeps it open.
        for (var at = UiCamera.Selected; at != null; at = at.Parent)
            if (at == Node) return;
        Close();
    }

    public void Open()
    {
        if (Items.Count == 0 || Widget.BoundsOf(Node, Node, below: false) is not { } own) return;
        // Without this, Frame would close a list opened by code while something else is selected.
        UiCamera.Selected = Node;
        _list = new("Drop-down List", Node) { Layer = Node.Layer };
        var panel = _list.Add<Panel>();
        panel.SortingOrder = (Node.GetAbove<Panel>()?.SortingOrder ?? 0) + 1;   // in front of all, whatever stands around the button
        var back = _list.Add<Sprite>();
        back.Pivot = Pivot.Top;
        // The 16 is 8 above and 8 below the rows: three rows of 56 make 184.
        back.Size = new(own.Width, Items.Count * RowHeight + 16);
        back.Atlas = Atlas;
        back.SpriteName = BackgroundSprite;
        // Hangs 6 below the button; moved above, its lower edge stands 6 over the button.
        _list.LocalPos = new(own.Center.X, own.Y - 6, 0);
        // Above when the window ends below.
        if (Node.GetAbove<UiRoot>() is { } root && root.Node.ToLocal(_list.ToWorld(new(0, -back.Height, 0))).Y < root.Band.Y)
            _list.LocalPos += new Vector3(0, own.Height + back.Height + 12, 0);
        for (var i = 0; i < Items.Count; i++) Row(Items[i], i, own.Width - 16);
    }

    void Row(string item, int index, float width)
    {
        var row = new Node(item, _list) { Layer = Node.Layer };
        row.LocalPos = new(0, -8 - (index + 0.5f) * RowHeight, 0);
        var room = row.Add<Widget>();
        (room.Size, room.FitsCollider) = (new(width, RowHeight), true);
        var light = new Node("Highlight", row) { Layer = Node.Layer }.Add<Sprite>();
        light.Size = room.Size;
        light.Depth = 1;
        light.Atlas = Atlas;
        light.SpriteName = HighlightSprite;
        light.Alpha = item == _value ? 1 : 0;
        var text = new Node("Label", row) { Layer = Node.Layer }.Add<Label>();
        text.Size = new(width - 24, RowHeight);
        text.Depth = 2;
        text.Text = item;
        text.Color = TextColor;
        text.MarkupOn = false;
        text.FontSize = Label?.FontSize ?? 22;
        var listener = Listener.On(row);
        // The row of the current value stays lit when the pointer leaves.
        listener.Hover = (_, over) => light.Alpha = over || item == _value ? 1 : 0;
        listener.Click = _ =>
        {
            // Closes first, so that listeners to Changes find the list already gone.
            Close();
            Set(item);
        };
    }

    public void Close()
    {
        OrNull(_list)?.Destroy();
        _list = null;
    }

    /// <summary>
    /// Set writes the label only on a change, so a value held from the start is shown here.
    /// </summary>
    protected override void FirstFrame()
    {
        if (Ok(Label) && _value != "") Label.Text = _value;
    }

    protected override void TurnedOff() => Close();
}
