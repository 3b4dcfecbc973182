using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

/// <summary>
/// Widgets under a camera of 720 x 1280 pixels, used by mouse, finger and keys; places count from the middle of the screen.
/// </summary>
public class WidgetTests : InWorld
{
    readonly HeadlessBackend _machine = new();
    readonly Node _root;

    public WidgetTests()
    {
        Display.Backend = _machine;
        _root = new("UI Root");
        _root.Add<UiRoot>();
        _root.Add<Panel>();
        var eye = new Node("Camera", _root) { LocalPos = new(0, 0, -640) };
        var camera = eye.Add<Camera>();
        camera.Ortho = true;
        camera.HalfHeight = 1;
        camera.Near = 0.01f;
        camera.Far = 10;
        eye.Add<UiCamera>();
    }

    T Make<T>(float x, float y, float width, float height, int depth = 0, Node? parent = null) where T : Widget, new()
    {
        var widget = new Node(typeof(T).Name, parent ?? _root) { LocalPos = new(x, y, 0) }.Add<T>();
        widget.Size = new(width, height);
        widget.Depth = depth;
        widget.FitsCollider = true;
        return widget;
    }

    static Vector2 Pixel(float x, float y) => new(360 + x, 640 + y);

    void Send(InputKind kind, float x, float y)
    {
        _machine.Send(new(kind, Pixel(x, y)));
        Frames();
    }

    void Tap(float x, float y)
    {
        Send(InputKind.PointerMoved, x, y);
        _machine.Send(new(InputKind.PointerDown, Pixel(x, y)));
        Send(InputKind.PointerUp, x, y);
    }

    void Drag(float fromX, float fromY, float toX, float toY, int steps = 8)
    {
        Send(InputKind.PointerMoved, fromX, fromY);
        Send(InputKind.PointerDown, fromX, fromY);
        for (var i = 1; i <= steps; i++) Send(InputKind.PointerMoved, fromX + (toX - fromX) * i / steps, fromY + (toY - fromY) * i / steps);
        Send(InputKind.PointerUp, toX, toY);
    }

    void Key(Key key)
    {
        _machine.Send(new(InputKind.KeyDown, Key: key));
        _machine.Send(new(InputKind.KeyUp, Key: key));
        Frames();
    }

    void Type(string text)
    {
        _machine.Send(new(InputKind.Text, Text: text));
        Frames();
    }

    [Fact]
    public void A_tap_reaches_the_foremost_widget_and_what_no_widget_takes_falls_through()
    {
        var got = new List<string>();
        void Listen(Widget widget, string name)
        {
            widget.Node.Name = name;
            Listener.On(widget.Node).Click = node => got.Add(node.Name);
        }
        Listen(Make<Widget>(0, 0, 200, 200, depth: 5), "low");
        Listen(Make<Widget>(50, 0, 100, 100, depth: 9), "high");
        var window = new Node("Window", _root).Add<Panel>();
        window.Depth = 10;
        window.IsClipping = true;
        window.BaseClip = new(0, 200, 100, 100);
        Listen(Make<Widget>(0, 200, 400, 100, parent: window.Node), "clipped");
        var scene = new Node("Scene");
        Listener.On(scene).Click = node => got.Add(node.Name);
        UiCamera.FallThrough = scene;

        var sheet = Make<Sprite>(-200, -200, 100, 100, depth: 20);
        Listen(sheet, "sheet");
        Listen(Make<Widget>(-200, -200, 20, 20), "under the hole");
        sheet.Hole = new(-10, -10, 20, 20);

        Tap(50, 0);
        Tap(-50, 0);
        Tap(-200, -200);
        Tap(-220, -200);
        Tap(20, 220);
        Tap(120, 200);     // outside the clip
        Tap(-300, -500);
        Drag(50, 0, 90, 0);   // no tap

        Assert.Equal(["high", "low", "under the hole", "sheet", "clipped", "Scene", "Scene"], got);
    }

