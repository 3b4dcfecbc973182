namespace GaleHarbour;

/// <summary>The bar at the bottom of the screen: the way between port and sea, and the menus that are used most.</summary>
[Form(Kept = true, Stays = true, BesideOthers = true, Idle = true, InFilms = true)]
public sealed partial class MainBottomDlg : MainBar
{
    public enum eMAINBOTTOM_STAGE { eMAINBOTTOM_STAGE_NONE = -1, eMAINBOTTOM_STAGE_TERRITORY, eMAINBOTTOM_STAGE_FIELD,
        eMAINBOTTOM_STAGE_STORY }

    public enum Components
    {
        Ani_Anchor_Bottom, Ani_Anchor_BottomLeft, Button_Convert, Sprite_Convert, Button_GuideBook, Button_Home,
        Button_ToWorld, Button_StoryOption, Sprite_TalkBox, Button_Tansy, Notice_Quest, Label_Notice_Quest, Label_Talk, Sprite_Reward,
        Button_Item, Button_Mail, Button_Guild, Button_Work, Button_Ranking, Notice_Number_02, Label_Noticel_Number_02, Notice_Number_03,
        Label_Noticel_Number_03, Notice_Number_01, Label_Noticel_Number_04, Notice_Number_04, Sprite_Support, Label_Noticel_Number_01,
        Notice_Status, Label_Noticel_Status, Sprite_Guild, Sprite_GuildMark, Sprite_Guild_Symbol, Button_chatback01, Sprite_ChatTansy01,
        Label_01_Emoji, Sprite_LevelBack01, Label_UserLevel01, Point_Guild, Point_One, Sprite_Coord, Label_X, Label_Y, FieldNavi,
        back, Arrow, distance, UniqueShip_Notice, Label_Notice, Notice_MermaidIsland, Button_MermaidCoordinate,
        Label_Coordinate, Sprite_WorldAlarm, UserNotice, Label_UserNotice, Notice_Assemble, Label_Noticel_Assemble, Sprite_Mail_Move,
        OlderChats, Label_02_Emoji, Label_03_Emoji,
    }

    const string ToSea = "compass", ToPort = "icon_to_territory", ToCave = "icon_Story_Cave";

    /// <summary>What the menu buttons open.</summary>
    static readonly (Components Button, Action Open)[] _menus =
    [
        (Components.Button_Item, () => UIFormManager.Instance.OpenUIForm<MainItemDlg>()),
        (Components.Button_Mail, () => UIFormManager.Instance.OpenUIForm<MailboxDlg>()),
        (Components.Button_Guild, GuildMenuDlg.OpenOrFind), (Components.Button_Work, StatusDlg.OpenUrgent),
        (Components.Button_Ranking, RankMainDlg.OpenList),
    ];

    int _mails = int.MaxValue;   // what came before the login is no news

    public eMAINBOTTOM_STAGE Stage { get; private set; } = eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_NONE;

    static string? MainStage => OrNull(GameMain.Instance)?.mainStage;

    public override eGameEvent[] updateEventIDs =>
        [eGameEvent.StoryModeUpdated, eGameEvent.Items, eGameEvent.QuestsUpdated, eGameEvent.MailUpdated,
        eGameEvent.BlockListUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        SetActive(Components.Button_StoryOption, MainStage == nameof(StoryStage));
        ShowNewItemCount();
        UpdateMailCount();
        if (changes.ContainsKey(eGameEvent.QuestsUpdated)) UpdateQuestText();
        if (changes.ContainsKey(eGameEvent.BlockListUpdated)) ShowChatLine();
    }

