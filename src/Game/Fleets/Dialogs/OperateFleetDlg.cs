namespace GaleHarbour;

/// <summary>What the player's fleets do, at the edge of the sea map: a button with their number, which unfolds a row for each.</summary>
[Form(Stays = true, BesideOthers = true, Idle = true)]
public sealed class OperateFleetDlg : UIForm
{
    public enum Components { Button_Fleet0, Label_NoticeNumber, Sprite_NoticeNumber_Back, Open, Sprite_Back }

    /// <summary>Stays as the player left it, whatever is shown meanwhile.</summary>
    static readonly PerWorld<bool> bOpenState = new(() => false);

    readonly List<OperateFleetController> _OperateFleetControllers = [];

    public override void BindUIControls()
    {
        while (GetGameObject($"Button_Fleet{_OperateFleetControllers.Count + 1}") is { } row)
            _OperateFleetControllers.Add(new(row, _OperateFleetControllers.Count + 1));
    }

    public override void BindUIEvents() => BindButton(Components.Button_Fleet0, () => Unfold(!bOpenState.Value));

    public override eGameEvent[] updateEventIDs => [eGameEvent.FleetsUpdated];

    public override void Init() => (IsStatic, ignoreOpenCheck) = (true, true);

    public override void Open()
    {
        base.Open();
        SetActive(Components.Open, bOpenState.Value);
        Refresh();
    }

    public override void Show()
    {
        base.Show();
        Refresh();
    }

    public void Unfold(bool open)
    {
        if (open == bOpenState.Value) return;
        bOpenState.Value = open;
        if (open)
        {
            RingMenu.CloseAny();   // a menu folds the list in as well
            MeanAnew();
        }
        SetActive(Components.Open, true);
        var rows = _OperateFleetControllers.FindAll(row => row.IsOn);
        for (var i = 0; i < rows.Count; i++) rows[i].Unfold(open, 0.03f * (open ? i : rows.Count - 1 - i));
        CancelCall(Fold);
        if (!open) Call(Fold, 0.2f + 0.03f * rows.Count);
        ShowCount();
    }

    void Fold() => SetActive(Components.Open, false);

    /// <summary>The fleets in the order in which they left; behind them the place that can still be won.</summary>
    public override void Refresh()
    {
        var fleets = Fleets.Listed;
        var most = User.Instance.Ships.GetFleetsMaxCount();
        for (var i = 0; i < _OperateFleetControllers.Count; i++)
            _OperateFleetControllers[i].Set(fleets.ElementAtOrDefault(i), i < most ? OperateFleetController.Place.Free : i == most
                && most < TableConstData.Instance.CONST_FLEETS_MAX_COUNT ? OperateFleetController.Place.Locked
                : OperateFleetController.Place.None);
        ShowCount();
    }

    void ShowCount()
    {
        var count = Fleets.Listed.Count;
        SetActive(Components.Sprite_NoticeNumber_Back, count > 0 && !bOpenState.Value);
        SetText(Components.Label_NoticeNumber, count.ToString());
    }

    protected override void Frame()
    {
        if (!Visible || !bOpenState.Value) return;
        foreach (var row in _OperateFleetControllers) row.Tell();
    }

    /// <summary>Looks at a fleet, or where it is bound for.</summary>
    public void MoveToFleet(long shipIDX) => _OperateFleetControllers.Find(row => row.Fleet?.Id == shipIDX)?.MoveCamera();
}
