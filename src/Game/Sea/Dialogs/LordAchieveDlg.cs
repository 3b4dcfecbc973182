namespace GaleHarbour;

/// <summary>The lookout: what he can search the sea for, by level, and how often he does so for nothing today.</summary>
public sealed class LordAchieveDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Button_Help, Button_Monster, Button_MerchantShip, Label_Freecount, Label_ResetTime, Grid_Monster,
        Sprite_MonPortrait, Label_MonsterName, Label_Description2, Button_MonExt, Button_MonGold, Label_MonGold,
    }

    const int InARow = 3;

    Rows<NrMonsterDataInfo[]> _rows = null!;
    Tabs<eMONSTER_CATEGORY> _tab = null!;
    bool _hasAsked;

    public NrMonsterDataInfo? Chosen { get; private set; }

    public override eGameEvent[] updateEventIDs => [eGameEvent.LimitsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => ShowPrice();

    /// <summary>Asks how many searches are left, and opens.</summary>
    public static void OpenAsked() => Ask(b => b.GS_WATCHTOWER_SEARCH_GET_REQ(User.Instance.WatchTower_SearchCount),
        _ => UIFormManager.Instance.OpenUIForm<LordAchieveDlg>());

    public override void BindUIControls()
    {
        BindControl<Components>();
        _rows = BindList<GridItem_Monster, NrMonsterDataInfo[]>(Components.Grid_Monster);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Help,
            () => PublicUIMethod.OpenHelpDlg(Text("UI_EXPLORE_HELP_TITLE"), Text("UI_EXPLORE_HELP_DESC"), "spyglass"));
        BindButton(Components.Button_MonExt, Search);
        BindButton(Components.Button_MonGold, Search);
        _tab = BindTabs(Fill, (eMONSTER_CATEGORY.MONSTER_MONSTER, Components.Button_Monster, null),
            (eMONSTER_CATEGORY.MONSTER_MERCHANT, Components.Button_MerchantShip, null));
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
        if (left > 1 || _hasAsked) return;
        _hasAsked = true;
        SendBytes(b => b.GS_WATCHTOWER_SEARCH_GET_REQ(User.Instance.WatchTower_SearchCount));
    }

    // ---- what there is to look for

    /// <summary>The next one to beat is chosen at first.</summary>
    void Fill()
    {
        var all = TableMonsterInfo.Instance.Get(_tab.Chosen).OrderBy(monster => monster.MonsterLevel).ToArray();
        Chosen = Array.Find(all, monster => !IsBeaten(monster)) ?? all.LastOrDefault();
        _rows.SetData(all.Chunk(InARow));
        var row = Array.IndexOf(all, Chosen) / InARow;
        GetControl<InfinityGrid>(Components.Grid_Monster).JumpOnTarget(Math.Max(0, row - 1));
        ShowChosen();
    }

    public static bool IsBeaten(NrMonsterDataInfo monster) => monster.MonsterLevel
        <= (TableMonsterInfo.IsMerchant(monster.MonsterKind) ? User.Instance.KillMerchantLevel : User.Instance.KillMonsterLevel);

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
        SetText(Components.Label_MonsterName, PublicUIMethod.GetSLevelAndName(monster.MonsterLevel, Text(monster.MonsterName)));
        var odds = BattleForecast.Of(UnitOrganizationDlg2.BestFleet().Select(ship => ship.ForBattle), monster);
        SetText(Components.Label_Description2, MonsterInfoDlg.OddsText(odds));
        SetTextColor(Components.Label_Description2, MonsterInfoDlg.OddsColor(odds));
        ShowPrice();
    }

    void ShowPrice()
    {
        if (!Visible || Closing) return;
        var (me, price) = (User.Instance, User.Instance.WatchTower_GoldSub);
        var free = me.WatchTower_ExtraCount > 0 ? me.WatchTower_ExtraCount
            : Math.Max(0, me.WatchTower_Free_SearchCount - me.WatchTower_SearchCount);
        SetText(Components.Label_Freecount, string.Format(Text("UI_EXPLORE_FREE_COUNT"), free));
        SetActive(Components.Button_MonExt, price < 1);
        SetActive(Components.Button_MonGold, price > 0);
        SetText(Components.Label_MonGold, price, true);
        Node.Get<Cell>()?.Lay();
    }

    // ---- the search

    void Search()
    {
        if (Chosen is not { } monster) return;
        var tower = Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_WATCHTOWER);
        var (reach, price) = (TableConstData.Instance.CONST_WATCHTOWER_SEARCH_LIMIT_LEVEL, User.Instance.WatchTower_GoldSub);
        if (!User.Instance.CheckCanMoveToField()) return;
        if (tower + reach < monster.MonsterLevel) Refuse("ERROR_EXPLORE_CANT_MOVE", monster.MonsterLevel - reach);
        else if (User.Instance.Gold < price) PublicUIMethod.WarningEnoughGold(true, price);
        else
            CamController_FieldObjectFinder.Instance.Find(CamController_FieldObjectFinder.OBJECT_FIND_TARGET.MONSTER,
                (short)monster.MonsterLevel, _tab.Chosen, (found, x, y) =>
                {
                    if (!found) return;
                    Close();
                    CamController_FieldObjectFinder.Instance.Focus(x, y, useGuideArrow: true);
                });
    }
}
