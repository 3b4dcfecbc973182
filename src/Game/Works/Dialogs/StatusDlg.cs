namespace GaleHarbour;

/// <summary>Who sails against the player or with him, what is under way, what the day offers, and the way there.</summary>
[Form(Kept = true, AtSide = true)]
public sealed class StatusDlg : UIForm
{
    public enum Components
    {
        Back_Collider, Button_Exit, Button_Help, Tap_Button_War, Tap_Button_Work, Tap_Button_Status,
        On_War, Off_War, On_Work, Off_Work, On_Status, Off_Status,
        Notice_Number_01, Label_Number_01, War, Work, Grid_Watchlist, Grid_Work, Label_Empty,
    }

    public enum Tab { War, Work, Status }

    const int MostRows = 8, MostMarches = 5;

    static readonly Dictionary<Tab, string> _empty = new()
        { [Tab.War] = "UI_WATCHTOWER_SITUATION_PEACE", [Tab.Work] = "UI_WORK_STATUS_IDLE", [Tab.Status] = "" };

    readonly HashSet<long> _asked = [];
    Rows<WorkStatus> _rows = null!;
    Rows<WatchInfo> _marches = null!;
    Tabs<Tab> _tab = null!;

    public override eGameEvent[] updateEventIDs =>
        [eGameEvent.BuildingDataUpdated, eGameEvent.ShipDataUpdated, eGameEvent.FleetsUpdated, eGameEvent.WorksUpdated];

    /// <summary>Whoever sails against the player comes first.</summary>
    public static void OpenUrgent()
    {
        if (UIFormManager.Instance.GetUIForm<StatusDlg>() is not { } dialog) return;
        dialog._tab.Chosen = Marches.Exists(march => !march.Guards) ? Tab.War : Tab.Status;
        dialog.Open();
    }

    public override void BindUIControls()
    {
        _rows = BindList<WorkStatusRow, WorkStatus>(Components.Grid_Work);
        _marches = BindList<GridItem_Watchlist, WatchInfo>(Components.Grid_Watchlist);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Help, () =>
            PublicUIMethod.OpenHelpDlg(Text("MAIN_BUTTON_WORK"), Text("UI_WORK_STATUS_HELP_MAIN"), "icon_AllState"));
        _tab = BindTabs(Refresh, (Tab.War, Components.Tap_Button_War, null), (Tab.Work, Components.Tap_Button_Work, null),
            (Tab.Status, Components.Tap_Button_Status, null));
    }

    public override void Open()
    {
        base.Open();
        _asked.Clear();
        Refresh();
        if (!IsCalling(OnSecond)) Call(OnSecond, 1, 1);
    }

    void OnSecond()
    {
        _rows.RefreshRows();
        if (_tab.Chosen != Tab.War || _marches.Count == Marches.Count) _marches.RefreshRows();
        else Refresh();
    }

    public override void Refresh()
    {
        var open = GameMain.IsStoryStage ? 0 : DailyActivity.Open;
        SetActive(Components.Notice_Number_01, open > 0);
        SetText(Components.Label_Number_01, open, false);
        AskForTargets();
        List<WorkStatus> works = _tab.Chosen switch { Tab.Work => Works(), Tab.Status => [.. DailyActivity.All], _ => [] };
        var marches = _tab.Chosen == Tab.War ? Marches : [];
        SetActive(Components.War, marches.Count > 0);
        SetActive(Components.Work, works.Count > 0);
        SetActive(Components.Label_Empty, works.Count + marches.Count == 0);
        SetText(Components.Label_Empty, Text(_empty[_tab.Chosen]));
        _marches.SetFitting(marches, MostMarches);
        _rows.SetFitting(works, MostRows);
    }

    /// <summary>What the watchtower reports, as long as it lasts; in the story nobody looks out.</summary>
    static List<WatchInfo> Marches => GameMain.IsStoryStage ? [] : User.Instance.Marches.WatchInfos.FindAll(march => march.StoryID < 1
        && (march.otherCellX, march.otherCellY) != (march.myCellX, march.myCellY)
        && (march.actionType == eWT_ACTION_TYPE.eWT_SUPPORT_OCCUPATION || march.RemainTime > 0));

    static List<WorkStatus> Works()
    {
        List<WorkStatus> works = [.. Fleets.Listed.Select(WorkStatus.Of),
            .. Territory.Instance.Works.WorkDic.Values.Select(WorkStatus.Of).OfType<WorkStatus>().OrderBy(row => row.End)];
        // A worker without work is a chance, too.
        foreach (var slot in Territory.Instance.Workers.WorkSlots)
        {
            slot.UpdateState();
            if (slot.State == WorkSlot.WORKSLOT_STATE.WAITING) works.Add(new("hammer", Text("UI_WORK_CONDITION_CONSTUCT_POSSIBLE")));
        }
        return works;
    }

    /// <summary>The server knows the names of what the fleets were sent to.</summary>
    void AskForTargets()
    {
        long[] unknown = [.. Fleets.Listed.Where(fleet => FleetTargets.Of(fleet) == "").Select(fleet => fleet.Id).Where(_asked.Add)];
        if (unknown.Length > 0) SendBytes(b => b.GS_STATUSDLG_SHIP_TARGET_NAME_REQ(0, unknown));
    }
}
