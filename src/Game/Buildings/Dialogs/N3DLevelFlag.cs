namespace GaleHarbour;

/// <summary>The small flag with the level of a building or a ship; an arrow on it tells that the next level is within reach.</summary>
public sealed class N3DLevelFlag : UIForm
{
    public enum Components { Sprite_LevelFlag, Label_Level }

    const float Half = 20;
    const KIND_OBJ Mark = KIND_OBJ.FX_Territory_UpgradeMark;
    /// <summary>The flag's upper right corner.</summary>
    static readonly Vector3 _markPlace = new(19, 17, 0);

    Node? _availableEffect;
    Cell? _flag;
    bool _isInitialize, _isDue;

    public int BuildingKind { get; private set; }
    public int BuildingPosIdx { get; private set; }
    public long ShipID { get; private set; }
    public bool IsShip => ShipID > 0;
    /// <summary>Who makes room for it asks in each frame.</summary>
    public Cell? Flag => _flag ??= FindControl<Cell>(Components.Sprite_LevelFlag);

    public override void Init() => IsStatic = true;

    public void SetN3DLevelFlagBuilding(int buildingKind, int buildingPosIdx)
    {
        BuildingKind = buildingKind;
        BuildingPosIdx = buildingPosIdx;
        ShipID = 0;
        _isInitialize = true;
    }

    public void SetN3DLevelFlagShip(long shipID) => (ShipID, _isInitialize) = (shipID, true);

    public void SetLevel(int level)
    {
        SetText(Components.Label_Level, PublicUIMethod.GetSLevelString(level));
        SetSprite(Components.Sprite_LevelFlag, PublicMethod.IsGoldLevel(level) ? "Field_LevelFlag_02" : "Field_LevelFlag");
    }

    public void SetShipLevel(int level) => SetText(Components.Label_Level, level, false);

    // ---- what the player can pay changes with every stock and item

    protected override void TurnedOn()
    {
        base.TurnedOn();
        User.Instance.onChangeResource += OnChangeResource;
        Inventory.Instance.onChangeForge += OnChangeItem;
        Inventory.Instance.onUpateItem += OnChangeItem;
        CheckUpgradable();
    }

    protected override void TurnedOff()
    {
        User.Instance.onChangeResource -= OnChangeResource;
        Inventory.Instance.onChangeForge -= OnChangeItem;
        Inventory.Instance.onUpateItem -= OnChangeItem;
        ReleaseEffect();
        base.TurnedOff();
    }

    void OnChangeResource(eRESOURCE_TYPE type, long change, long total) => CheckUpgradable();
    void OnChangeItem(int kind, long count) => CheckUpgradable();

    /// <summary>Looks at the end of the frame, once, however much changes until then.</summary>
    public void CheckUpgradable() => _isDue = true;

    protected override void LateFrame()
    {
        SceneSign.Face(Node, half: new(Half));
        if (!_isDue || !_isInitialize) return;
        _isDue = false;
        if (CanUpgrade()) AcquireEffect();
        else ReleaseEffect();
    }

    /// <summary>The next level can be ordered now.</summary>
    public bool CanUpgrade()
    {
        if (TerritoryController.Instance is not { } port) return false;
        if (IsShip)
            return User.Instance.Ships.GetShipFromShipID(ShipID) is { } ship && ship.CheckWorkForLevelUpShip()
                && port.IsEnableLevelUp(ship);
        if (Territory.Instance.GetBuildInfoFromPosIDX(BuildingPosIdx) is { } there)
        {
            if ((TerritoryBuilding.Status)there.i8Status == TerritoryBuilding.Status.LOCK
                || there.i32Level >= PublicMethod.GetMaxBuildLevelFromServerAge()) return false;
            if (there.i32BuildKind == GameDefine.KIND_BUILD_TORPEDO
                && there.i32Level >= TableConstData.Instance.CONST_TORPEDO_MAX_BUILDING_LEVEL - 1) return false;
        }
        return port.GetBuildingController(BuildingPosIdx)?.BuildingData?.status is not (TerritoryBuilding.Status.UPGRADING
            or TerritoryBuilding.Status.REMOVING) && port.IsEnableUpgrade(BuildingKind, BuildingPosIdx);
    }

    void AcquireEffect()
    {
        if (Ok(_availableEffect)) return;
        _availableEffect = FXManager.Instance.AcquireInstance(Mark, Node, manageTimeLife: false, specificLayerID: Node.Layer);
        _availableEffect?.LocalPos = _markPlace;
    }

    void ReleaseEffect()
    {
        if (Ok(_availableEffect)) FXManager.Instance.ReleaseInstance(Mark, _availableEffect);
        _availableEffect = null;
    }

    /// <summary>Hides the arrow for a while, or shows it again.</summary>
    public void ShowLevelUpEffect(bool IsVisible)
    {
        if (Ok(_availableEffect)) _availableEffect.On = IsVisible;
    }
}
