using System.Numerics;
using GaleHarbour.Engine;

namespace GaleHarbour.Art;

/// <summary>One shot of the film: a slow move of the camera past a set.</summary>
/// <param name="Plate">The node whose animator has the move, as a state named like the camera unless State says otherwise.</param>
/// <param name="From">Where the camera starts and what it looks at; it ends at To.</param>
/// <param name="Angle">Degrees across the shorter side of the screen.</param>
sealed record Shot(string Camera, string Plate, float Seconds, Mood Light, (Vector3 Eye, Vector3 At) From, (Vector3 Eye, Vector3 At) To,
    float Angle, Action<Node> Set, Ease Ease = Ease.Linear, string? State = null)
{
    /// <summary>Adds set, plate and camera to a scene. All are off but the plate: who switches the camera on sees the shot.</summary>
    public void AddTo(Node scene)
    {
        var set = scene.Child("Set_" + Camera);
        set.On = false;
        Set(set);

        var plate = scene.Find(Plate) ?? scene.Child(Plate);
        var anim = plate.Get<StateAnim>() ?? plate.Add<StateAnim>();
        string state = State ?? Camera;
        anim.Graph.Add(state, Seconds, false, new KeyClip(state, Seconds)
            .Keys(Camera, KeyClip.Channel.Pos, Ease, (0, From.Eye), (Seconds, To.Eye))
            .Keys(Camera, KeyClip.Channel.Angles, Ease, (0, Towards(From)), (Seconds, Towards(To))));

        var eye = plate.Child(Camera);
        eye.On = false;
        var camera = eye.Add<Camera>();
        camera.Near = 0.1f;
        camera.Far = 1500;
        camera.Clear = Color.Black;
        camera.Depth = 10;
        camera.Mask = 1 << (int)Layer.Default;
        var shooting = eye.Add<Shooting>();
        shooting.Light = Light;
        shooting.Set = set;
        shooting.Angle = Angle;
    }

    static Vector3 Towards((Vector3 Eye, Vector3 At) look)
    {
        var way = look.At - look.Eye;
        return new Vector3(-MathF.Atan2(way.Y, MathF.Sqrt(way.X * way.X + way.Z * way.Z)), MathF.Atan2(way.X, way.Z), 0) * (180 / MathF.PI);
    }
}
