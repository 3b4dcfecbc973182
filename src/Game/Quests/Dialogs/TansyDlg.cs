namespace GaleHarbour;

/// <summary>The adviser's board with everything that there is to do, and its rewards.</summary>
[Form(Kept = true)]
public sealed partial class TansyDlg : UIForm
{
    public enum QuestMode { NORMAL, DAILY, CHALLENGE, GUILD }

    public enum Components
    {
        Button_Return, Grid_Quest, Label_Empty,
        Button_Menu_1, Button_Menu_2, Button_Menu_3, Button_Menu_0, Tab1_On, Tab2_On, Tab3_On, Tab0_On, Tab1_Off, Tab2_Off, Tab3_Off,
        Tab0_Off, Notice_Right_Num_1, Notice_Right_Num_2, Notice_Right_Num_3, Notice_Right_Num_0,
        Label_Notice_Right_1, Label_Notice_Right_2, Label_Notice_Right_3, Label_Notice_Right_0,
        PointTab, Grid_Point, Slider_Progress_1, Label_My_Point, Label_Close_Time,
    }

    /// <summary>An answer that does not come blocks the rewards no longer than this.</summary>
    const float LockSeconds = 1;
    const int Recommended = 1;
    /// <summary>It leads to an alliance.</summary>
    const int JoinQuest = 8000;

    sealed record Tab(QuestMode Mode, Components Button, Components On, Components Off, Components Badge, Components Count);

    static readonly Tab[] _tabs =
    [
        new(QuestMode.DAILY, Components.Button_Menu_3, Components.Tab3_On, Components.Tab3_Off, Components.Notice_Right_Num_3,
            Components.Label_Notice_Right_3),
        new(QuestMode.NORMAL, Components.Button_Menu_1, Components.Tab1_On, Components.Tab1_Off, Components.Notice_Right_Num_1,
            Components.Label_Notice_Right_1),
        new(QuestMode.CHALLENGE, Components.Button_Menu_2, Components.Tab2_On, Components.Tab2_Off, Components.Notice_Right_Num_2,
            Components.Label_Notice_Right_2),
        new(QuestMode.GUILD, Components.Button_Menu_0, Components.Tab0_On, Components.Tab0_Off, Components.Notice_Right_Num_0,
            Components.Label_Notice_Right_0),
    ];

    Rows<GridItem_QuestInfo> _quests = null!;
    QuestMode _mode;
    IQuest? _claimed;
    double _lockedUntil;

    public override eGameEvent[] updateEventIDs => [eGameEvent.QuestsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        _claimed = null;   // an answer has come
        if (Visible) Fill(toStart: false);
    }

    static QuestManager Quests => QuestManager.Instance;
    static QuestList ListOf(QuestMode mode) => mode switch
    {
        QuestMode.DAILY => Quests.DailyQuestList, QuestMode.CHALLENGE => Quests.ChallengeQuestList, QuestMode.GUILD =>
            Quests.GuildQuestList, _ => Quests.NormalQuestList,
    };

    public override void BindUIControls()
    {
        _quests = BindList<GridItem_Quest, GridItem_QuestInfo>(Components.Grid_Quest);
        BindPoints();
    }

    public override void BindUIEvents()
    {
        foreach (var tab in _tabs)
            BindButton(tab.Button, () => Select(tab.Mode));
    }

    public override void Open()
    {
        SendBytes<Fb.GS_QUEST_DAILY_LIST_GET_REQ>();
        base.Open();
        _claimed = null;
        SetActive(Components.Button_Menu_0, !GuildIsDone);
        Select(First);
        Call(SetLeftTime, 0, 1);
    }

    /// <summary>Where the player looked before the camera turned to the adviser; behind the board it goes back there.</summary>
    public Vector3? ComesFrom;

    public override void Close()
    {
        if (ComesFrom is { } place) GameCameraController.Instance?.SetPosition(GameCameraController.CamComponentType.Territory, place);
        ComesFrom = null;
        base.Close();
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        CancelCalls();
    }

    static bool GuildIsDone => Quests.GuildQuestList.RewardedCount() >= TableGuildQuestInfo.Instance._guildQuestCnt;

