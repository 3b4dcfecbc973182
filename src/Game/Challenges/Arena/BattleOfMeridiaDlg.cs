namespace GaleHarbour;

/// <summary>The arena: the player's league, the ships that fight for him, and the way to his next opponent.</summary>
[Form(Stays = true)]
public sealed class BattleOfMeridiaDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Sprite_Question, Label_CloseTime, Button_Rank, Button_SeasonRank,
        Sprite_LeagueResult, Label_BattleLeagueNum, Label_LeaguePoint, Progress_League, Label_NextLeague, Label_BattleMyRank,
        Label_PowerNum,
        Button_Reward, Label_Reward, Label_MyFleetInfo, Button_Detail, Grid_Deck, Label_NoDeck, Button_FleetOrganization,
        Label_FleetOrganization,
        Grid_UpperReward,
        Label_BattleCount, Label_NextTime, Button_Add, Label_AddPrice, Button_Fight, Label_Fight,
    }

    Rows<JsonShip> _deck = null!;
    Rows<RankPrize> _rewards = null!;

    static Meridia Arena => Meridia.Instance;

    public static void Enter()
    {
        if (PublicUIMethod.RepairRampartFirstCheck())
            Ask(b => b.GS_BATTLEGROUND_DECK_GET_REQ(), _ => UIFormManager.Instance.OpenUIForm<BattleOfMeridiaDlg>(), failed: () =>
            {
                if (Arena is { IsSeason: true, Deck: null }) UnitOrganizationDlg2.ChooseForTheArena();
            });
    }

    public override eGameEvent[] updateEventIDs => [eGameEvent.ArenaUpdated];

    public override void BindUIControls()
    {
        _deck = BindList<GridItem_ArenaShip, JsonShip>(Components.Grid_Deck, _ => ShowDeck());
        _rewards = BindList<GridItem_TotalEventRankReward, RankPrize>(Components.Grid_UpperReward);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () => PublicUIMethod.OpenHelpDlg(Text("UI_BATTLEFIELD_TITLE"),
            $"{Text("UI_BATTLEFIELD_HELP_DESC_1")}\n\n{Text("UI_BATTLEFIELD_HELP_DESC_2")}", "icon_MeridiaArena"));
        BindButton(Components.Button_Rank, BattleRankDlg.OpenList);
        BindButton(Components.Button_SeasonRank, SeasonRankDlg.OpenList);
        BindButton(Components.Button_Reward, SeasonRewardDlg.OpenArena);
        BindButton(Components.Button_Detail, ShowDeck);
        BindButton(Components.Button_FleetOrganization, ChooseDeck);
        BindButton(Components.Button_Add, BuyFight);
        BindButton(Components.Button_Fight, () =>
        {
            if (!Arena.IsSeason) Refuse("UI_BATTLEFIELD_READY_NEXT_SEASON");
            else if (Arena.Deck == null) ChooseDeck();
            else if (Arena.Fights < 1) BuyFight();
            else BattleUserListDlg.OpenList();
        });
    }

    public override void Open()
    {
        base.Open();
        Refresh();
        Call(Tick, 0, 1);
    }

    public override void Refresh()
    {
        if (Closing) return;
        var (league, above, deck) = (Meridia.LeagueOf(Arena.Points), Meridia.LeagueAbove(Arena.Points), Arena.Deck);
        if (GameFramework.Instance.IsContentStateOn(GameDefine.CONTENT_TROPHY_EFFECT))
            SetSprite(Components.Sprite_LeagueResult, league?.trophyAtlasName ?? "", league?.trophyImgName ?? "");
        else SetPortrait_Lord(Components.Sprite_LeagueResult, User.Instance.LORD.GetImage());
        SetText(Components.Label_BattleLeagueNum, Meridia.GetStrLeague(Arena.Points));
        SetText(Components.Label_LeaguePoint, Text("UI_BATTLEFIELD_LEAGUE_POINT", Arena.Points.ToString("N0")));
        SetText(Components.Label_NextLeague, above == null ? Text("UI_BATTLEFIELD_NEXT_EXPLAIN2")
            : Text("UI_BATTLEFIELD_REQUIRE_POINT_NEXT_LEAGUE", above.leaguePoint - Arena.Points));
        SetProgressBarValue(Components.Progress_League, above == null || league == null ? 1
            : (Arena.Points - league.leaguePoint) / (float)Math.Max(1, above.leaguePoint - league.leaguePoint));
        SetText(Components.Label_BattleMyRank, Arena.RankText);
        SetText(Components.Label_PowerNum, deck?.BattlePower ?? 0, true);
        SetActive(Components.Button_Reward, Arena.Reward != null);
        if (Arena.Reward is { } reward)
            SetText(Components.Label_Reward, string.Format(Text("UI_ARENA_REWARD_WAITS"), reward.Season, reward.Rank));
        _rewards.SetData(SeasonRanking.Rows(BattleRankDlg.Prizes, Arena.Rank), toStart: false);
        _deck.SetData(deck?.Ships ?? []);
        SetActive(Components.Label_NoDeck, deck == null);
        SetActive(Components.Button_Detail, deck != null);
        SetText(Components.Label_BattleCount, Text("UI_BATTLEFIELD_FREE_COUNT", Arena.Fights));
        SetText(Components.Label_AddPrice, Price, true);
        SetText(Components.Label_Fight, Text(deck == null ? "UI_BATTLEFIELD_BUTTON_ORGANIZATION" : "UI_BATTLEFIELD_MATCH_LIST"));
        Grey(Components.Button_Fight, !Arena.IsSeason);
        Grey(Components.Button_FleetOrganization, !Arena.IsSeason);
        Node.Get<Cell>()?.Lay();
    }

    void Tick()
    {
        SetText(Components.Label_CloseTime, Arena.TimeLeft);
        var now = DateTimeOffset.FromUnixTimeSeconds(ServerClock.Utc);
        SetText(Components.Label_NextTime, string.Format(Text("UI_BATTLEFIELD_RECHARGE_COUNT"),
            PublicMethod.TimeToString((long)(now.Date.AddDays(1) - now.DateTime).TotalSeconds)));
    }

    void ShowDeck()
    {
        if (Arena.Deck is { } deck) MailBattleDetailInfoNDlg.Open(deck, isEnemy: false);
    }

    void ChooseDeck()
    {
        if (Arena.IsSeason) UnitOrganizationDlg2.ChooseForTheArena();
        else Refuse("UI_BATTLEFIELD_READY_NEXT_SEASON");
    }

    /// <summary>Each further fight of a day costs more than the one before.</summary>
    static int Price => GD_Reward.Ref.CONST_COUNT_CHARGE_FIRST_GOLD * (Arena.Bought + 1);

    void BuyFight()
    {
        if (!Arena.IsSeason) Refuse("UI_BATTLEFIELD_READY_NEXT_SEASON");
        else if (User.Instance.Gold < Price) PublicUIMethod.WarningEnoughGold();
        else
            PublicUIMethod.SetMessageBox(Text("UI_BATTLEFIELD_TITLE"),
                Text("UI_BATTLEFIELD_ENTER_USE_GOLD", Price),
                Text("UI_COMMON_BUY"), () => Ask(b => b.GS_BATTLEGROUND_BATTLE_TICKET_REQ(Arena.Season, Price, 1)),
                Text("UI_COMMON_CONFIRM_CANCEL"));
    }
}
