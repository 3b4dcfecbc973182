namespace GaleHarbour;

// The cameras of each stage, by slot.
public sealed partial class GameCameraController
{
    /// <summary>C0 is the main camera of a stage.</summary>
    public enum CameraLayerType { C0, C1, C2, C3, C4, C5 }

    public Camera? GetCamera(CameraLayerType layer) => Pending.Value<Camera>();
    public Camera? GetCamera(CamComponentType type, CameraLayerType layer) => Pending.Value<Camera>();
    public Camera? GetCurrentCamera() => Pending.Value<Camera>();
    public void SetCameraState(CameraLayerType layer, bool state) => Pending.Do();
    public void allCameraHide() => Pending.Do();
    public void ResetDrawingByRenderLayer() => Pending.Do();
    public void ShowDrawingByRenderLayer(CameraLayerType layer) => Pending.Do();
    public void HideDrawingByRenderLayer(CameraLayerType layer) => Pending.Do();

    /// <summary>Whether the scene's cameras draw the forms that stand in it.</summary>
    public void ShowPlates(bool on) => Pending.Do();
}
