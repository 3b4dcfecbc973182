namespace GaleHarbour;

// Effects, scaffold, ruin and level flag.
public sealed partial class TerritoryBuildingController
{
    readonly List<(KIND_OBJ Kind, Node Effect, bool Loops)> _effects = [];

    public N3DLevelFlag? LevelFlagDlg { get; private set; }

    /// <summary>An effect that loops stays until it is detached.</summary>
    /// <param name="ignoreSize">Keeps its own size on large buildings.</param>
    public void AttachEffect(KIND_OBJ kind, bool ignoreSize = false, bool isLoopEffect = false)
    {
        if (Model is not { } model) return;
        var place = model.FindPath(kind is KIND_OBJ.FX_Territory_BuildHammer or Sleep ? "DM_FX" : "DM_FX_Bottom");
        if (FXManager.Instance.AcquireInstance(kind, place ?? model.Find("Center") ?? model,
            manageTimeLife: !isLoopEffect) is not { } effect) return;
        if (place == null && model.Get<BoxShape>() is { } box) effect.LocalScale = ignoreSize ? Vector3.One : box.Size / 4;
        _effects.Add((kind, effect, isLoopEffect));
    }

    public void DetachEffect(KIND_OBJ kind) => Detach(effect => effect.Kind == kind);
    public void DetachEffectAll() => Detach(_ => true);

    void Detach(Predicate<(KIND_OBJ Kind, Node Effect, bool Loops)> which)
    {
        foreach (var effect in _effects.FindAll(which))
        {
            _effects.Remove(effect);
            FXManager.Instance.ReleaseInstance(effect.Kind, effect.Effect);
        }
    }

    const KIND_OBJ Sleep = KIND_OBJ.FX_Territory_BuildSleep;
    static readonly int[] _workplaces = [KIND_BUILD_BARRACK, KIND_BUILD_ROYALSOCIETY, KIND_BUILD_FORGE, KIND_BUILD_WORKSHOP,
        KIND_BUILD_BOOMHOUSE];

    /// <summary>A workplace without work dozes, for players who know their way about.</summary>
    public void UpdateVisibleSleepBuildingEffect()
    {
        var dozes = BuildingData is { IsLocked: false } data && Array.IndexOf(_workplaces, data.kind) >= 0
            && GetCoState() is TerritoryBuildingState_Normal
            && QuestManager.Instance.NormalQuestList.HasCompletedOrRewarded(TableConstData.Instance.CONST_BUILDING_SLEEP_OPEN_QUEST);
        if (!dozes) DetachEffect(Sleep);
        else if (!_effects.Exists(effect => effect.Kind == Sleep)) AttachEffect(Sleep, isLoopEffect: true);
    }

    protected override void TurnedOff() => Detach(effect => !effect.Loops);

    /// <summary>The scaffold around a building site.</summary>
    public void VisibleBuildForm(bool value)
    {
        if (Model?.Find("T_BuildForm_Lv") is { } scaffold) scaffold.On = value;
    }

    public bool IsNeedRepair() => BuildingData is { } data && data.GetCurrentBuildingInfo() is { } row
        && data.Durability < row.Durability;

    /// <summary>A damaged rampart lies in ruins.</summary>
    public void CheckNeedRepair()
    {
        if (BuildingData?.kind == KIND_BUILD_RAMPART) SetBuildingWrecked(IsNeedRepair());
    }

    public void SetBuildingWrecked(bool wrecked)
    {
        if (Model?.Find("T_Rampart_01_on") is { } whole) whole.On = !wrecked;
        if (Model?.Find("T_Rampart_01_off") is { } ruin) ruin.On = wrecked;
    }

    bool IsLevelFlagDlgEnable() => BuildingData is { kind: not (KIND_BUILD_NOTICEBOARD or KIND_BUILD_SHIPWRECK or KIND_BUILD_SECONDBAGGAGE),
        status: not (TerritoryBuilding.Status.BUILDING or TerritoryBuilding.Status.REMOVED or TerritoryBuilding.Status.LOCK
            or TerritoryBuilding.Status.UNLOCKREADY) };

