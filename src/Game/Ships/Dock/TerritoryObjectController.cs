namespace GaleHarbour;

/// <summary>A ship at its berth: carries the model, shows what is being done to it, and opens its menu.</summary>
public sealed partial class TerritoryObjectController : Component, IClicked
{
    static readonly int _holder = KindId.GetKindValue(RecycleType.T_Dummy, (int)KIND_TD_OBJ.TD_Ship);
    static readonly PerWorld<TerritoryObjectController?> _cur = new(() => null);

    /// <summary>The ship that the player has selected; its menu and dialogs act on it.</summary>
    public static TerritoryObjectController? CurTerritoryObjectController { get => OrNull(_cur.Value); set => _cur.Value = value; }

    Node? _model;
    int _realGoKind;
    StateAnim? _animator;

    public TerritoryShip? ObjectDta { get; private set; }
    /// <summary>The ship itself; head-ups and effects find their places in it.</summary>
    public Node? Model => OrNull(_model);
    public long ShipID => ObjectDta?.shipID ?? 0;
    public bool IsUniqueShip => ObjectDta?.IsUniqueShip ?? false;
    public bool IsShipUnderCoolTime => ObjectDta?.IsShipUnderCoolTime ?? false;

    /// <summary>Takes the model of that recycle key; taps on it reach this node.</summary>
    public void CreateFromRecycler(int kind, Quaternion rotation, long shipUID)
    {
        ObjectDta = new(shipUID);
        if (Model == null || _realGoKind != kind)
        {
            ReleaseModel();
            (_realGoKind, _model) = (kind, RecycleManager.Instance.AcquireInstance(kind));
        }
        if (Model is not { } model) return;
        model.SetParent(Node, keepWorld: false);
        model.LocalPos = default;
        model.LocalRot = rotation;
        model.LocalScale = Vector3.One;
        model.On = true;
        Node.SetLayerDeep(Layers.C1);
        if (model.Get<BoxShape>() is { } box)
        {
            var touch = Node.GetOrAdd<BoxShape>();
            touch.Center = box.Center;
            touch.Size = box.Size;
            touch.Enabled = true;
            box.Enabled = false;
        }
        _animator = model.GetBelow<StateAnim>();
        PaintSails();
        AttachAura(model);
    }

    /// <summary>Shows the sails as they are painted, or as the player thinks of painting them.</summary>
    public void PaintSails(SHIP_SAIL_PAINTING? idea = null) =>
        Model?.Get<ShipDyeController>()?.Paint(idea ?? ObjectDta?.Record?.GetShipSailPaintingInfo());

    /// <summary>Takes up a work on the ship, its new times or its end.</summary>
    public void SetWork(WORK_INFO work)
    {
        if (ObjectDta?.SetWorkInfo(work) ?? false) TerritoryShipHeadupDlg.SetHeadupState(ShipID);
    }

    public void SetUpgrade(WORK_INFO work) => SetWork(work);
    public void SetLevelUp(WORK_INFO work) => SetWork(work);
    public void SetCoolTime(WORK_INFO work) => SetWork(work);

    public void DeleteFreeWorking() => ShowHeadupDlg();
    /// <summary>The ship's head-up looks again at what there is to show.</summary>
    public void ShowHeadupDlg() => TerritoryShipHeadupDlg.SetHeadupState(ShipID);

    /// <summary>Tells the forms to hang over it what belongs there.</summary>
    public void Announce()
    {
        if (Model is { } model)
            GameEventController.Instance.PushDispatchedEvent(eGameEvent.HeadupDlgCreated_Ship,
                new UIFormManager.HeadupDlgParam_Ship(model, ShipID));
    }

