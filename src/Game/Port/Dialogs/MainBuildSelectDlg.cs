namespace GaleHarbour;

/// <summary>The ring of buttons over a chosen building, ship or person.</summary>
[Form(Kept = true, HidesSigns = true)]
public sealed class MainBuildSelectDlg : RingMenu
{
    /// <summary>What the buttons are for.</summary>
    public enum Selector
    {
        Castle, Resource, Barrack, Shipyard, Dock, Forge, Repositorium, Ship, GamblingHouse, RoyalSociety, Workshop, WareHouse, Rampart,
        Watchtower, POWCamp, Hospital, TradingDelegation, CannonForge, Embassy, Cave, Depot, MealPlace, TerritoryUnit_MyLord,
        TerritoryUnit_Rook, NoticeBoard, Torpedo, TerritoryUnit_Marsh, __Count__
    }

    public enum Components
    {
        Button_01, Button_02, Button_03, Button_04, Button_05, Button_06, Label_BuildingInfo, Label_01, Label_02, Label_03, Label_04,
            Label_05, Label_06,
        Sprite_01, Sprite_02, Sprite_03, Sprite_04, Sprite_05, Sprite_06, Sprite_NameDark,
        Event_01, Event_02, Event_03, Event_04, Event_05, Event_06,
    }

    /// <summary>As its template has them.</summary>
    public const float IconWidth = 54;

    const int Most = 6;
    /// <summary>Beginners are shown what to do next up to this castle level.</summary>
    const int GuidedLevel = 15;
    const int LineHeight = 34, PlateEdge = 6;
    const float ComesBackAfter = 0.3f;

    static readonly Dictionary<int, Selector> _selectors = new()
    {
        [KIND_BUILD_FARM] = Selector.Resource, [KIND_BUILD_LUMBERMILL] = Selector.Resource, [KIND_BUILD_IRONMINE] = Selector.Resource,
        [KIND_BUILD_SILVERMINE] = Selector.Resource,
        [KIND_BUILD_BARRACK] = Selector.Barrack, [KIND_BUILD_SHIPYARD] = Selector.Shipyard, [KIND_BUILD_DOCK] = Selector.Dock,
        [KIND_BUILD_DEPOT] = Selector.Depot,
        [KIND_BUILD_EMBASSY] = Selector.Embassy, [KIND_BUILD_WAREHOUSE] = Selector.WareHouse,
        [KIND_BUILD_REPOSITORIUM] = Selector.Repositorium, [KIND_BUILD_WATCHTOWER] = Selector.Watchtower,
        [KIND_BUILD_RAMPART] = Selector.Rampart, [KIND_BUILD_ROYALSOCIETY] = Selector.RoyalSociety, [KIND_BUILD_POWCAMP] = Selector.POWCamp,
        [KIND_BUILD_HOSPITAL] = Selector.Hospital,
        [KIND_BUILD_GAMBLINGHOUSE] = Selector.GamblingHouse, [KIND_BUILD_TORPEDO] = Selector.Torpedo, [KIND_BUILD_FORGE] = Selector.Forge,
        [KIND_BUILD_WORKSHOP] = Selector.Workshop,
        [KIND_BUILD_BOOMHOUSE] = Selector.CannonForge, [KIND_BUILD_MEALPLACE] = Selector.MealPlace,
        [KIND_BUILD_TRADING_DELEGATION] = Selector.TradingDelegation,
        [KIND_BUILD_NOTICEBOARD] = Selector.NoticeBoard, [KIND_BUILD_CAVE] = Selector.Cave,
    };

    static readonly Slot[] _slots =
        [.. Enumerable.Range(0, Most).Select(i =>
            new Slot(Components.Button_01 + i, Components.Label_01 + i, Components.Sprite_01 + i, Components.Event_01 + i))];

    bool _silent;
    long _shipGone;

    static TerritoryBuilding? Building => TerritoryBuildingController.CurBuildingController?.BuildingData;
    /// <summary>The kind of building that the menu is about.</summary>
    public int BuildKind => Building?.kind ?? 0;
    static TerritoryShip? Ship => TerritoryObjectController.CurTerritoryObjectController?.ObjectDta;
    public Selector GetCurSelector => TerritoryUnit.CurrentTrritoryUnit switch
    {
        TerritoryUnit_MyLord => Selector.TerritoryUnit_MyLord,
        TerritoryUnit_Rook => Selector.TerritoryUnit_Rook,
        TerritoryUnit_Marsh => Selector.TerritoryUnit_Marsh,
        _ => Ship != null ? Selector.Ship : _selectors.GetValueOrDefault(BuildKind, Selector.Castle),
    };

    public override eGameEvent[] updateEventIDs => [eGameEvent.BuildingDataUpdated, eGameEvent.ShipDataUpdated];

    /// <summary>The same over people, who are larger than life.</summary>
    protected override float Scale => base.Scale / (Node.Parent?.WorldScale.X ?? 1);
    protected override Slot[] Slots => _slots;

    /// <summary>
    /// Over a building each button keeps its place, whatever else can be done there just now: what is done with every building in the
    /// middle, its details on the left.
    /// </summary>
    protected override float PlaceOf(int slot) => Building == null || Buttons.Count < 3 ? base.PlaceOf(slot)
        : slot switch { 0 => -1, 1 => 0, 2 => 1, 3 => 2, 4 => -2, _ => 3 };

