namespace GaleHarbour;

// Where the fleet goes, how long that takes, and what it costs the player.
public partial class UnitOrganizationDlg2
{
    /// <summary>The trade city, port or isle that it is about; -1 for none.</summary>
    int selectCityKind = -1;
    int selectTradeFreight;
    long selectShipGroupID = -1;

    static FieldObject? Target => FieldObject.CurFieldObject;
    /// <summary>What the player has selected on the sea is where the fleet goes.</summary>
    bool GoesToTarget => !GoesToPort && MODE is eORGANIZATION_MODE.eORGANIZATION_MODE_NOMAL or eORGANIZATION_MODE.eORGANIZATION_MODE_SUPPORT
        || !GoesToPort && MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_RALLY && IsRallyLeader;

    /// <summary>How long the rally gathers that the player calls, as a code; or the rally that he joins.</summary>
    long waitRallyTime;
    RallyInfo? _joins;

    /// <summary>The fleet will lead a rally against what the player has selected, or against a city.</summary>
    public static void OpenForRally(long time, int city = -1) => OpenForRally(true, time, null, city);
    public static void OpenToJoin(RallyInfo rally) => OpenForRally(false, 0, rally, -1);

    static void OpenForRally(bool leads, long time, RallyInfo? joins, int city)
    {
        if (UIFormManager.Instance.GetUIForm<UnitOrganizationDlg2>() is not { } dialog) return;
        MODE = eORGANIZATION_MODE.eORGANIZATION_MODE_RALLY;
        IsRallyLeader = leads;
        dialog.waitRallyTime = time;
        dialog._joins = joins;
        (dialog.selectCityKind, dialog._takesCity) = (city, city > 0);
        dialog.Open();
    }

    /// <summary>More ships for a city that the player's alliance has got into.</summary>
    public static void OpenToHold(int city)
    {
        if (UIFormManager.Instance.GetUIForm<UnitOrganizationDlg2>() is not { } dialog) return;
        MODE = eORGANIZATION_MODE.eORGANIZATION_MODE_RALLYSUPPORT;
        (dialog.selectCityKind, dialog._takesCity) = (city, true);
        dialog.Open();
    }

    bool GoesToPort => Trades || _takesCity || MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_TOWER_OF_CALLENGE;

    /// <summary>Somebody else gathers there and has to be driven away first.</summary>
    bool Drives => Gathers && FieldMenu.SpotOf(Target!).HasEnemyFleet();

    bool Gathers =>
        GoesToTarget && CommandFor(Target) is eFIELD_COMMAND_TYPE.RESOURCE_COLLECT or eFIELD_COMMAND_TYPE.RESOURCE_COLLECT_GUILD_OBJECT;

    /// <summary>Goods that the ships have to have room for.</summary>
    public void SetFreightTrade(int tradeFreight = 0)
    {
        selectTradeFreight = tradeFreight;
        Recount();
    }

    public void SetOrganizationSupportMode() => ChangeMode(eORGANIZATION_MODE.eORGANIZATION_MODE_SUPPORT);

    void ChangeMode(eORGANIZATION_MODE mode)
    {
        MODE = mode;
        ShowTarget();
        Recount();
    }

    /// <summary>What the voyage takes out of a unique ship.</summary>
    public int GetNeedStamina() => MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_MERIDIA_BATTLE_DEFENSE ? 0 : ShipEffort.Of(MODE switch
    {
        eORGANIZATION_MODE.eORGANIZATION_MODE_TRADE => eFIELD_COMMAND_TYPE.TRADE_CITY,
        eORGANIZATION_MODE.eORGANIZATION_MODE_TOWER_OF_CALLENGE => eFIELD_COMMAND_TYPE.TOWER_OF_CHALLENGE,
        eORGANIZATION_MODE.eORGANIZATION_MODE_RALLY or eORGANIZATION_MODE.eORGANIZATION_MODE_SUPPORT or eORGANIZATION_MODE.eORGANIZATION_MODE_RALLYSUPPORT =>
            eFIELD_COMMAND_TYPE.RALLY,
        _ => CommandFor(Target),
    }, _joins != null ? _joins.IsHunt ? Occupancy.Monster : Occupancy.Isle
        : GoesToPort ? Occupancy.TradeCity : Target?.occupancy ?? Occupancy.Empty);

    // ---- the way there

    void ShowTarget()
    {
        _canGetThere = CanGetThere();
        var target = GoesToTarget ? Target : null;
        SetActive(Components.Target, target != null || GoesToPort || _joins != null);
        if (GoesToPort || _joins != null)
        {
            SetText(Components.Label_Target, _joins?.TargetName ?? Traders.CityName(selectCityKind));
            SetSprite(Components.Sprite_Target, _joins != null || _takesCity ? "swords" : Trades ? "icon_TradeSell" : "skull");
        }
        if (target != null)
        {
            SetText(Components.Label_Target, FieldMenu.TitleOf(target));
            SetSprite(Components.Sprite_Target, Gathers ? target.foBuild.resourceType.GetSpriteName() : Helps ? "icon_SupportShip"
                : "swords");
        }
        ShowPlunder(target);
        Node.Get<Cell>()?.Lay();
    }

