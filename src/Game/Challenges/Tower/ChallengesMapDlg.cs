namespace GaleHarbour;

/// <summary>The way down the cave: the player chooses a floor, looks at who holds it, and sends the fleet that waits above.</summary>
[Form(Stays = true, NoSwipe = true)]
public class ChallengesMapDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Sprite_Question, Label_ResetTime, Button_FleetInfo, Label_FleetInfo, Button_ReturnPort,
        Label_ReturnPort,
        Texture_Depth, Grid_Floors, SelectBox, Sprite_Captain, Label_Captain, Label_Odds, Label_FightingPower, Label_Ship, Label_Soldier,
        Button_Reward, Button_AttackInfo, Button_Detail, Button_Challenge, Label_Challenge, Label_Stamina,
        // in the nightmare alone
        Button_Ranking, Label_TotalPoint, Debuffs, Label_NoDebuffs, Roulette, Sprite_BuffItem_0, Label_Num_0, Label_BuffName_0,
    }

    int _season;
    /// <summary>The fleet fights for a floor that it has not taken yet; a victory leads on.</summary>
    bool _leadsOn;

    protected Rows<ChallengeNode> Floors { get; private set; } = null!;

    protected static User Player => User.Instance;
    protected static ChallengeTower Tower => User.Instance.Tower;
    protected virtual string Help => "UI_ABYSSAL_HELP_TIP";

    /// <summary>The ships as they would fight there.</summary>
    protected virtual IEnumerable<ReportShip> Fleet =>
        OwnShips.ForBattle(Player.Ships._dicShipInfo.Values.Where(ship => ship.m_i64ShipGroupID == ChallengesMethod.Waiting?.Id));

    public override eGameEvent[] updateEventIDs => [eGameEvent.FleetsUpdated, eGameEvent.UserLordInfoUpdated, eGameEvent.ChallengesUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!Visible || Closing) return;
        if (IsOver) ChallengesMethod.Close();
        else ShowFloor();
    }

    /// <summary>The fleet sails home, or the season is over and another one may have begun.</summary>
    bool IsOver => ChallengesMethod.Here == null || Tower.TowerOfChallengeSeason != _season;

    public override void BindUIControls()
    {
        Floors = BindList<GridItem_ChallengeNode, ChallengeNode>(Components.Grid_Floors, _ => Choose());
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Question, () => PublicUIMethod.OpenHelpDlg(Text("UI_ABYSSAL_CAVE"), Text(Help), "skull"));
        BindButton(Components.Button_FleetInfo, () =>
        {
            if (ChallengesMethod.Here is { } fleet) UnitOrganizationDlg2.ShowFleet(fleet.Id);
        });
        BindButton(Components.Button_ReturnPort, ChallengesMethod.CallHome);
        BindButton(Components.Button_Reward, () => ChallengesRewardDlg.Open(Floors.Chosen!.Row));
        BindButton(Components.Button_AttackInfo, () => ChallengesInfoDlg.OpenFor(Floors.Chosen!.Row));
        BindButton(Components.Button_Detail, () => MailBattleDetailInfoNDlg.Open(TowerStage.LordOf(Floors.Chosen!.Row)));
        BindButton(Components.Button_Challenge, Challenge);
    }

    public override void Open()
    {
        base.Open();
        _season = Tower.TowerOfChallengeSeason;
        ChallengesMethod.SetAudio(true);
        SetText(Components.Label_Title, Text(Tower.TowerOfChallengeDiff switch
        {
            (int)eTOWER_OF_CHALLENGE_DIFFICULTY.HARD => "UI_ABYSSAL_CAVE_TITLE_HARD",
            (int)eTOWER_OF_CHALLENGE_DIFFICULTY.NIGHTMARE => "UI_ABYSSAL_CAVE_TITLE_NIGHTMARE",
            _ => "UI_ABYSSAL_CAVE",
        }));
        GetControl<Picture>(Components.Texture_Depth).Texture = Assets.Load<Texture>($"Challenges/Cave_{Tower.TowerOfChallengeDiff}");
        Floors.SetData(ChallengeNode.Of(Tower.TowerOfChallengeDiff));
        GoToNext();
        Call(ShowSeason, 0, 1);
    }

    /// <summary>After a battle: what was won is there, and the way goes on.</summary>
    public override void Refresh()
    {
        if (IsOver)
        {
            ChallengesMethod.Close();   // while the player saw the battle
            return;
        }
        Floors.RefreshRows();
        if (_leadsOn && Floors.Chosen is not { IsNext: true }) GoToNext();
        else ShowFloor();
        ChallengesMethod.SetAudio(true);
    }

    public override void Close()
    {
        base.Close();
        if (GameMain.IsFieldStage) ChallengesMethod.SetAudio(false);
    }

    void GoToNext()
    {
        if ((Floors.FirstOrDefault(floor => floor.IsNext) ?? Floors.LastOrDefault()) is not { } next) return;
        Floors.Chosen = next;
        Floors.JumpOnTarget(next, center: true);
        ShowFloor();
    }

    void Choose()
    {
        PublicSoundMethod.PlayClickCommon();
        Floors.CenterOnTarget(Floors.Chosen!);
        ShowFloor();
    }

    protected virtual void ShowFloor()
    {
        if (Floors.Chosen is not { Row: var row } floor) return;
        SetPortrait_Lord(Components.Sprite_Captain, ChallengeNode.FaceOf(row.Portrait));
        SetText(Components.Label_Captain, string.Format(Text("UI_ABYSSAL_CAVE_STAGE_INFO"), row.Level, Text(row.Name)));
        SetText(Components.Label_FightingPower, floor.Power, true);
        SetText(Components.Label_Ship, row.ListShipInfo.Count, true);
        SetText(Components.Label_Soldier,
            TableTowerOfChallengeInfo.Instance.GetArmyTotalCount(Tower.TowerOfChallengeSeason, row.Kind), true);
        SetText(Components.Label_Stamina, row.Stamina, true);
        SetTextColor(Components.Label_Stamina, Player.LORD.GetStamina() < row.Stamina ? Theme.Bad : Theme.Light);
        var odds = BattleForecast.Of(Fleet, TowerStage.LordOf(row));
        SetText(Components.Label_Odds, floor.IsLocked ? Condition : MonsterInfoDlg.OddsText(odds));
        SetTextColor(Components.Label_Odds, floor.IsLocked ? Theme.InkDim : MonsterInfoDlg.OddsColor(odds));
        Grey(Components.Button_Challenge, floor.IsLocked || ChallengesMethod.Waiting == null);
    }

    /// <summary>Which floor must fall first.</summary>
    string Condition =>
        string.Format(Text("ERROR_ABYSSAL_IMPOSSIBLE_CHALLENGE_CONDITION"), Floors.FirstOrDefault(floor => floor.IsNext)?.Row.Level ?? 1);

    protected virtual void Challenge()
    {
        if (!ChallengesMethod.HasBegun() || Floors.Chosen is not { IsLocked: false, Row: var row }
            || ChallengesMethod.Waiting is not { } fleet) return;
        var ships = Player.Ships._dicShipInfo.Values.Where(ship => ship.m_i64ShipGroupID == fleet.Id).ToArray();
        if (Player.LORD.GetStamina() < row.Stamina) MessageBoxDlg.Open_LackStamina();
        else if (Array.Find(ships, ship => ship.IsUniqueShip && ship.SHIP_STAMINA < row.Stamina) is { } tired)
            MessageBoxDlg.Open_LackShipStamina(tired.shipUID);
        else if (!ships.Any(ship => !ship.isShipBroken && ship.GetUnitCount() > 0)) Refuse("ERROR_INVALID_BATTLE_SHIP");
        else
        {
            _leadsOn = Floors.Chosen.IsNext;
            ChallengesMethod.Fight(row);
        }
    }

    void ShowSeason() =>
        SetText(Components.Label_ResetTime, string.Format(Text("UI_ABYSSAL_CAVE_SEASON_RESET"),
            PublicMethod.TimeToString(Math.Max(0, Tower.TowerOfChallengeSeasonInfo.CompleteTime - ServerClock.Utc))));
}
