namespace GaleHarbour;

/// <summary>Brings the camera to a ship at its berth.</summary>
/// <param name="find">Finds it in the port.</param>
/// <param name="missing">What to say when there is none.</param>
/// <param name="near">Whether her deck is to be seen, with who sleeps there.</param>
public sealed class ShipIndicator(Func<TerritoryController, TerritoryObjectController?> find, string missing = "ERROR_CITY_NO_HAVE_FLEET",
    bool near = false)
    : IQuestHelper
{
    public override void Help()
    {
        if (TerritoryController.Instance is not { } port) return;
        if (find(port) is not { } ship) Tell(missing);
        else if (User.Instance.Ships.GetShipFromShipID(ship.ShipID) is { m_posIndex: >= 0 }
            && !User.Instance.Ships.IsShipLaunchPlay(ship.ShipID))
        {
            if (near && port.Node.Get<CamController_TerritoryShip>() is { } look && !ship.IsUniqueShip) look.ZoomIn(ship);
            else ship.Focus();
        }
    }

    /// <param name="ship">An id, or with a unique ship its kind; 0 for any.</param>
    public static ShipIndicator To(long ship, bool isUnique) => new(port => ship == 0 ? port.GetShipAny(isUnique, false)
        : isUnique ? port.GetUniqueShipControllerByKind(ship) : port.GetShipController(ship));

    public static ShipIndicator ToAny() => new(port => port.GetShipAny(false, false) ?? port.GetShipAny(true, false));

    /// <summary>The one whose crew was managed last.</summary>
    public static ShipIndicator ToCrew() =>
        new(port => port.GetShipController(User.Instance.Ships.shipCrew_ShipID) ?? port.GetShipAny(false, false),
            "ERROR_CITY_NO_HAVE_CREW", near: true);

    public static ShipIndicator ToUnblessed() =>
        new(port => port.GetNoBlessingShipController() ?? port.GetShipAny(false, false) ?? port.GetShipAny(true, false));
}
