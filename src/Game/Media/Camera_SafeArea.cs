namespace GaleHarbour;

/// <summary>The camera of the edge that stays free on a very tall window.</summary>
public sealed class Camera_SafeArea : Component
{
    static readonly PerWorld<bool> _isTopRolling = new(() => false);

    /// <summary>Notices roll along a band above the picture.</summary>
    public static bool IsTopRolling { get => _isTopRolling.Value; set => _isTopRolling.Value = value; }

    public void InitSafeAreaDlg() => Pending.Do();
}
