namespace GaleHarbour;

/// <summary>The ring of buttons over a chosen building, ship or person.</summary>
public sealed class MainBuildSelectDlg : UIForm
{
    public const float LOCAL_SCALE = 0.045f;

    /// <summary>What the buttons are for.</summary>
    public enum Selector
    {
        Castle, Resource, Barrack, Shipyard, Dock, Forge, Repositorium, Ship, GamblingHouse, RoyalSociety, Workshop, WareHouse, Rampart,
        Watchtower, POWCamp, Hospital, TradingDelegation, CannonForge, Embassy, Cave, Depot, MealPlace, TerritoryUnit_MyLord,
        TerritoryUnit_Rook, NoticeBoard, Torpedo, TerritoryUnit_Marsh, __Count__
    }

    public enum Components
    {
        Button_01, Button_02, Button_03, Button_04, Button_05, Button_06, Label_BuildingInfo, Label_01, Label_02, Label_03, Label_04, Label_05, Label_06,
        Sprite_01, Sprite_02, Sprite_03, Sprite_04, Sprite_05, Sprite_06, Sprite_NameDark,
        Event_01, Event_02, Event_03, Event_04, Event_05, Event_06,
    }

    const int Most = 6;
    /// <summary>Beginners are shown what to do next up to this castle level.</summary>
    const int GuidedLevel = 15;

    static readonly Dictionary<int, Selector> _selectors = new()
    {
        [KIND_BUILD_FARM] = Selector.Resource, [KIND_BUILD_LUMBERMILL] = Selector.Resource, [KIND_BUILD_IRONMINE] = Selector.Resource, [KIND_BUILD_SILVERMINE] = Selector.Resource,
        [KIND_BUILD_BARRACK] = Selector.Barrack, [KIND_BUILD_SHIPYARD] = Selector.Shipyard, [KIND_BUILD_DOCK] = Selector.Dock, [KIND_BUILD_DEPOT] = Selector.Depot,
        [KIND_BUILD_EMBASSY] = Selector.Embassy, [KIND_BUILD_WAREHOUSE] = Selector.WareHouse, [KIND_BUILD_REPOSITORIUM] = Selector.Repositorium, [KIND_BUILD_WATCHTOWER] = Selector.Watchtower,
        [KIND_BUILD_RAMPART] = Selector.Rampart, [KIND_BUILD_ROYALSOCIETY] = Selector.RoyalSociety, [KIND_BUILD_POWCAMP] = Selector.POWCamp, [KIND_BUILD_HOSPITAL] = Selector.Hospital,
        [KIND_BUILD_GAMBLINGHOUSE] = Selector.GamblingHouse, [KIND_BUILD_TORPEDO] = Selector.Torpedo, [KIND_BUILD_FORGE] = Selector.Forge, [KIND_BUILD_WORKSHOP] = Selector.Workshop,
        [KIND_BUILD_BOOMHOUSE] = Selector.CannonForge, [KIND_BUILD_MEALPLACE] = Selector.MealPlace, [KIND_BUILD_TRADING_DELEGATION] = Selector.TradingDelegation,
        [KIND_BUILD_NOTICEBOARD] = Selector.NoticeBoard, [KIND_BUILD_CAVE] = Selector.Cave,
    };

    List<MenuButton> _buttons = [];
    Node? _effect;
    bool _silent;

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
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    /// <summary>As large on the screen from everywhere, for its buttons must be hit.</summary>
    protected override void LateFrame() => SceneSign.Face(Node, LOCAL_SCALE / SceneSign.Size, steady: 1);

    public override void BindUIControls() => BindControl<Components>();

    public override void BindUIEvents()
    {
        for (var i = 0; i < Most; i++)
        {
            var slot = i;
            BindButton(Components.Button_01 + i, () => Tap(slot));
        }
    }

    public override void Init()
    {
        IsStatic = true;
        Node.Get<Cell>()?.Lay();
    }

    public static void OpenOver(TerritoryBuildingController building, bool silent = false)
    {
        if (UIFormManager.Instance.GetUIForm<MainBuildSelectDlg>() is { } menu) menu._silent = silent;
        TerritoryBuildingController.CurBuildingController = building;
        UIFormManager.Instance.OpenUIForm3D<MainBuildSelectDlg>(nameof(MainBuildSelectDlg), building.Node, "DM_CastleInfo");
    }

    public override void Open()
    {
        base.Open();
        Node.Get<Panel>()?.Depth = 3;   // before the signs over other buildings
        _buttons = [];
        if (!_silent && Building != null) PublicSoundMethod.PlaySelectBuilding(BuildKind);
        _silent = false;
        Refresh();
    }

