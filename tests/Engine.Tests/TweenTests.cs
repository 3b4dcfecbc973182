/*
 * Checks the easing curves, the tweens started through Tween, and the NodeTween component. Frames
 * last 1/32 second, so a tween of one second takes 32 of them, and with a linear ease each place
 * can be worked out from the frame count. Tweens belong to the node they move: pausing, rewinding,
 * killing or destroying by node reaches its tweens and leaves those of others alone.
 */
using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class TweenTests : InWorld
{
    readonly Node _ship;

    public TweenTests() => _ship = new Node("Ship");

    static void Near(float expected, float actual) => Assert.Equal(expected, actual, 1e-3f);

    [Fact]
    public void Eases_run_from_0_to_1()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Near(0, ease.At(0));
            Near(1, ease.At(1));
            var name = ease.ToString();
            // InOut has to be asked first, because those names start with "In" as well. A name
            // that fits none of the three is checked at its ends only.
            if (name.StartsWith("InOut")) Near(0.5f, ease.At(0.5f));
            else if (name.StartsWith("In")) Assert.True(ease.At(0.5f) < 0.5f, name);
            else if (name.StartsWith("Out")) Assert.True(ease.At(0.5f) > 0.5f, name);
        }
        // The curve dips below 0 before it rises, so whatever takes an eased value must cope with
        // values outside 0 to 1.
        Near(-0.0997f, Ease.InOutBack.At(0.25f));
    }

    [Fact]
    public void A_tween_waits_runs_and_reports_its_end_once()
    {
        var done = 0;
        var tween = Tween.Move(_ship, new(8, 0, 0), 1).Ease(Ease.Linear).Delay(0.5f).OnDone(() => done++);
        Frames(16);
        Near(0, _ship.LocalPos.X);
        // The first 16 frames were the delay. These 16 are half of the second, so the ship is at 8
        // / 2 = 4, and the 40 below go well past the end to show that OnDone isn't repeated.
        Frames(16);
        Near(4, _ship.LocalPos.X);
        Frames(40);
        Near(8, _ship.LocalPos.X);
        Assert.Equal((1, false), (done, tween.Active));
    }

    [Fact]
    public void Tweens_are_held_and_ended_by_what_they_move()
    {
        var other = new Node();
        var done = 0;
        Tween.Move(_ship, new(8, 0, 0), 1).Ease(Ease.Linear).OnDone(() => done++);
        Tween.Scale(_ship, 3, 1).Ease(Ease.Linear);
        Tween.Move(other, new(8, 0, 0), 1).Ease(Ease.Linear);

        Frames(8);
        Tween.Pause(_ship);
        Frames(8);
        // The ship stopped after 8 frames at 8 × 0.25 = 2, while the other node went on to 4.
        Near(2, _ship.LocalPos.X);
        Near(4, other.LocalPos.X);
        Tween.Resume(_ship);
        Frames(8);
        Near(4, _ship.LocalPos.X);
        // Rewind goes back to the start and holds there, so the ship doesn't move until Resume.
        Tween.Rewind(_ship);
        Frames(8);
        Near(0, _ship.LocalPos.X);
        Tween.Resume(_ship);
        Frames(8);
        // With complete set, Kill jumps to the end values and runs OnDone.
        Tween.Kill(_ship, complete: true);
        Near(8, _ship.LocalPos.X);
        Near(3, _ship.LocalScale.X);
        Assert.Equal(1, done);

        Tween.Move(_ship, default, 1).OnDone(() => done++);
        // A destroyed node takes its tweens with it, and their OnDone is not run.
        _ship.DestroyNow();
        Frames(40);
        Assert.Equal(1, done);
    }

    [Fact]
    public void Loops_swing_back_and_real_time_ignores_the_scale()
    {
        Clock.Scale = 0;
        var value = -1f;
        // Game time stands still at scale 0, so only the RealTime tween moves. After 24 frames it
        // is at 0.75, after 40 it is on its way back at 2 - 1.25 = 0.75, and after 64 it ends at
        // 0.
        var tween = Tween.Float(0, 1, 1, v => value = v).Ease(Ease.Linear).Loops(2, pingPong: true).RealTime();
        var still = Tween.Float(0, 1, 1, _ => { });
        Frames(24);
        Near(0.75f, value);
        Frames(16);
        Near(0.75f, value);
        Frames(24);
        Near(0, value);
        Assert.Equal((false, true), (tween.Active, still.Active));
    }

    [Theory]
    [InlineData(PathKind.Linear)]
    [InlineData(PathKind.Smooth)]
    public void A_path_is_walked_at_constant_speed_and_names_its_points(PathKind kind)
    {
        var passed = new List<int>();
        Vector3[] points = [new(1, 0, 0), new(9, 0, 0), new(9, 0, 6)];
        // The seconds are 0 because AtSpeed sets the time: the straight way is 1 + 8 + 6 = 15
        // long, which at 4 a second takes 3.75 seconds in steps of 4 / 32 = 0.125.
        Tween.Path(_ship, points, 0, kind, lookAhead: true).AtSpeed(4).OnPoint(passed.Add);
        var (steps, last) = (new List<float>(), _ship.Pos);
        // The limit of 300 frames ends the loop if the last point is never reported.
        for (var i = 0; i < 300 && !passed.Contains(3); i++)
        {
            Frames();
            steps.Add(Vector3.Distance(last, _ship.Pos));
            last = _ship.Pos;
        }
        // Point 0 is where the ship stood at the start, so the given points count from 1.
        Assert.Equal([0, 1, 2, 3], passed);
        Assert.Equal(points[2], _ship.Pos);
        Assert.True(_ship.Forward.Z > 0.9f, $"{_ship.Forward}");
        // Corners are cut by at most one step.
        Assert.True(steps.SkipLast(1).Count(s => MathF.Abs(s - 0.125f) > 0.01f) <= 2, string.Join(' ', steps));
    }

    [Fact]
    public void A_jump_rises_and_lands_at_its_end()
    {
        Tween.Jump(_ship, new(4, 0, 0), height: 2, count: 1, seconds: 1).Ease(Ease.Linear);
        Frames(16);
        Near(2, _ship.LocalPos.Y);
        Frames(16);
        Assert.Equal(new Vector3(4, 0, 0), _ship.LocalPos);
    }

    [Fact]
    public void A_tween_on_a_node_switches_itself_off_at_either_end()
    {
        var part = _ship.Add<NodeTween>();
        part.What = KeyClip.Channel.Pos;
        part.To = new(4, 0, 0);
        part.Seconds = 1;
        part.Delay = 0.5f;
        var done = 0;
        part.Done += () => done++;
        // After the delay of 0.5 seconds, half of the second has passed, which gives 4 / 2 = 2.
        // Going back takes the same 64 frames, so the delay holds in that direction too.
        Frames(32);
        Near(2, _ship.LocalPos.X);
        Frames(32);
        Assert.Equal((1, false), (done, part.Enabled));
        part.Play(forward: false);
        Frames(32);
        Near(2, _ship.LocalPos.X);
        Frames(32);
        Near(0, _ship.LocalPos.X);
        Assert.Equal((2, false), (done, part.Enabled));
    }
}
