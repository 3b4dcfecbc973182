using static GaleHarbour.GameDefine;
using static GaleHarbour.GameDefine.eUniqueShipKind;

namespace GaleHarbour;

/// <summary>How a ship out of the stories comes in from the sea: one picture, out of the black and back into it.</summary>
public sealed class UniqueShipFilmDlg : FilmForm
{
    const string Plate = "Direct_Scene", Eye = "Cam_ShipLaunching";

    static readonly Dictionary<eUniqueShipKind, string> _scenes = new()
    {
        [DARK_GULL] = "DarkGull", [GREY_WRAITH] = "GreyWraith", [RED_LANTERN] = "RedLantern", [HMS_TENACITY] = "Tenacity",
        [HOLLOW_BELL] = "Hollowbell",
    };

    Node? _scene;

    public override void BindUIControls() => BindControl<Film>();

    /// <summary>None for a ship that no story tells of.</summary>
    public static UniqueShipFilmDlg? Show(int shipKind)
    {
        if (!_scenes.TryGetValue((eUniqueShipKind)shipKind, out var scene) || TableShipInfo.Instance.Get(shipKind, 1) is not { } ship
            || UIFormManager.Instance.OpenUIForm<UniqueShipFilmDlg>() is not { } film) return null;
        film.SetText(Film.Label_Text, $"{Text(ship.strName)}\n{Text(ship.explain)}");
        film.Show(film._scene = Assets.Load<Node>("Effects/Prefabs/Territory/FX_UniqueShip_" + scene)!.Clone(), Plate, Eye);
        return film;
    }

    public override void Close()
    {
        base.Close();
        _scene?.Destroy();
        _scene = null;
    }
}
