namespace GaleHarbour;

/// <summary>Everything that is under way, at sea and in the port, what the day offers, and the way there.</summary>
public sealed class StatusDlg : UIForm
{
    public enum Components { Button_Exit, Button_Help, Tap_Button_Work, Tap_Button_Status, On_Work, Off_Work, On_Status, Off_Status, Notice_Number_01, Label_Number_01, Grid_Work, Label_Empty }

    const int MostRows = 8;

    Rows<WorkStatus> _rows = null!;
    bool _showsDay;

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated, eGameEvent.ShipDataUpdated, eGameEvent.FleetsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _rows = BindList<WorkStatusRow, WorkStatus>(Components.Grid_Work);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Exit, Close);
        BindButton(Components.Button_Help, () => PublicUIMethod.OpenHelpDlg(Text("MAIN_BUTTON_WORK"), Text("UI_WORK_STATUS_HELP_MAIN"), "icon_AllState"));
        BindButton(Components.Tap_Button_Work, () => Show(day: false));
        BindButton(Components.Tap_Button_Status, () => Show(day: true));
    }

    void Show(bool day)
    {
        _showsDay = day;
        Refresh();
    }

    public override void Open()
    {
        base.Open();
        Refresh();
        if (!IsCalling(_rows.RefreshRows)) Call(_rows.RefreshRows, 1, 1);
    }

    public override void Refresh()
    {
        foreach (var (on, off, chosen) in ((Components, Components, bool)[])[(Components.On_Work, Components.Off_Work, !_showsDay), (Components.On_Status, Components.Off_Status, _showsDay)])
        {
            SetActive(on, chosen);
            SetActive(off, !chosen);
        }
        var open = DailyActivity.Open;
        SetActive(Components.Notice_Number_01, open > 0);
        SetText(Components.Label_Number_01, open, false);
        var works = _showsDay ? [.. DailyActivity.All] : Works();
        SetActive(Components.Label_Empty, works.Count == 0);
        _rows.SetFitting(works, MostRows);
    }

    static List<WorkStatus> Works()
    {
        List<WorkStatus> works =
            [.. User.Instance.WatchInfos.Where(info => info.IsThreat || info.IsRally).Select(WorkStatus.Of), .. Fleets.Listed.Select(WorkStatus.Of),
                .. Territory.Instance.WorkDic.Values.Select(WorkStatus.Of).OfType<WorkStatus>().OrderBy(row => row.End)];
        // A worker without work is a chance, too.
        foreach (var slot in Territory.Instance.WorkSlots)
        {
            slot.UpdateState();
            if (slot.State == WorkSlot.WORKSLOT_STATE.WAITING) works.Add(new("hammer", Text("UI_WORK_CONDITION_CONSTUCT_POSSIBLE")));
        }
        return works;
    }
}
