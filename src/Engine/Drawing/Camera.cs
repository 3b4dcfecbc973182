namespace GaleHarbour.Engine;

/// <summary>Looks along its node's z axis and draws what stands on the layers of its mask.</summary>
public sealed class Camera : Component
{
    /// <summary>Cameras draw in this order, each over the ones before.</summary>
    [Template] public int Depth;
    /// <summary>One bit for each layer.</summary>
    [Template] public int Mask = -1;
    [Template] public bool Ortho;
    /// <summary>Degrees from the lower to the upper edge of its <see cref="Room"/>.</summary>
    [Template] public float Fov = 60;
    /// <summary>World units from the middle to the upper edge, when it is <see cref="Ortho"/>.</summary>
    [Template] public float HalfHeight = 5;
    [Template] public float Near = 0.3f;
    [Template] public float Far = 1000;
    /// <summary>The part of the screen that it fills, from (0, 0) to (1, 1).</summary>
    [Template] public Rect View = new(0, 0, 1, 1);
    /// <summary>
    /// The part of its view that forms leave free. What it looks at stands in the middle of that, as large as if there were no more.
    /// </summary>
    [Template] public Rect Room = new(0, 0, 1, 1);
    /// <summary>Null draws over what is there.</summary>
    [Template] public Color? Clear;
    /// <summary>What it draws can lie behind what the camera before it drew; for cameras that look alike.</summary>
    [Template] public bool KeepsDepth;
    /// <summary>Draws into this picture instead of the window.</summary>
    public Texture? Target;

    /// <summary>All that are switched on.</summary>
    public static IReadOnlyList<Camera> All => Painter.Cameras;

    float? _aspect;

    /// <summary>Width by height; follows the screen unless it is set.</summary>
    public float Aspect
    {
        get => _aspect ?? Math.Max(1, Area.Width) / Math.Max(1, Area.Height);
        set => _aspect = value;
    }

    /// <summary>Width by height of its <see cref="Room"/>.</summary>
    public float RoomAspect => Aspect * Room.Width / Room.Height;

    /// <summary>The pixels that it fills.</summary>
    public Rect Area
    {
        get
        {
            var (w, h) = Size;
            return new(View.X * w, View.Y * h, View.Width * w, View.Height * h);
        }
    }

    (int Width, int Height) Size => Target is { } t ? (t.Width, t.Height) : (Display.Width, Display.Height);

    /// <summary>From world to camera; the camera's own scale does not count.</summary>
    public Matrix4x4 ToCamera => Matrix4x4.CreateLookToLeftHanded(Node.Pos, Node.Forward, Node.Up);

    public Matrix4x4 Lens
    {
        get
        {
            if (Ortho) return Matrix4x4.CreateOrthographicLeftHanded(HalfHeight * 2 * Aspect, HalfHeight * 2, Near, Far);
            var lens = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(2 * MathF.Atan(Steepness), Aspect, Near, Far);
            (lens.M31, lens.M32) = (Aside.X, Aside.Y);
            return lens;
        }
    }

    /// <summary>Units from the middle to the upper edge of its view, one unit in front of it.</summary>
    float Steepness => MathF.Tan(Fov * MathF.PI / 360) / Room.Height;
    /// <summary>Where the middle of its room lies, from (-1, -1) to (1, 1).</summary>
    Vector2 Aside => new(2 * Room.X + Room.Width - 1, 2 * Room.Y + Room.Height - 1);

    /// <summary>x and y from 0 to 1 across its view, z the distance in front of it.</summary>
    public Vector3 WorldToView(Vector3 point)
    {
        var at = Vector3.Transform(point, ToCamera);
        var seen = Vector4.Transform(new Vector4(at, 1), Lens);
        var w = seen.W == 0 ? 1e-6f : seen.W;
        return new(seen.X / w / 2 + 0.5f, seen.Y / w / 2 + 0.5f, at.Z);
    }

    public Vector3 ViewToWorld(Vector3 view)
    {
        var (half, aside) = Ortho ? (HalfHeight, default) : (view.Z * Steepness, Aside);
        var at = new Vector3((view.X * 2 - 1 - aside.X) * half * Aspect, (view.Y * 2 - 1 - aside.Y) * half, view.Z);
        return Node.Pos + Vector3.Transform(at, Node.Rot);
    }

    /// <summary>Pixels from the lower left of the screen, z the distance in front of the camera.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var (view, area) = (WorldToView(point), Area);
        return new(area.X + view.X * area.Width, area.Y + view.Y * area.Height, view.Z);
    }

    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var area = Area;
        return ViewToWorld(new((screen.X - area.X) / area.Width, (screen.Y - area.Y) / area.Height, screen.Z));
    }

    /// <summary>The line of sight through a pixel.</summary>
    public Ray ScreenRay(Vector2 pixel)
    {
        var from = ScreenToWorld(new(pixel, Near));
        return new(from, Ortho ? Node.Forward : Vector3.Normalize(from - Node.Pos));
    }

    /// <summary>The screen rectangle around a box, even where it leaves the screen; null behind the camera.</summary>
    public Rect? ScreenRect(Box box)
    {
        Vector2 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        for (var i = 0; i < 8; i++)
        {
            var corner = new Vector3((i & 1) == 0 ? box.Min.X : box.Max.X, (i & 2) == 0 ? box.Min.Y : box.Max.Y,
                (i & 4) == 0 ? box.Min.Z : box.Max.Z);
            var at = WorldToScreen(corner);
            if (at.Z < Near) continue;
            (min, max) = (Vector2.Min(min, new(at.X, at.Y)), Vector2.Max(max, new(at.X, at.Y)));
        }
        return min.X > max.X ? null : Rect.Between(min, max);
    }

    /// <summary>Whether any of the box may be in view, as the camera stands now.</summary>
    public bool SeesBox(Box box) => new Frustum(ToCamera * Lens).Touches(box);

    /// <summary>The planes around what it sees; take them once for many boxes.</summary>
    public Frustum Frustum => new(ToCamera * Lens);

    protected override void TurnedOn() => Painter.Add(this);
    protected override void TurnedOff() => Painter.Remove(this);
}
