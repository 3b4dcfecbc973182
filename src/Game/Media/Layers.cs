namespace GaleHarbour;

/// <summary>The layers on which things stand; cameras and touches choose by them.</summary>
public static class Layers
{
    static readonly string[] _names =
        ["Default", "C0", "C1", "C2", "C3", "C4", "C5", "C1_Effect", "C1_Shadow", "C2_Effect", "C2_Shadow", "C4_Effect", "Ship", "SafeArea",
            "WUI_2D", "WUI_2D_Overlay", "WUI_3D", "WUI_3D_Up", "WUI_System"];

    public static readonly int Default = Of("Default"), C1 = Of("C1"), C4 = Of("C4"), Forms = Of("WUI_2D"),
        FormsOverlay = Of("WUI_2D_Overlay"), Plates = Of("WUI_3D"), System = Of("WUI_System");

    /// <summary>The layer of that name; -1 for an unknown one.</summary>
    public static int Of(string name) => Array.IndexOf(_names, name);
    public static string Name(int layer) => (uint)layer < (uint)_names.Length ? _names[layer] : "";
    /// <summary>The bits of these layers, as cameras take them.</summary>
    public static int Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers) mask |= 1 << layer;
        return mask;
    }
}
