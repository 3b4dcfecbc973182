namespace GaleHarbour.Engine;

/// <summary>What mouse, keys and fingers do in this frame. A click shorter than a frame is down and up in the same one.</summary>
public static class Input
{
    /// <summary>This frame's events in the order they came.</summary>
    public static IReadOnlyList<InputEvent> Events => Pending.Value<IReadOnlyList<InputEvent>>([]);
    public static IReadOnlyList<Touch> Touches => Pending.Value<IReadOnlyList<Touch>>([]);
    public static Vector2 MousePos => Pending.Value(Vector2.Zero);
    public static float Wheel => Pending.Value(0f);
    public static string Typed => Pending.Value("");
    /// <summary>What an input method is composing.</summary>
    public static string Composing => Pending.Value("");

    public static bool MouseDown(int button) => Pending.Value(false);
    public static bool MouseHeld(int button) => Pending.Value(false);
    public static bool MouseUp(int button) => Pending.Value(false);
    public static bool KeyDown(Key key) => Pending.Value(false);
    public static bool KeyHeld(Key key) => Pending.Value(false);
    public static bool KeyUp(Key key) => Pending.Value(false);
}
