namespace GaleHarbour;

/// <summary>
/// The eye of the sea fire. It sails from view to view, leans towards what happens, and the player can push it along the line.
/// </summary>
public sealed class FireCamera : Component
{
    const float LeanPace = 2.2f, GlidePace = 3.5f, PushLimit = 2.5f;
    /// <summary>How far it goes along with what happens, and how far it turns there.</summary>
    const float Follows = 0.4f, Turns = 0.2f;
    /// <summary>A high picture would show too much of the ground.</summary>
    const float Nearer = 0.5f;

    /// <param name="Own">A place that has no name, with its angle across the picture's shorter side.</param>
    readonly record struct View(string Name, Vector3 Moved, FireViews.Place? Own = null);

    Camera _scene = null!, _signs = null!;
    View _from = new("Cam_S_Fire", default), _to = new("Cam_S_Fire", default);
    double _start;
    float _seconds = 1, _push, _glide;
    bool _evenly;
    Vector3 _lean, _goal;

    /// <summary>How far the fleets reach beyond the middle plate.</summary>
    public float Reach;

    public Camera Camera => _scene;

    public static FireCamera Make(Node scene)
    {
        var made = new Node("Cam_S_Fire", scene).Add<FireCamera>();
        made._scene = made.Node.Add<Camera>();
        made._scene.Near = 0.05f;
        made._scene.Far = 900;
        made._scene.Clear = Color.Hex("F2C79E");
        made._scene.Mask = Layers.Mask(Layers.Default);
        // what hangs over the ships is drawn over everything, masts and smoke too
        made._signs = new Node("Signs", made.Node).Add<Camera>();
        made._signs.Depth = 1;
        made._signs.Mask = Layers.Mask(Layers.C4);
        made._signs.Near = 0.05f;
        made._signs.Far = 900;
        return made;
    }

    public void Cut(string view, Vector3 moved = default)
    {
        _from = _to = new(view, moved);
        _goal = default;
        _lean = default;
        _push = 0;
    }

    public void Sail(string view, float seconds, Vector3 moved = default)
    {
        _from = _to;
        _to = new(view, moved);
        _start = Clock.Now;
        _seconds = seconds;
        _evenly = false;
    }

    public void Film(FilmShot shot)
    {
        Cut("", default);
        (_from, _to) = (new("", default, new(shot.Eye, shot.At, shot.Angle)), new("", default, new(shot.ToEye, shot.ToAt, shot.Angle)));
        _start = Clock.Now;
        _seconds = shot.Seconds;
        _evenly = true;
    }

    /// <summary>Whether the player looks around.</summary>
    public bool IsPushed => UiCamera.Down.Count > 0 || Math.Abs(_glide) > 0.01f;

    /// <summary>Turns a little to a place of the scene; null looks straight on again.</summary>
    public void LeanTo(Vector3? place) => _goal = place ?? default;

    /// <summary>The player drags the sea, by so many pixels.</summary>
    public void Push(float pixels)
    {
        _glide = pixels * 0.006f / Math.Max(Clock.Delta, 0.005f);
        Move(pixels * 0.006f);
    }

    void Move(float way) => _push = Math.Clamp(_push + way, -PushLimit - Reach, PushLimit + Reach);

    protected override void LateFrame()
    {
        if (Math.Abs(_glide) > 0.01f)
        {
            _glide *= MathF.Exp(-GlidePace * Clock.Delta);
            if (UiCamera.Down.Count == 0) Move(_glide * Clock.Delta);
        }
        _lean = Vector3.Lerp(_lean, _goal, 1 - MathF.Exp(-LeanPace * Clock.Delta));
        var t = Math.Clamp((float)(Clock.Now - _start) / _seconds, 0, 1);
        var place = FireViews.Place.Lerp(Of(_from), Of(_to), _evenly ? t : t * t * (3 - 2 * t));
        var push = new Vector3(_lean.X * Follows, 0, _push + _lean.Z * Follows);
        Node.Pos = place.Eye + push;
        Node.LookAt(place.At + push + _lean * Turns);
        _scene.Fov = _signs.Fov = place.Fov - Math.Min(4, _lean.Length() * 1.5f);

        FireViews.Place Of(View view)
        {
            if (view.Own is { } own)
                return own with
                {
                    Eye = Vector3.Lerp(own.Eye, own.At, MathF.Max(0, 1 - _scene.Aspect) * Nearer),
                    Fov = MathF.Atan(MathF.Tan(own.Fov * MathF.PI / 360) / MathF.Min(1, _scene.Aspect)) * 360 / MathF.PI,
                };
            var at = FireViews.Of(view.Name, _scene.Aspect);
            return at with { Eye = at.Eye + view.Moved, At = at.At + view.Moved };
        }
    }
}
