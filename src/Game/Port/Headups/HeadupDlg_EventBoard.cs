namespace GaleHarbour;

/// <summary>The news of the day over the notice board, one after the other, until the player has looked at them.</summary>
public sealed class HeadupDlg_EventBoard : BuildingHeadupDlg
{
    const float ReadingTime = 6;

    int _line;

    protected override Sign[] Signs => [];
    protected override State Conditions(TerritoryBuilding building) => RollingNoticeDlg.UnreadEvents.Length > 0 ? State.FOUND : State.NONE;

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
        if (!Alive || RollingNoticeDlg.UnreadEvents is not { Length: > 0 } news || TutorialManager.Instance.IsRunningGuide()) return;
        SetActive(Components.Dialogue, true);
        SetText(Components.Label_SecretNotice, news[_line % news.Length]);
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
        var running = (user.MapCombineGroupData ?? []).Keys.SelectMany(user.GetRunningEventList);
        if (running.FirstOrDefault(it => Tells(Text(it.TitleKey))) is { } told) TotalEventListDlg.OpenByGroupID(told.Group, told.EventID);
        else if (work.GetDailyEventData(work.CurrentWeekDay) is { } today && Tells(today.Name)) DailyEventDlg.Visit();
        else UIFormManager.Instance.FindUIForm<MainTopDlg>()?.ShowCombineGroupIcon();
    }
}
