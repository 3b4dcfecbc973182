namespace GaleHarbour;

/// <summary>
/// Lets the player lift a docked ship out of the water and set it down at another berth, while berths are being arranged.
/// </summary>
public sealed class TerritoryShip3D : Component, IPressed
{
    /// <summary>How near to a berth a ship must be let go.</summary>
    const float Reach = 8;

    static long Id(Component ship) => ship.Node.Get<TerritoryObjectController>()?.ShipID ?? 0;

    public void OnPress(bool down)
    {
        if (!PublicMethod.useBatchShip) return;
        if (down) PickDown();
        else PickUp();
    }

    void PickDown()
    {
        if (ShipManagementDlg.CurrentPick != null || UiCamera.Down.Count != 1
            || User.Instance.Ships.GetShipFromShipID(Id(this)) is not { IsAtHome: true } ship) return;
        if (ship.IsUniqueShip) return;   // her berth is the outer one
        if (!ship.CanChangeBerth)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_DOCK_MANAGEMENT_WAR"));
            return;
        }
        ShipManagementDlg.CurrentPick = this;
        Play("T_Ship_Air");
    }

    void Play(string state) => Node.GetBelow<StateAnim>()?.Play(state);

    /// <summary>The lifted ship follows the finger over the water; a second finger, or none, lets it go.</summary>
    protected override void Frame()
    {
        if (ShipManagementDlg.CurrentPick != this) return;
        if (UiCamera.Down.Count != 1) PickUp();
        else if (OnWater(UiCamera.Down[0].At) is { } place) Node.Pos = place;
    }

    Vector3? OnWater(Vector2 pixel)
    {
        if (GameCameraController.Instance?.GetCamera(GameCameraController.CameraLayerType.C1) is not { } camera) return null;
        var ray = camera.ScreenRay(pixel);
        var far = (Node.Pos.Y - ray.From.Y) / ray.Along.Y;
        return far > 0 ? ray.At(far) : null;
    }

    void PickUp()
    {
        if (ShipManagementDlg.CurrentPick != this) return;
        ShipManagementDlg.CurrentPick = null;
        if (TerritoryController.Instance is not { } port || User.Instance.Ships.GetShipFromShipID(Id(this)) is not { } ship) return;
        var berth = port.GetBerthAt(Node.Pos, Reach);
        var moved = berth != null && port.MoveShip(ship, berth);
        if (!moved) Territory.Instance.MakeTerritoryShip(ship.shipUID, ship.shipKind);   // back where it was
        Play("T_Ship_Landing");
        if (port.GetBerth(ship.m_posIndex) is { } landed)
        {
            FXManager.Instance.AcquireInstanceManaged(KIND_OBJ.FX_Territory_ShipJump, landed.Node, 3);
            if (moved) Territory.DockAniColor(landed);
        }
        AudioManager.Instance.PlaySFX(Node, "SFX_B_ColumnWater");
        if (moved) UIFormManager.Instance.FindUIForm<ShipManagementDlg>()?.OnMoved();
    }

    /// <summary>Puts the ship back from under the player's finger.</summary>
    public void CancelPick()
    {
        if (ShipManagementDlg.CurrentPick != this) return;
        ShipManagementDlg.CurrentPick = null;
        if (User.Instance.Ships.GetShipFromShipID(Id(this)) is { } ship) Territory.Instance.MakeTerritoryShip(ship.shipUID, ship.shipKind);
        Play("T_Ship_Landing");
    }
}
