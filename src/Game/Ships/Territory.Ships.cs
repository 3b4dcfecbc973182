namespace GaleHarbour;

// Ships in the port.
public sealed partial class Territory
{
    /// <summary>All ships are being taken out of the port; a ship was put into it.</summary>
    public event Action? OnClearAllTerritoryShip;
    public event Action<Ship, Node>? OnCreateTerritoryShip;

    /// <summary>Takes up what the server says of a ship, known or new.</summary>
    public Ship? setShipInit(long shipUID, int shipKind, int shipLevel, long shipLevelExp, int shipDuability, long shipGroupID,
        string shipName, long shipMateID, int shipMateKind, int shipMateBorderType)
    {
        var ship = User.Instance.Ships.GetShipFromShipID(shipUID);
        if (ship != null) ship.SetShipInfo(shipLevel, shipDuability, shipGroupID, shipName, shipMateID, shipMateKind, shipMateBorderType);
        else
            User.Instance.Ships.AddShip(ship = new(shipUID, shipKind, shipLevel, shipLevelExp, shipDuability, shipGroupID,
                shipName, shipMateID,
                shipMateKind, shipMateBorderType));
        return ship;
    }

    public void MakeTerritoryShip(long shipUID, int shipKind, int shipLevel, int shipDuability, long shipGroupID, bool immediatleyMake,
        int positionIndex, int blessedCount, string shipName, long shipMateID, int shipMateKind, int shipMateBorderType)
    {
        if (User.Instance.Ships.GetShipFromShipID(shipUID) is not { } ship) return;
        ship.SetShipInfo(shipLevel, shipDuability, shipGroupID, shipName, shipMateID, shipMateKind, shipMateBorderType);
        ship.m_BlessedCount = blessedCount;
        ship.m_posIndex = PublicMethod.useBatchShip
            ? User.Instance.Ships.shipDockIdx.GetValueOrDefault(shipUID, positionIndex) : positionIndex;
        MakeTerritoryShip(shipUID, shipKind);
    }

    /// <summary>Lays a ship at its berth, or takes it out of the port when it has none or is at sea.</summary>
    public void MakeTerritoryShip(long shipUID, int shipKind)
    {
        if (User.Instance.Ships.GetShipFromShipID(shipUID) is not { } ship || TerritoryController.Instance is not { } port) return;
        if (ship.isShipSailing || ship.m_AutoBattle || port.GetBerth(ship.m_posIndex) is not { } berth)
        {
            port.RemoveUnusedShip(shipUID);
            return;
        }
        if (!GameMain.IsTerritoryStage) return;   // the next visit asks for the ships again
        var controller = port.GetShipController(shipUID);
        if (!Ok(controller))
        {
            if (RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(RecycleType.T_Dummy,
                (int)KIND_TD_OBJ.TD_Ship)) is not { } taken) return;
            taken.SetParent(port.Node, keepWorld: false);
            controller = taken.GetOrAdd<TerritoryObjectController>();
            taken.GetOrAdd<TerritoryShip3D>();
            port.AddTerritoryObjectController(shipUID, controller);
        }
        port.InitShipEmptyDummyPosition(shipUID);
        berth.Take(shipUID);
        (controller.Node.Pos, controller.Node.On) = (berth.Node.Pos, true);
        controller.CreateFromRecycler(KindId.GetKindValue(RecycleType.Object, ship.GetTerritoryShipRecyclerKind()),
            berth.Node.LocalRot, shipUID);
        foreach (var work in Works.GetWorkInfosByTargetIDX(shipUID)) controller.SetWork(work);
        controller.Announce();
        controller.UpdateLevelFlag();
        SetShipUpdateEffect(shipUID);
        if (User.Instance.Ships is { shipCrew_RewardCount: > 0 and var sleepers } own && own.shipCrew_ShipID == shipUID)
            TerritoryObjectController.BeginCrew(shipUID, sleepers);   // they have been at sea with her
        OnCreateTerritoryShip?.Invoke(ship, controller.Node);
    }

    /// <summary>A ship that was hit looks it.</summary>
    public void SetShipUpdateEffect(long shipUID)
    {
        if (User.Instance.Ships.GetShipFromShipID(shipUID) is { } ship
            && TerritoryController.Instance?.GetShipController(shipUID) is { } controller)
            controller.SetDamageLevel((float)ship.durabilityRatio switch { <= 0.1f => 2, <= 0.6f => 1, _ => 0 });
    }

    /// <summary>A ship that has risen is celebrated before the player's eyes, and tells what it has gained.</summary>
    public void OnShipLevelUpEffect(long shipID, MultiStatTable gains, bool target = true)
    {
        if (!GameMain.IsTerritoryStage || TerritoryController.Instance?.GetShipController(shipID) is not { } ship) return;
        if (target)
        {
            GameCameraController.Instance?.SetTargetPos(GameCameraController.CamComponentType.Territory, ship.Node.Pos, 0.3f, true);
            if (!ship.IsUniqueShip) FXManager.Instance.AcquireInstance(KIND_OBJ.FX_Territory_FestivalPowder, ship.Node);
        }
        ship.RunUpgradeAni();
        TerritoryShipHeadupDlg.GetHeadupDlg(shipID)?.On_CompleteLvUp(gains);
    }

    /// <summary>Takes all ships out of the port.</summary>
    public void ClearTerritoryShip()
    {
        OnClearAllTerritoryShip?.Invoke();
        TerritoryController.Instance?.ReleaseToPoolTerritoryObject(-1);
        TerritoryController.Instance?.InitShipEmptyDummyPosition(-1);
    }

    public Node? GetShipObject(long shipUID) => TerritoryController.Instance?.GetShipController(shipUID)?.Node;

    /// <summary>Blue is the ring around a berth whose ship may be moved, red one whose ship has to stay; it fades in.</summary>
    public static void DockStatusColor(TerritoryShipEmptyDummy berth, Node marker, Ship? ship)
    {
        const float Seconds = 0.4f, Glow = 0.52f;
        berth.isCanMove = ship?.CanChangeBerth ?? true;
        if (marker.Find("Ring")?.Get<MeshShow>() is not { } ring || marker.Find("glow")?.Get<MeshShow>() is not { } glow) return;
        var color = berth.isCanMove ? new Color(0, 0.71f, 1, 1) : new Color(1, 0.15f, 0.1f, 1);
        Tween.Float(0, 1, Seconds,
            alpha => (ring.Own.Color, glow.Own.Color) = (color.WithAlpha(alpha), color.WithAlpha(alpha * Glow)), marker);
    }

    /// <summary>A berth that has just taken a ship lights up.</summary>
    public static void DockAniColor(TerritoryShipEmptyDummy berth)
    {
        const float Seconds = 0.45f;
        if (berth.Node.Find("Ring") is not { } ring || ring.Get<MeshShow>() is not { } show) return;
        var (from, to) = (new Color(0.2f, 1, 0.3f, 1), new Color(0, 0.71f, 1, 1));
        ring.LocalScale = new(1.5f);
        Tween.Scale(ring, 1, Seconds).Ease(Ease.OutBack);
        Tween.Float(0, 1, Seconds, t => show.Own.Color = Color.Lerp(from, to, t), berth);
    }
}
