using System.Collections;
using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>A ship out of the stories comes home: first one sees how she appears at sea, then how she berths.</summary>
public sealed class UniqueShipGetMovie(long shipUID, int shipKind) : ShipArrivalDirection(shipUID)
{
    const float Lasts = 14;

    /// <summary>What comes into the port with her.</summary>
    static readonly Dictionary<eUniqueShipKind, KIND_OBJ> _company = new()
    {
        [eUniqueShipKind.DARK_GULL] = KIND_OBJ.FX_Territory_DarkGull, [eUniqueShipKind.GREY_WRAITH] = KIND_OBJ.FX_Territory_GreyWraith_Ship,
        [eUniqueShipKind.RED_LANTERN] = KIND_OBJ.FX_Territory_RedLantern,
    };

    readonly long _ship = shipUID;

    public override IEnumerator Play()
    {
        Show(false);   // she is still at sea for those who wait for her
        try
        {
            yield return StoryTalks.Await(shipKind);
            yield return Watch(UniqueShipFilmDlg.Show(shipKind));
        }
        finally { Show(true); }
        if (_company.TryGetValue((eUniqueShipKind)shipKind, out var effect)
            && TerritoryController.Instance?.GetShipController(_ship) is { } ship)
            FXManager.Instance.AcquireInstanceManaged(effect, ship.Node, Lasts);
        yield return base.Play();
    }

    void Show(bool on) => TerritoryController.Instance?.GetShipController(_ship)?.Node.On = on;
}
