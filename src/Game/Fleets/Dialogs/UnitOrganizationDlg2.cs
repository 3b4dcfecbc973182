namespace GaleHarbour;

/// <summary>The player puts a fleet together for one voyage, and sends it.</summary>
public partial class UnitOrganizationDlg2 : UIForm
{
    public enum Components
    {
        Label_Title, Button_Return, Target, Sprite_Target, Label_Target, Label_Journey, Label_Odds, Button_Arrow_GuildMenu,
        Label_Unique_Ship, Label_NoUnique, Button_Arrow_GuildMenu_On, Button_Arrow_GuildMenu_Off, Label_Mark, Grid_Ship, Label_None,
        Autohunting, Button_AutoHunting, Label_AutoHunting, Sprite_Check, Button_Add, Plunder_Point, Button_Help,
        Label_Plunder_Point, Sprite_Limit_Point, Label_Limit_Point,
        Label_Limit, Label_Total, TotalPower, Label_TotalPower, Button_Best, Button_Sailing, Label_Sailing,
    }

    /// <summary>What the fleet is for.</summary>
    public enum eORGANIZATION_MODE
    {
        eORGANIZATION_MODE_NOMAL, eORGANIZATION_MODE_TRADE, eORGANIZATION_MODE_RALLY, eORGANIZATION_MODE_SUPPORT,
        eORGANIZATION_MODE_RALLYSUPPORT, eORGANIZATION_MODE_MERIDIA_BATTLE_DEFENSE, eORGANIZATION_MODE_TOWER_OF_CALLENGE,
        eORGANIZATION_MODE_TOWER_OF_CALLENGE_SHOW, eORGANIZATION_MODE_BATCH_SHIPMATE,
    }

    const int FleetOfFive = 5, LastDockLevel = 31;

    static readonly PerWorld<eORGANIZATION_MODE> m_eOrganizationMode = new(() => default);
    static readonly PerWorld<bool> m_RallyLeader = new(() => false);

    public static eORGANIZATION_MODE MODE { get => m_eOrganizationMode.Value; set => m_eOrganizationMode.Value = value; }
    /// <summary>The fleet will lead a rally, not join one.</summary>
    public static bool IsRallyLeader { get => m_RallyLeader.Value; set => m_RallyLeader.Value = value; }

    Rows<GridItem_UnitOraniztionInfo2> _GridShip = null!;
    /// <summary>All ships that can leave, unique ones first, whether the list shows them or not.</summary>
    List<Ship> _ships = [];
    readonly HashSet<long> selectedShipUIDSet = [];
    bool _showUnique, bAutoBattleCheck;
    int _caveSeason;

    /// <summary>The ships that are to sail, in the order of the list.</summary>
    List<Ship> Selected => _ships.FindAll(ship => selectedShipUIDSet.Contains(ship.shipUID));
    public bool IsSelected(long shipUID) => selectedShipUIDSet.Contains(shipUID);

    public override eGameEvent[] updateEventIDs =>
        [eGameEvent.ShipDataUpdated, eGameEvent.FleetsUpdated, eGameEvent.LimitsUpdated, eGameEvent.ChallengesUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (changes.ContainsKey(eGameEvent.ShipDataUpdated) || changes.ContainsKey(eGameEvent.FleetsUpdated)) UpdateData();
        UpdateAutoCount();
        if (IsForTheCave && User.Instance.Tower.TowerOfChallengeSeason != _caveSeason) Close();   // the season is over
    }

