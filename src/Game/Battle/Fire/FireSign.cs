namespace GaleHarbour;

/// <summary>How signs over the ships of a battle stand: they face the eye, and a unit is about a pixel of a high window.</summary>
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
}
