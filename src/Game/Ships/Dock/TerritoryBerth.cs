namespace GaleHarbour;

/// <summary>A place in the port for one ship or navigator.</summary>
public abstract class TerritoryBerth : Component
{
    public int PosIndex { get; set; } = -1;
    /// <summary>Who lies here; -1 for nobody.</summary>
    public long shipID = -1;
    /// <summary>The place is taken.</summary>
    public bool setPosition;
    /// <summary>For ships of which there is only one.</summary>
    public bool isUniqueShipDummy;

    public void Take(long ship) => (setPosition, shipID) = (true, ship);
    public void Free() => (setPosition, shipID) = (false, -1);

    /// <summary>Looks at the place.</summary>
    public void Focus(Vector3 offset = default) =>
        GameCameraController.Instance?.SetTargetPos(Node.Pos + new Vector3(0.5f, 0, 0.5f) + offset);
}
