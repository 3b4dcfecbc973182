/*
 * Shows over a docked ship either an icon to tap or a gauge of the running work. ShowHeadupDlg
 * finds or makes the head-up and sets ShipID; SetControl then rebuilds _curState from the ship's
 * data, and UpdateState draws from those flags. While a timer flag is set, Tick refreshes the
 * times each second and goes back to SetControl when one has run out. A tap on the level-up icon
 * asks the server for the reward and leaves a delayed SetControl pending, which itself keeps the
 * icon away. On_CompleteLvUp cancels that call and queues the gains, which FlyLine lets rise one
 * by one.
 */
namespace GaleHarbour;

/// <summary>The head-up over a docked ship: how far the work on it is, what it needs, and what its new level has brought.</summary>
public sealed class TerritoryShipHeadupDlg : HeadupDlg
{
    /// <summary>
    /// Bits, since several can hold at once: an upgrade (32) during a cooldown (64) gives 96, and
    /// IsFlag is true if at least one of the asked bits is set.
    /// </summary>
    [Flags]
    public enum State { NONE = 0, TIME_UPGRADE = 32, TIME_COOLTIME = 64, TIME_LEVELUP = 128, ORGANIZE = 256, REPAIR = 512,
        COMPLETE_LV_UP = 1024, WAIT_LV_UP = 2048 }

    /// <summary>Seconds between two lines about a new level, and for which the button that fetches it is away once it was tapped.</summary>
    const float COMPLETE_LV_CREATE_TIME = 1, RESERVE_LV_COMPLETE_WAIT_TIME = 5;

    /// <summary>The icons, the most urgent first.</summary>
    readonly (State Flag, string Picture, Action Tap)[] _signs;

