namespace GaleHarbour;

/// <summary>A building on its plate: carries the model, and shows what the record says and what is being done there.</summary>
public sealed partial class TerritoryBuildingController : Component, IClicked, IClickedBelow
{
    readonly CoFSM _state = new(true);
    HeadupDlg? _headupDlg;
    Node? _model;
    int _modelKey;

    public TerritoryBuilding? BuildingData { get; set; }
    /// <summary>The building itself; head-ups and effects find their places in it.</summary>
    public Node? Model => OrNull(_model);
    /// <summary>Told when a work that runs here has changed.</summary>
    public Action? refreshDataCallback;
    public string GetState() => _state.mainStateName;
    public TerritoryBuildingState? GetCoState() => _state.curMainState as TerritoryBuildingState;

    public Node? GetBuildingChildTransform(string name) => Model?.Find(name);

    /// <summary>Takes the model of that recycle key; taps on it reach this node.</summary>
    public void CreateFromRecycler(int kind)
    {
        _modelKey = kind;
        _model = RecycleManager.Instance.AcquireInstance(kind);
        if (_model == null) return;
        _model.SetParent(Node, keepWorld: false);
        (_model.LocalPos, _model.On) = (default, true);
        Node.SetLayerDeep(Layers.C1);
        foreach (var smoke in _model.AllBelow<Fx>(includeOff: true)) smoke.Node.SetLayerDeep(FXManager.LayerOf(Node));
        if (_model.Get<BoxShape>() is { } box)
        {
            var touch = Node.GetOrAdd<BoxShape>();
            touch.Center = box.Center - (_model.Find("Center")?.LocalPos ?? default);
            touch.Size = box.Size;
            touch.Enabled = true;
            box.Enabled = false;
        }
        if (_model.Find("Deco_Action") != null) _model.GetOrAdd<BuildingStateDeco>().Building = this;
        if (_model.Find("MealUnit") != null) _model.GetOrAdd<BuildingStateDeco_MealPlace>().Building = this;
        VisibleBuildForm(false);
        UpdateAll();
    }

    /// <summary>Shows the record as it now is.</summary>
    public void UpdateAll()
    {
        if (BuildingData is not { } data || Model == null) return;
        UpdateLevelFlag();
        UpdateBuildingLock();
        if (data.workInfo == null && data.status != TerritoryBuilding.Status.WORKREWARDSTANDBY
            && Territory.Instance.Works.GetWorkInfoByTargetIDX(data.idx) == null && GetCoState() is not TerritoryBuildingState_Normal)
            Change(new TerritoryBuildingState_Normal());
        CheckNeedRepair();
    }

    /// <summary>Tells the forms to hang over it what belongs there.</summary>
    public void Announce()
    {
        if (BuildingData is { } data && Model is { } model)
            GameEventController.Instance.PushDispatchedEvent(eGameEvent.HeadupDlgCreated_Building,
                new UIFormManager.HeadupDlgParam_Building(model, data.kind, data.posIndex));
    }

    // What is done here. A work that is known already only brings its new times, or its end.
    public void SetBuild(WORK_INFO work) => Begin<TerritoryBuildingState_Build>(TerritoryBuilding.Status.BUILDING, work);
    public void SetUpgrade(WORK_INFO work) => Begin<TerritoryBuildingState_Upgrade>(TerritoryBuilding.Status.UPGRADING, work);
    public void SetRemove(WORK_INFO work) => Begin<TerritoryBuildingState_Remove>(TerritoryBuilding.Status.REMOVING, work);
    public void SetWorking(WORK_INFO work) => Begin<TerritoryBuildingState_Working>(TerritoryBuilding.Status.WORKING, work);

    public void SetWorkRewardStandby(WORK_REWARD_STANDBY reward) =>
        Begin<TerritoryBuildingState_WorkRewardStandby>(TerritoryBuilding.Status.WORKREWARDSTANDBY, new()
    {
        IDX = reward.IDX, UID = reward.UID, TARGET_IDX = reward.TARGET_IDX, SHIP_ID = reward.SHIP_ID, KIND = reward.KIND,
        COUNT = reward.COUNT, COMMANDTYPE = reward.COMMANDTYPE,
    });

    void Begin<T>(TerritoryBuilding.Status status, WORK_INFO work) where T : TerritoryBuildingState, new()
    {
        if (BuildingData is not { } data) return;
        var running = _state.FindState(typeof(T)) as T;
        // What has ended without having been shown here begins nothing
        if (running == null && status != TerritoryBuilding.Status.WORKREWARDSTANDBY && work.COMPLETETIME <= work.STARTTIME
            && Territory.Instance.Works.GetWorkInfo(work.IDX) == null) return;
        data.status = status;
        data.SetWorkInfo(work);
        if (running != null)
        {
            running.UpdateData(work);
            refreshDataCallback?.Invoke();
        }
        else Change(new T { Work = data.workInfo });
    }

    /// <summary>Nothing is done here any more.</summary>
    public bool ChangeStateNormal()
    {
        DetachEffectAll();
        if (BuildingData is { } data) (data.status, data.workInfo) = (TerritoryBuilding.Status.NORMAL, null);
        return Change(new TerritoryBuildingState_Normal());
    }

    /// <summary>Ends what runs or waits; the new state starts with the next frame.</summary>
    bool Change(TerritoryBuildingState state)
    {
        state.Building = this;
        return _state.CleanUpCoState() && _state.AddState(state);
    }

    protected override void Frame() => _state.UpdateCoState();

    /// <summary>Gives the model and this node back, and frees the plate.</summary>
    public void ReleaseToPool()
    {
        _state.CleanUpCoState();
        DetachEffectAll();
        DestroyLevelFlagDlg();
        OrNull(_headupDlg)?.Node.Destroy();
        _headupDlg = null;
        DeleteShipLaunchingCeremony();
        OrNull(_N3DHarvestNum)?.Node.Destroy();
        _N3DHarvestNum = null;
        if (BuildingData is { } data) TerritoryController.Instance?.EnableEmptyDummy(data.posIndex, true);
        (BuildingData, refreshDataCallback) = (null, null);
        if (Model != null) RecycleManager.Instance.ReleaseInstance(_modelKey, _model);
        _model = null;
        RecycleManager.Instance.ReleaseInstance(KindId.GetKindValue(RecycleType.T_Dummy, (int)KIND_TD_OBJ.TD_Building), Node);
    }

    /// <summary>The head-up over the building makes itself known.</summary>
    public void SetHeadupDlg(HeadupDlg dlg) => _headupDlg = dlg;
    /// <summary>Fades the name on its plate in or out.</summary>
    public void ShowName(bool show) => OrNull(_headupDlg)?.ShowNameTween(show);
    public void ReleaseFreeWorkHeadupDlg() => OrNull(_headupDlg)?.ReleaseFreeWork();
    public void DeleteFreeWorking() => ReleaseFreeWorkHeadupDlg();

    public void ShowUpgradeDlg(bool bSkipTween)
    {
        Focus(onlymove: true);
        if (UIFormManager.Instance.GetUIForm<MainUpgradeDlg>() is not { } dialog) return;
        if (bSkipTween) dialog.IsPlayTweenOpenClose = UIForm.ePlayTween.SkipTween;
        dialog.Open();
    }
}
