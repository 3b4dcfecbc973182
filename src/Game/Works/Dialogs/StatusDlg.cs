namespace GaleHarbour;

/// <summary>Everything that is under way, at sea and in the port, and the way there.</summary>
public sealed class StatusDlg : UIForm
{
    public enum Components { Button_Exit, Grid_Work, Label_Empty }

    const int MostRows = 8;

    Rows<WorkStatus> _rows = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated, eGameEvent.ShipDataUpdated, eGameEvent.FleetsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _rows = BindList<WorkStatusRow, WorkStatus>(Components.Grid_Work);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Exit, Close);

    public override void Open()
    {
        base.Open();
        Refresh();
        if (!IsCalling(_rows.RefreshRows)) Call(_rows.RefreshRows, 1, 1);
    }

    public override void Refresh()
    {
        List<WorkStatus> works =
            [.. Fleets.Listed.Select(WorkStatus.Of),
                .. Territory.Instance.WorkDic.Values.Select(WorkStatus.Of).OfType<WorkStatus>().OrderBy(row => row.End)];
        // A worker without work is a chance, too.
        foreach (var slot in Territory.Instance.WorkSlots)
        {
            slot.UpdateState();
            if (slot.State == WorkSlot.WORKSLOT_STATE.WAITING) works.Add(new("hammer", Text("UI_WORK_CONDITION_CONSTUCT_POSSIBLE")));
        }
        SetActive(Components.Label_Empty, works.Count == 0);
        _rows.SetFitting(works, MostRows);
    }
}
