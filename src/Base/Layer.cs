namespace GaleHarbour;

/// <summary>The layers of the scene's nodes. A camera draws those of its mask; C0 to C5 are the cameras' own.</summary>
public enum Layer
{
    Default,
    C0, C1, C2, C3, C4, C5,
    C1_Effect, C1_Shadow, C2_Effect, C2_Shadow, C4_Effect,
    Ship, SafeArea,
    WUI_2D, WUI_2D_Overlay, WUI_3D, WUI_3D_Up, WUI_System,
}

public static class ShadowLayer
{
    /// <summary>Where the shadows of what stands on a layer lie, so that the player can switch them off.</summary>
    public static int Of(int layer) => (Layer)layer switch
    {
        Layer.C1 => (int)Layer.C1_Shadow,
        Layer.C2 => (int)Layer.C2_Shadow,
        _ => layer,
    };
}
