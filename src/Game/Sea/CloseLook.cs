namespace GaleHarbour;

/// <summary>
/// Shows a place of the sea from near, above the dialog that tells of it; afterwards the player looks where he did before.
/// </summary>
public sealed class CloseLook
{
    /// <summary>How far the place lies beyond the middle of the picture, as a share of the camera's distance.</summary>
    const float Beyond = 0.45f;
    const float Near = 9;

    (Vector3 Place, float Zoom)? _before;

    public void Begin(Vector3 place)
    {
        if (_before != null || GameCameraController.Instance is not { } camera) return;
        _before = (camera.CamGroundPosition, camera.TARGET_ZOOM);
        var far = Vector3.Normalize((camera.CamGroundPosition - camera.CamPosition) with { Y = 0 });
        camera.TARGET_ZOOM = Near;
        camera.SetTargetPos(place - far * (Near * Beyond));
        camera.ShowPlates(false);
    }

    public void End()
    {
        if (_before is not { } before) return;
        _before = null;
        if (GameCameraController.Instance is not { } camera) return;
        camera.ShowPlates(true);
        camera.TARGET_ZOOM = before.Zoom;
        camera.SetTargetPos(before.Place);
    }
}
