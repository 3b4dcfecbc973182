namespace GaleHarbour;

/// <summary>A ship's plate in the replay: her side, hull, crew, and how soon she acts.</summary>
public sealed class N3DFReplayShipDlg : UIForm
{
    public enum Components
    {
        Attacker, Slider_Attacker_01, Slider_Attacker_02, Defender, Slider_Defender_01, Slider_Defender_02,
        Slider_Turn, Label_EmptyGunpowder,
    }

    Camera? _camera;
    bool _own;

    public override void BindUIControls()
    {
        BindControl<Components>();
        Node.Get<Cell>()?.Lay();
    }

    public void Init(Camera camera, bool own)
    {
        (_camera, _own) = (camera, own);
        SetActive(Components.Attacker, own);
        SetActive(Components.Defender, !own);
        SetText(Components.Label_EmptyGunpowder, Text("UI_REPLAY_NOGUNPOWDER"));
    }

    /// <summary>Shares of the hull and of the crew.</summary>
    public void setSliderValue(float hull, float crew)
    {
        SetSlider(_own ? Components.Slider_Attacker_01 : Components.Slider_Defender_01, hull);
        SetSlider(_own ? Components.Slider_Attacker_02 : Components.Slider_Defender_02, crew);
    }

    public void setCountGunPower(int left) => SetActive(Components.Label_EmptyGunpowder, left < 1);
    public void updateStaminaGage(float ratio) => SetSlider(Components.Slider_Turn, ratio);

    protected override void LateFrame() => FireSign.Face(Node, _camera);
}
