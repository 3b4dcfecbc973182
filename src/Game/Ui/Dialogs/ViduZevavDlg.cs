namespace GaleHarbour;

/// <summary>Fills the sides of a wide window.</summary>
public sealed class ViduZevavDlg : UIForm
{
    /// <summary>True while chat and status stand in the side panels.</summary>
    public static bool UseSideUI => Pending.Value<bool>();
}
