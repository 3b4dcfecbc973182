namespace GaleHarbour;

/// <summary>What is left of a port's wall, over its gate.</summary>
public sealed class N3DFReplayRampartDlg : UIForm
{
    public enum Components { Slider_Rampart, Label_Rampart }

    Camera? _camera;
    int _total = 1, _left;

    public void initTotal(Camera camera, Vector3 at, int total)
    {
        _camera = camera;
        Node.Pos = at;
        _total = Math.Max(1, total);
        _left = total;
        Show(true);
    }

    /// <summary>Nothing hangs over a wall that has fallen.</summary>
    public void Show(bool show) => Node.On = show && _left > 0;

    public void setSliderValue(int left)
    {
        _left = left;
        SetSlider(Components.Slider_Rampart, (float)left / _total);
        SetText(Components.Label_Rampart, $"{left:N0}");
        if (left < 1) Node.On = false;
    }

    protected override void LateFrame() => FireSign.Face(Node, _camera);
}
