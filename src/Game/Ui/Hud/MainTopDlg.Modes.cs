namespace GaleHarbour;

// Buttons for what is going on. Each shows only while it has something to say; the others move up.
public sealed partial class MainTopDlg
{
    bool _moved;
    int _goalsMet = int.MaxValue;   // what was met before the login is no news
    long _battlePoints = long.MaxValue;

    static bool IsRoyal => PublicMethod.IsBattleRoyalServer();
    static bool IsSeaOfDeath => GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_SEAOFDEATH);
    bool InStory => GetMainTopStage == eMainTopStage.eMAINTOP_STAGE_STORY;

    void BindModes()
    {
        BindButton(Components.Button_ShopItem, OnClick_Button_CombineEvent);
        BindButton(Components.Button_SecretRequest, SecretRequestDlg2.Visit);
        BindButton(Components.Button_StoryTime, () => GameMain.Instance.ChangeStage(typeof(StoryStage)));
        BindButton(Components.Button_UniqueShip, () => UIFormManager.Instance.OpenUIForm<MainUniqueShipDlg>());
        BindButton(Components.Button_MermaidCombat, MermaidIslandInfoDlg.Visit);
        BindButton(Components.Button_ShipRecovery, () =>
        {
            if (PublicMethod.IsValidBattleRoyalUser()) UIFormManager.Instance.OpenUIForm<ShipRecoveryDlg>();
        });
        BindButton(Components.Button_Return_Event, () => UIFormManager.Instance.OpenUIForm<ReturnUserEventDlg>());
        BindButton(Components.BattlePoint, () => SeasRanking.Request(BATTLE_ROYAL_UI.INTEGRATED_SERVER_RANK_DLG));
        BindButton(Components.Button_Return, SeasRanking.Visit);
        BindButton(Components.Button_Question, () => UIFormManager.Instance.GetUIForm<BaseQuestionDlg>()?.OpenAnswer(
            IsSeaOfDeath ? eANSWER_TTYPE.SEAOFDEATH : eANSWER_TTYPE.BATTLEROYAL));
        BindButton(Components.Button_ProtectConfine, () => UIFormManager.Instance.OpenUIForm<LimitCoolTimeDlg>());
    }

    /// <summary>Runs once a second and after changes; only what differs is redrawn.</summary>
    void UpdateModes()
    {
        Turn(Components.Button_ShopItem, !IsRoyal);
        UpdateShops();
        UpdateSecretMissionUI();
        UpdateUniqueShip();
        UpdateBattleRoyal();
        var story = !IsRoyal && User.Instance.Story.m_story_ID > 0;
        Timed(Components.Button_StoryTime, Components.Label_Time, story ? ServerClock.Left(User.Instance.Story.m_story_TIME) : -1);
        Timed(Components.Button_MermaidCombat, Components.Label_MermaidTime,
            InStory ? -1 : Waiting(PublicMethod.GetGuildBuffRemainTime(GameDefine.MERMAID_SKILL_KIND)));
        Timed(Components.Button_ShipRecovery, Components.Label_TimeLeft, Waiting(User.Instance.Ships.GetSmallestRecoveryTime()));
        Timed(Components.Button_Return_Event, Components.Label_Return_Time,
            ReturnUserEventDlg.IsOffered ? ServerClock.UtcLeft(User.Instance.m_sleepExpireDate) : -1);
        Relay();
    }

    /// <summary>
    /// In the battle between servers: the player's points with what he wins and loses, what is left of it, and the way home.
    /// </summary>
    void UpdateBattleRoyal()
    {
        Turn(Components.BattlePoint, IsRoyal);
        Turn(Components.Button_Question, IsRoyal);
        Timed(Components.Button_Return, Components.Label_LastTime,
            IsRoyal ? ServerClock.UtcLeft(User.Instance.m_SeaOfDeathSeasonInfo.CompleteTime) : -1);
        if (!IsRoyal)
        {
            _battlePoints = long.MaxValue;
            return;
        }
        var points = User.Instance.BattleRoyalPoint;
        if (_battlePoints != long.MaxValue && points != _battlePoints)
        {
            Leap(Components.Sprite_BattlePoint);
            if (FindControl<Label>(Components.Label_PointChange) is { } note) TopResourceBar.Tell(note, points - _battlePoints);
        }
        _battlePoints = points;
        SetText(Components.Label_BattlePower, points, true);
        var grade = IsSeaOfDeath ? PublicMethod.GetSeaOfDeathServerGrade(User.Instance.m_ServerID) : 0;
        SetActive(Components.MyGrade, grade > 0);
        SetText(Components.Label_MyGrade, $"{grade}");
    }

    void Leap(Components icon)
    {
        if (GetGameObject(icon) is not { } node) return;
        node.LocalScale = new(1.6f);
        Tween.Scale(node, 1, 0.6f).Ease(Ease.OutBack);
    }

    /// <summary>How far the player is on his way to the next ship of the story; a new step makes the button leap.</summary>
    void UpdateUniqueShip()
    {
        var goals = IsRoyal ? null : UniqueShipGoals.Next;
        var met = goals?.Met ?? 0;
        Turn(Components.Button_UniqueShip, met < goals?.Count);
        if (met >= goals?.Count || goals == null) return;
        SetText(Components.Label_Button_Unique_RestTime, $"{met}/{goals.Count}");
        if (met > _goalsMet) Leap(Components.Sprite_UniqueShip);
        _goalsMet = met;
    }

    /// <summary>Now and then the first ship of the story reminds of herself.</summary>
    void RemindOfShip()
    {
        const int darkGull = 301;
        if (!IsRoyal && UniqueShipGoals.Next is { Row.rewardShipKind: darkGull } goals && goals.Met < goals.Count)
            Say(Components.Button_UniqueShip, Text($"UNICK_SHIP_PUSH_MESSEGE_{goals.Met:D2}"));
    }

    public void UpdateShieldRestrictionTime()
    {
        Timed(Components.Button_ProtectConfine, Components.Label_TimeLeft_02,
            Waiting(Territory.Instance.Works.GetShieldRestrictionRemainTime()));
        Relay();
    }

    /// <summary>The mark counts rewards that wait, or says that there are new orders.</summary>
    public void UpdateSecretMissionUI()
    {
        Turn(Components.Button_SecretRequest, !IsRoyal
            && Territory.Instance.GetCastleLevel() >= TableConstData.Instance.CONST_NEW_SECRETMISSION_MIN_CASTLE_LEVEL);
        var orders = QuestManager.Instance.NewSecretMissionList;
        var waiting = orders.WaitingRewards;
        SetActive(Components.Notice_EventYellowDot2, waiting > 0 || orders.IsShowEffectOnMainTopUI);
        SetText(Components.Label_ShopYellowNum2, waiting > 0 ? $"{waiting}" : "!");
        if (orders.JustReached == GameDefine.SECRETMISSION_TYPE.SECRET_MISSION_NONE) return;
        Say(Components.Button_SecretRequest, Text($"UI_SECRET_MISSION{(int)orders.JustReached}_CLEAR_01"));
        orders.JustReached = GameDefine.SECRETMISSION_TYPE.SECRET_MISSION_NONE;
    }

    static long Waiting(long seconds) => seconds < 1 ? -1 : seconds;

    /// <summary>Below 0 there is nothing to wait for; a wait that is over leaves the caption.</summary>
    void Timed(Components button, Components label, long seconds)
    {
        Turn(button, seconds >= 0);
        if (seconds > 0) SetText(label, PublicMethod.TimeToString(seconds));
    }

    /// <summary>Leaves the side of the screen to somebody else, or comes back. In a memory there is none of it.</summary>
    public void ShowModes(bool show)
    {
        SetActive(Components.Buttons, show && !InStory);
        if (!show) Hush();   // it speaks for one of them
    }

    /// <summary>So many show that they reach down to what waits for the player.</summary>
    public bool IsCrowded => GetGameObject(Components.Buttons) is { On: true } column && column.Kids.Count(button => button.On) > 6;

    void Turn(Components button, bool on)
    {
        if (IsActive(button) == on) return;
        SetActive(button, on);
        _moved = true;
    }

    void Relay()
    {
        if (_moved) GetGameObject(Components.Buttons)?.Get<Cell>()?.Lay();
        _moved = false;
    }
}