    public override void Init()
    {
        base.Init();
        // When all ships are laid out anew, the menu comes back over the one that the player had chosen.
        Territory.Instance.OnClearAllTerritoryShip += () =>
        {
            _shipGone = Visible && Ship is { shipID: var id } ? id : 0;
            if (_shipGone > 0) Close();
        };
        Territory.Instance.OnCreateTerritoryShip += (ship, _) =>
        {
            if (ship.shipUID == _shipGone) Call(ComeBack, ComesBackAfter);
        };
    }

    void ComeBack()
    {
        if (!Visible && TerritoryController.Instance?.GetShipController(_shipGone) is { } ship) ship.OpenMenu();
        _shipGone = 0;
    }

    public static void OpenOver(TerritoryBuildingController building, bool silent = false)
    {
        if (UIFormManager.Instance.GetUIForm<MainBuildSelectDlg>() is { } menu) menu._silent = silent;
        TerritoryBuildingController.CurBuildingController = building;
        UIFormManager.Instance.OpenUIForm3D<MainBuildSelectDlg>(nameof(MainBuildSelectDlg), building.Node, "DM_CastleInfo");
    }

    public override void Open()
    {
        if (!_silent && Building != null) PublicSoundMethod.PlaySelectBuilding(BuildKind);
        _silent = false;
        if (BuildKind == KIND_BUILD_GAMBLINGHOUSE) GamblingDiceDlg_New01.AskForFreeThrows();
        base.Open();
    }

    /// <summary>Offers what can be done now; without a building, or with nothing to do, the menu closes.</summary>
    public override void Refresh()
    {
        if (!Visible) return;
        SetActive(Components.Sprite_NameDark, TerritoryUnit.CurrentTrritoryUnit == null);   // people bring a plate of their own
        if (TerritoryUnit.CurrentTrritoryUnit is { } person) Offer(PersonMenu.Of(person));
        else if (Ship is { Record: { } ship } docked)
        {
            SetText(Components.Label_BuildingInfo, ship.GetShipName_n_Kind("\n"));
            SetPlate(ship.shipName == "" ? 1 : 2);
            Offer(ShipMenu.Of(docked));
        }
        else if (Building is { } building && !IsShut(building.kind))
        {
            SetPlate(1);
            SetText(Components.Label_BuildingInfo, TableBuildingInfo.Instance.Get(building.kind) is { } row ? Text(row.buildingName) : "");
            Offer(BuildingMenu.Of(building));
        }
        else Close();
    }

    void SetPlate(int lines) => GetGameObject(Components.Sprite_NameDark)?.Get<Widget>()?.Height = PlateEdge + lines * LineHeight;

    /// <summary>Some houses have nothing to do in the battle royal; who taps on one is told.</summary>
    static bool IsShut(int kind)
    {
        if (!PublicMethod.IsBattleRoyalServer()) return false;
        if (kind == KIND_BUILD_ROYALSOCIETY) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_COMBINE_SERVER_BATTLE_NOT_FUNCTION"));
        else if (PublicMethod.IsUnsupportedBuildingByBattleRoyal(kind)) PublicUIMethod.ShowAlarmUnsupportedFuncByBattleRoyal();
        else return false;
        return true;
    }

    /// <summary>
    /// What somebody has sent the player here for; what the quest asks for that he went to see to, or that is recommended; else the last
    /// button that some open quest needs or that is urgent.
    /// </summary>
    protected override int Next()
    {
        var (quests, buttons) = (QuestManager.Instance, Buttons.ToList());
        if (buttons.FindIndex(button => button.Beckons) is >= 0 and var beckons) return beckons;
        if (Territory.Instance.GetCastleLevel() > GuidedLevel) return -1;
        if (buttons.FindIndex(button => button.Text == User.Instance.m_Effectbuttontext) is >= 0 and var asked)
        {
            User.Instance.m_Effectbuttontext = "";
            return asked;
        }
        var open = quests.NormalQuestList.GetEnum(QuestCompleteType.PROCESSING)
            .Take(TableConstData.Instance.CONST_TANSEY_PROGRESS_QUEST_COUNT).Where(IsHere).Select(Asks).ToHashSet();
        var sees = quests.SelectedQuest_CompleteType == QuestCompleteType.PROCESSING;
        var first = sees ? (eEVENTCONDITION_TYPE)quests.SelectedQuest_ConditionKind
            : quests.RecommandQuest is { CompleteType: QuestCompleteType.PROCESSING } quest && IsHere(quest) ? Asks(quest) : 0;
        var wanted = first == 0 ? -1 : buttons.FindIndex(button => button.Quests.Contains(first));
        if (wanted < 0) wanted = buttons.FindLastIndex(button => button.Urgent || !sees && button.Quests.Any(open.Contains));
        return wanted >= 0 || sees ? wanted : buttons.FindIndex(button => button.Ready);

        static eEVENTCONDITION_TYPE Asks(IQuest quest) => (eEVENTCONDITION_TYPE)quest.ConditionKind;
        // Another building may have to be upgraded than this one.
        bool IsHere(IQuest quest) =>
            Asks(quest) != eEVENTCONDITION_TYPE.UPGRADE_BUILDING || quest is TableQuest { ConditionValue: var kind } && kind == BuildKind;
    }
}
