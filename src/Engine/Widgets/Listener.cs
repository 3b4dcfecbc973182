namespace GaleHarbour.Engine;

/// <summary>One handler for each kind of event, for any node with a collider. Each handler is given the node.</summary>
public sealed class Listener : Component, IClicked, IPressed, IDragged, IDragEnded, IScrolled, IHovered, ISelected, ILongPressed
{
    public Action<Node>? Click, DragStart, DragEnd, LongPress, Submit;
    /// <summary>True when the press begins, false when it ends.</summary>
    public Action<Node, bool>? Press;
    public Action<Node, bool>? Hover, Select, Tooltip;
    /// <summary>The movement in pixels.</summary>
    public Action<Node, Vector2>? Drag;
    public Action<Node, float>? Scroll;
    public Action<Node, Key>? Key;

    /// <summary>Anything that belongs to the node's owner.</summary>
    public object? Data;

    /// <summary>The node's listener, made when it has none.</summary>
    public static Listener On(Node node) => node.GetOrAdd<Listener>();

    void IClicked.OnClick() { if (Working) Click?.Invoke(Node); }
    void IPressed.OnPress(bool down) { if (Working) Press?.Invoke(Node, down); }
    void IDragged.OnDrag(Vector2 delta) { if (Working) Drag?.Invoke(Node, delta); }
    void IDragEnded.OnDragEnd() { if (Working) DragEnd?.Invoke(Node); }
    void IScrolled.OnScroll(float delta) { if (Working) Scroll?.Invoke(Node, delta); }
    void IHovered.OnHover(bool over) { if (Working) Hover?.Invoke(Node, over); }
    void ISelected.OnSelect(bool selected) { if (Working) Select?.Invoke(Node, selected); }
    void ILongPressed.OnLongPress() { if (Working) LongPress?.Invoke(Node); }
}
