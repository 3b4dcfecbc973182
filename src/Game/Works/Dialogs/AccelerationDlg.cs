using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Shortens a running work with items or gold.</summary>
public sealed class AccelerationDlg : UIForm
{
    public enum Components
    {
        Button_X, Button_Confirm, Label_Confirm, Button_Sprite_Minus, Button_Sprite_Plus, Grid_Acceleration, Slider_Timeleft, Slider_Timeleft_01,
        Label_TitleLeft, Label_TimeLeft, Slider_Acceleration, Label_UseNum, Label_TitleAccel, Label_TimeAccel, Input_UseNum,
    }

    /// <summary>The item that stands for the player's gold.</summary>
    public const int ItemKindGold = 5;

    /// <summary>Items that shorten only one sort of work.</summary>
    static readonly Dictionary<eCOMMAND_TYPE, eITEM_USE_TYPE> _special = new()
    {
        [eCOMMAND_TYPE.BUILD_TYPE] = eITEM_USE_TYPE.ACCELATOR_BUILDING, [eCOMMAND_TYPE.EXTEND_TYPE] = eITEM_USE_TYPE.ACCELATOR_BUILDING,
        [eCOMMAND_TYPE.ARMY_TYPE] = eITEM_USE_TYPE.ACCELATOR_RECRUIT, [eCOMMAND_TYPE.ARMY_TIERUP_TYPE] = eITEM_USE_TYPE.ACCELATOR_RECRUIT,
        [eCOMMAND_TYPE.SHIP_TYPE] = eITEM_USE_TYPE.ACCELATOR_SHIP, [eCOMMAND_TYPE.SHIP_UPGRADE] = eITEM_USE_TYPE.ACCELATOR_SHIP_UPGRADE, [eCOMMAND_TYPE.SHIP_LEVELUP_TYPE] = eITEM_USE_TYPE.ACCELATOR_SHIP_LEVELUP,
        [eCOMMAND_TYPE.FORGE_TYPE] = eITEM_USE_TYPE.ACCELATOR_FORGE, [eCOMMAND_TYPE.CANNON_TYPE] = eITEM_USE_TYPE.ACCELATOR_FORGE, [eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE] = eITEM_USE_TYPE.ACCELATOR_RESARCH,
        [eCOMMAND_TYPE.CRAFT_EQUIPMENT] = eITEM_USE_TYPE.ACCELATOR_CREFT, [eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE] = eITEM_USE_TYPE.ACCELATOR_HEAL, [eCOMMAND_TYPE.POWCAMP_COAX_TYPE] = eITEM_USE_TYPE.ACCELATOR_POW,
        [eCOMMAND_TYPE.CRAFT_MATERIAL] = eITEM_USE_TYPE.ACCELATOR_CRAFT_ITEM,
    };

    CountChooser _count = null!;
    InfinityGrid _grid = null!;
    WORK_INFO? _workInfo;
    AccelGridItemInfo? _chosen;
    int _buildingKind, _posIndex;
    float _shownLeft;
    long _toldLeft = -1;

