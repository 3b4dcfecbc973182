namespace GaleHarbour;

/// <summary>The lookout: what he can search the sea for, by level, and how often he does so for nothing today.</summary>
public sealed class LordAchieveDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Button_Help, Button_Monster, Button_MerchantShip, Label_Freecount, Label_ResetTime, Grid_Monster,
        Sprite_MonPortrait, Label_MonsterName, Label_Said, Label_Description2, Button_MonExt, Button_MonGold, Label_MonGold,
        Button_ADMC, Button_Pirates, Patrols, Label_Patrols, StarAcquisition, Label_AcquisitionNum, Grid_Steps,
    }

    public enum STATE { MONSTER, MERCHANTSHIP, ADMC, NOTORIOUS_PIRATE }

    const int InARow = 3;

    Rows<NrMonsterDataInfo[]> _rows = null!;
    Tabs<STATE> _tab = null!;
    PointGauge _stars = null!;
    bool _hasAsked, _patrolsAreOut;
    long _patrolsComeAt, _lookAgainAt;

    public NrMonsterDataInfo? Chosen { get; private set; }

    public override eGameEvent[] updateEventIDs => [eGameEvent.LimitsUpdated, eGameEvent.QuestsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        ShowPrice();
        ShowStars();
    }

    /// <summary>What this lord has looked for last.</summary>
    static STATE LastTab
    {
        get => (STATE)Prefs.GetInt(TabKey, 0) is var tab && Enum.IsDefined(tab) ? tab : STATE.MONSTER;
        set => Prefs.Set(TabKey, (int)value);
    }

    static string TabKey => $"last_view_achieve_{User.Instance.UID}{User.Instance.LORD.GetName()}";

    /// <summary>Asks how many searches are left, and opens.</summary>
    /// <param name="forStars">The player comes for a reward that his stars have earned.</param>
    public static void OpenAsked(bool forStars = false) =>
        Ask(b => b.GS_WATCHTOWER_SEARCH_GET_REQ(User.Instance.WatchTower_SearchCount, (sbyte)(forStars ? 1 : 0)), _ =>
        {
            if (UIFormManager.Instance.GetUIForm<LordAchieveDlg>() is not { } dialog) return;
            dialog._tab.Chosen = !forStars ? LastTab
                : StarReward.Of(STATE.MONSTER).Exists(reward => reward.IsDue) ? STATE.MONSTER : STATE.MERCHANTSHIP;
            dialog.Open();
        });

    /// <summary>The same, with a monster chosen that the player wants to find.</summary>
    public static void OpenFor(NrMonsterDataInfo monster) =>
        Ask(b => b.GS_WATCHTOWER_SEARCH_GET_REQ(User.Instance.WatchTower_SearchCount, 2), _ =>
        {
            if (UIFormManager.Instance.GetUIForm<LordAchieveDlg>() is not { } dialog) return;
            dialog._tab.Chosen = TabOf(monster.MonsterKind);
            dialog.Open();
            dialog.Choose(monster);
            dialog.ShowRow(monster);
        });

    public override void BindUIControls()
    {
        _rows = BindList<GridItem_Monster, NrMonsterDataInfo[]>(Components.Grid_Monster);
        _stars = new(this, Components.Grid_Steps, Components.Label_AcquisitionNum);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Help,
            () => PublicUIMethod.OpenHelpDlg(Text("UI_EXPLORE_HELP_TITLE"), Text("UI_EXPLORE_HELP_DESC"), "spyglass"));
        BindButton(Components.Button_MonExt, Search);
        BindButton(Components.Button_MonGold, Search);
        _tab = BindTabs(Fill, (STATE.MONSTER, Components.Button_Monster, null), (STATE.MERCHANTSHIP, Components.Button_MerchantShip, null),
            (STATE.ADMC, Components.Button_ADMC, null), (STATE.NOTORIOUS_PIRATE, Components.Button_Pirates, null));
    }

    public override void Open()
    {
        base.Open();
        _hasAsked = false;
        Fill();
        if (!IsCalling(TellTime)) Call(TellTime, 0, 1);
    }

    /// <summary>A day's searches are over at midnight.</summary>
    void TellTime()
    {
        var now = DateTimeOffset.FromUnixTimeSeconds(ServerClock.Utc);
        var left = (long)(now.Date.AddDays(1) - now.DateTime).TotalSeconds;
        SetText(Components.Label_ResetTime, PublicMethod.TimeToString(left));
        TellPatrols();
        if (left > 1 || _hasAsked) return;
        _hasAsked = true;
        SendBytes(b => b.GS_WATCHTOWER_SEARCH_GET_REQ(User.Instance.WatchTower_SearchCount));
    }

    /// <summary>They are seldom out: whoever finds none reads when it is worth another look.</summary>
    void TellPatrols()
    {
        if (_tab.Chosen != STATE.ADMC) return;
        if (ServerClock.Left(_lookAgainAt) <= 0) LookForPatrols();
        SetText(Components.Label_Patrols, _patrolsAreOut ? Text("UI_EXPLORE_PATROLS_OUT") : string.Format(Text("UI_FIELDMAP_EMPIRER_REGEN"),
            PublicMethod.TimeToString(Math.Max(0, ServerClock.Left(_patrolsComeAt)))));
    }

    void LookForPatrols()
    {
        const int Minute = 60;   // nobody tells when they sail home
        _lookAgainAt = ServerClock.Now + Minute;
        Ask(b => b.GS_VETERAN_LIST_REQ(User.Instance.UID), ack =>
        {
            (_patrolsAreOut, _patrolsComeAt) = (ack.Position.Count > 0, ServerClock.Now + ack.NextDurationTime);
            if (!_patrolsAreOut) _lookAgainAt = _patrolsComeAt;
            TellPatrols();
        });
    }

    // ---- what there is to look for

    /// <summary>The highest level that the watchtower finds.</summary>
    static int Reach => Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_WATCHTOWER)
        + TableConstData.Instance.CONST_WATCHTOWER_SEARCH_LIMIT_LEVEL;
    public static bool IsInReach(NrMonsterDataInfo monster) => monster.MonsterLevel <= Reach;

    /// <summary>The level from which on the watchtower finds it.</summary>
    static string TowerFor(NrMonsterDataInfo monster) =>
        PublicUIMethod.GetBuildingLevelString(monster.MonsterLevel - TableConstData.Instance.CONST_WATCHTOWER_SEARCH_LIMIT_LEVEL);

    /// <summary>The next one to beat is chosen at first, or the strongest that can be found.</summary>
    void Fill()
    {
        LastTab = _tab.Chosen;
        SetActive(Components.Patrols, _tab.Chosen == STATE.ADMC);
        TellPatrols();
        var all = TableMonsterInfo.Instance.Get(Category).Where(monster => TabOf(monster.MonsterKind) == _tab.Chosen
                && (_tab.Chosen != STATE.NOTORIOUS_PIRATE || User.Instance.PirateTitles.ContainsKey(monster.MonsterLevel)))
            .OrderBy(monster => monster.MonsterLevel).ToArray();
        Chosen = Array.Find(all, monster => !IsBeaten(monster) && IsInReach(monster)) ?? Array.FindLast(all, IsInReach)
            ?? all.FirstOrDefault();
        _rows.SetData(all.Chunk(InARow));
        ShowRow(Chosen);
        ShowChosen();
        _stars.Clear();
        ShowStars();
    }

    void ShowRow(NrMonsterDataInfo? monster)
    {
        var row = _rows.Index().FirstOrDefault(row => row.Item.Contains(monster)).Index;
        GetControl<InfinityGrid>(Components.Grid_Monster).JumpOnTarget(Math.Max(0, row - 1));
    }

    eMONSTER_CATEGORY Category => _tab.Chosen == STATE.MERCHANTSHIP
        ? eMONSTER_CATEGORY.MONSTER_MERCHANT : eMONSTER_CATEGORY.MONSTER_MONSTER;

    static STATE TabOf(int kind) => TableMonsterInfo.IsMerchant(kind) ? STATE.MERCHANTSHIP : TableMonsterInfo.IsPatrol(kind) ? STATE.ADMC
        : TableMonsterInfo.IsPirate(kind) ? STATE.NOTORIOUS_PIRATE : STATE.MONSTER;

    /// <summary>Of pirates the server knows the titles.</summary>
    public static string NameOf(NrMonsterDataInfo monster) => Text(TabOf(monster.MonsterKind) == STATE.NOTORIOUS_PIRATE
        && User.Instance.PirateTitles.TryGetValue(monster.MonsterLevel, out var title) ? title : monster.MonsterName);

    /// <summary>Clean victories over them bring stars.</summary>
    public static bool HasStars(NrMonsterDataInfo monster) => TabOf(monster.MonsterKind) is STATE.MONSTER or STATE.MERCHANTSHIP;

    /// <summary>What clean victories have brought so far, and what they will.</summary>
    void ShowStars()
    {
        if (!Visible || Closing) return;
        var rewards = StarReward.Of(_tab.Chosen);
        if (IsActive(Components.StarAcquisition) != rewards.Count > 0)
        {
            SetActive(Components.StarAcquisition, rewards.Count > 0);
            Node.Get<Cell>()?.Lay();
        }
        _rows.RefreshRows();
        _stars.Show([.. rewards.Select((reward, i) => reward.Step(i == 0 ? 0 : rewards[i - 1].Needed))], StarReward.Won(_tab.Chosen),
            stars => Text("UI_EXPLORE_STARS", stars));
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        _stars.Clear();
    }

    public static bool IsBeaten(NrMonsterDataInfo monster) => TabOf(monster.MonsterKind) switch
    {
        STATE.MERCHANTSHIP => monster.MonsterLevel <= User.Instance.KillMerchantLevel,
        STATE.ADMC => HasWon(eEVENTCONDITION_TYPE.NPC_ATTACK_WIN, monster.MonsterLevel),
        STATE.NOTORIOUS_PIRATE => HasWon(eEVENTCONDITION_TYPE.NPC_NOTORIOUS_PIRATE_ATTACK_WIN, monster.MonsterLevel),
        _ => monster.MonsterLevel <= User.Instance.KillMonsterLevel,
    };

    /// <summary>A quest that nobody sees remembers it.</summary>
    static bool HasWon(eEVENTCONDITION_TYPE what, int level)
    {
        const int NotShown = 4;
        return QuestManager.Instance.NormalQuestList.GetByCondition((int)what, level, NotShown)
            .Exists(quest => quest.CompleteType != QuestCompleteType.PROCESSING);
    }

    public void Choose(NrMonsterDataInfo monster)
    {
        Chosen = monster;
        _rows.RefreshRows();
        ShowChosen();
    }

    void ShowChosen()
    {
        if (Chosen is not { } monster) return;
        SetPortrait_Monster(Components.Sprite_MonPortrait, monster.MonsterKind);
        SetText(Components.Label_MonsterName, PublicUIMethod.GetSLevelAndName(monster.MonsterLevel, NameOf(monster)));
        var odds = BattleForecast.Of(OwnShips.ForBattle(UnitOrganizationDlg2.BestFleet()), monster);
        var said = _tab.Chosen == STATE.ADMC ? Text(TableAIMessageInfo.Instance.GetRandomMessage()) : "";
        SetActive(Components.Label_Said, said != "");
        SetText(Components.Label_Said, said);
        var isInReach = IsInReach(monster);
        SetText(Components.Label_Description2, isInReach ? MonsterInfoDlg.OddsText(odds) : Text("ERROR_EXPLORE_CANT_MOVE", TowerFor(monster)));
        SetTextColor(Components.Label_Description2, isInReach ? MonsterInfoDlg.OddsColor(odds) : Theme.Bad);
        ShowPrice();
    }

    void ShowPrice()
    {
        if (!Visible || Closing) return;
        var (me, price) = (User.Instance, User.Instance.WatchTower_GoldSub);
        var free = me.WatchTower_ExtraCount + Math.Max(0, me.WatchTower_Free_SearchCount - me.WatchTower_SearchCount);
        SetText(Components.Label_Freecount, string.Format(Text("UI_EXPLORE_FREE_COUNT"), free));
        SetActive(Components.Button_MonExt, price < 1);
        SetActive(Components.Button_MonGold, price > 0);
        SetText(Components.Label_MonGold, price, true);
        var tooFar = Chosen is { } monster && !IsInReach(monster);   // a tap tells how large the tower must be
        SetSpriteGray(Components.Button_MonExt, tooFar);
        SetSpriteGray(Components.Button_MonGold, tooFar);
        Node.Get<Cell>()?.Lay();
    }

    // ---- the search

    void Search()
    {
        if (Chosen is not { } monster) return;
        var (me, price) = (User.Instance, User.Instance.WatchTower_GoldSub);
        if (!User.Instance.CheckCanMoveToField()) return;
        if (!IsInReach(monster)) Refuse("ERROR_EXPLORE_CANT_MOVE", TowerFor(monster));
        else if (me.Gold < price) PublicUIMethod.WarningEnoughGold(price);
        else if (price > 0 && me.WatchTower_SearchCount == me.WatchTower_Free_SearchCount)   // the last one cost nothing
            UIFormManager.Instance.OpenUIForm<MessageBoxDlg>()?.SetPurchase(Text("UI_COMMON_NOTICE"), Text("UI_EXPLORE_WARNING_USE_GOLD"),
                price, eRESOURCE_TYPE.eGOLDMINE, Text("UI_EXPLORE_SEARCH"), () => Find(monster));
        else Find(monster);
    }

    void Find(NrMonsterDataInfo monster) => CamController_FieldObjectFinder.Instance.Find(_tab.Chosen switch
    {
        STATE.ADMC => CamController_FieldObjectFinder.OBJECT_FIND_TARGET.ADMC,
        STATE.NOTORIOUS_PIRATE => CamController_FieldObjectFinder.OBJECT_FIND_TARGET.NOTORIOUS_PIRATE,
        _ => CamController_FieldObjectFinder.OBJECT_FIND_TARGET.MONSTER,
    }, (short)monster.MonsterLevel, Category, (found, x, y) =>
    {
        if (!found) return;
        Close();
        CamController_FieldObjectFinder.Instance.Focus(x, y, useGuideArrow: true);
    });
}
