namespace GaleHarbour;

/// <summary>Open in a wide window, where forms stand in a band in the middle and the scene fills the sides.</summary>
[Form(Kept = true, Stays = true, BesideOthers = true, Idle = true, InFilms = true)]
public sealed class ViduZevavDlg : UIForm
{
    static readonly PerWorld<bool> _useSideUI = new(() => false);

    /// <summary>True while chat and status stand beside the band.</summary>
    public static bool UseSideUI { get => _useSideUI.Value; set => _useSideUI.Value = value; }

    public override void Init() => IsStatic = ignoreDeviceEsc = true;
}