    [Fact]
    public void A_plate_in_the_scene_is_tapped_through_the_scene_s_own_camera_where_no_form_covers_it()
    {
        var eye = new Node("C4") { LocalPos = new(30, 40, -30) };
        eye.LookAt(default);
        var camera = eye.Add<Camera>();
        (camera.Depth, camera.Mask) = (-1, 1 << 4);
        eye.Add<UiCamera>();
        var plate = new Node("Plate") { LocalPos = new(2, 3, 0), LocalScale = new(0.033f), LocalRot = eye.Rot };
        plate.Add<Panel>();
        var taps = 0;
        Listener.On(Make<Sprite>(20, 0, 160, 60, parent: plate).Node).Click = _ => taps++;
        plate.SetLayerDeep(4);

        var seen = camera.WorldToScreen(plate.ToWorld(new(80, 10, 0)));
        Tap(seen.X - 360, seen.Y - 640);
        Assert.Equal(1, taps);
        Make<Widget>(0, 0, 720, 1280);
        Tap(seen.X - 360, seen.Y - 640);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void A_disabled_button_takes_no_taps_and_one_that_fires_on_press_fires_once()
    {
        var face = Make<Sprite>(0, 0, 100, 60);
        var button = face.Node.Add<Button>();
        int calls = 0, clicks = 0;
        button.Clicks.Add(() => calls++);
        Listener.On(face.Node).Click = _ => clicks++;
        Tap(0, 0);
        button.Enabled = false;
        Tap(0, 0);
        Assert.Equal((1, 1, Button.State.Disabled), (calls, clicks, button.Now));
        face.Color = Color.Red;   // while it is greyed
        button.Enabled = true;
        button.ClickOption = Button.ClickAt.OnPress;
        Tap(0, 0);
        Tap(300, 300);
        Assert.Equal((2, Color.Red), (calls, face.Color));
    }

    [Fact]
    public void Holding_is_a_long_press_and_no_tap()
    {
        var calls = new List<string>();
        var listener = Listener.On(Make<Widget>(0, 0, 100, 100).Node);
        listener.LongPress = _ => calls.Add("long");
        listener.Click = _ => calls.Add("click");
        Send(InputKind.PointerDown, 0, 0);
        Frames(32);
        Send(InputKind.PointerUp, 0, 0);
        Assert.Equal(["long"], calls);
    }

    ScrollView List(int rows)
    {
        var view = new Node("List", _root).Add<ScrollView>();
        view.Panel.IsClipping = true;
        view.Panel.BaseClip = new(0, 0, 400, 400);
        view.Panel.Depth = 1;
        for (var i = 0; i < rows; i++) Make<Widget>(0, 150 - i * 100, 400, 100, parent: view.Node);
        return view;
    }

    [Fact]
    public void A_list_follows_the_finger_glides_on_and_springs_back_at_its_ends()
    {
        var view = List(20);
        Frames();
        Drag(0, -100, 0, 100);
        var released = view.Node.LocalPos.Y;
        Assert.InRange(released, 190, 330);
        Frames(100);
        var rested = view.Node.LocalPos.Y;
        Assert.InRange(rested, released + 20, 1600);
        Assert.Equal(-rested, view.Panel.ClipOffset.Y, 0.01f);   // the view stays where it is

        for (var i = 0; i < 12; i++) Drag(0, -180, 0, 180, steps: 3);
        Frames(150);
        Assert.Equal(1600, view.Node.LocalPos.Y, 1f);

        _machine.Send(new(InputKind.Wheel, Pixel(0, 0), Amount: 3));
        Frames(60);
        Assert.Equal(1600 - 3 * view.WheelStep, view.Node.LocalPos.Y, 2f);
        view.ResetPosition();
        Assert.Equal(0, view.Node.LocalPos.Y, 1f);
    }

    [Fact]
    public void The_wheel_turns_a_list_between_two_rows_too_however_far_it_has_come()
    {
        const int Tenth = 10, Middle = 850;
        var view = List(20);
        var ground = view.Node.Add<Widget>();
        (ground.Size, ground.FitsCollider) = (new(400, 400), true);
        view.Node.Kids[Tenth].On = false;
        Frames();
        view.MoveRelative(new(0, Middle, 0));
        _machine.Send(new(InputKind.Wheel, Pixel(0, 0), Amount: 1));
        Frames(60);
        Assert.Equal(Middle - view.WheelStep, view.Node.LocalPos.Y, 2f);
    }

    [Fact]
    public void A_touch_that_stops_a_gliding_list_taps_nothing()
    {
        var view = List(40);
        var taps = 0;
        foreach (var row in view.Node.Kids) Listener.On(row).Click = _ => taps++;
        Frames();
        Drag(0, -150, 0, 150, steps: 3);
        Tap(0, 0);
        Assert.Equal(0, taps);
        Frames(60);
        Tap(0, 0);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void Pages_come_to_rest_in_the_middle_and_a_flick_turns_one()
    {
        var view = new Node("Pages", _root).Add<ScrollView>();
        view.Movement = ScrollView.Ways.Horizontal;
        view.Panel.IsClipping = true;
        view.Panel.BaseClip = new(0, 0, 400, 200);
        var pages = new Node("Grid", view.Node);
        for (var i = 0; i < 5; i++) Make<Widget>(i * 400, 0, 400, 200, parent: pages);
        var center = pages.Add<CenterOnChild>();
        center.NextPageThreshold = 30;
        Frames(60);

        int Page() => center.Centered!.SiblingIndex;
        Drag(100, 0, 20, 0, steps: 3);
        Frames(60);
        Assert.Equal((1, -400f), (Page(), view.Node.LocalPos.X));
        Drag(0, 0, 20, 0);         // too short for a flick
        Frames(60);
        Assert.Equal((1, -400f), (Page(), view.Node.LocalPos.X));
        Drag(150, 0, -150, 0, steps: 40);   // slowly, but over the middle
        Frames(60);
        Assert.Equal((2, -800f), (Page(), view.Node.LocalPos.X));
        Drag(-100, 0, 0, 0, steps: 3);
        Frames(3);
        view.Node.LocalPos += new Vector3(0, 15, 0);   // the form is laid out anew on the way
        Frames(60);
        Assert.Equal((1, new(-400, 15, 0)), (Page(), view.Node.LocalPos));

        // A notch of the wheel turns one, too, in whatever order they lie in the tree; beyond the last there is none
        pages.Kids[0].SiblingIndex = 4;
        foreach (var (steps, at) in ((float, float)[])[(-1, -800), (-0.5f, -800), (-0.5f, -1200), (-1, -1600), (-1, -1600), (1, -1200)])
        {
            _machine.Send(new(InputKind.Wheel, Pixel(0, 0), Amount: steps));
            Frames(60);
            Assert.Equal(at, view.Node.LocalPos.X);
        }
    }

    [Fact]
    public void A_word_that_is_written_smaller_to_fit_takes_no_second_line()
    {
        var cell = new Node("Name").Add<Cell>();
        var label = cell.Node.Add<Label>();
        (label.Text, label.FontSize, label.Overflow) = ("Whalebone", 20, Overflow.Shrink);
        Assert.InRange(cell.HeightFor(90), 1, cell.HeightFor(200));
    }

    [Fact]
    public void A_row_that_runs_across_leaves_drags_up_and_down_to_the_list_around_it()
    {
        var view = List(20);
        var row = new Node("Cards", view.Node).Add<ScrollView>();
        row.Movement = ScrollView.Ways.Horizontal;
        row.Panel.IsClipping = true;
        row.Panel.BaseClip = new(0, 0, 400, 100);
        row.Panel.Depth = 2;
        for (var i = 0; i < 8; i++) Make<Widget>(i * 100 - 150, 0, 100, 100, parent: row.Node);
        Frames();
        Drag(0, 0, 0, 60);
        Assert.True(view.Node.LocalPos.Y > 50 && row.Node.LocalPos.X == 0);
        Frames(100);
        view.ResetPosition();
        Drag(0, 0, -80, 10);
        Assert.True(view.Node.LocalPos.Y < 1 && row.Node.LocalPos.X < -50);
    }

    [Fact]
    public void A_list_that_fits_stays_and_a_slider_in_it_keeps_its_drags()
    {
        var view = List(3);
        Frames();
        Drag(0, 0, 0, 150);
        Frames(60);
        Assert.Equal(0, view.Node.LocalPos.Y);

        var slider = Make<Sprite>(0, 0, 200, 40, depth: 3, parent: view.Node).Node.Add<Slider>();
        (slider.Background, slider.Steps) = (slider.Node.Get<Sprite>(), 5);
        var finished = 0;
        slider.DragFinished.Add(() => finished++);
        Drag(-100, 0, 52, 0);
        Assert.Equal((0.75f, 1), (slider.Value, finished));

        slider.Value = 0;
        var thumb = Make<Sprite>(-100, 0, 40, 40, depth: 4, parent: slider.Node);
        thumb.Node.Add<SliderThumb>();
        slider.Thumb = thumb.Node;
        Drag(-115, 0, 52, 0);   // from beside the bar
        Assert.Equal(0.75f, slider.Value);
        slider.Node.Get<Sprite>()!.Width = 400;   // the window has become wider
        Frames();
        Assert.Equal(100, thumb.Node.LocalPos.X);
    }

    [Fact]
    public void A_choice_is_taken_from_the_list_and_a_tap_elsewhere_closes_it()
    {
        var list = Make<Sprite>(0, 300, 200, 60).Node.Add<PopupList>();
        list.Items = ["North", "South", "West"];
        var changes = 0;
        list.Changes.Add(() => changes++);
        Tap(0, 300);
        Assert.True(list.IsOpen);
        Tap(-300, -300);
        Assert.False(list.IsOpen);
        Tap(0, 300);
        Tap(0, 270 - 6 - 8 - 1.5f * list.RowHeight);
        Assert.Equal(("South", 1, false), (list.Value, changes, list.IsOpen));
    }

    TextInput Input(int limit = 0, int maxLines = 1)
    {
        var label = Make<Label>(0, 0, 300, maxLines == 1 ? 40 : 120);
        label.Overflow = Overflow.Clamp;
        label.MaxLines = maxLines;
        label.Text = "Name your ship";
        label.Pivot = Pivot.Left;
        var input = label.Node.Add<TextInput>();
        (input.Label, input.CharacterLimit) = (label, limit);
        Frames();
        return input;
    }

    [Fact]
    public void Typing_selecting_and_pasting_change_the_text()
    {
        var input = Input(limit: 10);
        int changes = 0, submits = 0;
        input.Changes.Add(() => changes++);
        input.Submits.Add(() => submits++);
        Tap(0, 0);
        Type("Gale");
        _machine.Send(new(InputKind.Compose, Text: "하"));
        Frames();
        Assert.Equal(("Gale", "Gale하"), (input.Value, input.Label!.Text));
        _machine.Send(new(InputKind.Compose));
        Type("항");
        Key(Engine.Key.Left);
        _machine.Clipboard = "\r\n\u0007\uD83D1234567890";
        _machine.Send(new(InputKind.KeyDown, Key: Engine.Key.Control));
        Key(Engine.Key.V);
        Assert.Equal("Gale 1234항", input.Value);   // cut to the limit, no control signs, no half characters
        Key(Engine.Key.A);
        Key(Engine.Key.X);
        Assert.Equal(("", "Gale 1234항"), (input.Value, _machine.Clipboard));
        _machine.Send(new(InputKind.KeyUp, Key: Engine.Key.Control));
        Key(Engine.Key.Enter);
        Key(Engine.Key.Escape);
        Assert.Equal((1, false, "Name your ship"), (submits, input.IsSelected, input.Label.Text));
        Assert.Equal(4, changes);
    }

    [Fact]
    public void Words_are_passed_erased_and_marked_whole_and_Tab_leads_to_the_next_text()
    {
        _root.Add<Panel>();
        var (input, other) = (Input(), Input());
        other.Node.LocalPos = new(0, 200, 0);
        input.IsSelected = true;
        Type("Two old crabs");
        _machine.Send(new(InputKind.KeyDown, Key: Engine.Key.Control));
        Key(Engine.Key.Left);
        Key(Engine.Key.Left);
        Key(Engine.Key.Backspace);
        Assert.Equal("old crabs", input.Value);
        _machine.Send(new(InputKind.KeyUp, Key: Engine.Key.Control));
        Tap(60, 0);
        Tap(60, 0);
        Assert.Equal("crabs", input.GetSelection());
        Key(Engine.Key.Tab);
        Type("Ann");
        Key(Engine.Key.Tab);
        Assert.Equal(("old crabs", "Ann", true), (input.Value, other.Value, input.IsSelected));
    }

    [Theory]
    [InlineData(TextInput.Validation.Integer, "-12-3a", "-123")]
    [InlineData(TextInput.Validation.Float, "1.2.3", "1.23")]
    [InlineData(TextInput.Validation.Username, "AbC_9", "abc9")]
    [InlineData(TextInput.Validation.Name, " jOHN o'neil'", "John O'neil")]
    [InlineData(TextInput.Validation.Filename, "a/b:c?", "abc?")]
    public void Each_kind_of_text_takes_only_its_characters(TextInput.Validation kind, string typed, string expected)
    {
        var input = Input();
        input.Validates = kind;
        input.Value = typed;
        Assert.Equal(expected, input.Value);
    }

    [Fact]
    public void A_pasted_book_is_kept_but_only_the_part_around_the_caret_is_shown()
    {
        foreach (var lines in new[] { 1, 0 })
        {
            var input = Input(maxLines: lines);
            input.IsSelected = true;
            input.Insert(string.Concat(Enumerable.Repeat("anchors aweigh \n", 100_000 / 16)));
            Assert.Equal(100_000, input.Value.Length);
            Assert.InRange(input.Label!.Text.Length, 10, 3000);
            Key(Engine.Key.PageUp);
            Type("X");
            Assert.StartsWith("Xanchors", input.Label.Text);
            input.Node.DestroyNow();
        }
    }

    [Fact]
    public void A_clone_has_the_template_s_looks_and_none_of_its_listeners()
    {
        var label = Make<Label>(0, 0, 200, 40);
        label.Text = "Row";
        var frame = Make<Sprite>(0, 0, 10, 10, parent: label.Node);
        frame.AnchorTo(label.Node, -8, -4, -8, -4);
        Listener.On(label.Node).Click = _ => Assert.Fail("the template's");
        var copy = label.Node.Clone(_root);
        copy.Get<Label>()!.Width = 300;
        copy.Kids[0].Get<Sprite>()!.UpdateAnchors();
        Assert.Equal("Row", copy.Get<Label>()!.Text);
        Assert.Equal(new(316, 48), copy.Kids[0].Get<Sprite>()!.Size);
        Assert.Equal(new(216, 48), frame.Size);
        Assert.Null(copy.Get<Listener>()!.Click);
    }
}
