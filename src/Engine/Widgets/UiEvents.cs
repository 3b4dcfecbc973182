namespace GaleHarbour.Engine;

/// <summary>Turns what mouse, fingers and keys do into calls of what lies under them.</summary>
sealed partial class UiEvents
{
    const float TapMouse = 4, TapFinger = 14, LongPress = 0.5f;

    static readonly PerWorld<UiEvents> _now = new(() => new());
    public static UiEvents Now => _now.Value;

    public readonly List<UiCamera> Cameras = [];
    public readonly List<UiTouch> Down = [];
    public UiTouch Touch;
    public Node? Selected, Hovered, FallThrough;

    readonly List<Hit> _hits = [];
    readonly UiTouch _mouse = new(-1);
    UiTouch? _resting;
    double _restsSince;
    bool _tells;   // a tooltip is shown

    UiEvents()
    {
        Touch = _mouse;
        Loop.At(Phase.Input, Run);
    }

    /// <summary>Takes this frame's input, in the order in which it came.</summary>
    void Run()
    {
        Looked += Math.Min(Clock.RawDelta, LongestLook);
        if (!Display.Backend.Draws) PanelList.Now.KeepPlaces();
        Follow(_place);
        for (var i = 0; i < Input.Events.Count; i++) Take(Input.Events[i]);
        for (var i = 0; i < Down.Count; i++) Hold(Down[i]);
        if (Input.Events.Count > 0) Follow(_pointer);
        Hover();
    }