    public override void BindUIControls()
    {
        BindControl<Components>();
        _grid = GetControl<InfinityGrid>(Components.Grid_Acceleration);
        _grid.Init<AccelGridItem>();
        _count = new(this, Components.Slider_Acceleration, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus, Components.Input_UseNum, ShowSaving);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_X, Close);
        BindButton(Components.Button_Confirm, Click_Confirm);
    }

    // ---- the work

    /// <summary>Takes up the work of the building on that plate; false when there is nothing to shorten, or nothing to do it with.</summary>
    public bool SetPosIndex(int posIndex)
    {
        var territory = Territory.Instance;
        if (!territory.BuildingDic.TryGetValue(posIndex, out var building)) return Bind(_workInfo is { SHIP_ID: > 0 } ship ? territory.GetWorkInfo(ship.IDX) : null, 0, posIndex);
        return Bind(territory.GetWorkInfo(territory.GetWorkIDXFromObjectID(building.i64IDX)), building.i32BuildKind, posIndex);
    }

    public bool SetPosIndex_ByWorkID(long workID) => Bind(Territory.Instance.GetWorkInfo(workID), 0, 0);

    bool Bind(WORK_INFO? work, int kind, int posIndex)
    {
        (_workInfo, _buildingKind, _posIndex) = (work, work?.SHIP_ID > 0 && kind == 0 ? work.KIND : kind, posIndex);
        return work != null && Left > 0 && Ways(work).Count > 0;
    }

    eCOMMAND_TYPE Type => (eCOMMAND_TYPE)(_workInfo?.COMMANDTYPE ?? 0);
    long Left => _workInfo?.Left ?? 0;
    /// <summary>The last part, which costs nothing.</summary>
    long Free => Type == eCOMMAND_TYPE.EXTEND_TYPE ? Territory.Instance.GetBuildUpgradeFreeTimeSec() : 0;
    long Need => Math.Max(0, Left - Free);

    /// <summary>The player's items that fit the work, the largest first, and the gold: at the end, and for many items at the start too.</summary>
    static List<AccelGridItemInfo> Ways(WORK_INFO work)
    {
        var type = (eCOMMAND_TYPE)work.COMMANDTYPE;
        var rows = Inventory.Instance.GetItems(eITEM_TYPE.ITEM_TYPE_ACCELATOR, false)
            .Select(item => new AccelGridItemInfo(TableItemInfo.Instance.Get(item.kind)!, item.num)).Where(row => row.Item.GetAccelSecond() > 0).OrderByDescending(row => row.Item.GetAccelSecond()).ToList();
        List<AccelGridItemInfo> ways = type == eCOMMAND_TYPE.CRAFT_MATERIAL ? [] : rows.FindAll(row => row.Item.itemUseType == (int)eITEM_USE_TYPE.ACCELATOR_COMMON);
        if (_special.TryGetValue(type, out var use)) ways.AddRange(rows.FindAll(row => row.Item.itemUseType == (int)use));
        if (User.Instance.Gold < 1 || TableItemInfo.Instance.Get(ItemKindGold) is not { } gold) return ways;
        if (ways.Count > 4) ways.Insert(0, new(gold, User.Instance.Gold));
        ways.Add(new(gold, User.Instance.Gold));
        return ways;
    }

    // ---- the choice

    public override void Open()
    {
        base.Open();
        Fill();
        Tell();
    }

    void Fill()
    {
        if (_workInfo == null) return;
        var ways = Ways(_workInfo);
        _grid.SetData(ways);
        if (ways.Count == 0) return;
        // The largest item that wastes nothing; when all are too large the smallest one.
        var best = ways.Find(way => !way.IsGold && way.Item.GetAccelSecond() <= Need) ?? ways.FindAll(way => !way.IsGold).MinBy(way => way.Item.GetAccelSecond()) ?? ways[0];
        Choose(best);
        _grid.JumpOnTarget(ways.IndexOf(best), center: true);
    }

    public void Choose(AccelGridItemInfo way)
    {
        if (_chosen != null && _chosen != way) PublicSoundMethod.PlayClickCommon();
        _chosen = way;
        foreach (var info in _grid.DataList) ((AccelGridItemInfo)info).IsChosen = info == way;
        _grid.RefreshRows();
        if (way.IsGold)
        {
            var price = PublicMethod.REVISE_REQUIRED(Type == eCOMMAND_TYPE.CRAFT_MATERIAL ? PublicMethod.exchange_craftitem_to_gold(Need) : PublicMethod.exchange_resource_to_gold(eEXCHANGE_GOLD_TO.EXCHANGE_TIMESEC, Need));
            _count.Set(Math.Min(price, User.Instance.Gold), price);
        }
        else
        {
            // A remainder that only a small item would cover is taken along.
            var units = Need / (double)way.Item.GetAccelSecond();
            var most = Math.Min(way.Num, Math.Max(1, (long)(way.Item.GetAccelSecond() <= 300 ? Math.Ceiling(units) : Math.Floor(units))));
            _count.Set(most, most);
        }
        ShowSaving();
    }

    long Saved => _chosen == null ? 0 : _chosen.IsGold
        ? PublicMethod.REVISE_WAITINGTIME(_count.Count * PublicMethod.BP_RATE(Type == eCOMMAND_TYPE.CRAFT_MATERIAL ? TableConstData.Instance.CONST_CRAFT_ITEM_TIME_VALUE_PER_GOLD : TableConstData.Instance.CONST_TIME_VALUE_PER_GOLD))
        : (long)(_count.Count * (double)_chosen.Item.GetAccelSecond());

    void ShowSaving()
    {
        SetText(Components.Label_TimeAccel, PublicMethod.TimeToString(Saved));
    }

    // ---- the time

    protected override void Frame()
    {
        if (!Visible || Closing || _workInfo == null) return;
        if (Left <= Free) Close();
        else Tell();
    }

    void Tell()
    {
        if (_workInfo == null) return;
        var total = Math.Max(1f, _workInfo.GetTotalTime());
        // What has been saved runs off quickly instead of vanishing.
        _shownLeft = _shownLeft <= Left || _shownLeft > total ? Left : Math.Max(Left, _shownLeft - (_shownLeft - Left + 1) * Math.Min(1, Clock.Delta * 8));
        if (_toldLeft != (long)_shownLeft) SetText(Components.Label_TimeLeft, PublicMethod.TimeToString(_toldLeft = (long)_shownLeft));
        SetProgressBarValue(Components.Slider_Timeleft, 1 - _shownLeft / total);
        SetProgressBarValue(Components.Slider_Timeleft_01, 1 - (Left - Saved) / total);
    }

    /// <summary>The work has become shorter, or has ended.</summary>
    public void UpdateData()
    {
        var bound = _buildingKind > 0 || _workInfo is { SHIP_ID: > 0 } ? SetPosIndex(_posIndex) : _workInfo != null && SetPosIndex_ByWorkID(_workInfo.IDX);
        if (!bound || Left <= Free) Close();
        else Fill();
    }

    void Click_Confirm()
    {
        if (_chosen == null || _workInfo == null || PacketController.AlreadySend()) return;
        if (_chosen.IsGold && !User.Instance.IsEnoughGold(_count.Count))
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.WarningEnoughGold(true, _count.Count);
            return;
        }
        if (_chosen.IsGold) PublicSoundMethod.PlayBuyGold();
        else PublicSoundMethod.PlayClickCommon();
        TellLesson(Components.Button_Confirm);
        PacketController.SetSend(0.5f, spinner: false);
        var (way, count, ship) = (_chosen, (int)_count.Count, _workInfo.SHIP_ID);
        this.Order(() => Territory.Instance.Send_GS_COMMAND_REQ_Accelerate(way.IsGold ? eCOMMAND_TYPE.ACCELERATION_GOLD : eCOMMAND_TYPE.ACCELERATION, _buildingKind, _posIndex, count, new(way.Item.itemKind, way.Num), ship));
    }
}
