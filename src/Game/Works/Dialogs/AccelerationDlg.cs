using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>Shortens a running work with items or gold.</summary>
public sealed class AccelerationDlg : UIForm
{
    public enum Components
    {
        Button_X, Button_Confirm, Label_Confirm, Button_Sprite_Minus, Button_Sprite_Plus, Grid_Acceleration, Slider_Timeleft,
        Slider_Timeleft_01,
        Label_TitleLeft, Label_TimeLeft, Slider_Acceleration, Label_UseNum, Label_TitleAccel, Label_TimeAccel, Input_UseNum,
    }

    /// <summary>The item that stands for the player's gold.</summary>
    public const int ItemKindGold = 5;

    CountChooser _count = null!;
    Rows<AccelGridItemInfo> _grid = null!;
    WORK_INFO? _workInfo;
    /// <summary>What the player has chosen himself. When he has no more of that he chooses anew.</summary>
    int _picked;
    /// <summary>It is the gold at the end of the list, not that at its start.</summary>
    bool _isLast;
    /// <summary>The work's end when the choice was made.</summary>
    long _end;
    float _shownLeft;
    long _toldLeft = -1;

    public override eGameEvent[] updateEventIDs => [eGameEvent.WorksUpdated];

    /// <summary>The work has become shorter, or has ended. What else begins in the port leaves the player's choice alone.</summary>
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (_workInfo == null || Closing) return;
        _workInfo = Territory.Instance.Works.GetWorkInfo(_workInfo.IDX);
        if (_workInfo == null || Left <= Free || Ways(_workInfo).Count == 0) Close();
        else if (_workInfo.COMPLETETIME != _end) Fill();
    }

    public override void BindUIControls()
    {
        _grid = BindList<AccelGridItem, AccelGridItemInfo>(Components.Grid_Acceleration, way =>
        {
            _picked = way.Item.itemKind;
            _isLast = way == _grid[^1];
            ShowChosen(way);
        });
        _count = new(this, Components.Slider_Acceleration, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus,
            Components.Input_UseNum, ShowSaving);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Confirm, Click_Confirm);

    AccelGridItemInfo? Chosen => _grid.Chosen;

    // ---- the work

    /// <summary>Opens for a running work; a dull click tells that nothing can shorten it.</summary>
    public static void Show(WORK_INFO work)
    {
        if (PublicUIMethod.canAccelerate(work.IDX) && Ways(work).Count > 0
            && UIFormManager.Instance.GetUIForm<AccelerationDlg>() is { } dialog)
        {
            dialog._workInfo = work;
            dialog.Open();
        }
        else PublicSoundMethod.PlayClickFail();
    }

    OrderKind Kind => OrderKind.Of(Type);
    eCOMMAND_TYPE Type => (eCOMMAND_TYPE)(_workInfo?.COMMANDTYPE ?? 0);
    long Left => _workInfo?.Left ?? 0;
    /// <summary>The last part, which costs nothing.</summary>
    long Free => Type == eCOMMAND_TYPE.EXTEND_TYPE ? Territory.Instance.GetBuildUpgradeFreeTimeSec() : 0;
    long Need => Math.Max(0, Left - Free);

    /// <summary>
    /// The player's items that fit the work, the largest first, and the gold: at the end, and for many items at the start too.
    /// </summary>
    static List<AccelGridItemInfo> Ways(WORK_INFO work)
    {
        var order = OrderKind.Of((eCOMMAND_TYPE)work.COMMANDTYPE);
        List<AccelGridItemInfo> ways = [.. Inventory.Instance.GetItems(eITEM_TYPE.ITEM_TYPE_ACCELATOR, false)
            .Select(item => new AccelGridItemInfo(TableItemInfo.Instance.Get(item.kind)!, item.num))
            .Where(row => row.Item.GetAccelSecond() > 0 && order.IsHurriedBy(row.Item))
            .OrderBy(row => row.Item.itemUseType != (int)eITEM_USE_TYPE.ACCELATOR_COMMON)
            .ThenByDescending(row => row.Item.GetAccelSecond())];
        if (User.Instance.Gold < 1 || TableItemInfo.Instance.Get(ItemKindGold) is not { } gold) return ways;
        if (ways.Count > 4) ways.Insert(0, new(gold, User.Instance.Gold));
        ways.Add(new(gold, User.Instance.Gold));
        return ways;
    }

    // ---- the choice

    public override void Open()
    {
        base.Open();
        _picked = 0;
        _grid.Chosen = null;
        Fill();
        if (Chosen == null && _grid.Count > 0) _grid.Choose(_grid[0]);   // gold is all there is
        Tell();
    }

    /// <summary>After the last item only the player himself goes on to his gold.</summary>
    void Fill()
    {
        if (_workInfo == null) return;
        var (before, count) = (Chosen?.Item, _count.Count);
        var ways = Ways(_workInfo);
        _end = _workInfo.COMPLETETIME;
        _grid.SetData(ways);
        Propose(_picked == 0 ? Best(ways) : _isLast ? ways.FindLast(IsPicked) : ways.Find(IsPicked));
        if (before == null || Chosen?.Item != before) return;
        _count.Set(Math.Min(count, _count.Count), _count.Most);   // the player's own number
        ShowSaving();

        bool IsPicked(AccelGridItemInfo way) => way.Item.itemKind == _picked;
    }

    /// <summary>
    /// The largest item that wastes nothing, when all are too large the smallest one; those that serve for any work are saved.
    /// </summary>
    AccelGridItemInfo? Best(List<AccelGridItemInfo> ways)
    {
        var items = ways.FindAll(way => !way.IsGold);
        return items.FindAll(way => way.Item.GetAccelSecond() <= Need).OrderBy(ServesAny)
            .ThenByDescending(way => way.Item.GetAccelSecond()).FirstOrDefault()
            ?? items.OrderBy(way => way.Item.GetAccelSecond()).ThenBy(ServesAny).FirstOrDefault();

        static bool ServesAny(AccelGridItemInfo way) => way.Item.itemUseType == (int)eITEM_USE_TYPE.ACCELATOR_COMMON;
    }

    void Propose(AccelGridItemInfo? way)
    {
        // Where a part of it would be wasted, a double click does not mean two of them
        if (way?.Item != _proposed || way is { IsGold: false } && way.Item.GetAccelSecond() > Need) MeanAnew();
        _proposed = way?.Item;
        _grid.Chosen = way;
        ShowChosen(way);
        if (way != null) _grid.JumpOnTarget(way, center: true);
    }
    NrItemDataInfo? _proposed;

    void ShowChosen(AccelGridItemInfo? way)
    {
        Grey(Components.Button_Confirm, way == null);
        var most = way == null ? 0 : Most(way);
        _count.Kind = way?.Item.itemKind ?? 0;
        _count.Set(way is { IsGold: true } ? Math.Min(most, User.Instance.Gold) : most, most);
        ShowSaving();
    }

    /// <summary>More of it would be wasted on what is left of the work.</summary>
    long Most(AccelGridItemInfo way)
    {
        if (way.IsGold) return Kind.GoldFor(Need);
        // A remainder that only a small item would cover is taken along.
        var units = Need / (double)way.Item.GetAccelSecond();
        return Math.Min(way.Num, Math.Max(1, (long)(way.Item.GetAccelSecond() <= 300 ? Math.Ceiling(units) : Math.Floor(units))));
    }

    /// <summary>The work goes on while the player chooses.</summary>
    void Lower()
    {
        if (Chosen is not { } way || Most(way) is var most && most >= _count.Most) return;
        _count.Set(_count.Count, most);
        ShowSaving();
    }

    long Saved => Chosen == null ? 0 : Chosen.IsGold ? Kind.SecondsFor(_count.Count)
        : (long)(_count.Count * (double)Chosen.Item.GetAccelSecond());

    void ShowSaving()
    {
        SetText(Components.Label_TimeAccel, PublicMethod.TimeToString(Saved));
    }

    // ---- the time

    protected override void Frame()
    {
        if (!Visible || Closing || _workInfo == null) return;
        if (Left <= Free)
        {
            Close();
            return;
        }
        Lower();
        Tell();
    }

    void Tell()
    {
        if (_workInfo == null) return;
        var total = Math.Max(1f, _workInfo.GetTotalTime());
        // What has been saved runs off quickly instead of vanishing.
        _shownLeft = _shownLeft <= Left || _shownLeft > total ? Left
            : Math.Max(Left, _shownLeft - (_shownLeft - Left + 1) * Math.Min(1, Clock.Delta * 8));
        if (_toldLeft != (long)_shownLeft) SetText(Components.Label_TimeLeft, PublicMethod.TimeToString(_toldLeft = (long)_shownLeft));
        SetProgressBarValue(Components.Slider_Timeleft, 1 - _shownLeft / total);
        SetProgressBarValue(Components.Slider_Timeleft_01, 1 - (Left - Saved) / total);
    }

    void Click_Confirm()
    {
        if (Chosen == null || _workInfo == null) return;
        if (Chosen.IsGold && !User.Instance.IsEnoughGold(_count.Count))
        {
            PublicSoundMethod.PlayClickFail();
            PublicUIMethod.WarningEnoughGold(_count.Count);
            return;
        }
        if (Chosen.IsGold) PublicSoundMethod.PlayBuyGold();
        else PublicSoundMethod.PlayClickCommon();
        TellLesson(Components.Button_Confirm);
        var (count, ship, building) = ((int)_count.Count, _workInfo.SHIP_ID, Territory.Instance.GetBuildInfoFromID(_workInfo.TARGET_IDX));
        var (type, item) = (Chosen.IsGold ? eCOMMAND_TYPE.ACCELERATION_GOLD
            : eCOMMAND_TYPE.ACCELERATION, new Item(Chosen.Item.itemKind, Chosen.Num));
        var (kind, plate) = building == null ? (_workInfo.KIND, (short)0) : (building.i32BuildKind, building.i16PosIndex);
        Territory.Instance.Send_GS_COMMAND_REQ_Accelerate(type, kind, plate, count, item, ship);
    }
}
