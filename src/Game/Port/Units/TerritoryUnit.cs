namespace GaleHarbour;

/// <summary>Somebody or something that stands, walks or sails in the port, on an object of the recycler.</summary>
public abstract class TerritoryUnit : Component, IClicked
{
    static readonly PerWorld<TerritoryUnit?> _current = new(() => null);

    /// <summary>Whom the player has chosen last.</summary>
    public static TerritoryUnit? CurrentTrritoryUnit { get => OrNull(_current.Value); set => _current.Value = value; }

    Territory_CastleInfoDlg? _castleInfoDlg;
    string _name = "";

    public KIND_OBJ Kind { get; private set; }
    public Territory_CastleInfoDlg? CastleInfoDlg => OrNull(_castleInfoDlg);

    /// <summary>Takes a figure of that kind and puts it among the people of the port; none while the player is elsewhere.</summary>
    protected static T? Take<T>(KIND_OBJ kind) where T : TerritoryUnit, new()
    {
        if (!GameMain.IsTerritoryStage || TerritoryController.Instance is not { Working: true } port
            || RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(kind)) is not { } figure) return null;
        figure.SetParent(port.territoryUnitRoot, keepWorld: false);
        figure.SetLayerDeep(Layers.C1);
        // of its last use
        foreach (var other in figure.Parts.OfType<TerritoryUnit>().Where(part => part is not T).ToArray()) other.DestroyNow();
        var unit = figure.GetOrAdd<T>();
        unit.Kind = kind;
        figure.On = true;
        return unit;
    }

    /// <summary>The figure in the likeness of a portrait.</summary>
    protected static KIND_OBJ FigureOf(int face) => KIND_OBJ._FACE_BEGIN_ + Math.Clamp(face, 1, KIND_OBJ._FACE_END_ - KIND_OBJ._FACE_BEGIN_);

    /// <summary>Stands at a named place, turned like it.</summary>
    protected void StandAt(string point)
    {
        if (TerritoryController.Instance?.SpawnPoints?.GetSpawnPoint(point) is { } place) (Node.Pos, Node.Rot) = (place.Pos, place.Rot);
    }

    /// <summary>Gives the figure back.</summary>
    public virtual void DestroyUnit()
    {
        HeadupDlg.GetHeadup(Node)?.Node.DestroyNow();   // the figure may come back at once as somebody else
        OrNull(_castleInfoDlg)?.Node.Destroy();
        (_castleInfoDlg, _name) = (null, "");
        if (CurrentTrritoryUnit == this) CurrentTrritoryUnit = null;
        RecycleManager.Instance.ReleaseInstance(KindId.GetKindValue(Kind), Node);
    }

    public static void DestroyAllTerritoryUnit() => DestroyAll<TerritoryUnit>();

    protected static void DestroyAll<T>() where T : TerritoryUnit
    {
        foreach (var unit in TerritoryController.Instance?.territoryUnitRoot.AllBelow<T>(includeOff: true) ?? []) unit.DestroyUnit();
    }

    /// <summary>What the plate says that the player sees after a tap.</summary>
    public void SetCastleInfo(string name)
    {
        _name = name;
        CastleInfoDlg?.SetName(name);
    }

    /// <summary>The plate over the figure, made when first asked for.</summary>
    public Territory_CastleInfoDlg? Plate
    {
        get
        {
            if (CastleInfoDlg != null || _name == "") return CastleInfoDlg;
            _castleInfoDlg = UIFormManager.Instance.InstantiateUIForm3D<Territory_CastleInfoDlg>(nameof(Territory_CastleInfoDlg), Node,
                null, "DM_CastleInfo");
            _castleInfoDlg?.SetTerritoryUnit(this);
            _castleInfoDlg?.SetName(_name);
            return _castleInfoDlg;
        }
    }

    public bool IsNamed => CastleInfoDlg is { ShowsName: true };
    public void ShowName(bool show) => (show ? Plate : CastleInfoDlg)?.ShowNameTween(show);

    /// <summary>The wall comes first; whoever is asked before says so.</summary>
    protected static bool WaitsForRampart => PublicMethod.IsNormalServer() && !PublicUIMethod.RepairRampartFirstCheck();

    public virtual void OnClick() => QuestManager.Instance.ClearSelectedQuest();

    /// <summary>Chooses the figure and brings the camera there; its menu opens unless it shall only move.</summary>
    /// <param name="fSmoothTime">0 takes the camera's own pace, less jumps there.</param>
    public void Focus(float fSmoothTime = 0, bool onlymove = false, Vector3 offset = default)
    {
        TerritoryBuildingController.CurBuildingController = null;
        CurrentTrritoryUnit = this;
        var camera = GameCameraController.Instance;
        if (fSmoothTime < 0) camera?.SetPosition(Node.Pos);
        if (!onlymove) OpenMenu();
        camera?.SetTargetPos(GameCameraController.CamComponentType.Territory, Node.Pos + offset, Math.Max(0, fSmoothTime), true);
    }

    protected void OpenMenu()
    {
        ShowName(true);   // the menu has none for people
        UIFormManager.Instance.OpenUIForm3D<MainBuildSelectDlg>(nameof(MainBuildSelectDlg), Node, "DM_CastleInfo");
        TutorialManager.Instance.OnClear(TutorialStep_Type.UNITMENU, ToString(), "");
    }
}
