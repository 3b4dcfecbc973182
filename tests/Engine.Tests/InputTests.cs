/*
 * Feeds made-up pointer, key, text and touch events to a HeadlessBackend and checks what Input
 * reports of them. Each test sends its events, runs a frame and only then reads Input. The down
 * and up flags, the typed text and a finger's movement hold for a single frame, so a further frame
 * shows that they are gone.
 */
using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class InputTests : InWorld
{
    readonly HeadlessBackend _window;

    public InputTests() => Display.Backend = _window = new HeadlessBackend(720, 1280);

    [Fact]
    public void A_click_shorter_than_a_frame_is_seen_down_and_up()
    {
        _window.Send(new(InputKind.PointerDown, new(100, 1000)));
        _window.Send(new(InputKind.PointerUp, new(100, 1000)));
        Frames();
        // Both events come before the frame, yet held is true as well, so code that asks once per
        // frame doesn't miss the tap.
        Assert.Equal((true, true, true), (Input.MouseDown(0), Input.MouseHeld(0), Input.MouseUp(0)));
        Assert.Equal(new Vector2(100, 1000), Input.MousePos);
        Frames();
        Assert.Equal((false, false, false), (Input.MouseDown(0), Input.MouseHeld(0), Input.MouseUp(0)));
    }

    [Fact]
    public void A_held_key_goes_down_once_and_is_let_go_with_the_window()
    {
        _window.Send(new(InputKind.KeyDown, Key: Key.Escape));
        _window.Send(new(InputKind.Text, Text: "a"));
        _window.Send(new(InputKind.Text, Text: "한"));
        Frames();
        Assert.Equal((true, "a한"), (Input.KeyDown(Key.Escape), Input.Typed));
        _window.Send(new(InputKind.KeyDown, Key: Key.Escape));   // the system repeats held keys
        Frames();
        Assert.Equal((false, true, ""), (Input.KeyDown(Key.Escape), Input.KeyHeld(Key.Escape), Input.Typed));
        // Focus with Id 0 takes the window's focus away. The key then gets its up flag although no
        // key-up event was sent.
        _window.Send(new(InputKind.Focus, Id: 0));
        Frames();
        Assert.Equal((false, true), (Input.KeyHeld(Key.Escape), Input.KeyUp(Key.Escape)));
    }

    [Fact]
    public void Fingers_are_followed_one_by_one()
    {
        _window.Send(new(InputKind.TouchDown, new(10, 0), 1));
        _window.Send(new(InputKind.TouchDown, new(50, 0), 2));
        Frames();
        _window.Send(new(InputKind.TouchMoved, new(13, 4), 1));
        _window.Send(new(InputKind.TouchUp, new(50, 0), 2));
        Frames();
        // The third value is the way since the last frame: (13, 4) - (10, 0) = (3, 4). A lifted
        // finger stays listed for one frame as Ended.
        Assert.Equal([new(1, new(13, 4), new(3, 4), TouchPhase.Moved), new(2, new(50, 0), default, TouchPhase.Ended)], Input.Touches);
        Frames();
        Assert.Equal(new Touch(1, new(13, 4), default, TouchPhase.Still), Assert.Single(Input.Touches));
    }
}
