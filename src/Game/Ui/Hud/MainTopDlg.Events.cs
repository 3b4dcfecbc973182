namespace GaleHarbour;

// The button of the events: what is new, what waits to be taken, and the way to each of them.
public sealed partial class MainTopDlg
{
    const int TradeEvents = 14;   // the content switch of the period trade events

    Rows<CombineEventEntry> _events = null!;
    int _runningPeriod;   // the trade event; 0 for none

    void BindEvents()
    {
        _events = BindList<CombineGroupIcon, CombineEventEntry>(Components.Grid_Event);
    }

    /// <summary>
    /// Groups of events first, the newest at the top, then those that every player has, then shops that are open for a while.
    /// </summary>
    List<CombineEventEntry> Events()
    {
        var list = new List<CombineEventEntry>();
        foreach (var group in (User.Instance.Events.MapCombineGroupData ?? []).Values.Where(group => group.ActivateCount > 0)
            .OrderByDescending(group => group.Group))
            list.Add(new(group.IconImageName, Text(group.IconTitleKey), User.Instance.Events.GetNewEventCount(group.Group) > 0,
                group.RecieveCount, () => TotalEventListDlg.OpenByGroupID(group.Group)) { Version = group.ImageVer });
        var ui = TableConstUIData.Instance;
        if (_runningPeriod > 0)
            list.Add(new("icn_Event01_collection", Text(ui.CONST_PERIOD_EVENT_ICONTITLE),
                Check_NewSpecialEvent(ui.CONST_PERIOD_EVENT_ORDERNUM), User.Instance.Limits.UpdateTradeCount(_runningPeriod), () =>
                UIFormManager.Instance.OpenUIForm<PeriodEventDlg>()));
        if (UserDataMgr.Instance.OnEvent)
            list.Add(new(ui.CONST_WEB_ATTEND_ICONIMAGE, Text(ui.CONST_WEB_ATTEND_ICONTITLE), false, UserDataMgr.Instance.HasPresent ? 1 : 0,
                EventAttendanceDlg.Visit));
        list.Add(new(ui.CONST_EVENT_MISSION_ICONIMAGE, Text(ui.CONST_EVENT_MISSION_ICONTITLE),
            User.Instance.Events.Check_EventMissionPrefs(), 0, EventMissionDlg.Visit));
        if (GameFramework.Instance is { ValidWebEvent: true, webEventName: var name })
            list.Add(new("book", EventMission.Say(name), false, 0, WebEventGo));
        list.AddRange(Shops());
        return list;
    }

    public void UpdateCombineEventUI()
    {
        if (IsRoyal || User.Instance.Events.MapCombineGroupData == null) return;
        var events = Events();
        var waiting = events.Sum(entry => entry.Waiting);
        SetActive(Components.Notice_Event, waiting > 0 || events.Exists(entry => entry.IsNew));
        SetText(Components.Label_ShopYellowNum, waiting > 99 ? "99+" : waiting > 0 ? waiting.ToString() : "!");
        if (!IsActive(Components.Event_Pivot)) return;
        FitEvents(events.Count);
        _events.SetData(events);
    }

    /// <summary>As high as its entries; when there are too many the last is cut in half, so that one sees that others follow.</summary>
    void FitEvents(int count)
    {
        const float top = 170, around = 78, entry = 92, most = 8.5f;
        if (GetGameObject(Components.Event_Pivot)?.Get<Cell>() is not { Fixed: { } at } cell) return;
        var height = around + entry * Math.Min(count, most);
        if (cell.Height == height) return;
        (cell.Height, cell.Fixed) = (height, at with { Y = -top - height / 2 });
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>Events begin and end while the player looks on.</summary>
    void CheckSpecialEvent()
    {
        var running = !IsRoyal && GameFramework.Instance.IsContentStateOn(TradeEvents)
            ? TablePeriodEventTimeInfo.Instance.Event_Progress_Check() : 0;
        if (running == _runningPeriod) return;
        _runningPeriod = running;
        UpdateCombineEventUI();
    }

    static string Get_NewSpecialEventKey(int orderNum) => $"Combine_SpecialEv_{User.Instance.UID}_{orderNum}";
    /// <summary>Remembers which event the player has seen.</summary>
    public void Set_NewSpecialEvent(int orderNum, string start) => Prefs.Set(Get_NewSpecialEventKey(orderNum), start);

    static bool Check_NewSpecialEvent(int orderNum)
    {
        var table = TablePeriodEventTimeInfo.Instance;
        return orderNum == TableConstUIData.Instance.CONST_PERIOD_EVENT_ORDERNUM && table.Check_CombineNew() is > 0 and var kind
            && table.Get(kind) is { } row && Prefs.GetText(Get_NewSpecialEventKey(orderNum), "") != row.eventstartTime.ToString();
    }

    /// <summary>The page is told who comes.</summary>
    static void WebEventGo()
    {
        var user = User.Instance;
        static string Sealed(string text) => Uri.EscapeDataString(HXRPlugin.encryptAES(text));
        PublicUIMethod.OpenWebPage($"{GameFramework.Instance.webEventURL}?account_id={Sealed($"{user.UserSN}")}"
            + $"&sub_id={Sealed($"{LoginStageWorker.Instance.GetRecentConnectGameServerID()}_{user.UID}")}"
            + $"&user_id={Uri.EscapeDataString(user.LORD.GetName())}&sn={Sealed($"{user.UserSN}")}&lang={Language.Instance.GetLanguageCode()}");
    }

    void OnClick_Button_CombineEvent()
    {
        if (IsActive(Components.Event_Pivot)) HideCombineGroupIcon();
        else ShowCombineGroupIcon();
    }

    public void ShowCombineGroupIcon()
    {
        Unfold(Components.Event_Pivot);
        UpdateCombineEventUI();
    }

    /// <summary>Something is read where else the alarm hangs.</summary>
    public bool IsUnfolded => IsActive(Components.Event_Pivot) || IsActive(Components.Sprite_Speech);

    public void HideCombineGroupIcon() => SetActive(Components.Event_Pivot, false);
}
