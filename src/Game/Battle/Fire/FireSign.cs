namespace GaleHarbour;

/// <summary>
/// How signs over the ships of a battle stand: they face the eye, and a unit is about a pixel of a high window. Whoever shows one turns it
/// at once, for its own frame comes only after the next picture.
/// </summary>
static class FireSign
{
    const float High = 1280, Usual = 6, Steady = 0.55f;

    public static void Face(Node sign, Camera? camera)
    {
        if (!Ok(camera)) return;
        var far = Math.Max(0.3f, Vector3.Dot(sign.Pos - camera.Node.Pos, camera.Node.Forward));
        var pixel = 2 * far * MathF.Tan(camera.Fov * MathF.PI / 360) / High;
        sign.Rot = camera.Node.Rot;
        sign.LocalScale = new(pixel * MathF.Pow(Usual / far, Steady));
    }

    /// <summary>The next place at which a sign is not cut off by the edge of the picture.</summary>
    public static Vector3 Inside(Camera camera, Vector3 at)
    {
        const float Wide = 0.21f, Foot = 0.12f, Head = 0.8f;
        var seen = camera.WorldToView(at);
        var edge = MathF.Min(0.5f, Wide * 0.5625f / camera.Aspect);
        return seen.Z <= 0 ? at : camera.ViewToWorld(new(Math.Clamp(seen.X, edge, 1 - edge), Math.Clamp(seen.Y, Foot, Head), seen.Z));
    }
}