    Vector2? There => GoesToPort ? City : _joins != null ? new(_joins.LeaderX, _joins.LeaderY)
        : GoesToTarget && Target is { foBuild: var thing } ? new(thing.x, thing.y) : null;

    FieldType SeaThere => GoesToPort ? FieldType.PVP : User.Instance.Field_Type;

    bool _canGetThere = true;

    /// <summary>As far as the map shows what lies between; the server knows it all.</summary>
    bool CanGetThere()
    {
        if (There is not { } there || FieldMapManager.Get(SeaThere)?.fMap is not { BLOCK_DIVIDER: > 0 } map) return true;
        var (me, sea) = (User.Instance, SeaThere);
        return SeaRoute.Leads(map, Covering(me.Field_Pos_X(sea), me.Field_Pos_Y(sea)),
            GoesToPort ? new((int)there.X, (int)there.Y) : Covering((int)there.X, (int)there.Y));

        SeaPlace Covering(int x, int y)
        {
            var (left, low, size) = map.GetCovering(x, y);
            return new(left, low, size);
        }
    }

    float Way => There is { } place ? User.Instance.CellsFromHome(SeaThere, place) : 0;
    /// <summary>How long the chosen ships take.</summary>
    long Journey => Voyage.Seconds(Way, Selected.Select(ship => (double)ship.buffedSailSpeed));

    /// <summary>Why the chosen ships would sail in vain.</summary>
    string? InVain => !_canGetThere ? "ERROR_SAILING_FAIL_SECOND"
        : _joins?.Now is { actionType: eWT_ACTION_TYPE.eRALLY_WAIT } rally && Journey >= rally.RemainTime ? "ERROR_SAILING_LEADER_SAMETIME"
        : null;

    /// <summary>How far it is, and how long the chosen ships take.</summary>
    void ShowJourney()
    {
        if (There == null) return;
        SetTextColor(Components.Label_Journey, InVain == null ? Theme.InkDim : Theme.Bad);
        if (InVain is { } why)
        {
            SetText(Components.Label_Journey, Text(why));
            return;
        }
        var time = selectedShipUIDSet.Count == 0 ? "--:--" : PublicMethod.TimeToString(Journey);
        var tires = LordStamina > 0 ? $"  ·  {string.Format(Text("UI_SHIP_ORGANIZATION_TIRES"), LordStamina)}" : "";
        var meets = _joins != null ? $"{Text("UI_BATTLE_RALLY_MOVE_TO_PLACE")}  ·  " : "";
        SetText(Components.Label_Journey, $"{meets}{PublicUIMethod.GetDistanceString(Way)}  ·  {time}{tires}");
    }

    /// <summary>What it takes out of the lord himself.</summary>
    int LordStamina
    {
        get
        {
            var rules = TableConstData.Instance;
            return MODE switch
            {
                eORGANIZATION_MODE.eORGANIZATION_MODE_TRADE => rules.CONST_STAMINA_SAILING_FOR_TRADING,
                eORGANIZATION_MODE.eORGANIZATION_MODE_RALLY when IsRallyLeader => rules.CONST_STAMINA_SAILING_FOR_MONSTER_RALLYING,
                eORGANIZATION_MODE.eORGANIZATION_MODE_NOMAL when !GameMain.IsStoryStage && (HuntsMonster || StrikesBoss) =>
                    rules.CONST_STAMINA_SAILING_FOR_MONSTER_ATTACK,
                _ => 0,
            };
        }
    }

    static bool HuntsMonster => MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_NOMAL
        && CommandFor(Target) == eFIELD_COMMAND_TYPE.BATTLE_MONSTER;

    /// <summary>Against one that many fight.</summary>
    static bool StrikesBoss => MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_NOMAL
        && CommandFor(Target) is eFIELD_COMMAND_TYPE.BATTLE_WORLDBOSS or eFIELD_COMMAND_TYPE.BATTLE_MERMAID;

    /// <summary>The monster is too strong for the chosen ships.</summary>
    bool IsHopeless => HuntsMonster && TableMonsterInfo.Instance.Get(Target!.foBuild.ndtKind) is { } monster
        && BattleForecast.Of(OwnShips.ForBattle(Selected), monster) == BattleForecast.Odds.Lost;

    /// <summary>Whether the chosen ships are enough for a monster, or what they bring home.</summary>
    void ShowOdds()
    {
        var shows = GoesToTarget && Target is { occupancy: Occupancy.Monster or Occupancy.Resource } && selectedShipUIDSet.Count > 0;
        if (shows && Target!.occupancy == Occupancy.Monster && TableMonsterInfo.Instance.Get(Target.foBuild.ndtKind) is { } monster)
        {
            var odds = BattleForecast.Of(OwnShips.ForBattle(Selected), monster);
            SetText(Components.Label_Odds, MonsterInfoDlg.OddsText(odds));
            SetTextColor(Components.Label_Odds, MonsterInfoDlg.OddsColor(odds));
        }
        else if (shows)
        {
            var (resource, left) = (Target!.foBuild.resourceType, FieldMenu.AwaitsAt(FieldMenu.SpotOf(Target)));
            var amount = Haul.Amount(resource, CurFreightAmount, left);
            SetText(Components.Label_Odds,
                string.Format(Text("UI_SHIP_ORGANIZATION_GATHERS"),
                    Haul.Catch(amount, Target.foBuild.ResourceBonusRatio).ToString("N0"),
                    PublicMethod.TimeToString(Haul.Seconds(resource, amount,
                        BuffAssistant.GetTotalOnUser(1, eBUFF_STAT_KIND.SPEED_COLLECT_ISLE)))));
            SetTextColor(Components.Label_Odds, Theme.Good);
        }
        if (IsActive(Components.Label_Odds) == shows) return;
        SetActive(Components.Label_Odds, shows);
        Node.Get<Cell>()?.Lay();
    }

