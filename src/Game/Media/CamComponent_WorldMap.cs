namespace GaleHarbour;

/// <summary>The camera of the map of servers.</summary>
public sealed class CamComponent_WorldMap : CamComponent
{
    const float Reach = 200;

    protected override string SetName => "WorldMapCam";

    public override void OnEnter()
    {
        Rig.SetCameraState(GameCameraController.CameraLayerType.C0, true);
        SetColoudFx(true);
        ResetZoomBase();
    }

    public override bool OnClickProc(Ray ray, int mask)
    {
        if (!Picker.Cast(ray, Reach, mask, out var hit) || hit.Node.Layer != (int)Layer.C1) return false;
        hit.Node.Tell<IClicked>(static c => c.OnClick());
        return true;
    }
}
