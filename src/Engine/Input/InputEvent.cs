namespace GaleHarbour.Engine;

public enum InputKind
{
    MouseMove, MouseDown, MouseUp, Wheel,
    KeyDown, KeyUp,
    /// <summary>Typed characters, finished.</summary>
    Text,
    /// <summary>Characters that an input method is still composing; empty when it has ended.</summary>
    Compose,
    TouchDown, TouchMove, TouchUp,
}

/// <summary>One thing the window reports.</summary>
/// <param name="Pos">Pixels from the lower left corner.</param>
/// <param name="Button">The mouse button (0 left, 1 right, 2 middle), the finger of a touch, or the caret of a composition.</param>
public readonly record struct InputEvent(InputKind Kind, Vector2 Pos = default, int Button = 0, Key Key = Key.None, float Wheel = 0, string Text = "");
