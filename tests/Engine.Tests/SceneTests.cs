/*
 * Builds small scenes of one node per component and checks cameras, picking by ray, contacts,
 * sound, effects and the masking of secrets in log lines. Put places the node before it adds the
 * component. Picking and camera tests ask for their answers directly, while contacts, sound and
 * effects move on only with Frames, at 32 frames to the second.
 */
using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Tests;

public class SceneTests : InWorld
{
    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 1e-2f;

    static T Put<T>(Vector3 at, Vector3 angles = default, float scale = 1) where T : Component, new() =>
        new Node { Pos = at, Angles = angles, LocalScale = new(scale) }.Add<T>();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_camera_finds_the_pixel_of_a_point_and_the_point_of_a_pixel(bool ortho)
    {
        Display.Backend = new HeadlessBackend(800, 400);
        var camera = Put<Camera>(new(3, 5, -8));
        (camera.Ortho, camera.View) = (ortho, new(0.5f, 0, 0.5f, 1));
        var target = new Vector3(1, 0, 2);
        camera.Node.LookAt(target);
        var middle = camera.WorldToScreen(target);
        // The view is the right half of 800 × 400, so its middle is 400 + 200 = 600 across and 200
        // up. The target lies on the camera's axis, so its depth equals its distance.
        Assert.True(Near(new(600, 200, Vector3.Distance(target, camera.Node.Pos)), middle), $"{middle}");

        Vector3 point = new(2, 1.5f, 1), pixel = camera.WorldToScreen(point);
        Assert.True(pixel.X > 600 && pixel.Y > 200);   // further right, higher up
        Assert.True(Near(point, camera.ScreenToWorld(pixel)));
        var ray = camera.ScreenRay(new(pixel.X, pixel.Y));
        // The dot product gives how far along the ray the point lies, which holds only while Along
        // has length 1.
        Assert.True(Near(point, ray.At(Vector3.Dot(point - ray.From, ray.Along))));

        Assert.True(camera.SeesBox(Box.Around(target, Vector3.One)));
        Assert.False(camera.SeesBox(Box.Around(camera.Node.Pos - camera.Node.Forward * 5, Vector3.One)));
        Assert.False(camera.SeesBox(Box.Around(target + camera.Node.Right * 40, Vector3.One)));
    }

    [Fact]
    public void Rays_meet_turned_and_scaled_shapes_at_their_distance_in_the_world()
    {
        var box = Put<BoxShape>(new(0, 0, 10), new(0, 45, 0), 2);    // its edge points at the ray
        var ball = Put<BallShape>(new(0, 0, 20), default, 4);
        var ground = Put<MeshShape>(new(0, -1, 0));
        // The order of the corners decides which side is the front. These triangles face up, so
        // the ray from below finds nothing.
        ground.Mesh = new() { Points = [new(-50, 0, -50), new(-50, 0, 50), new(50, 0, 50), new(50, 0, -50)], Tris = [0, 1, 2, 0, 2, 3] };
        ground.Node.Layer = 3;

        var ahead = new Ray(new(0.01f, 0, 0), Vector3.UnitZ);
        var hits = Picker.CastAll(ahead, 100, -1);
        Assert.Equal([box, ball], hits.Select(h => h.Collider));
        // The box is 2 wide and turned by 45 degrees, so its edge stands half a diagonal, √2,
        // before its centre: 10 - 1.414 = 8.586. The tolerance allows for the ray running 0.01
        // beside the edge.
        Assert.Equal(10 - MathF.Sqrt(2), hits[0].Distance, 0.02f);
        // A ball at scale 4 has radius 2, and 20 - 2 = 18.
        Assert.Equal(18, hits[1].Distance, 0.02f);
        Assert.False(Picker.Cast(ahead, 5, -1, out _));

        Ray down = new(new(5, 3, 5), -Vector3.UnitY), up = new(new(5, -3, 5), Vector3.UnitY);
        // The third argument has one bit per layer: 1 << 3 takes in the ground's layer 3, 1 << 2
        // doesn't, and -1 has all bits set.
        Assert.True(Picker.Cast(down, 100, 1 << 3, out var hit));
        Assert.Equal((new(5, -1, 5), Vector3.UnitY, 4f), (hit.Point, hit.Normal, hit.Distance));
        Assert.False(Picker.Cast(down, 100, 1 << 2, out _));
        Assert.False(Picker.Cast(up, 100, -1, out _));   // from behind

        var found = new List<Collider>();
        // The sphere reaches from z 11.9 to 18.1. The ball begins at 18, the box ends at 11.41,
        // and the ground is near enough but not in layer 0, the one that mask 1 asks for.
        Picker.Touching(new(0, 0, 15), 3.1f, 1, found);
        Assert.Equal([ball], found);
        box.Node.On = false;
        Assert.Same(ball, Picker.CastAll(ahead, 100, -1)[0].Collider);
    }

