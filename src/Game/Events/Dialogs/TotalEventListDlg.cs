namespace GaleHarbour;

/// <summary>The running events of a group, with the page of the one that is chosen.</summary>
public sealed class TotalEventListDlg : UIForm
{
    public enum Components { Button_Return, Label_Title, Grid_EventList }

    Rows<CombineEventData> _events = null!;
    TotalEventDlg? _page;
    int _group;

    public static void OpenByGroupID(int group, int eventID = 0)
    {
        if (UIFormManager.Instance.OpenUIForm<TotalEventListDlg>() is { } dialog) dialog.SetGroupID(group, eventID);
    }

    public override void BindUIControls()
    {
        _events = BindList<GridItem_EventList, CombineEventData>(Components.Grid_EventList, ShowPage);
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.EventsUpdated];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (Visible && !Closing) Refresh();
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        OrNull(_page)?.Close();
        _page = null;
    }

    /// <summary>The page before stays until the new one is there; without any the list is of no use.</summary>
    void ShowPage(CombineEventData data) => TotalEventDlg.OpenCombineEventUI(data, page =>
    {
        if (!Visible || Closing) page?.Close();
        else if (page == null)
        {
            if (OrNull(_page) is { EventData: { } shown }) _events.Chosen = shown;
            else Close();
        }
        else
        {
            if (OrNull(_page) is { } before && before != page) before.Close();
            _page = page;
        }
    });

    /// <param name="eventID">0 keeps the page that is open, or takes the first event.</param>
    public void SetGroupID(int group, int eventID)
    {
        _group = group;
        var events = User.Instance.Events.GetRunningEventList(group);
        var wanted = eventID > 0 ? eventID : OrNull(_page)?.EventData?.EventID;
        if (User.Instance.Events.MapCombineGroupData?.GetValueOrDefault(group) is not { } data
            || (events.Find(each => each.EventID == wanted) ?? events.FirstOrDefault()) is not { } first)
        {
            Close();
            return;
        }
        SetText(Components.Label_Title, Text(data.MainTitleKey));
        _events.SetData(events);
        _events.Choose(first);
    }

    /// <summary>Marks follow what happens; when events have come or gone, the strip is made anew.</summary>
    public override void Refresh()
    {
        if (User.Instance.Events.AwaitsNews) return;   // rather than to stand empty for a moment, and close
        if (_events.SequenceEqual(User.Instance.Events.GetRunningEventList(_group))) _events.RefreshRows();
        else SetGroupID(_group, 0);
    }
}