    public override void BindUIControls()
    {
        _GridShip = BindList<GridItem_UnitOraniztion2, GridItem_UnitOraniztionInfo2>(Components.Grid_Ship);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Arrow_GuildMenu, ToogleUniqueShipShow);
        BindButton(Components.Button_Best, ChooseBest);
        BindButton(Components.Button_Sailing, Sailing);
        BindButton(Components.Button_AutoHunting, AutoClick);
        BindButton(Components.Button_Add, AutoAdd);
        BindButton(Components.Button_Help,
            () => PublicUIMethod.OpenHelpDlg(Text("UI_LORD_PLUNDER_HELP_TITLE"), Text("UI_LORD_PLUNDER_HELP_CONTENTS"), "sack"));
    }

    public override void Open()
    {
        base.Open();
        _caveSeason = User.Instance.Tower.TowerOfChallengeSeason;
        UIFormManager.Instance.CloseUIForm<StatusDlg>();
        PublicUIMethod.MainUI(false);
        if (User.Instance.Ships._dicShipInfo.Count == 0)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_NO_HAVE_FLEET"));
            Close();
            return;
        }
        ShowTarget();
        InitAutoBattle();
        FindShips();
        _showUnique = ShowsUniqueAtFirst();
        if (ForArena) ShowDeck();
        if (ShowsFleet) ShowFleet();
        Fill();
    }

    public override void Close()
    {
        (IsRallyLeader, _joins) = (false, null);
        base.Close();
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        PublicUIMethod.MainUI(true);
    }

    public override void Close_End()
    {
        base.Close_End();
        MODE = eORGANIZATION_MODE.eORGANIZATION_MODE_NOMAL;
    }

    /// <summary>Troops have gone aboard, or a ship has changed otherwise.</summary>
    public void UpdateData()
    {
        if (!Visible || Closing) return;
        FindShips();
        selectedShipUIDSet.RemoveWhere(id => !_ships.Exists(ship => ship.shipUID == id && CanFight(ship)));
        Fill(toStart: false);
    }

    // ---- which ships there are

    void FindShips() =>
        _ships = [.. User.Instance.Ships._dicShipInfo.Values.Where(CanLeave).OrderBy(ship => !ship.IsUniqueShip)
            .ThenBy(ship => ship.m_posIndex)];

    static bool IsReady(Ship ship) =>
        ship is { shipUID: > 0, isShipLaunched: true, isShipBroken: false, GetShipInfo: not null } && !ship.IsShipUnderReservedDock()
        && !ship.IsShipUnderKeep() && !ship.IsShipUnderRecovery();

    bool CanLeave(Ship ship) =>
        IsReady(ship)
        && (ForArena ? MayJoinDeck(ship) : (ShowsFleet
            ? ship.isShipSailing && ship.m_i64ShipGroupID == selectShipGroupID : !ship.isShipSailing));

    static bool CanFight(Ship ship) => ship.GetUnitCount() > 0 && ship.buffedCurDurability > 0;

    /// <summary>Whoever is so badly hit, burning at her berth, would go down at the first shot: she fights only where no other can.</summary>
    static Ship[] FitForBattle(IEnumerable<Ship> ships)
    {
        const double Burning = 0.1;
        Ship[] able = [.. ships.Where(CanFight)];
        return Array.Exists(able, IsFit) ? Array.FindAll(able, IsFit) : able;
        static bool IsFit(Ship ship) => ship.durabilityRatio > Burning;
    }

    /// <summary>The only unique ship, when she is rested, is shown at once where she may come along.</summary>
    bool ShowsUniqueAtFirst() => MODE switch
    {
        eORGANIZATION_MODE.eORGANIZATION_MODE_TOWER_OF_CALLENGE_SHOW => true,
        eORGANIZATION_MODE.eORGANIZATION_MODE_RALLY when !IsRallyLeader => false,
        eORGANIZATION_MODE.eORGANIZATION_MODE_SUPPORT or eORGANIZATION_MODE.eORGANIZATION_MODE_RALLYSUPPORT or eORGANIZATION_MODE.eORGANIZATION_MODE_MERIDIA_BATTLE_DEFENSE => false,
        _ => User.Instance.Ships._dicShipInfo.Values.Count(ship => ship is { shipUID: > 0, IsUniqueShip: true }) == 1 && Rested > 0,
    };

    int Rested => _ships.Count(ship => ship.IsUniqueShip && ship.SHIP_STAMINA >= GetNeedStamina());

    void Fill(bool toStart = true)
    {
        List<GridItem_UnitOraniztionInfo2> rows =
            [.. _ships.Where(ship => _showUnique || !ship.IsUniqueShip).Select(ship => new GridItem_UnitOraniztionInfo2(ship.shipUID))];
        SetActive(Components.Label_None, rows.Count == 0);
        rows.AddRange(Ashore());
        if (!ShowsFleet) rows.AddRange(DockNotes());
        _GridShip.SetData(rows, toStart);
        SetText(Components.Label_Mark, $"{Rested}");
        var refusal = WhyNoneUnique;
        SetActive(Components.Button_Arrow_GuildMenu, refusal == null && !ShowsFleet);
        SetActive(Components.Label_NoUnique, refusal != null);
        if (refusal != null) SetText(Components.Label_NoUnique, Text(refusal));
        SetActive(Components.Button_Arrow_GuildMenu_On, _showUnique);
        SetActive(Components.Button_Arrow_GuildMenu_Off, !_showUnique);
        Recount();
    }

    /// <summary>Ships that cannot sail now: each says why, and leads to what helps her.</summary>
    IEnumerable<GridItem_UnitOraniztionInfo2> Ashore()
    {
        if (ForArena || ShowsFleet) yield break;
        foreach (var ship in User.Instance.Ships._dicShipInfo.Values.Where(ship => ship is { shipUID: > 0, isShipSailing: false }))
            if (!ship.isShipLaunched)
                yield return Row(ship, "UI_FLEET_ON_SLIPWAY", "UI_FLEET_TO_SHIPYARD", () => GoTo(KIND_BUILD_SHIPYARD));
            else if (ship.IsShipUnderReservedDock() || ship.IsShipUnderKeep())
                yield return Row(ship, "UI_RESERVE_DOCK_EXPLAIN", "UI_RESERVE_DOCK_NOTIES_MOVE_BUTTON", () => GoTo(KIND_BUILD_DOCK));
            else if (ship.isShipBroken && !ship.IsShipUnderRecovery())
                yield return Row(ship, "UI_FLEET_WRECKED", "UI_SHIP_BUTTON_REPAIR", () => ShipDialog.OpenFor<ShipRepairDlg>(ship.shipUID));

        static GridItem_UnitOraniztionInfo2 Row(Ship ship, string why, string help, Action go) =>
            new(0, $"[b]{ship.GetShipName()}[/b]\n{Text(why)}") { Icon = ship.GetIconName, Help = Text(help), Go = go };
    }

    void GoTo(int building)
    {
        if (Territory.Instance.GetBuildInfo(building) is not { } there) return;
        Close();
        WorkStatus.GoToBuilding(there.i64IDX);
    }

    /// <summary>Whether the dock has room for more ships, and which level of it would have.</summary>
    static IEnumerable<GridItem_UnitOraniztionInfo2> DockNotes()
    {
        int Berths(int level) => TableBuildingInfo.Instance.Get(KIND_BUILD_DOCK, level, 0)?.Berths ?? 0;
        var dock = Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_DOCK);
        if (Berths(dock) is not (> 0 and var now)) yield break;
        var ships = User.Instance.Ships._dicShipInfo.Values.Where(ship => ship.shipUID > 0).ToArray();
        var sunk = ships.Any(ship => ship.m_posIndex == RECOVERY_SHIP_POSINDEX);
        if (now > ships.Count(ship => ship is { isShipLaunched: true, IsUniqueShip: false } && ship.m_posIndex != RECOVERY_SHIP_POSINDEX
            && !ship.IsShipUnderReservedDock() && !ship.IsShipUnderKeep()))
            yield return sunk ? new(0, Text("UI_DOCK_SHIP_NUM_DESC3"))
                { Help = Text("UI_FLEET_RAISE"), Go = () => UIFormManager.Instance.OpenUIForm<ShipRecoveryDlg>() }
                : new(0, Text("UI_DOCK_SHIP_NUM_DESC2"));
        for (var level = dock + 1; level <= LastDockLevel; level++)
            if (Berths(level) is > 0 and var then && then != now)
            {
                yield return new(0, string.Format(Text("UI_DOCK_SHIP_NUM_DESC1"), level, then));
                yield break;
            }
    }

    /// <summary>What is said in place of the unique ships where none of them may come along.</summary>
    string? WhyNoneUnique => MODE switch
    {
        eORGANIZATION_MODE.eORGANIZATION_MODE_SUPPORT or eORGANIZATION_MODE.eORGANIZATION_MODE_RALLYSUPPORT => "UNIQUESHIP_STAY_HOME",
        eORGANIZATION_MODE.eORGANIZATION_MODE_RALLY when !IsRallyLeader => "UNIQUESHIP_STAY_HOME",
        eORGANIZATION_MODE.eORGANIZATION_MODE_MERIDIA_BATTLE_DEFENSE => WhyNoUnique,
        _ => null,
    };

    void ToogleUniqueShipShow()
    {
        if (User.Instance.Ships.GetLaunchedUniqueShipCount() < 1)
        {
            Refuse(Text("UNIQUESHIP_NOT_HAVE"));
            return;
        }
        _showUnique = !_showUnique;
        if (!_showUnique && selectedShipUIDSet.RemoveWhere(id => User.Instance.Ships.GetShipFromShipID(id) is { IsUniqueShip: true }) > 0)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_UNIQUESHIP_NOTICE_UNSELECT"), 1));
        Fill();
    }

    static void Refuse(string why)
    {
        PublicSoundMethod.PlayClickFail();
        PublicUIMethod.SetPopUpAlarmMsg(why);
    }

    // ---- choosing

    /// <summary>A tap on a ship: she comes along, or stays at home.</summary>
    public void Toggle(GridItem_UnitOraniztionInfo2 row)
    {
        if (ShowsFleet || _ships.Find(ship => ship.shipUID == row.shipUID) is not { } ship) return;
        if (!selectedShipUIDSet.Remove(ship.shipUID))
        {
            if (WhyNot(ship) is { } refusal)
            {
                Refuse(refusal);
                TutorialManager.Instance.ResetCurrentGuide();
                return;
            }
            if (ship.IsUniqueShip)
                selectedShipUIDSet.RemoveWhere(id => User.Instance.Ships.GetShipFromShipID(id) is { IsUniqueShip: true });
            selectedShipUIDSet.Add(ship.shipUID);
            TutorialManager.Instance.OnClear(TutorialStep_Type.DLGCLICK, nameof(UnitOrganizationDlg2), "GridItem_Ship_0");
            TutorialManager.Instance.OnClear(TutorialStep_Type.SHIP_ORG);
            PublicSoundMethod.PlayGoingToWar();
        }
        else PublicSoundMethod.PlayClickCommon();
        _GridShip.RefreshRows();
        Recount();
    }

    string? WhyNot(Ship ship)
    {
        if (ship.IsUniqueShip && MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_RALLY && !IsRallyLeader)
            return Text("UNIQUESHIP_NOT_AVAILABLE");
        if (!CanFight(ship)) return Text("ERROR_SHIP_ORGANIZATION_NO_CREW");
        // A unique ship takes the place of the one that was chosen before.
        if (ship.IsUniqueShip && Selected.Exists(other => other.IsUniqueShip)) return null;
        var (most, text) = Limit;
        return selectedShipUIDSet.Count < most ? null : string.Format(Text(text), most);
    }

    /// <summary>How many ships one fleet can have, and what is said beyond that.</summary>
    (int Most, string Text) Limit
    {
        get
        {
            if (MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_MERIDIA_BATTLE_DEFENSE)
                return (FleetOfFive, "ERROR_SAILING_SHIP_SELECTION_LIMIT");
            if (_joins is { Target: eBattleUserType.eBATTLE_USER_TRADE_CITY_TROOP }
                || (_takesCity || MODE is eORGANIZATION_MODE.eORGANIZATION_MODE_RALLY or eORGANIZATION_MODE.eORGANIZATION_MODE_RALLYSUPPORT)
                && selectCityKind > 0 && User.Instance.Trade.GetTradeCity(selectCityKind) != null)
                return (Voyage.MostBeforeCity, "ERROR_SAILING_SHIP_SELECTION_LIMIT_OCCUPY_WAR");
            return (_joins is { } rally ? Math.Min(MostShips, rally.MostShips - rally.Ships) : MostShips,
                "ERROR_SAILING_SHIP_SELECTION_LIMIT");
        }
    }

    /// <summary>The strongest ships at home; unique ones are for the player to choose. In the arena their holes do not count.</summary>
    IEnumerable<Ship> Strongest(bool fights)
    {
        var ships = _ships.Where(ship => !ship.IsUniqueShip && CanFight(ship));
        return BattleForecast.Ranked((fights && !ForArena ? FitForBattle(ships) : ships).Where(ship => !IsSelected(ship.shipUID)),
            ship => ForArena ? ship.ForBattle with { Sound = 1 } : ship.ForBattle);
    }

    static int MostShips => (int)BuffAssistant.GetTotalOnUser_U(FleetOfFive, eBUFF_STAT_KIND.AMOUNT_SHIPGROUP_SHIP_NUM);

    /// <summary>What could sail to a hunt now at best, with one of the unique ships that are rested.</summary>
    public static IEnumerable<Ship> BestFleet()
    {
        var effort = ShipEffort.Of(eFIELD_COMMAND_TYPE.BATTLE_MONSTER, Occupancy.Monster);
        Ship[] ready = [.. BattleForecast.Ranked(FitForBattle(User.Instance.Ships._dicShipInfo.Values.Where(ship => IsReady(ship)
            && !ship.isShipSailing && (!ship.IsUniqueShip || ship.SHIP_STAMINA >= effort))), ship => ship.ForBattle)];
        var unique = Array.Find(ready, ship => ship.IsUniqueShip);
        return ready.Where(ship => !ship.IsUniqueShip || ship == unique).Take(MostShips);
    }

    /// <summary>
    /// Fills the fleet up, with the largest holds when it is to gather. A full one is chosen anew, around the unique ship that the player
    /// has sent along.
    /// </summary>
    void ChooseBest()
    {
        if (selectedShipUIDSet.Count >= Limit.Most)
            selectedShipUIDSet.ExceptWith(Selected.Where(ship => ForArena || !ship.IsUniqueShip).Select(ship => ship.shipUID));
        if (ForArena && WhyNoUnique == null) ChooseUnique();
        var fetches = Gathers && !Drives || Trades && !_takesCity;
        var left = Strongest(fights: !fetches);
        var more = (fetches ? left.OrderByDescending(ship => ship.buffedMaxLoadage) : left)
            .Take(Math.Max(0, Limit.Most - selectedShipUIDSet.Count)).ToArray();
        if (Gathers && !Drives) more = Enough(more);
        var isFree = selectedShipUIDSet.Count == 0;
        foreach (var ship in more) selectedShipUIDSet.Add(ship.shipUID);
        if (isFree && IsHopeless) ChooseWithUnique(more);
        if (selectedShipUIDSet.Count == 0)
            Refuse(WhyNoneUnique == null && _ships.Exists(ship => ship.IsUniqueShip && CanFight(ship)) ? Text("ERROR_SAILING_ONLY_UNIQUE")
                : IsActive(Components.Label_None) ? GetControl<Label>(Components.Label_None).Text : Text("ERROR_SAILING_NO_FLEET"));
        if (more.Length > 0) TutorialManager.Instance.OnClear(TutorialStep_Type.SHIP_ORG);
        _GridShip.RefreshRows();
        Recount();
    }

    /// <summary>What ordinary ships cannot beat may be a prey for the best unique one, on whom the monster's page counts.</summary>
    void ChooseWithUnique(Ship[] ordinary)
    {
        Choose(BestFleet());
        if (IsHopeless)
        {
            Choose(ordinary);
            return;
        }
        _showUnique = true;
        Fill();

        void Choose(IEnumerable<Ship> ships)
        {
            selectedShipUIDSet.Clear();
            selectedShipUIDSet.UnionWith(ships.Select(ship => ship.shipUID));
        }
    }

    /// <summary>Where nobody is hurt, the best unique ship need not be spared.</summary>
    void ChooseUnique()
    {
        if (selectedShipUIDSet.Count >= Limit.Most || Selected.Exists(ship => ship.IsUniqueShip)
            || BattleForecast.Ranked(_ships.Where(ship => ship.IsUniqueShip && CanFight(ship)), ship => ship.ForBattle with { Sound = 1 })
                .FirstOrDefault() is not { } best) return;
        selectedShipUIDSet.Add(best.shipUID);
        _showUnique = true;
        Fill();
    }

    /// <summary>No more holds than what is left at the place fills; the others can gather elsewhere.</summary>
    Ship[] Enough(Ship[] ships)
    {
        if (Target!.occupancy != Occupancy.Resource) return ships;   // an alliance's building is never empty
        var (resource, left) = (Target.foBuild.resourceType, FieldMenu.AwaitsAt(FieldMenu.SpotOf(Target)));
        var hold = CurFreightAmount;
        return [.. ships.TakeWhile(ship =>
        {
            var needed = selectedShipUIDSet.Count == 0 && hold == 0 || Haul.Amount(resource, hold, left) < left;
            hold += ship.buffedMaxLoadage;
            return needed;
        })];
    }

    // ---- what the fleet is worth

    int CurFreightAmount => Selected.Sum(ship => ship.buffedMaxLoadage);

    void Recount()
    {
        var fleet = Selected;
        SetText(Components.Label_Limit, Text("UI_SHIP_ORGANIZATION_SELECTED_SHIP_COUNT", fleet.Count, Limit.Most));
        SetText(Components.Label_Total, selectTradeFreight > 0
            ? string.Format(Text("UI_SHIP_CAPACITY_FORMAT"), selectTradeFreight.ToString("N0"), CurFreightAmount.ToString("N0"))
            : $"{CurFreightAmount:N0}");
        SetTextColor(Components.Label_Total, CurFreightAmount < selectTradeFreight ? Theme.Bad : Theme.Ink);
        var power = (long)OwnShips.ForBattle(fleet).Sum(ship => (ForArena ? ship with { Sound = 1 } : ship).FightingPower);
        SetText(Components.Label_TotalPower, power, true);
        SetSpriteGray(Components.Button_Sailing, WhyStay != null && !ShowsFleet);
        ShowOdds();
        ShowJourney();
    }
}
