namespace GaleHarbour;

/// <summary>The scene's root for forms: "UI Root" with its camera and the anchor below which all forms hang.</summary>
public static class UiRig
{
    /// <summary>The anchor of the scene's root, which is made when there is none.</summary>
    public static Node Find() => (Node.FindActive("UI Root") ?? Make()).FindPath("Camera_WUI/Anchor")!;

    public static Node Make()
    {
        var root = new Node("UI Root") { Layer = Layers.Forms };
        root.Add<UiRoot>();
        root.KeepAcrossScenes();
        UiRoot.BandLimits.On = true;

        var eye = new Node("Camera_WUI", root) { Layer = Layers.Forms };
        var camera = eye.Add<Camera>();
        camera.Ortho = true;
        camera.HalfHeight = 1;
        camera.Near = -10;
        camera.Far = 10;
        camera.Depth = 100;
        camera.Mask = Layers.Mask(Layers.Forms, Layers.FormsOverlay, Layers.System);
        eye.Add<UiCamera>();
        var anchor = new Node("Anchor", eye) { Layer = Layers.Forms };
        var plates = new Node("NamePlatePanel", anchor) { Layer = Layers.C4 };
        plates.Add<Panel>();
        return root;
    }
}