    sealed class Target : Component, ITouched
    {
        public int Hits;
        public void OnTouched(Collider other) => Hits++;
    }

    [Fact]
    public void A_touch_is_told_once_for_as_long_as_it_lasts()
    {
        var hull = Put<BoxShape>(default);
        hull.Contact = true;
        var target = hull.Node.Add<Target>();
        // The box's corner is at (0.5, 0.5), which is √(0.4² + 0.4²) = 0.57 from the ball's
        // centre, more than its radius of 0.5. At (0.9, 0) the gap is 0.4, and they touch.
        var ball = Put<BallShape>(new(0.9f, 0.9f, 0));   // within the box around it, but beside the ball
        Frames(3);
        Assert.Equal(0, target.Hits);
        ball.Node.Pos = new(0.9f, 0, 0);
        Frames(3);
        Assert.Equal(1, target.Hits);
        ball.Node.Pos = new(9, 0, 0);
        Frames(2);
        // The ball was apart for two frames, so coming back counts as a new touch.
        ball.Node.Pos = default;
        Frames(2);
        Assert.Equal(2, target.Hits);
    }

    [Fact]
    public void Sound_keeps_its_time_without_a_device()
    {
        var speaker = Put<Speaker>(default);
        // The clip is 1 second long, and its loader throws when called, so the speaker has to keep
        // its place without any samples.
        speaker.Clip = new(1, () => throw new InvalidOperationException("nobody hears it"));
        speaker.Play();
        Frames(16);
        Assert.Equal((true, 0.5f), (speaker.Playing, speaker.At));
        Ear.Paused = true;
        Frames(30);
        Assert.Equal(0.5f, speaker.At);
        Ear.Paused = false;
        // Half a second is left, and at double pitch 8 frames cover 8 / 32 × 2 = 0.5 of it.
        speaker.Pitch = 2;
        Frames(8);
        Assert.False(speaker.Playing);

        speaker.Loop = true;
        speaker.Play();
        Frames(20);
        // Played anew from 0 at pitch 2, 20 frames make 1.25 seconds, which wraps to 0.25 in a
        // loop of 1.
        Assert.Equal((true, 0.25f), (speaker.Playing, speaker.At));
        speaker.Node.On = false;
        Assert.False(speaker.Playing);
    }

    [Fact]
    public void An_effect_ends_and_tells_whether_it_is_seen()
    {
        var camera = Put<Camera>(new(0, 0, -10));
        var fx = Put<Fx>(default);
        fx.Recipe = FxRecipe.Explosion;
        Frames(2);
        Assert.Equal((true, true), (fx.IsPlaying, fx.IsSeen));
        // The camera now looks away from the effect, and 40 frames, or 1.25 seconds, outlast it.
        camera.Node.Angles = new(0, 180, 0);
        Frames(40);
        Assert.Equal((false, false), (fx.IsPlaying, fx.IsSeen));
    }

    [Theory]
    [InlineData("login password=hunter2&name=jo", "login password=***&name=jo")]
    [InlineData("{\"authToken\": \"abc.def\", \"port\": 80}", "{\"authToken\": \"***\", \"port\": 80}")]
    [InlineData("Authorization: Bearer abc.def", "Authorization: Bearer ***")]
    [InlineData("hello s3cret-key here", "hello *** here")]
    [InlineData("The token shop is open", "The token shop is open")]
    public void Logs_hold_no_secrets(string line, string written)
    {
        // The line with "hello" names no key that gives a secret away. It is masked only because
        // it contains this stored value, so the value must be set first.
        Secrets.Set("login", "s3cret-key");
        Assert.Equal(written, Secrets.Mask(line));
    }
}
