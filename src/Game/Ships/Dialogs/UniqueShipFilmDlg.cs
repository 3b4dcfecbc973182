using static GaleHarbour.GameDefine;
using static GaleHarbour.GameDefine.eUniqueShipKind;

namespace GaleHarbour;

/// <summary>How a ship out of the stories comes in from the sea: one picture, out of the black and back into it.</summary>
public sealed class UniqueShipFilmDlg : UIForm
{
    public enum Components { Black_Intro, Speech, Label_Text, Button_Intro_Skip }

    const string Plate = "Direct_Scene", Eye = "Cam_ShipLaunching";
    const float Fades = 0.7f;

    static readonly Dictionary<eUniqueShipKind, string> _scenes = new()
    {
        [DARK_GULL] = "DarkGull", [GREY_WRAITH] = "GreyWraith", [RED_LANTERN] = "RedLantern", [HMS_TENACITY] = "Tenacity",
        [HOLLOW_BELL] = "Hollowbell",
    };

    Node? _scene;
    float _into, _seconds;

    public override bool HidesBars => true;
    public override void BindUIControls() => BindControl<Components>();
    public override void BindUIEvents() => BindButton(Components.Button_Intro_Skip, Close);
    public override void Init() => GetControl<Widget>(Components.Black_Intro).Color = Color.Black;

    /// <summary>None for a ship that no story tells of.</summary>
    public static UniqueShipFilmDlg? Show(int shipKind)
    {
        if (!_scenes.TryGetValue((eUniqueShipKind)shipKind, out var scene) || TableShipInfo.Instance.Get(shipKind, 1) is not { } ship
            || UIFormManager.Instance.OpenUIForm<UniqueShipFilmDlg>() is not { } film) return null;
        film.SetText(Components.Label_Text, $"{Text(ship.strName)}\n{Text(ship.explain)}");
        film.Begin(Assets.Load<Node>("Effects/Prefabs/Territory/FX_UniqueShip_" + scene)!.Clone());
        return film;
    }

    /// <summary>With the camera the set and its light come on.</summary>
    void Begin(Node scene)
    {
        (_scene, _into) = (scene, 0);
        scene.On = scene.Find(Eye)!.On = true;
        var moves = scene.Find(Plate)!.Get<StateAnim>()!;
        moves.Play(Eye);
        _seconds = moves.Length(Eye);
    }

    public override void Close()
    {
        base.Close();
        _scene?.Destroy();
        _scene = null;
    }

    protected override void Frame()
    {
        if (Closing) return;
        _into += Clock.Delta;
        GetControl<Widget>(Components.Black_Intro).Alpha = 1 - Math.Clamp(Math.Min(_into, _seconds - _into) / Fades, 0, 1);
        if (_into >= _seconds) Close();
    }
}
