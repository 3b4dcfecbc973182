using System.Runtime.InteropServices;

namespace GaleHarbour.Engine;

/// <summary>
/// What mouse, keys and fingers do in this frame, in pixels from the lower left. A click shorter than a frame is down and up in the same
/// one.
/// </summary>
public static class Input
{
    /// <summary>What one button or key does: it may go down and up within a frame.</summary>
    record struct Press(bool Held, bool Down, bool Up);

    sealed class State
    {
        public readonly List<InputEvent> Events = [];
        public readonly List<Touch> Touches = [];
        public readonly Press[] Buttons = new Press[8];
        public readonly Press[] Keys = new Press[Enum.GetValues<Key>().Length];
        public Vector2 Mouse;
        public float Wheel;
        public string Typed = "";
    }

    static readonly PerWorld<State> _state = new(() => new());

    /// <summary>This frame's events in the order they came.</summary>
    public static IReadOnlyList<InputEvent> Events => _state.Value.Events;
    public static IReadOnlyList<Touch> Touches => _state.Value.Touches;
    public static Vector2 MousePos => _state.Value.Mouse;
    /// <summary>Steps of the wheel in this frame, away from the player positive.</summary>
    public static float Wheel => _state.Value.Wheel;
    public static string Typed => _state.Value.Typed;

    /// <summary>Buttons: 0 left, 1 right, 2 middle.</summary>
    public static bool MouseDown(int button) => _state.Value.Buttons[button].Down;
    public static bool MouseHeld(int button) => _state.Value.Buttons[button] is { Held: true } or { Down: true };
    public static bool MouseUp(int button) => _state.Value.Buttons[button].Up;
    public static bool KeyDown(Key key) => _state.Value.Keys[(int)key].Down;
    public static bool KeyHeld(Key key) => _state.Value.Keys[(int)key] is { Held: true } or { Down: true };
    public static bool KeyUp(Key key) => _state.Value.Keys[(int)key].Up;

    /// <summary>Takes over what the window reported since the last frame.</summary>
    internal static void Update()
    {
        var s = _state.Value;
        s.Events.Clear();
        s.Wheel = 0;
        s.Typed = "";
        foreach (ref var press in s.Buttons.AsSpan()) press = new(press.Held, false, false);
        foreach (ref var press in s.Keys.AsSpan()) press = new(press.Held, false, false);
        s.Touches.RemoveAll(static t => t.Phase == TouchPhase.Ended);
        foreach (ref var touch in CollectionsMarshal.AsSpan(s.Touches)) touch = touch with { Delta = default, Phase = TouchPhase.Still };

        while (Display.Backend.TakeEvent(out var e))
        {
            s.Events.Add(e);
            Take(s, e);
        }
    }

    static void Take(State s, in InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.PointerMoved or InputKind.PointerDown or InputKind.PointerUp:
                s.Mouse = e.At;
                if (e.Kind != InputKind.PointerMoved && e.Id < s.Buttons.Length)
                    Change(ref s.Buttons[e.Id], e.Kind == InputKind.PointerDown);
                break;
            case InputKind.KeyDown or InputKind.KeyUp:
                Change(ref s.Keys[(int)e.Key], e.Kind == InputKind.KeyDown);
                break;
            case InputKind.Wheel:
                s.Wheel += e.Amount;
                break;
            case InputKind.Text:
                s.Typed += e.Text;
                break;
            case InputKind.TouchDown:
                s.Touches.Add(new(e.Id, e.At, default, TouchPhase.Began));
                break;
            case InputKind.TouchMoved or InputKind.TouchUp:
                var finger = e.Id;
                var i = s.Touches.FindIndex(t => t.Finger == finger);
                if (i < 0) break;
                var touch = s.Touches[i];
                var phase = e.Kind == InputKind.TouchUp ? TouchPhase.Ended : touch.Phase == TouchPhase.Began ? TouchPhase.Began
                    : TouchPhase.Moved;
                s.Touches[i] = new(finger, e.At, touch.Delta + e.At - touch.Pos, phase);
                break;
            case InputKind.Focus when e.Id == 0:
                // Whatever is let go elsewhere is never reported.
                foreach (ref var press in s.Buttons.AsSpan()) Release(ref press);
                foreach (ref var press in s.Keys.AsSpan()) Release(ref press);
                break;
            case InputKind.Close:
                App.Quit();
                break;
        }
    }

    static void Change(ref Press press, bool down) =>
        press = down ? press with { Held = true, Down = !press.Held || press.Down } : new(false, press.Down, true);

    static void Release(ref Press press)
    {
        if (press.Held) Change(ref press, false);
    }
}
