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
        if (FXManager.Instance.AcquireInstance(kind, place ?? model.Find("Center") ?? model, manageTimeLife: !isLoopEffect) is not { } effect) return;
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
    static readonly int[] _workplaces = [KIND_BUILD_BARRACK, KIND_BUILD_ROYALSOCIETY, KIND_BUILD_FORGE, KIND_BUILD_WORKSHOP, KIND_BUILD_BOOMHOUSE];

    /// <summary>A workplace without work dozes, for players who know their way about.</summary>
    public void UpdateVisibleSleepBuildingEffect()
    {
        var dozes = BuildingData is { IsLocked: false } data && Array.IndexOf(_workplaces, data.kind) >= 0 && GetCoState() is TerritoryBuildingState_Normal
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

    public bool IsNeedRepair() => BuildingData is { } data && data.GetCurrentBuildingInfo() is { } row && data.Durability < (int)row.value[0];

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

    bool IsLevelFlagDlgEnable() => BuildingData is { kind: not (KIND_BUILD_NOTICEBOARD or KIND_BUILD_SHIPWRECK),
        status: not (TerritoryBuilding.Status.BUILDING or TerritoryBuilding.Status.REMOVED or TerritoryBuilding.Status.LOCK or TerritoryBuilding.Status.UNLOCKREADY) };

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

    public void DestroyLevelFlagDlg()
    {
        OrNull(LevelFlagDlg)?.Node.Destroy();
        LevelFlagDlg = null;
    }
}
