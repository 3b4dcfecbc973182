namespace GaleHarbour.Engine;

/// <summary>Lets the player touch what the camera beside it shows: forms, and plates in the scene.</summary>
public sealed class UiCamera : Component
{
    /// <summary>The layers that touches reach; all that the camera draws unless it is set.</summary>
    [Template] public int? EventMask;

    public Camera Camera => Node.GetOrAdd<Camera>();
    internal int Touches => EventMask ?? Camera.Mask;

    /// <summary>The first one that is on: the camera of the forms.</summary>
    public static UiCamera? Main =>
        UiEvents.Now.Cameras.Find(c => c.Node.GetAbove<UiRoot>() != null) ?? UiEvents.Now.Cameras.FirstOrDefault();

    /// <summary>The foremost one that sees the layer.</summary>
    public static UiCamera? Of(int layer) =>
        UiEvents.Now.Cameras.FindAll(c => (c.Camera.Mask & 1 << layer) != 0).MaxBy(c => c.Camera.Depth);

    /// <summary>The touch whose press, drag, click or wheel is being told, or was told last.</summary>
    public static UiTouch Touch => UiEvents.Now.Touch;
    /// <summary>All that are down, the mouse included.</summary>
    public static IReadOnlyList<UiTouch> Down => UiEvents.Now.Down;
    /// <summary>Gets what no widget takes.</summary>
    public static Node? FallThrough { get => UiEvents.Now.FallThrough; set => UiEvents.Now.FallThrough = value; }
    /// <summary>Seconds in which nobody has seen yet what is new: more than lies between the taps of a double click.</summary>
    public const float Moment = 0.4f;
    /// <summary>The clock for such a moment: no frame moves it on by more than a little, since nobody sees anything new in it.</summary>
    public static double Looked => UiEvents.Now.Looked;
    /// <summary>Whether a tap at that pixel would be taken for one: what has just come there, or is about to go, takes none.</summary>
    public static bool TakesTap(Vector2 pixel) => UiEvents.Now.TakesTap(pixel);
    /// <summary>
    /// What the player has tapped on and on was as large as the screen: the next moment's taps were meant for it, and reach nothing.
    /// </summary>
    public static void SkipTaps() => UiEvents.Now.SkipsUntil = UiEvents.Now.Looked + Moment;
    /// <summary>What gets the keys, such as a text input.</summary>
    public static Node? Selected { get => OrNull(UiEvents.Now.Selected); set => UiEvents.Now.Select(value); }
    /// <summary>What lies under the mouse.</summary>
    public static Node? Hovered => OrNull(UiEvents.Now.Hovered);
    /// <summary>The foremost widget at a point of the screen, in pixels from the lower left.</summary>
    public static Node? At(Vector2 pixel) => UiEvents.Now.Hit(pixel, out _, out _);

    protected override void TurnedOn() => UiEvents.Now.Cameras.Add(this);
    protected override void TurnedOff() => UiEvents.Now.Cameras.Remove(this);
}
