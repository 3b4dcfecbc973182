namespace GaleHarbour;

/// <summary>How the signs over the port stand: they face the camera, and grow less than the buildings when it comes near.</summary>
static class SceneSign
{
    /// <summary>From this far a sign has the size of its form; half as far it is a little larger, not twice as large.</summary>
    const float Far = 46, Size = 0.025f, Steady = 0.75f;

    /// <summary>The size of a sign's pixel in the scene, at the zoom that the camera has now.</summary>
    public static float Scale => Size * MathF.Pow(Math.Clamp((OrNull(GameCameraController.Instance)?.GetCurComponent()?.NowZoom ?? Far) / Far, 0.1f, 1.2f), Steady);

    /// <summary>Turns and sizes a sign; true when that was another way before.</summary>
    public static bool Face(Node sign, float scale = 1)
    {
        if (OrNull(GameCameraController.Instance)?.GetCamera(GameCameraController.CameraLayerType.C4) is not { } camera) return false;
        var (rot, size) = (camera.Node.Rot, Scale * scale);
        if (MathF.Abs(sign.LocalScale.X - size) < 1e-5f && MathF.Abs(Quaternion.Dot(sign.Rot, rot)) > 0.999999f) return false;
        (sign.Rot, sign.LocalScale) = (rot, new(size));
        return true;
    }
}