    /// <summary>Makes the flag when the building has one, shows its level, or takes the flag away.</summary>
    public void UpdateLevelFlag()
    {
        if (!IsLevelFlagDlgEnable()) DestroyLevelFlagDlg();
        else if (Model is { } model)
        {
            if (!Ok(LevelFlagDlg))
            {
                LevelFlagDlg = UIFormManager.Instance.InstantiateUIForm3D<N3DLevelFlag>("N3DLevelFlag", model, null, "DM_LV");
                LevelFlagDlg?.SetN3DLevelFlagBuilding(BuildingData!.kind, BuildingData.posIndex);
            }
            LevelFlagDlg?.SetLevel(BuildingData!.Level);
            LevelFlagDlg?.CheckUpgradable();
        }
    }

    /// <summary>
    /// Lifts the flag at the building's front corner until none of the others stands before it, nor before its name where there is room.
    /// Where there is no such place, it stands further to the left.
    /// </summary>
    public void LiftFlag(IReadOnlyCollection<TerritoryBuildingController> others)
    {
        const float Low = 1.1f, Step = 0.4f, ToCount = 0.8f, Aside = 1.4f, Marked = 2, Named = 3.6f;
        if (Model?.Find("DM_LV") is not { } place
            || GameCameraController.Instance?.GetCamera(GameCameraController.CamComponentType.Territory,
                GameCameraController.CameraLayerType.C4) is not { } camera) return;
        var most = (IsCounted ? Model.Find("DM_CastleInfo")?.LocalPos.Y + ToCount : Model.Find("DM_Headup")?.LocalPos.Y) ?? Low;
        var flag = OrNull(LevelFlagDlg)?.Node;
        foreach (var (aside, room) in (ReadOnlySpan<(float, float)>)[(0, Named), (0, Marked), (0, 0), (Aside, 0)])
            for (var height = Low; height < most; height += Step)
            {
                place.LocalPos = place.LocalPos with { Y = height };
                var at = place.Pos - camera.Node.Right * aside;
                flag?.Pos = at;
                var sight = new Ray(at, -camera.Node.Forward);
                if (!others.Any(other => other != this && other.Hides(sight, room))) return;
            }
        flag?.Pos = place.Pos;
    }

    /// <summary>A plate tells how many are inside; higher up the flag would lie under it.</summary>
    bool IsCounted => BuildingData?.kind is KIND_BUILD_POWCAMP or KIND_BUILD_HOSPITAL or KIND_BUILD_MEALPLACE;

    /// <summary>
    /// Whether the ray meets the building on its way to the camera, or the sign that may stand over it; the roof is higher than what takes
    /// taps.
    /// </summary>
    /// <param name="room">Kept free above the sign, which the mark of an event lifts; never over the fields, which stand close.</param>
    bool Hides(Ray sight, float room)
    {
        const float Roof = 1.15f, Sign = 1.35f;
        if (Model?.Find("DM_Headup") is { } sign)
            foreach (var lift in BuildingData is { IsResource: true } ? (ReadOnlySpan<float>)[0] : [0, room / 2, room])
            {
                var way = sign.Pos + new Vector3(0, lift, 0) - sight.From;
                if (Vector3.Dot(way, sight.Along) > 0 && Vector3.Cross(way, sight.Along).Length() < Sign) return true;
            }
        if (Node.Get<BoxShape>()?.Bounds is not { } box) return false;
        var (near, far) = (0f, 30f);
        for (var axis = 0; axis < 3; axis++)
        {
            var (min, max) = (box.Min[axis], axis == 1 ? box.Min.Y + box.Size.Y * Roof : box.Max[axis]);
            var (one, other) = ((min - sight.From[axis]) / sight.Along[axis], (max - sight.From[axis]) / sight.Along[axis]);
            (near, far) = (Math.Max(near, Math.Min(one, other)), Math.Min(far, Math.Max(one, other)));
        }
        return near < far;
    }

    public void DestroyLevelFlagDlg()
    {
        OrNull(LevelFlagDlg)?.Node.Destroy();
        LevelFlagDlg = null;
    }
}