    /// <summary>Where a reward waits, else where something is to be done.</summary>
    static QuestMode First =>
        Array.Find(_tabs, tab => ListOf(tab.Mode).HasCompletedQuest() && (tab.Mode != QuestMode.GUILD || !GuildIsDone))?.Mode
        ?? (Quests.DailyQuestList.ProcessingCount() > 0 ? QuestMode.DAILY : QuestMode.NORMAL);

    public void Click_Daily() => Select(QuestMode.DAILY);

    public void Select(QuestMode mode)
    {
        _mode = mode;
        foreach (var tab in _tabs)
        {
            SetActive(tab.On, tab.Mode == mode);
            SetActive(tab.Off, tab.Mode != mode);
        }
        SetActive(Components.PointTab, mode == QuestMode.DAILY);
        Fill(toStart: true);
    }

    public override void Relogin_Refresh() => Fill(toStart: false);

    void Fill(bool toStart)
    {
        var rows = Listed(ListOf(_mode)).Select(quest => new GridItem_QuestInfo(this, quest)).ToList();
        SetActive(Components.Label_Empty, rows.Count == 0);
        Node.Get<Cell>()?.Lay();
        _quests.SetData(rows, toStart);
        SetText(Components.Label_Empty, _mode == QuestMode.GUILD && !User.Instance.HasGuild() ? Text("UI_GUILD_QUEST_REQUIRE_JOIN_AGAIN")
            : Text("ERROR_QUEST_NO_MORE"));
        if (_mode == QuestMode.DAILY) UpdatePoints();
        Badges();
    }

    /// <summary>Rewards first, then what is open, at last what is done; of the player's own quests only the next few.</summary>
    IEnumerable<IQuest> Listed(QuestList list)
    {
        var (done, open) = (list.GetEnum(QuestCompleteType.COMPLETED), list.GetEnum(QuestCompleteType.PROCESSING));
        if (_mode == QuestMode.GUILD) return done.Concat(open);
        if (_mode != QuestMode.NORMAL) return [.. done, .. open, .. list.GetEnum(QuestCompleteType.REWARDED)];
        var (castle, c) = (Territory.Instance.GetCastleLevel(), TableConstData.Instance);
        IEnumerable<IQuest> Shown(IEnumerable<IQuest> quests) =>
            quests.Where(quest => quest is Quest { Row: { ValidSwitch: Recommended } row } && row.RequriedCastleLevel <= castle);
        return Shown(done).Take(c.CONST_TANSEY_REWARD_QUEST_COUNT).Concat(Shown(open)).Take(c.CONST_TANSEY_PROGRESS_QUEST_COUNT);
    }

    /// <summary>How many rewards wait on each page.</summary>
    void Badges()
    {
        foreach (var tab in _tabs)
        {
            var list = ListOf(tab.Mode);
            var count = tab.Mode == QuestMode.NORMAL ? list.GetEnum(QuestCompleteType.COMPLETED)
                .Count(quest => quest is Quest { Row.ValidSwitch: Recommended }) : list.CompleteCount();
            if (tab.Mode == QuestMode.DAILY) count += User.Instance.DPoint.Waiting;
            SetActive(tab.Badge, count > 0);
            SetText(tab.Count, count, false);
        }
    }

    // ---- what the rows ask for

    /// <summary>One reward at a time: the next one waits for the answer.</summary>
    public void Claim(IQuest quest)
    {
        if (_claimed?.CompleteType == QuestCompleteType.COMPLETED && Clock.Now < _lockedUntil) return;
        (_claimed, _lockedUntil) = (quest, Clock.Now + LockSeconds);
        quest.ReqRewardGet();
    }

    public void Go(IQuest quest)
    {
        if (GameMain.IsStoryStage)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_POWERFUL_TIP_NOT_STORYMOD"));
            return;
        }
        if (quest is GuildQuest && !User.Instance.HasGuild() && Quests.GuildQuestList.Get(QuestCompleteType.PROCESSING, JoinQuest) == null)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_GUILD_QUEST_REQUIRE_JOIN_AGAIN"));
            return;
        }
        ForgetPrevious();   // the way leads on, not back
        Close();
        Quests.SelectedQuest(quest);
        quest.Help();
    }
}
