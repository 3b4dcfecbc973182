namespace GaleHarbour;

// Ships and navigators in the port.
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
            User.Instance.Ships.AddShip(ship = new(shipUID, shipKind, shipLevel, shipLevelExp, shipDuability, shipGroupID, shipName, shipMateID,
                shipMateKind, shipMateBorderType));
        return ship;
    }

    public void MakeTerritoryShip(long shipUID, int shipKind, int shipLevel, int shipDuability, long shipGroupID, bool immediatleyMake,
        int positionIndex, int blessedCount, string shipName, long shipMateID, int shipMateKind, int shipMateBorderType)
    {
        if (User.Instance.Ships.GetShipFromShipID(shipUID) is not { } ship) return;
        ship.SetShipInfo(shipLevel, shipDuability, shipGroupID, shipName, shipMateID, shipMateKind, shipMateBorderType);
        ship.m_BlessedCount = blessedCount;
        ship.m_posIndex = PublicMethod.useBatchShip ? User.Instance.Ships.shipDockIdx.GetValueOrDefault(shipUID, positionIndex) : positionIndex;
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
        foreach (var work in GetWorkInfosByTargetIDX(shipUID)) controller.SetWork(work);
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

    /// <summary>Takes up what the server says of a navigator. Of each kind there is one.</summary>
    public ShipMate? SetShipMate(Fb.SHIP_MATE_INFO? info)
    {
        if (info == null) return null;
        var mate = OfKind(info.Kind);
        (mate.mateID, mate.level, mate.exp, mate.borderType) = (info.MateID, info.MateLv, info.EXP, info.BorderType);
        (mate.appearTime, mate.appearType, mate.lastAppearTime, mate.lastAppearType) =
            (info.AppearTime, (eMATE_EMPLOY_TYPE)info.AppearType, info.LastAppearTime, (eMATE_EMPLOY_TYPE)info.LastAppearType);
        (mate.shipID, mate.lastBatchTime, mate.levelUpTime) = (info.ShipID, info.LastBatchTime, info.LevelUpTime);
        (mate.greetingFlag, mate.greetingTime) = ((short)info.GreetingFlag, info.GreetingTime);
        (mate.skillLevel00, mate.skillLevel01, mate.skillLevel02, mate.skillLevel03, mate.skillLevel04) =
            (info.SkillLevel00, info.SkillLevel01, info.SkillLevel02, info.SkillLevel03, info.SkillLevel04);
        return mate;
    }

    /// <summary>A navigator whom the player does not have yet.</summary>
    public ShipMate? SetShipMateInit(int kind)
    {
        User.Instance._dicMateInfo[kind] = new() { mateKind = kind, borderType = TableConstData.Instance.CONST_MATE_BORDER_TYPE_NONE };
        return OfKind(kind);
    }

    static ShipMate OfKind(int kind)
    {
        var mates = User.Instance._dicMateInfo;
        if (!mates.TryGetValue(kind, out var mate)) mates[kind] = mate = new() { mateKind = kind };
        return mate;
    }

    static IEnumerable<ShipMate> Mates => User.Instance._dicMateInfo.Values;
    static IEnumerable<ShipMate> Hired => Mates.Where(mate => mate.mateID != 0);

    public ShipMate? GetShipMateByKind(int kind) => User.Instance._dicMateInfo.GetValueOrDefault(kind);
    public ShipMate? GetShipMateByUID(long mateID) => Mates.FirstOrDefault(mate => mate.mateID == mateID);
    /// <summary>Who came last; of two, the one that has not been greeted.</summary>
    public ShipMate? GetShipMateLast() => Hired.OrderByDescending(mate => mate.lastAppearTime).ThenBy(mate => mate.IsGreeting())
        .FirstOrDefault();
    public ShipMate? GetShipMateLastVisit(bool byItem) =>
        Mates.Where(mate =>
            mate.lastAppearType == (byItem ? eMATE_EMPLOY_TYPE.MATE_EMPLOY_TYPE_ITEM
                : eMATE_EMPLOY_TYPE.MATE_EMPLOY_TYPE_NORMAL)).MaxBy(mate => mate.lastAppearTime);
    public ShipMate? GetShipMateNotGreeting() => Hired.LastOrDefault(mate => !mate.IsGreeting());
    public bool ExistsNotGreetingMate() => GetShipMateNotGreeting() != null;
    public void SetGreetingMate(long mateID, int flag, long time) => GetShipMateByUID(mateID)?.SetGreeting(flag, time);

    /// <summary>How many navigators could serve on a ship.</summary>
    public int CountBatchableMates(long shipID)
    {
        if (User.Instance.Ships.GetShipFromShipID(shipID) is not { isShipSailing: false } ship
            || TableShipInfo.Instance.Get(ship.shipKind, 1) is not { } row) return 0;
        var unlocked = PublicMethod.CheckShipMateUnLock();
        static bool Stays(int kind) => TableShipMateInfo.Instance.Get(kind) is { mateFixBatch: not 0 };
        if (ship.shipMateKind > 0 && Stays(ship.shipMateKind)) return 1;
        return Hired.Count(mate => (unlocked || mate.mateKind == ship.shipMateKind) && mate.level > 0 && mate.IsGreeting()
            && (mate.shipID <= 0 || mate.shipID == shipID)
            && TableShipMateInfo.Instance.Get(mate.mateKind) != null && !Stays(mate.mateKind) && row.IsMateBatchAble(mate.mateKind));
    }

    /// <summary>Asks for the navigator whom a story brings.</summary>
    public void HireUniqueShipMate(int mateKind, int storyID)
    {
        // A story ends also for somebody whom he already sails with
        if (storyID > 0 ? User.Instance.IsClearStory(storyID) : GetShipMateByKind(mateKind) is { mateID: > 0 } or { level: > 0 }) return;
        SendBytes(b => b.GS_SHIP_MATE_HIRE_UNIQUE_REQ(MateKind: mateKind, StoryID: storyID));
    }
}