    void Take(in InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.PointerMoved: Move(_mouse, e.At); break;
            case InputKind.PointerDown when e.Id == 0: Press(_mouse, e.At); break;
            case InputKind.PointerUp when e.Id == 0: Release(_mouse, e.At); break;
            case InputKind.TouchDown: Press(new(e.Id), e.At); break;
            case InputKind.TouchMoved: if (Finger(e.Id) is { } moved) Move(moved, e.At); break;
            case InputKind.TouchUp: if (Finger(e.Id) is { } up) Release(up, e.At); break;
            case InputKind.Wheel: Wheel(e.At, e.Amount); break;
            case InputKind.Text or InputKind.Compose or InputKind.KeyDown:
                if (!Ok(Selected)) break;
                if (Selected.Get<TextInput>() is { Working: true } input) input.Take(e);
                else if (e.Kind == InputKind.KeyDown && Selected.Get<Listener>() is { Working: true } listener)
                {
                    listener.Key?.Invoke(Selected, e.Key);
                    if (e.Key == Key.Enter) listener.Submit?.Invoke(listener.Node);
                }
                break;
        }
    }

    UiTouch? Finger(int id) => Down.Find(t => t.Id == id);

    void Press(UiTouch touch, Vector2 at)
    {
        if (touch.IsDown) Release(touch, at);
        Follow(_pointer = at);
        Touch = touch;
        touch.At = at;
        touch.Start = at;
        touch.Delta = default;
        touch.PressTime = Clock.RealNow;
        touch.IsDown = true;
        touch.IsDragging = false;
        touch.NoTap = false;
        touch.Clicks = true;
        Down.Add(touch);
        Look(touch);
        touch.Pressed = touch.Over;
        Select(touch.Pressed == FallThrough ? null : touch.Pressed);
        touch.Scrolls = touch.Pressed == null ? null : ScrollView.Above(touch.Pressed);
        touch.NoTap = touch.Scrolls is { IsGliding: true } || IsNew(at) || !TakesTaps(touch.Pressed);
        touch.Meaning = touch.Pressed == null ? 0 : MeaningOf(touch.Pressed);
        touch.Pressed?.Tell<IPressed>(static c => c.OnPress(true));
        touch.Scrolls?.Press(true);
    }

    void Move(UiTouch touch, Vector2 at)
    {
        touch.Delta = at - touch.At;
        touch.At = _pointer = at;
        if (!touch.IsDown || touch.Delta == default) return;
        Touch = touch;
        if (!touch.IsDragging)
        {
            if (touch.TotalDrag.Length() < (touch.Id < 0 ? TapMouse : TapFinger)) return;
            touch.IsDragging = true;
            touch.Delta = touch.TotalDrag;
            if (Ok(touch.Pressed)) touch.Pressed.Get<Listener>()?.DragStart?.Invoke(touch.Pressed);
            if (Ok(touch.Scrolls) && Ok(touch.Pressed) && ScrollView.Above(touch.Pressed, touch.TotalDrag) is { } other
                && other != touch.Scrolls)
            {
                touch.Scrolls.Press(false);
                touch.Scrolls = other;
                other.Press(true);
            }
        }
        if (Ok(touch.Pressed)) touch.Pressed.Tell<IDragged>(static c => c.OnDrag(Now.Touch.Delta));
        if (Ok(touch.Scrolls)) touch.Scrolls.Drag();
    }

    void Release(UiTouch touch, Vector2 at)
    {
        Move(touch, at);
        if (!touch.IsDown) return;
        Follow(at);
        Touch = touch;
        touch.Delta = default;
        touch.IsDown = false;
        Down.Remove(touch);
        Look(touch);
        if (touch.IsDragging && Ok(touch.Pressed)) touch.Pressed.Tell<IDragEnded>(static c => c.OnDragEnd());
        if (Ok(touch.Pressed)) touch.Pressed.Tell<IPressed>(static c => c.OnPress(false));
        if (Ok(touch.Scrolls)) touch.Scrolls.Press(false);
        if (!touch.IsDragging && !touch.NoTap && Ok(touch.Pressed) && (touch.Over == touch.Pressed || HasSlipped(touch))
            && MeaningOf(touch.Pressed) == touch.Meaning && TakesTaps(touch.Pressed)
            && touch.Pressed.Get<Button>() is not { Enabled: false })
        {
            KeepSign(touch.Pressed, at);
            touch.Pressed.Tell<IClicked>(static c => c.OnClick());
        }
        (touch.Pressed, touch.Scrolls) = (null, null);
    }

    /// <summary>The finger has kept still, but the list below it has changed and moved the pressed row away.</summary>
    static bool HasSlipped(UiTouch touch) =>
        Ok(touch.Scrolls) && touch.Pressed!.OnInScene && touch.Over?.GetAbove<ScrollView>() == touch.Scrolls;

    void Hold(UiTouch touch)
    {
        if (touch.NoTap || touch.IsDragging || Clock.RealNow - touch.PressTime < LongPress || !Ok(touch.Pressed)) return;
        Touch = touch;
        var takes = false;
        for (var i = 0; i < touch.Pressed.Parts.Count; i++)
            takes |= touch.Pressed.Parts[i] is ILongPressed and not Listener { LongPress: null };
        if (!takes) return;
        touch.NoTap = true;
        touch.Pressed.Tell<ILongPressed>(static c => c.OnLongPress());
    }

    void Wheel(Vector2 at, float amount)
    {
        _mouse.At = at;
        Look(_mouse);
        Touch = _mouse;
        if (_mouse.Over == null) return;
        _wheel = amount;
        _mouse.Over.Tell<IScrolled>(static c => c.OnScroll(Now._wheel));
        ScrollView.Above(_mouse.Over, Vector2.UnitY)?.Scroll(amount);
    }
    float _wheel;

    void Hover()
    {
        if (!_mouse.IsDown) Look(_mouse);
        var over = _mouse.IsDown ? Hovered : _mouse.Over == FallThrough ? null : _mouse.Over;
        if (over != Hovered)
        {
            var before = Hovered;
            Hovered = over;
            if (Ok(before)) before.Tell<IHovered>(static c => c.OnHover(false));
            over?.Tell<IHovered>(static c => c.OnHover(true));
        }
        Rest();
    }

    /// <summary>A mouse that rests, or a finger that is held, asks for the tooltip; moving on ends it.</summary>
    void Rest()
    {
        var touch = Down.Count > 0 ? Down[0] : _mouse;
        var still = touch == _resting && touch.Delta == default && !touch.IsDragging;
        touch.Delta = default;
        if (!still)
        {
            (_resting, _restsSince) = (touch, Clock.RealNow);
            ShowTip(false);
        }
        else if (!_tells && Clock.RealNow - _restsSince >= LongPress) ShowTip(true);
    }

    Node? _tipFor;

    void ShowTip(bool on)
    {
        if (_tells == on) return;
        _tells = on;
        if (on) _tipFor = _resting!.IsDown ? _resting.Pressed : _resting.Over;
        if (Ok(_tipFor)) _tipFor.Get<Listener>()?.Tooltip?.Invoke(_tipFor, on);
    }

    public void Select(Node? node)
    {
        if (node == Selected) return;
        var before = Selected;
        Selected = node;
        if (Ok(before)) before.Tell<ISelected>(static c => c.OnSelect(false));
        if (node != null && Selected == node) node.Tell<ISelected>(static c => c.OnSelect(true));
    }

    void Look(UiTouch touch)
    {
        touch.Over = Hit(touch.At, out var camera, out var point) ?? OrNull(FallThrough);
        (touch.Camera, touch.Point) = (camera, point);
    }

    readonly record struct Place(int Sorting, int Depth, int Widget, float Distance) : IComparable<Place>
    {
        public int CompareTo(Place other) =>
            Sorting != other.Sorting ? Sorting.CompareTo(other.Sorting) : Depth != other.Depth ? Depth.CompareTo(other.Depth) :
            Widget != other.Widget ? Widget.CompareTo(other.Widget) : other.Distance.CompareTo(Distance);
    }

    /// <summary>The foremost collider of a form at that pixel, as the last camera to draw sees it.</summary>
    /// <param name="covers">Takes what only keeps touches away, too.</param>
    public Node? Hit(Vector2 pixel, out Camera? camera, out Vector3 point, bool covers = true)
    {
        (camera, point) = (null, default);
        for (var i = 1; i < Cameras.Count; i++)
            for (var k = i; k > 0 && Cameras[k - 1].Camera.Depth < Cameras[k].Camera.Depth; k--)
                (Cameras[k - 1], Cameras[k]) = (Cameras[k], Cameras[k - 1]);
        foreach (var ui in Cameras)
        {
            if (!ui.Camera.Working || !ui.Camera.Area.Contains(pixel)) continue;
            _hits.Clear();
            Picker.CastAll(ui.Camera.ScreenRay(pixel), ui.Camera.Far, ui.Touches, _hits);
            Place first = default;
            Node? found = null;
            foreach (var hit in _hits)
            {
                var node = hit.Collider.Node;
                if (node.GetAbove<Panel>() is not { } panel || !panel.IsVisible(hit.Point)) continue;
                var widget = node.Get<Widget>();
                if (widget != null && (widget.FinalAlpha < 0.004f || widget.IsHole(hit.Point))) continue;
                var place = new Place(panel.SortingOrder, panel.Depth, panel.PlaceOf(node, widget), hit.Distance);
                if (found != null && place.CompareTo(first) <= 0 || !covers && node.GetAbove<ITapTaker>() is { IsCover: true }) continue;
                found = node;
                first = place;
                point = hit.Point;
            }
            if (found == null) continue;
            camera = ui.Camera;
            return found;
        }
        return null;
    }
}