    /// <summary>What a new level raises, in the order in which it is told.</summary>
    static readonly (eSTAT_SHIP Stat, string Text)[] _gains =
    [
        (eSTAT_SHIP.STAT_SHIP_MAX_LOADAGE, "UI_SHIP_TOTAL_CAPACITY"), (eSTAT_SHIP.STAT_SHIP_CABIN, "UI_SHIP_UPGRADE_CABIN_TROOP"),
        (eSTAT_SHIP.STAT_SHIP_MAX_DURABILITY, "UI_SHIP_UPGRADE_MAX_ENDURANCE"),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_SHIP, "UI_SHIP_GUNPOWER_TO_SHIP"),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWER_TO_TROOP, "UI_SHIP_GUNPOWER_TO_TROOP"), (eSTAT_SHIP.STAT_SHIP_FIRESPEED, "UI_SHIP_FIRE_SPEED"),
        (eSTAT_SHIP.STAT_SHIP_ARMOR, "UI_SHIP_UPGRADE_ARMOUR"), (eSTAT_SHIP.STAT_SHIP_SAIL_SPEED, "UI_SHIP_UPGRADE_SAIL_SPEED"),
        (eSTAT_SHIP.STAT_SHIP_TURNING, "UI_SHIP_UPGRADE_TURNING_ABILITY"),
        (eSTAT_SHIP.STAT_SHIP_GUNPOWDER_CAPACITY, "UI_SHIP_GUNPOWDER_CAPACITY"),
    ];

    /// <summary>
    /// Filled by On_CompleteLvUp and emptied by FlyLine; as long as a line is left, SetControl can
    /// set COMPLETE_LV_UP.
    /// </summary>
    readonly Queue<string> m_queStatString = new();
    State _curState;

    public TerritoryShipHeadupDlg() => _signs =
    [
        (State.WAIT_LV_UP, "Pic_ShipUpgrade", OnClick_WaitLvUp), (State.REPAIR, "Pic_Repair", () => OpenFor<ShipRepairDlg>()),
        (State.ORGANIZE, "Pic_AutoOrganize", () => CrewOrganizationDlg.OpenCrewOrganizationDlg(ShipID)),
    ];

    public long ShipID { get; private set; }
    public override eGameEvent[] updateEventIDs => [eGameEvent.ShipDataUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => SetControl();
    public bool IsFlag(State state) => (_curState & state) != 0;

    public override void Init()
    {
        base.Init();
        // Tick drives this bar through FillAmount, so it is made a radial fill beforehand.
        if (GetControl<Sprite>(Components.Sprite_CircleGauge_GaugeBar) is { } bar)
            (bar.Kind, bar.FillDirection) = (SpriteKind.Filled, FillDirection.Radial);
    }

    TerritoryObjectController? Controller => TerritoryController.Instance?.GetShipController(ShipID);

    // ---- all of them

    public static void ShowHeadupDlg(long shipID, Node ship)
    {
        // Zero stands for no ship. A head-up of this type already on the node is used again;
        // ShipID has to be set before SetControl, which finds the ship by it.
        if (shipID == 0
            || (GetHeadup(ship) as TerritoryShipHeadupDlg
                ?? UIFormManager.Instance.InstantiateUIForm3D<TerritoryShipHeadupDlg>("HeadupDlg", ship)) is not { } headup) return;
        headup.ShipID = shipID;
        headup.SetControl();
    }

    /// <summary>
    /// Null if no usable head-up carries this ship, in which case SetHeadupState and HideHeadupDlg
    /// do nothing.
    /// </summary>
    public static TerritoryShipHeadupDlg? GetHeadupDlg(long shipID) =>
        HeadupDlgList.OfType<TerritoryShipHeadupDlg>().FirstOrDefault(headup => Ok(headup) && headup.ShipID == shipID);
    public static void SetHeadupState(long shipID) => GetHeadupDlg(shipID)?.SetControl();
    public static void HideHeadupDlg(long shipID) => GetHeadupDlg(shipID)?.Hide();

    // ---- what there is to show

    public override void SetControl()
    {
        base.SetControl();
        _curState = State.NONE;
        // Without a controller or data, or while the ship is still to be launched, there is
        // nothing to show.
        if (Controller?.ObjectDta is not { Record: { m_launching: false } ship } data)
        {
            Hide();
            return;
        }
        // A missing work yields null, and null > 0 is false, so no flag is set for it.
        if (data.GetWorkInfo(TerritoryShip.Status.UPGRADING)?.Left > 0) _curState |= State.TIME_UPGRADE;
        if (data.GetWorkInfo(TerritoryShip.Status.LEVELUP)?.Left > 0) _curState |= State.TIME_LEVELUP;
        if (data.GetWorkInfo(TerritoryShip.Status.COOLTIME)?.Left > 0) _curState |= State.TIME_COOLTIME;
        var repairing = data.GetWorkInfo(eCOMMAND_TYPE.SHIP_REPAIR_TYPE) != null;
        // Repair goes before crew: a ship that needs both gets REPAIR only. Once the repair is
        // running, the crew check has its turn.
        if (ship.IsNeedShipRepair() && !repairing) _curState |= State.REPAIR;
        else if (ship.IsNeedOrganize()) _curState |= State.ORGANIZE;
        // A pending SetControl means the reward was just asked for, so the icon is held back even
        // though the reward may still be listed.
        if (!IsCalling(SetControl) && Waiting != null) _curState |= State.WAIT_LV_UP;
        else if (m_queStatString.Count > 0) _curState |= State.COMPLETE_LV_UP;
        // Comes before the test for hiding, which also reads the _commonState that
        // UpdateCommonState deals with.
        UpdateState();
        if (_curState == State.NONE && _commonState == CommonState.NONE) Hide();
        else if (!Visible || !Node.On) Show();
    }

    WORK_REWARD_STANDBY? Waiting => Territory.Instance.Results.GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE.SHIP_LEVELUP_TYPE, ShipID);

    public override void UpdateState()
    {
        if (!Alive) return;
        InitControls();
        UpdateCommonState();
        // While the gains rise no icon is wanted, and default leaves Tap null, just as Array.Find
        // does without a match. Otherwise the first match wins: WAIT_LV_UP with REPAIR shows the
        // level-up.
        var sign = IsFlag(State.COMPLETE_LV_UP) ? default : Array.Find(_signs, sign => IsFlag(sign.Flag));
        var works = IsFlag(State.TIME_UPGRADE | State.TIME_LEVELUP);
        // What is being done counts for more than what could be; only a new level is worth breaking in.
        if (sign.Tap != null && (!works || sign.Flag == State.WAIT_LV_UP))
        {
            foreach (var part in (ReadOnlySpan<Components>)[Components.Label_Icon, Components.Sprite_IconFree, Components.Sprite_IconGlow])
                SetActive(part, false);
            SetActive(Components.Icon, true);
            SetActive(Components.Sprite_Icon, true);
            SetSprite(Components.Button_Icon, "n3dbutton");
            SetSprite(Components.Sprite_Icon, sign.Picture);
            BindButton(Components.Button_Icon, sign.Tap);
        }
        else if (works) ShowGauge();
        // Acts only if the need for Tick and its running differ, so that repeated SetControl calls
        // don't start the beat anew.
        if (IsFlag(State.TIME_UPGRADE | State.TIME_LEVELUP | State.TIME_COOLTIME) != IsCalling(Tick))
        {
            if (IsCalling(Tick)) CancelCall(Tick);
            else Call(Tick, 0, 1);
        }
        if (!IsFlag(State.TIME_COOLTIME)) OrNull(_plate)?.DisableProgressbar();
    }

    void ShowGauge()
    {
        SetActive(Components.CircleGauge, true);
        SetActive(Components.CircleGauge_Time, true);
        SetActive(Components.Sprite_CircleGauge_Icon, true);
        SetActive(Components.Sprite_CircleGaugeTier, false);
        var work = RunningWork;
        // The SHIP_UPGRADE arm matches only when work is not null, hence work! there; a null work
        // falls to the last arm.
        SetSprite(Components.Sprite_CircleGauge_Icon, (eCOMMAND_TYPE?)work?.COMMANDTYPE switch
        {
            eCOMMAND_TYPE.SHIP_REPAIR_TYPE => "Pic_Repair",
            eCOMMAND_TYPE.SHIP_UPGRADE => TableShipUpgradeInfo.Instance.Get(work!.KIND)?.iconName ?? "Pic_ShipUpgrade",
            _ => "icon_UniqueShipLevelUP",
        });
    }

    /// <summary>
    /// An upgrade goes before a level-up. With just a cooldown running this looks for a level-up
    /// and may be null, so callers have to test it.
    /// </summary>
    WORK_INFO? RunningWork =>
        Controller?.ObjectDta is { } data
        ? data.GetWorkInfo(IsFlag(State.TIME_UPGRADE) ? TerritoryShip.Status.UPGRADING : TerritoryShip.Status.LEVELUP) : null;

    /// <summary>
    /// Fetched by Tick when a cooldown is first shown; UpdateState turns its bar off once the
    /// cooldown flag is gone.
    /// </summary>
    Territory_CastleInfoDlg? _plate;

    /// <summary>Once a second while something runs.</summary>
    void Tick()
    {
        if (!GameMain.IsTerritoryStage || Controller?.ObjectDta is not { } data) return;
        var (work, rest) = (RunningWork, data.GetWorkInfo(TerritoryShip.Status.COOLTIME));
        // A flag whose work is missing or has no time left is out of date. SetControl drops it,
        // and UpdateState stops Tick unless another timer flag remains: 96 becomes 64 and the beat
        // goes on.
        if (IsFlag(State.TIME_UPGRADE | State.TIME_LEVELUP) && work is not { Left: > 0 }
            || IsFlag(State.TIME_COOLTIME) && rest is not { Left: > 0 })
        {
            SetControl();
            return;
        }
        if (work != null)
        {
            SetText(Components.Label_CircleGaugeTime, PublicMethod.TimeToString(work.Left));
            if (GetControl<Sprite>(Components.Sprite_CircleGauge_GaugeBar) is { } bar) bar.FillAmount = work.Done;
        }
        if (rest != null && (_plate ??= _CastleInfoDlg) is { } plate && Ok(plate))
        {
            plate.SetSliderValue(PublicMethod.TimeToString(rest.Left), rest.Done);
            plate.EnableProgressbar();
        }
    }

    // ---- taps

    void OpenFor<T>() where T : UIForm
    {
        PublicSoundMethod.Play_CommonN3DIcon();
        // Set before the form opens, as OpenUIForm is not told which ship is meant.
        TerritoryObjectController.CurTerritoryObjectController = Controller;
        UIFormManager.Instance.OpenUIForm<T>();
    }

    void OnClick_WaitLvUp()
    {
        // Looked up anew at the tap, so one that comes after the reward is gone sends nothing.
        if (Waiting is not { IDX: > 0 } waiting) return;
        PublicSoundMethod.Play_CommonN3DIcon();
        User.Instance.SendGS_WORK_REWARD_REQ(waiting.IDX);
        ReserveShipLevelUp();
    }

    /// <summary>The new level has been asked for: the button is away until the answer, or comes back after a while.</summary>
    public void ReserveShipLevelUp()
    {
        // Must be pending before the SetControl below, which tests for it; the other way round the
        // icon would stay after the tap.
        Call(SetControl, RESERVE_LV_COMPLETE_WAIT_TIME);
        SetControl();
    }

    // ---- what a new level has brought

    /// <summary>Lets the gains rise from the ship, one after the other.</summary>
    public void On_CompleteLvUp(MultiStatTable gains)
    {
        // Ends the wait, so that the SetControl below can show the icon again if another level is
        // already waiting.
        CancelCall(SetControl);
        foreach (var (stat, text) in _gains)
            if (PublicMethod.REVISE_STAT(gains[(int)stat]) is > 0 and var more)
                m_queStatString.Enqueue($"{Text(text)} [95D23E]+{more:#,0.##}[-]");
        // These two are divided by 100 and cut to a whole percentage: 250 reads +2%.
        foreach (var (stat, text) in ((eSTAT_SHIP, string)[])[(eSTAT_SHIP.STAT_SHIP_CRITICAL_RATE, "UI_SHIP_STRIKE_CHANCE"),
            (eSTAT_SHIP.STAT_SHIP_CRITICAL_POWER_RATE, "UI_SHIP_STRIKE_DAMAGE")])
            if (gains[(int)stat] > 0) m_queStatString.Enqueue($"{Text(text)} [95D23E]+{(int)(gains[(int)stat] / 100)}%[-]");
        SetControl();
        // Gains that arrive while lines still rise just join the queue; the running FlyLine takes
        // them too.
        if (m_queStatString.Count > 0 && !IsCalling(FlyLine)) Call(FlyLine, 0, COMPLETE_LV_CREATE_TIME);
    }

    void FlyLine()
    {
        const float Rise = 120;   // each has left its place when the next one comes
        // Stops itself at the beat after the last line; the SetControl then finds the queue empty,
        // drops COMPLETE_LV_UP and lets the icons return.
        if (!m_queStatString.TryDequeue(out var line) || GetGameObject(Components.NoticeUpgrade) is not { } notice)
        {
            CancelCall(FlyLine);
            SetControl();
            return;
        }
        // Each line rises on its own copy, which is destroyed at the top, so notice keeps its
        // place as the start for the next.
        var copy = notice.Clone(notice.Parent);
        (copy.LocalPos, copy.On) = (notice.LocalPos, true);
        if (copy.GetBelow<Label>(includeOff: true) is { } label) label.Text = line;
        Tween.Move(copy, notice.LocalPos + new Vector3(0, Rise, 0), 2 * COMPLETE_LV_CREATE_TIME).OnDone(() => copy.Destroy());
    }
}
