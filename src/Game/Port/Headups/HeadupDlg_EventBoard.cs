namespace GaleHarbour;

/// <summary>
/// Over the notice board: the present of the calendar while it waits, then the news of the day, one after the other, then new event quests,
/// each until the player has looked at it.
/// </summary>
public sealed class HeadupDlg_EventBoard : BuildingHeadupDlg
{
    const float ReadingTime = 6;

    int _line;

    protected override Sign[] Signs =>
    [
        new(State.PRESENT, TableConstUIData.Instance.CONST_WEB_ATTEND_ICONIMAGE, EventAttendanceDlg.Visit),
        new(State.EVENT_QUESTS, TableConstUIData.Instance.CONST_EVENT_MISSION_ICONIMAGE, EventMissionDlg.Visit),
    ];

    protected override State Conditions(TerritoryBuilding building) => TutorialManager.Instance.IsRunningGuide() ? State.NONE
        : UserDataMgr.Instance.HasPresent ? State.PRESENT
        : RollingNoticeDlg.UnreadEvents.Length > 0 ? State.FOUND
        : User.Instance.Events.Check_EventMissionPrefs() ? State.EVENT_QUESTS
        : State.NONE;

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated, eGameEvent.EventsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => SetControl();

    public override void Init()
    {
        base.Init();
        Node.Get<Panel>()?.Depth = 3;   // who walks past does not cover the news
        BindButton(Components.Sprite_Notice_Back1, Read);
        Call(() =>
        {
            _line++;
            SetControl();
        }, ReadingTime, ReadingTime);
    }

    public override void UpdateState()
    {
        base.UpdateState();
        if (!Alive || !IsFlag(State.FOUND) || RollingNoticeDlg.UnreadEvents is not { Length: > 0 } news) return;
        SetActive(Components.Dialogue, true);
        SetText(Components.Label_SecretNotice, news[_line % news.Length]);
    }

    /// <summary>The board is silent as soon as an adviser speaks.</summary>
    protected override void LateFrame()
    {
        if (IsFlag(State.FOUND) && TutorialManager.Instance.IsRunningGuide()) SetControl();
        if (Bubble is { Node: var news, Height: var height })
            news.LocalPos = news.LocalPos with { Y = SceneSign.Upward(Node, height / 2) };
        base.LateFrame();
    }

    /// <summary>A line leads to what it tells of, others to the list of all events.</summary>
    void Read()
    {
        PublicSoundMethod.PlayClickCommon();
        var line = RollingNoticeDlg.UnreadEvents is { Length: > 0 } news ? news[_line % news.Length] : "";
        RollingNoticeDlg.SendRollingExpcetion();
        SetControl();
        bool Tells(string title) => title != "" && line.Contains(title);
        var (user, work) = (User.Instance, EventManager.Instance);
        var running = (user.Events.MapCombineGroupData ?? []).Keys.SelectMany(user.Events.GetRunningEventList);
        if (running.FirstOrDefault(it => Tells(Text(it.TitleKey))) is { } told) TotalEventListDlg.OpenByGroupID(told.Group, told.EventID);
        else if (work.GetDailyEventData(work.CurrentWeekDay) is { } today && Tells(today.Name)) DailyEventDlg.Visit();
        else UIFormManager.Instance.FindUIForm<MainTopDlg>()?.ShowCombineGroupIcon();
    }
}
