namespace GaleHarbour;

// The cameras of each stage, by slot.
public sealed partial class GameCameraController
{
    /// <summary>C0 is the main camera of a stage.</summary>
    public enum CameraLayerType { C0, C1, C2, C3, C4, C5 }

    /// <summary>Cameras of dialogs that show a ship or the cave by themselves, with the layers that are hidden there.</summary>
    static readonly Dictionary<string, Layer[]> _ownCameras = new()
    {
        ["Camera_ShipUpgrade"] = [Layer.C1], ["Camera_ShipUpgradePart"] = [Layer.WUI_3D_Up], ["Camera_CaveMain"] = [],
        ["Camera_IlvesaBottle"] = [],
    };

    CameraLayerType _slot;

    public Camera? GetCamera(CameraLayerType layer) => _now?.Cameras.ElementAtOrDefault((int)layer);
    public Camera? GetCamera(CamComponentType type, CameraLayerType layer) => GetCamComponent(type)?.Cameras.ElementAtOrDefault((int)layer);
    public Camera? GetCurrentCamera() => GetCamera(_slot);

    /// <summary>Shows what one slot's camera sees, and nothing else.</summary>
    public void ChangeCamera(CameraLayerType layer)
    {
        allHideCamera();
        if (GetCamera(layer) is { } camera) camera.Node.On = true;
        _slot = layer;
    }

    public void allHideCamera()
    {
        foreach (var camera in _now?.Cameras ?? [])
            if (camera != null) camera.Node.On = false;
    }

    public void SetCameraState(CameraLayerType layer, bool state)
    {
        if (GetCamera(layer) is { } camera) camera.Enabled = state;
    }

    /// <summary>Until a stage takes the camera again.</summary>
    public void allCameraHide()
    {
        foreach (var stage in _stages) stage.Set.On = false;
    }

    public void ResetDrawingByRenderLayer()
    {
        for (CameraLayerType layer = 0; layer <= CameraLayerType.C5; layer++) ShowDrawingByRenderLayer(layer);
    }

    public void ShowDrawingByRenderLayer(CameraLayerType layer) => Draw(layer, true);
    public void HideDrawingByRenderLayer(CameraLayerType layer) => Draw(layer, false);

    void Draw(CameraLayerType layer, bool on)
    {
        foreach (var stage in _stages)
            if (stage.Cameras[(int)layer] is { } camera) Draw(camera, camera.Node.Layer, on);
    }

    /// <summary>The same for all cameras of the scene that stand on that layer.</summary>
    public void ShowDrawingByRenderLayer(string layerName) => Draw(layerName, true);
    public void HideDrawingByRenderLayer(string layerName) => Draw(layerName, false);

    static void Draw(string layerName, bool on)
    {
        foreach (var camera in Camera.All)
        {
            if (camera.Node.Layer != Layers.Of(layerName)) continue;
            var isOwn = _ownCameras.TryGetValue(camera.Node.Name, out var layers);
            if (!isOwn || camera.Node.Name == "Camera_ShipUpgrade") Draw(camera, camera.Node.Layer, on);
            foreach (var layer in layers ?? []) Draw(camera, (int)layer, on);
        }
    }

    static void Draw(Camera camera, int layer, bool on) => camera.Mask = on ? camera.Mask | 1 << layer : camera.Mask & ~(1 << layer);

    /// <summary>Whether the scene's cameras draw the forms that stand in it.</summary>
    public void ShowPlates(bool on) => Draw(CameraLayerType.C4, on);

    /// <summary>Whether any of the box may be in the picture.</summary>
    public bool IsInGameCameraViewFrustum(Box bounds)
    {
        if (GetCamera(CameraLayerType.C0) is not { } camera) return false;
        if (_seenAt != Clock.FrameNo) (_seenAt, _seen) = (Clock.FrameNo, camera.Frustum);
        return _seen.Touches(bounds);
    }
    int _seenAt = -1;
    Frustum _seen;
}
