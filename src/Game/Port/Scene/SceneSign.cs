namespace GaleHarbour;

/// <summary>How the signs over the port stand: they face the camera, and grow less than the buildings when it comes near.</summary>
static class SceneSign
{
    /// <summary>From this far a sign has the size of its form; half as far it is a little larger, not twice as large.</summary>
    public const float Size = 0.025f;
    const float Far = 46, Steady = 0.75f, Smallest = 0.001f, Seconds = 0.15f;

    /// <summary>Turns and sizes a sign; true when that was another way before.</summary>
    /// <param name="steady">At 1 it has the same size on the screen from everywhere, at 0 it grows like the buildings.</param>
    /// <param name="half">How far around its middle it needs the screen for itself; where a button lies there, it shrinks away.</param>
    public static bool Face(Node sign, float scale = 1, float steady = Steady, Vector2 half = default)
    {
        if (Camera is not { } camera) return false;
        if (sign.Layer != Layers.C4) sign.SetLayerDeep(Layers.C4);   // what it belongs to may have taken it along to its own
        var near = Math.Clamp((GameCameraController.Instance?.GetCurComponent()?.NowZoom ?? Far) / Far, 0.1f, 1.2f);
        var (rot, size) = (camera.Node.Rot, Size * scale * MathF.Pow(near, steady));
        if (half.X > 0) size *= Room(sign, size, half);
        if (MathF.Abs(sign.LocalScale.X - size) < 1e-5f && MathF.Abs(Quaternion.Dot(sign.Rot, rot)) > 0.999999f) return false;
        (sign.Rot, sign.LocalScale) = (rot, new(size));
        return true;
    }

    /// <summary>How far away a sign is; 1 is as far as what the camera looks at, which at the port's end is not what was tapped.</summary>
    public static float Distance(Node sign) => Camera is { } camera && GameCameraController.Instance is { } rig
        && camera.WorldToScreen(rig.CamGroundPosition).Z is > 0 and var middle
        ? Math.Clamp(camera.WorldToScreen(sign.Pos).Z / middle, 0.3f, 3) : 1;

    /// <summary>The same for a part of a sign that stands away from its middle.</summary>
    public static void GiveWay(Node part, Vector2 half) => part.LocalScale = new(Room(part, 1, half));

    /// <summary>
    /// How far a wide part must move aside to be read to its end between the buttons, as long as it still touches the sign's middle or the
    /// buttons above that; null when it could not be read.
    /// </summary>
    public static float? Inward(Node sign, Node part, Vector2 half)
    {
        if (Seen(sign) is not { } seen) return null;
        var (at, high) = (Camera!.WorldToScreen(part.Pos).Y, half.Y * seen.Unit);
        var (from, to) = HudShade.Now.Free(seen.Middle.X, at - high, at + high);
        var inside = Math.Clamp(seen.Middle.X, 0, Display.Width);
        var most = half.X + MathF.Abs(inside - Math.Clamp(inside, from, Math.Max(from, to))) / seen.Unit;
        var way = Way(seen.Middle.X, seen.Unit, (-half.X, half.X), (from, to));
        return MathF.Abs(way) <= most + 1 ? way : null;
    }

    /// <summary>How far a part rises to stand above the bars at the lower edge, as long as it still touches the sign's middle.</summary>
    public static float Upward(Node sign, float half) => Seen(sign) is { } seen
        ? Math.Clamp(half - (seen.Middle.Y - RingMenu.Bottom / UiRoot.PixelSize) / seen.Unit, 0, half) : 0;

    /// <summary>What other words cover around a sign's middle, in its own units; null while one of the two is behind the camera.</summary>
    public static Rect? Covered(Node sign, Cell words)
    {
        if (Camera?.Node is not { } eye) return null;
        var (here, there, ahead) = (sign.Pos - eye.Pos, words.Node.Pos - eye.Pos, eye.Forward);
        var (near, far) = (Vector3.Dot(here, ahead), Vector3.Dot(there, ahead));
        if (near <= 0 || far <= 0) return null;
        var unit = sign.WorldScale.X;
        var apart = (there * near / far - here) / unit;   // as if it were as far away as the sign
        var size = words.Size * words.Node.WorldScale.X * near / far / unit;
        return new(Vector3.Dot(apart, eye.Right) - size.X / 2, Vector3.Dot(apart, eye.Up) - size.Y / 2, size.X, size.Y);
    }

    /// <summary>How far a sign's parts must move for all of them to lie in one area; nothing while its middle is out of sight.</summary>
    /// <param name="reach">What they take up around its middle, in its own units.</param>
    /// <param name="free">Pixels from the lower left of the window.</param>
    public static Vector2 Aside(Node sign, Rect reach, Rect free)
    {
        if (Seen(sign) is not { } seen || !new Rect(0, 0, Display.Width, Display.Height).Contains(seen.Middle)) return default;
        return new(Way(seen.Middle.X, seen.Unit, (reach.X, reach.Right), (free.X, free.Right)),
            Way(seen.Middle.Y, seen.Unit, (reach.Y, reach.Top), (free.Y, free.Top)));
    }

    /// <summary>Where a sign's middle is in the window, and how many pixels one of its units takes.</summary>
    static (Vector2 Middle, float Unit)? Seen(Node sign)
    {
        if (Camera is not { } camera) return null;
        var middle = camera.WorldToScreen(sign.Pos);
        var unit = (camera.WorldToScreen(sign.ToWorld(new(100, 0, 0))).X - middle.X) / 100;
        return unit > 0 ? (new(middle.X, middle.Y), unit) : null;
    }

    static float Way(float at, float unit, (float Low, float High) reach, (float From, float To) free) =>
        Math.Max(0, (free.From - at) / unit - reach.Low) - Math.Max(0, reach.High - (free.To - at) / unit);

    static Camera? Camera => GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C4);

    /// <summary>How much of its full size a sign has now, on the way to all or nothing.</summary>
    static float Room(Node sign, float full, Vector2 half)
    {
        if (Camera is not { } camera) return 1;
        var at = camera.WorldToScreen(sign.Pos);
        var step = Clock.Delta / Seconds;
        return Math.Clamp(sign.LocalScale.X / full + (HudShade.Now.Covers(new(at.X, at.Y), half) ? -step : step), Smallest, 1);
    }
}