    /// <summary>Offers what can be done now; without a building, or with nothing to do, the menu closes.</summary>
    public override void Refresh()
    {
        if (!Visible) return;
        var before = _buttons;
        SetActive(Components.Sprite_NameDark, TerritoryUnit.CurrentTrritoryUnit == null);   // people bring a plate of their own
        if (TerritoryUnit.CurrentTrritoryUnit is { } person) _buttons = PersonMenu.Of(person);
        else if (Ship is { Record: { } ship } docked)
        {
            SetText(Components.Label_BuildingInfo, ship.GetShipName());
            _buttons = ShipMenu.Of(docked);
        }
        else if (Building is { } building && !(PublicMethod.IsBattleRoyalServer() && PublicMethod.IsUnsupportedBuildingByBattleRoyal(building.kind)))
        {
            SetText(Components.Label_BuildingInfo, TableBuildingInfo.Instance.Get(building.kind) is { } row ? Text(row.buildingName) : "");
            _buttons = BuildingMenu.Of(building);
        }
        else
        {
            Close();
            return;
        }
        if (_buttons.Count > Most) _buttons.RemoveRange(Most, _buttons.Count - Most);
        if (_buttons.Select(button => button.Text).SequenceEqual(before.Select(button => button.Text))) return;

        for (var i = 0; i < Most; i++)
        {
            SetActive(Components.Button_01 + i, i < _buttons.Count);
            if (i >= _buttons.Count) continue;
            SetText(Components.Label_01 + i, Text(_buttons[i].Text));
            SetSprite(Components.Sprite_01 + i, _buttons[i].Icon);
            SetActive(Components.Event_01 + i, _buttons[i].Marked);
            FlyOut(GetGameObject(Components.Button_01 + i)!, i);
        }
        ReleaseEffect();
        CancelCall(PointOut);
        Call(PointOut, 0.25f);   // when the buttons are in their places
    }

    void PointOut()
    {
        if (Visible && !Closing && Territory.Instance.GetCastleLevel() <= GuidedLevel && !Ok(_effect)) ShowEffect(Next());
    }

    /// <summary>What the quest asks for that the player went to see to, or that is recommended; else the last button that some open quest needs or that is urgent.</summary>
    int Next()
    {
        var quests = QuestManager.Instance;
        var open = quests.NormalQuestList.GetEnum(QuestCompleteType.PROCESSING).Take(TableConstData.Instance.CONST_TANSEY_PROGRESS_QUEST_COUNT).Where(IsHere).Select(Asks).ToHashSet();
        var sees = quests.SelectedQuest_CompleteType == QuestCompleteType.PROCESSING;
        var first = sees ? (eEVENTCONDITION_TYPE)quests.SelectedQuest_ConditionKind : quests.RecommandQuest is { CompleteType: QuestCompleteType.PROCESSING } quest && IsHere(quest) ? Asks(quest) : 0;
        var wanted = first == 0 ? -1 : _buttons.FindIndex(button => button.Quests.Contains(first));
        return wanted >= 0 ? wanted : _buttons.FindLastIndex(button => button.Urgent || !sees && button.Quests.Any(open.Contains));

        static eEVENTCONDITION_TYPE Asks(IQuest quest) => (eEVENTCONDITION_TYPE)quest.ConditionKind;
        // Another building may have to be upgraded than this one.
        bool IsHere(IQuest quest) => Asks(quest) != eEVENTCONDITION_TYPE.UPGRADE_BUILDING || quest is TableQuest { ConditionValue: var kind } && kind == BuildKind;
    }

    /// <summary>The buttons fly from the building to their places on an arc below it.</summary>
    void FlyOut(Node button, int slot)
    {
        const float Seconds = 0.22f;
        // More than four stand closer, and smaller, so that the outer ones stay on the screen.
        var (radius, step, size) = _buttons.Count > 4 ? (142, 0.72f, 0.86f) : (146, 0.79f, 1);
        var (sin, cos) = MathF.SinCos(-MathF.PI / 2 + (slot - (_buttons.Count - 1) / 2f) * step);
        Tween.Kill(button);
        (button.LocalPos, button.LocalScale) = (default, new(0.3f));
        Tween.Move(button, new(cos * radius, sin * radius, 0), Seconds).Ease(Ease.OutBack);
        Tween.Scale(button, size, Seconds).Ease(Ease.OutQuad);
    }

    void Tap(int slot)
    {
        if (slot >= _buttons.Count || Closing) return;
        PublicSoundMethod.Play_SelectIcon();
        TutorialManager.Instance.OnClear(TutorialStep_Type.DLGCLICK, Node.Name, GetGameObject(Components.Button_01 + slot)!.Name);
        var tapped = _buttons[slot];
        Close();
        tapped.Tap();
    }

    /// <summary>Points out one of the buttons to a beginner.</summary>
    public void ShowEffect(int button)
    {
        ReleaseEffect();
        if (button >= 0 && button < _buttons.Count) _effect = FXManager.Instance.AcquireInstance(KIND_OBJ.FX_UI_Strengthen_Button, GetGameObject(Components.Button_01 + button)!, manageTimeLife: false);
        _effect?.SetLayerDeep(Layers.C4);
    }

    void ReleaseEffect()
    {
        if (Ok(_effect)) FXManager.Instance.ReleaseInstance(KIND_OBJ.FX_UI_Strengthen_Button, _effect);
        _effect = null;
    }

    public override void Close_End()
    {
        base.Close_End();
        ReleaseEffect();
    }
}
