using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>
/// The head-up over a building. What is true of the building makes a set of flags; the first of them that has an icon is shown, and a tap
/// on it does what is due. The bar of a running work is on the name plate.
/// </summary>
public abstract class BuildingHeadupDlg : HeadupDlg
{
    [Flags]
    public enum State
    {
        NONE = 0, FREE_COMPLETE = 1, GUILD_REQUEST = 2, TRAINING_CEREMONY = 4, TIME_EXTEND = 8, TIME_TRAINING = 16, HARVEST = 32,
        UNLOCKREADY = 64,
        LAUNCHING_CEREMONY = 128, CRAFTED = 256, POWCAMP_OPEN = 512, RUM_CONSUME = 1024, HOSPITAL_CURE = 2048, FREE_REFRESH = 4096,
            REPAIR_SHIPS = 8192,
        CONVERSION = 16384, GUILD_SUPPORT = 32768, GAIN_TREASURE = 65536, GAMBLE = 131072, FOUND = 262144, STAR_REWARD = 524288,
        PRESENT = 1048576, EVENT_QUESTS = 2097152, WEEK = 4194304, HALF_MONTH = 8388608, MONTH = 16777216,
    }

    /// <summary>What a flag looks like and does. Without a picture the icon is the "free" one.</summary>
    protected readonly record struct Sign(State Flag, string Picture, Action Tap, bool WaitsForUpgrade = false);

    const string Back = "n3dbutton", FreeBack = "icon_Harvest";

