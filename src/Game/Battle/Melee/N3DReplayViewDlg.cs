namespace GaleHarbour;

/// <summary>Hangs over ships that lie alongside each other: a tap shows how their crews fight.</summary>
public sealed class N3DReplayViewDlg : UIForm
{
    public enum Components { ReplayView, Button_CloseCombat, Active_Combat, Active_Combat_GroupGlow, Active_Combat_Group }

    Camera? _camera;

    public void InitGroup(Camera camera, Vector3 at)
    {
        _camera = camera;
        Node.Pos = at + new Vector3(0, 0.5f, 0);
        Node.On = true;
        ActiveOn(false);
    }

    /// <summary>Marks the group that is to be seen.</summary>
    public void ActiveOn(bool on)
    {
        SetActive(Components.Active_Combat, on);
        SetActive(Components.Active_Combat_GroupGlow, on);
        SetActive(Components.Active_Combat_Group, on);
        if (on && GetGameObject(Components.ReplayView) is { } view)
        {
            view.LocalScale = new(1.5f);
            Tween.Scale(view, 1.15f, 0.25f).Ease(Ease.OutBack);
        }
    }

    protected override void LateFrame() => FireSign.Face(Node, _camera);
}
