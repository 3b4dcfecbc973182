namespace GaleHarbour.Engine;

public enum InputKind
{
    PointerMoved, PointerDown, PointerUp, Wheel,
    TouchMoved, TouchDown, TouchUp,
    KeyDown, KeyUp,
    /// <summary>Typed and finished text.</summary>
    Text,
    /// <summary>Text that an input method is still composing; empty when it is done.</summary>
    Compose,
    /// <summary>The window came to the front or left it: Id is 1 or 0.</summary>
    Focus,
    /// <summary>The player closes the window.</summary>
    Close,
}

/// <summary>
/// Something the player did, in the order in which it happened. Points are pixels from the lower left corner, y up, as everywhere on the
/// screen.
/// </summary>
/// <param name="Id">Mouse button (0 left, 1 right, 2 middle), finger, or the caret's place within composed text.</param>
/// <param name="Amount">Steps of the wheel, away from the player positive.</param>
public readonly record struct InputEvent(InputKind Kind, Vector2 At = default, int Id = 0, Key Key = Key.None, string Text = "",
    float Amount = 0);