    Sign[] _signs = [];
    State _curState;
    Node? _nudge;

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (changes.ContainsKey(eGameEvent.BuildingDataUpdated)) SetControl();
    }

    /// <summary>The plate that the building stands on.</summary>
    public int posIndex;
    protected virtual TerritoryBuildingController? FindBuilding() => TerritoryController.Instance?.GetBuildingController(posIndex);

    /// <summary>What else is true of the building.</summary>
    protected virtual State Conditions(TerritoryBuilding building) => State.NONE;
    /// <summary>What the name plate tells besides a running work.</summary>
    protected virtual void ShowPlate(TerritoryBuilding building) { }
    /// <summary>The icons, the most urgent first.</summary>
    protected virtual Sign[] Signs => [Free, Guild, Unlock];

    protected Sign Free => new(State.FREE_COMPLETE, "", OnClick_FreeWorking);
    protected Sign Guild => new(State.GUILD_REQUEST, "Pic_GuildSuport", OnClick_GUILD_WORK_SUPPORT_REQUEST_REQ);
    protected Sign Unlock => new(State.UNLOCKREADY, "Pic_UnLockedIcon", OnClick_Unlock);

    protected WORK_INFO? Work => _buildingData?.workInfo;
    static bool Builds(WORK_INFO work) => (eCOMMAND_TYPE)work.COMMANDTYPE is eCOMMAND_TYPE.BUILD_TYPE or eCOMMAND_TYPE.EXTEND_TYPE;

    public bool IsFlag(State state) => (_curState & state) != 0;
    protected void SetFlag(State state) => _curState |= state;

    public override void Init()
    {
        base.Init();
        _signs = Signs;
    }

    /// <summary>Finds out anew what is true of the building.</summary>
    public override void SetControl()
    {
        _TerritoryBuildingController = FindBuilding();
        base.SetControl();
        _curState = State.NONE;
        if (_buildingData is not { } building)
        {
            Hide();
            return;
        }
        _TerritoryBuildingController!.SetHeadupDlg(this);
        _CastleInfoDlg?.SetTerritory(_TerritoryBuildingController);
        if (Work is { } work && PortWork.Of(work) is { LiesOverPort: false } kind)
        {
            if (kind.AsksGuild && CheckGuildReq(work)) SetFlag(State.GUILD_REQUEST);
            if (Builds(work) && work.Left > 1) SetFlag(State.TIME_EXTEND);
            else if (!Builds(work) && work.Left > 0) SetFlag(State.TIME_TRAINING);
        }
        SetFlag(Conditions(building));
        ShowPlate(building);
        if (building.status == TerritoryBuilding.Status.UNLOCKREADY) SetFlag(State.UNLOCKREADY);
        UpdateState();
        ShowWhenNeeded();
    }

    static bool CheckGuildReq(WORK_INFO work) =>
        work.ISSUPPORT == 0 && GuildManager.Instance.GetMemberCount() > 1
            && !(Builds(work) && work.Left <= Territory.Instance.GetBuildUpgradeFreeTimeSec());

    void ShowWhenNeeded()
    {
        if (_curState == State.NONE && _commonState == CommonState.NONE) Hide();
        else if (!Visible || !Node.On) Show();
    }

    /// <summary>Takes flags off; the next one that is set takes over the icon.</summary>
    protected void NextState(State gone)
    {
        _curState &= ~gone;
        UpdateState();
        ShowWhenNeeded();
    }

    public override void ReleaseFreeWork() => NextState(State.FREE_COMPLETE | State.GUILD_REQUEST | State.TIME_EXTEND);

    public override void UpdateState()
    {
        if (!Alive) return;
        var runs = IsFlag(State.TIME_EXTEND | State.TIME_TRAINING);
        if (runs && !IsCalling(UpdateProgress)) Call(UpdateProgress, 1, 1);
        if (runs) ShowProgress();
        else EndProgress();

        InitControls();
        UpdateCommonState();
        var sign = Array.Find(_signs, s => IsFlag(s.Flag));
        // While the building itself is being built, what it made has to wait, and nothing else is offered in its place.
        if (sign.Tap != null && !(sign.WaitsForUpgrade && _buildingData?.status == TerritoryBuilding.Status.UPGRADING)) Draw(sign);
        if (sign.Flag != State.UNLOCKREADY) ReleaseNudgeEffect();
    }

    void Draw(Sign sign)
    {
        var free = sign.Flag == State.FREE_COMPLETE;
        SetActive(Components.Icon, true);
        SetActive(Components.Sprite_Icon, !free);
        SetActive(Components.Label_Icon, free);
        SetActive(Components.Sprite_IconFree, free);
        SetActive(Components.Sprite_IconGlow, false);
        SetSprite(Components.Button_Icon, free ? FreeBack : Back);
        if (free) SetText(Components.Label_Icon, Text("UI_COMMON_FREE"));
        else SetSprite(Components.Sprite_Icon, sign.Picture);
        BindButton(Components.Button_Icon, () =>
        {
            sign.Tap();
            TutorialManager.Instance.OnClear(TutorialStep_Type.HEADUP_ICON, $"{_buildingData?.kind}");
        });
        Drawn(sign.Flag);
        if (sign.Flag == State.UNLOCKREADY) AttachNudgeEffect();
    }

    /// <summary>An icon has been drawn that may need more.</summary>
    protected virtual void Drawn(State flag) { }

    // ---- the running work

    void UpdateProgress()
    {
        if (!GameMain.IsTerritoryStage) return;
        if (Work is { Left: > 0 }) ShowProgress();
        else
            NextState(IsFlag(State.TIME_EXTEND) ? State.FREE_COMPLETE | State.GUILD_REQUEST | State.TIME_EXTEND
                : State.GUILD_REQUEST | State.TIME_TRAINING);
    }

    void ShowProgress()
    {
        if (Work is not { Left: > 0 } work) return;
        if (_CastleInfoDlg is { } plate)
        {
            plate.SetSliderValue(PublicMethod.TimeToString(work.Left), work.Done);
            plate.EnableProgressbar();
        }
        if (!IsFlag(State.TIME_EXTEND) || IsFlag(State.FREE_COMPLETE) || !Builds(work)
            || work.Left > Territory.Instance.GetBuildUpgradeFreeTimeSec()) return;
        SetFlag(State.FREE_COMPLETE);
        UpdateState();
    }

    void EndProgress()
    {
        if (!IsCalling(UpdateProgress)) return;
        CancelCall(UpdateProgress);
        _CastleInfoDlg?.DisableProgressbar();
    }

    // ---- taps

    public override void OnClick_FreeWorking()
    {
        if (Work is not { } work) return;
        SendBytes(b => b.GS_COMMAND_FREE_COMPLETE_REQ(work.IDX));
        ReleaseFreeWork();
    }

    void OnClick_GUILD_WORK_SUPPORT_REQUEST_REQ()
    {
        AudioManager.Instance.PlayUI(null, "SFX_C_Flag", AudioManager.ePlayType.FORCE);
        if (User.Instance.HasGuild()) GuildManager.Instance.Send_GS_GUILD_WORK_SUPPORT_REQUEST_REQ_ByTerritoryBuilding(_buildingData);
        else SendBytes(b => b.GS_FIRSTGUILD_REQ(1));
        NextState(State.GUILD_REQUEST);
    }

    void OnClick_Unlock() => OrNull(_TerritoryBuildingController)?.Unlock();

    /// <summary>What the building has made of materials and keeps until it is fetched.</summary>
    protected static WORK_REWARD_STANDBY? Made(TerritoryBuilding? building) =>
        building == null ? null : Territory.Instance.Results.GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE.CRAFT_MATERIAL, building.idx);

    /// <summary>Fetches what waits there.</summary>
    protected void Collect(WORK_REWARD_STANDBY? waiting)
    {
        if (waiting is { IDX: not 0 }) User.Instance.SendGS_WORK_REWARD_REQ(waiting.IDX);
    }

    /// <summary>How many a building holds of each sort, red when it is nearly full; nothing while it is empty.</summary>
    protected void ShowCount(params (long Held, long Room)[] sorts)
    {
        if (_CastleInfoDlg is not { } plate) return;
        var lines = sorts.Where(sort => sort.Held > 0)
            .Select(sort => sort.Held >= 0.9 * sort.Room ? $"[FF7A6B]{sort.Held:N0}[-]/{sort.Room:N0}" : $"{sort.Held:N0}/{sort.Room:N0}");
        var text = string.Join("\n", lines);
        if (text != "") plate.SetIconTime(text);
        plate.EnableIconTime(text != "");
    }

    // ---- the glow of a button that should not be missed

    void AttachNudgeEffect()
    {
        if (Ok(_nudge) || GetGameObject(Components.Button_Icon) is not { } button) return;
        _nudge = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Strengthen_Button, button.Find("DM_FX_Button") ?? button,
            manageTimeLife: false);
        _nudge?.SetLayerDeep(Layers.C4);
    }

    void ReleaseNudgeEffect()
    {
        if (Ok(_nudge)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_UI_Strengthen_Button, _nudge);
        _nudge = null;
    }

    public override void Close()
    {
        ReleaseNudgeEffect();
        base.Close();
    }
}