    public override void BindUIControls() =>
        Slide = new(this, (Components.Ani_Anchor_Bottom, new(0, -260, 0)), (Components.Ani_Anchor_BottomLeft, new(0, -260, 0)));

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Convert, OnClick_convert);
        BindButton(Components.Button_ToWorld, OnClick_ToWorld);
        BindButton(Components.Button_GuideBook, () => UIFormManager.Instance.OpenUIForm<GuideBookDlg>());
        BindButton(Components.Button_StoryOption, () => UIFormManager.Instance.OpenUIForm<StoryProgressDlg>());
        BindButton(Components.Button_Home, StoryStage.BackHome);
        BindQuestLine();
        BindChatLine();
        BindAlarms();
        BindButton(Components.back, GoHome);
        BindButton(Components.Sprite_Coord, () =>
        {
            if (GameMain.IsStoryStage) Refuse("ERROR_STORYMODE_ITEM_UNAVAILABLE");   // nobody finds his way back into a memory
            else CoordinateDlg.OpenFor(_coord.X, _coord.Y);
        });
        foreach (var (button, open) in _menus)
            BindButton(button, clicked =>
            {
                if (!PublicUIMethod.RepairRampartFirstCheck()) return;
                TellLesson(clicked);
                open();
            });
    }

    public override void Init() => IsStatic = true;

    public override void Open()
    {
        base.Open();
        const eMAINBOTTOM_STAGE AtSea = eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_FIELD;
        if (GameMain.IsFieldStage && Stage != AtSea) SetStage(AtSea);   // the player was there before this bar
        UpdateQuestText();
        ShowNewItemCount();
        UpdateMailCount();
        if (!IsCalling(WatchSea)) Call(WatchSea, 0, 0.5f);
        if (!IsCalling(ShowDue)) Call(ShowDue, 0, 1);
        if (!IsCalling(ShowAlarmInfo)) Call(ShowAlarmInfo, 0, 1);
    }

    public override void Show()
    {
        base.Show();
        ShowMenu();
        ShowUserNotice();
        UpdateMailCount();
    }

    public override void Hide()
    {
        base.Hide();
        ShowUserNotice();
    }

    public override void Close_End()
    {
        base.Close_End();
        _mails = int.MaxValue;   // whoever signs in next has letters of his own
    }

    protected override void TurnedOn()
    {
        base.TurnedOn();
        WatchQuests(true);
        WatchChat(true);
        WatchNotices(true);
    }

    protected override void TurnedOff()
    {
        base.TurnedOff();
        WatchQuests(false);
        WatchChat(false);
        WatchNotices(false);
    }

    /// <summary>How many kinds in the bag are new.</summary>
    void ShowNewItemCount() =>
        Badge(Components.Notice_Number_02, Components.Label_Noticel_Number_02, Inventory.Instance.NewItemCount());

    void UpdateMailCount()
    {
        var count = User.Instance.mailBox.MailCount(eMAIL_CATEGORY.NEW);
        Badge(Components.Notice_Number_03, Components.Label_Noticel_Number_03, count);
        if (!Visible || !Node.OnInScene) return;   // what comes while a page is open is heard when it has closed
        if (count > _mails)
        {
            AudioManager.Instance.PlayUI(null, "SFX_C_NewMail", AudioManager.ePlayType.OVERLAP);
            DoScale(Components.Sprite_Mail_Move, new(1.5f), Vector3.One, 0.6f, Ease.OutBounce, null);
        }
        _mails = count;
    }

    void Badge(Components badge, Components label, int count)
    {
        SetActive(badge, count > 0);
        if (count > 0) SetText(label, count > 99 ? "99+" : count.ToString());
    }

    // Between the stages
    public void SetStage(eMAINBOTTOM_STAGE stage)
    {
        if (stage != Stage) MeanAnew();   // the way to sea has become the way back
        Stage = stage;
        SetSprite(Components.Sprite_Convert,
            stage switch { eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_FIELD => ToPort, eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_STORY => ToCave,
                _ => ToSea });
        SetActive(Components.FieldNavi, false);
        SetActive(Components.Button_ToWorld, stage == eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_FIELD);
        SetActive(Components.Button_StoryOption, stage == eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_STORY);
        SetActive(Components.Button_Home, stage == eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_STORY);
        SetActive(Components.Sprite_Coord, stage > eMAINBOTTOM_STAGE.eMAINBOTTOM_STAGE_TERRITORY);
        UpdateQuestText();
        ShowDue();
        ShowAlarmInfo();
    }

    void OnClick_convert(Node clicked)
    {
        if (PacketController.AlreadySend()) return;
        PerformanceChecker.SetStartTime();
        TellLesson(clicked);
        if (MainStage == nameof(TerritoryStage)) gotoField();
        else if (MainStage == nameof(FieldStage)) gotoTerritory();
        else if (MainStage == nameof(StoryStage)) StoryStage.BackToCave();
    }

    /// <summary>To the sea map, once the start-up is over.</summary>
    public void gotoField()
    {
        SendBytes(b => b.GS_SHIPGROUP_IDS_BELONGING_REQ(UserID: User.Instance.UID));
        PublicSoundMethod.PlayChangeStage(PublicSoundMethod.NEXT_STAGE.FIELD);
        if (!User.Instance.CheckCanMoveToField()) return;
        Camera?.StopMoveForce();
        GameMain.Instance.ChangeStage(typeof(FieldStage));
    }

    public void gotoTerritory()
    {
        PublicSoundMethod.PlayChangeStage(PublicSoundMethod.NEXT_STAGE.TERRITORY);
        Camera?.StopMoveForce();
        GameMain.Instance.ChangeStage(typeof(TerritoryStage));
    }

    void OnClick_ToWorld()
    {
        AlarmQueue.Instance.CheckedAlarmInfo();
        GameMain.Instance.ChangeStage(typeof(FieldMapStage));
    }
}