    // ---- what an attack on a harbour costs

    static long SackCost(int level) =>
        User.Instance.GetConsumeSackPoint(eSACK_TARGET_TYPE.NORMAL, Territory.Instance.GetCastleLevel(), level);

    /// <summary>There is something to bring home, for which the lord must have room.</summary>
    static bool Plunders(FieldObject target) => CommandFor(target) == eFIELD_COMMAND_TYPE.BATTLE_USER
        && target.foBuild.userSN != User.Instance.UserSN
        && Plunder.TakesPoints(target.foBuild is { IsEmpireNPC: true, IsNotoriousPirate: false }, PublicMethod.IsBattleRoyalServer());

    /// <summary>The rally that he joins goes against a harbour.</summary>
    bool JoinsPlunder => _joins is { Target: eBattleUserType.eBATTLE_USER_ISEL } rally
        && Plunder.TakesPoints(rally.IsAgainstCompany, PublicMethod.IsBattleRoyalServer());

    static bool Helps => MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_SUPPORT;

    /// <summary>Whoever attacks a much weaker harbour is denied a truce for a while.</summary>
    void ShowPlunder(FieldObject? target)
    {
        var costs = JoinsPlunder || target != null && !Helps && Plunders(target);
        SetActive(Components.Plunder_Point, costs);
        if (!costs) return;
        var (castle, level) = (Territory.Instance.GetCastleLevel(), _joins?.TargetLevel ?? target!.foBuild.level);
        var cost = SackCost(level);
        SetText(Components.Label_Plunder_Point, $"-{cost:N0}");
        SetTextColor(Components.Label_Plunder_Point, User.Instance.LORD.GetSack() < cost ? Theme.Bad : Theme.Ink);
        var (x, y) = target == null ? (_joins!.TargetX, _joins.TargetY) : (target.foBuild.x, target.foBuild.y);
        var unrest = target?.foBuild.IsNotoriousPirate == true
            || FieldMapManager.Get(FieldType.PVP)?.InRegionMyGuildCompleteZone(new(x, 0, y), SeaPlace.IsleSize) == true
            ? 0 : Unrest.Seconds(castle, level);
        SetActive(Components.Sprite_Limit_Point, unrest > 0);
        SetText(Components.Label_Limit_Point, unrest > 0 ? $"+{PublicMethod.TimeToString(unrest)}" : "");
    }

    // ---- battles that fight themselves

    const int AutoBattles = (int)eUSER_LIMIT_COUNTTYPE.eUSER_LIMIT_COUNTTYPE_AUTO_BATTLE;

    static bool HasTicket =>
        Inventory.Instance.GetItems(eITEM_TYPE.ITEM_TYPE_TICKET, false).Exists(item => item.num > 0
            && TableItemInfo.Instance.Get(item.kind)?.GetTicketType() == eTICKET_TYPE.TICKET_AUTO_BATTLE);

    void InitAutoBattle()
    {
        bAutoBattleCheck = false;
        SetActive(Components.Sprite_Check, false);
        SetActive(Components.Autohunting, MODE == eORGANIZATION_MODE.eORGANIZATION_MODE_NOMAL
            && Target is { occupancy: Occupancy.Monster, foBuild.uid: > 0 } && !GameMain.IsStoryStage
            && (User.Instance.Limits.GetUserLimitCount(AutoBattles) > 0 || HasTicket));
        UpdateAutoCount();
        Node.Get<Cell>()?.Lay();
    }

    void UpdateAutoCount() =>
        SetText(Components.Label_AutoHunting, string.Format(Text("UI_SHIP_AUTOHUNT_COUNT"),
            User.Instance.Limits.GetUserLimitCount(AutoBattles)));

    void AutoClick()
    {
        if (!bAutoBattleCheck && User.Instance.Limits.GetUserLimitCount(AutoBattles) < 1)
        {
            AutoAdd();
            return;
        }
        bAutoBattleCheck = !bAutoBattleCheck;
        SetActive(Components.Sprite_Check, bAutoBattleCheck);
    }

    void AutoAdd()
    {
        if (!HasTicket)
        {
            Refuse(Text("ERROR_NO_ITEM_4012"));
            return;
        }
        MainItemDlg.OpenAt(Inventory.Instance.GetTicket(eTICKET_TYPE.TICKET_AUTO_BATTLE)?.kind ?? 0);
    }
}