    /// <summary>Gives model, effects and this node back.</summary>
    public void ReleaseToPool()
    {
        if (CurTerritoryObjectController == this) CurTerritoryObjectController = null;
        if (CamController_TerritoryShip.TargetShipController == this)
            TerritoryController.Instance?.Node.Get<CamController_TerritoryShip>()?.ZoomOut();
        ReleaseModel();
        ObjectDta = null;
        RecycleManager.Instance.ReleaseInstance(_holder, Node);
    }

    void ReleaseModel()
    {
        if (Model is not { } model) return;
        DestroyCrew();
        HeadupDlg.GetHeadup(model)?.Node.Destroy();
        DestroyLevelFlagDlg();
        ReleaseEffects();
        model.Get<ShipDyeController>()?.Paint(null);
        RecycleManager.Instance.ReleaseInstance(_realGoKind, model);
        (_model, _animator) = (null, null);
    }

    // ---- the flag with the level

    public N3DLevelFlag? LevelFlagDlg { get; private set; }

    /// <summary>Makes the flag when ships of this kind have levels, shows the level, or takes the flag away.</summary>
    public void UpdateLevelFlag()
    {
        if (ObjectDta is not { Record: { m_launching: false } ship } || PublicMethod.useBatchShip
            || !TableShipLevelUpRequirementInfo.Instance.IsLevelUpShipType(ship.shipKind))
        {
            DestroyLevelFlagDlg();
            return;
        }
        if (Model is not { } model) return;
        if (!Ok(LevelFlagDlg))
        {
            LevelFlagDlg = UIFormManager.Instance.InstantiateUIForm3D<N3DLevelFlag>("N3DLevelFlag", model, null, "DM_LV");
            LevelFlagDlg?.SetN3DLevelFlagShip(ShipID);
        }
        LevelFlagDlg?.SetShipLevel(ship.shipLevel);
        LevelFlagDlg?.CheckUpgradable();
    }

    public void DestroyLevelFlagDlg()
    {
        OrNull(LevelFlagDlg)?.Node.Destroy();
        LevelFlagDlg = null;
    }

    // ---- taps

    public void OnClick()
    {
        QuestManager.Instance.ClearSelectedQuest();
        Focus();
    }

    /// <summary>Selects the ship and brings the camera there; unless it shall only move, the ship's menu opens on arrival.</summary>
    /// <param name="fSmoothTime">0 takes the camera's own pace, less jumps there.</param>
    public bool Focus(float fSmoothTime = 0, Action? callBack = null, bool onlymove = false, bool instant = false)
    {
        (TerritoryBuildingController.CurBuildingController, TerritoryUnit.CurrentTrritoryUnit) = (null, null);
        CurTerritoryObjectController = this;
        var camera = GameCameraController.Instance;
        // The great ships lie farther out than the camera goes: from near by one would see neither them nor their menu
        if (IsUniqueShip && camera?.GetCamComponent(GameCameraController.CamComponentType.Territory) is { ControllStock: var zoom })
            camera.TARGET_ZOOM = Math.Max(camera.TARGET_ZOOM, zoom._stageStartToZoom);
        if (fSmoothTime < 0 || instant) camera?.SetPosition(GameCameraController.CamComponentType.Territory, Node.Pos);
        camera?.SetTargetPos(GameCameraController.CamComponentType.Territory, Node.Pos, Math.Max(0, fSmoothTime), true, onlymove ? null
            : callBack ?? OnFocusComplete);
        return true;
    }

    void OnFocusComplete()
    {
        if (CurTerritoryObjectController is not { } ship || !PublicMethod.IsValidBattleRoyalUser()) return;
        PublicSoundMethod.PlaySelectShip();
        ship.OpenMenu();
        if (ship.Model is { } model) ModelBlink.Play(model, bright: 0.62f, seconds: 0.15f);
    }

    public void OpenMenu()
    {
        CurTerritoryObjectController = this;
        UIFormManager.Instance.OpenUIForm3D<MainBuildSelectDlg>(nameof(MainBuildSelectDlg), Node, "DM_CastleInfo");
    }
}
