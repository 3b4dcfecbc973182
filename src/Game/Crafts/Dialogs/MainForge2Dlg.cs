using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The order book of both forges: one makes the troops' weapons, the other the ships' cannons.</summary>
public sealed partial class MainForge2Dlg : UIForm, IWorkDlg
{
    public enum Components
    {
        Button_Return, Label_Name, Label_Have, Label_Description, Grid_Tier,
        Slider_Hire, Input_Recruit, Button_ImmProduction, Label_ImmProduction, Label_GoldNumber, Sprite_Gold, Button_Production, Label_Production, Label_Time, Sprite_Clock, Label_Alarm,
        Button_Sprite_Minus, Button_Sprite_Plus, Sprite_Item, Sheet_Requirement, Slider_Timeleft, Label_TimeLeft, Button_DetailInfo, Label_EventCheck, Label_Event_ImmUpgrade, Sprite_Event_ImmUpgrade,
        TimeLeft, Count, Label_Title,
    }

    public enum ForgeType { Weapon, Cannon }

    const float Guard = 0.5f;   // a double tap buys once

    CountChooser _count = null!;
    InfinityGrid _items = null!, _needs = null!;
    Forge2GridItemInfo? _chosen;
    TerritoryBuilding? _forge;
    NrBuildingDataInfo? _level;
    int _wanted;

    public ForgeType eForge { get; private set; }

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.BuildingDataUpdated, eGameEvent.ChangeEquipPreset];

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (changes.ContainsKey(eGameEvent.ChangeEquipPreset)) ResetCount();   // what the lord wears makes the forge hold more
        else Refresh();
    }

    public void OnWork(WORK_INFO work, WorkChange change)
    {
        if (change == WorkChange.Collected) ResetCount();
        else Refresh();
    }

    void OnItem(int kind, long count)
    {
        if (kind == _chosen?.Item.itemKind) Refresh();
    }

    public override void BindUIControls()
    {
        BindControl<Components>();
        _items = GetControl<InfinityGrid>(Components.Grid_Tier);
        _items.Init<Forge2GridItem>();
        _needs = GetControl<InfinityGrid>(Components.Sheet_Requirement);
        _needs.Init<RequirementRow>();
        _count = new(this, Components.Slider_Hire, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus, Components.Input_Recruit, Refresh);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            Close();
        });
        BindButton(Components.Button_Production, OnClick_Production);
        BindButton(Components.Button_ImmProduction, OnClick_ImmProduction);
        BindButton(Components.Button_DetailInfo, () => { if (_chosen != null) ForgeDetailDlg.OpenForgeDetailDlg(eForge, _chosen.Tier); });
    }

    // ---- opening

    public static void Show(ForgeType type, int itemKind = 0)
    {
        if (UIFormManager.Instance.OpenUIForm<MainForge2Dlg>() is not { } dialog) return;
        dialog.SetSelectItemKind(itemKind);
        dialog.Setting_ForItem(type);
    }

    public static ForgeType TypeOf(NrItemDataInfo arms) => arms.itemUseType < (int)eITEM_USE_TYPE.FORGE_CANNON ? ForgeType.Weapon : ForgeType.Cannon;

    /// <summary>Leads from a dialog where arms are missing to the forge that makes them. One that is closed or at work is shown in the port.</summary>
    public static void GoTo(UIForm from, int itemKind)
    {
        var item = TableItemInfo.Instance.Get(itemKind);
        var arms = item?.IsForgeItem() == true;
        var type = arms ? TypeOf(item!) : ForgeType.Cannon;
        if (OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(_forges[type].Building) is not { BuildingData: { } building } forge) return;
        Leave(from);
        if (building.status == TerritoryBuilding.Status.NORMAL && arms && forge.Focus(onlymove: true)) Show(type, itemKind);
        else forge.OnClick();
    }

    static void Leave(UIForm form)
    {
        PublicSoundMethod.PlayClickCommon();
        form.IsPlayTweenOpenClose = ePlayTween.SkipTween;
        form.Close();
    }

    public override void Open()
    {
        base.Open();
        Inventory.Instance.onUpateItem += OnItem;
        Call(UpdateTime, 0.5f, 0.5f);
    }

    public override void CloseProcess()
    {
        base.CloseProcess();
        Inventory.Instance.onUpateItem -= OnItem;
    }

    // ---- the items

    sealed record Forge(int Building, int FirstItem, int Tiers, eCOMMAND_TYPE Command);

    static readonly Dictionary<ForgeType, Forge> _forges = new()
    {
        [ForgeType.Weapon] = new(KIND_BUILD_FORGE, 31000, 12, eCOMMAND_TYPE.FORGE_TYPE),
        [ForgeType.Cannon] = new(KIND_BUILD_BOOMHOUSE, 32000, 11, eCOMMAND_TYPE.CANNON_TYPE),
    };

    /// <summary>What a forge can ever make in this server's age, by tier.</summary>
    public static List<NrItemDataInfo> Items(ForgeType type) =>
        [.. Enumerable.Range(1, _forges[type].Tiers).Select(tier => TableItemInfo.Instance.Get(_forges[type].FirstItem, tier)).OfType<NrItemDataInfo>().Where(item => item.itemvalue6 <= PublicMethod.GetMaxBuildLevelFromServerAge())];

    /// <summary>The item at which the dialog opens; else it is the best one that can be made.</summary>
    public void SetSelectItemKind(int itemKind) => _wanted = itemKind;

    public void Setting_ForItem(ForgeType type)
    {
        eForge = type;
        _forge = OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(_forges[type].Building)?.BuildingData;
        _level = _forge == null ? null : TableBuildingInfo.Instance.Get(_forge.kind, _forge.Level, _forge.SubLevel);
        if (_level == null)
        {
            Close();
            return;
        }
        SetText(Components.Label_Title, Text(_level.buildingName));
        List<Forge2GridItemInfo> rows = [.. Items(type).Select((item, i) => new Forge2GridItemInfo(item, type, i + 1, _level.value[0] > i && Researched(item)))];
        _items.SetData(rows);
        if (rows.Count == 0) return;
        var first = rows.FindIndex(row => row.Item.itemKind == _wanted);
        if (first < 0) first = Math.Max(0, rows.FindLastIndex(row => row.CanMake));
        Choose(rows[first]);
        _items.JumpOnTarget(first, center: true);
    }

    static bool Researched(NrItemDataInfo item) => User.Instance.rsSkillTree.GetNode(item.skillkind) is { } node ? node.Level >= item.skilllevel : item.skillkind < 1;

    public void Choose(Forge2GridItemInfo row)
    {
        if (_chosen != null && _chosen != row) PublicSoundMethod.PlayClickCommon();
        _chosen = row;
        foreach (var info in _items.DataList) ((Forge2GridItemInfo)info).IsChosen = info == row;
        _items.RefreshRows();
        SetSprite(Components.Sprite_Item, row.Picture);
        SetSpriteGray(Components.Sprite_Item, !row.CanMake);
        SetText(Components.Label_Name, Text(row.Item.itemName));
        SetText(Components.Label_Description, Text(row.Item.itemInstruction));
        ResetCount();
    }

    /// <summary>Starts at the most that the forge takes in one order.</summary>
    void ResetCount()
    {
        if (_chosen == null || _level == null) return;
        var most = BuffAssistant.CalcToProduceWeaponCapacity(_chosen.Item.itemUseType, (long)_level.value[1]);
        _count.Set(most, most);
        Refresh();
    }

    // ---- what it takes

    RequireToProduce Cost
    {
        get
        {
            if (_chosen?.Item is not { } item) return default;
            var n = _count.Count;
            var cost = new RequireToProduce { bread = item.itemvalue1 * n, wood = item.itemvalue2 * n, iron = item.itemvalue3 * n, silver = item.itemvalue4 * n, timeSec = item.itemvalue5 * n };
            BuffAssistant.CalcToProduceWeapons(item.itemUseType, ref cost);
            if (eForge == ForgeType.Weapon) cost.timeSec = User.Instance.Get_DecreaseTimeByResult(eCOMBINE_EVENT_TYPE.EVENT_DECREASE_PIRATE_WEAPON, 0, (long)cost.timeSec);
            return cost;
        }
    }

    GameLogic.Resources.ASSET Needed => Cost is var cost ? new() { bread = (long)cost.bread, wood = (long)cost.wood, iron = (long)cost.iron, silver = (long)cost.silver } : default;

    long Gold => ResourceItems.Cover(Needed) ? User.Instance.CalcNeedGoldFromMyAssets(0, 0, 0, 0, (long)Cost.timeSec) : User.Instance.CalcNeedGoldFromMyAssets(Needed, (long)Cost.timeSec);

    /// <summary>The first stock that is short, as the number of its refusal.</summary>
    eRESULT Lack => (User.Instance, Needed) is var (user, need) && !user.IsEnoughBread(need.bread) ? eRESULT.R_FAIL_LACK_BREAD
        : !user.IsEnoughWood(need.wood) ? eRESULT.R_FAIL_LACK_WOOD : !user.IsEnoughSilver(need.silver) ? eRESULT.R_FAIL_LACK_SILVER : eRESULT.R_OK;

    WORK_INFO? Work => _forge == null ? null : Territory.Instance.GetWorkInfoByTargetIDX(_forge.idx);
    bool Upgrades => Work is { COMMANDTYPE: (byte)eCOMMAND_TYPE.EXTEND_TYPE };
    bool Produces => Territory.Instance.IsProducting(_forges[eForge].Building);

    List<Requirement> Needs(Forge2GridItemInfo row)
    {
        List<Requirement> needs = [];
        if (_level!.value[0] < row.Tier)
        {
            var opens = TableBuildingInfo.Instance.Get(_level.buildingKind)?.listLevelData.Find(level => level.value[0] >= row.Tier)?.buildingLevel ?? 1;
            needs.Add(new($"icon_Building_{_level.buildingKind:D2}", PublicUIMethod.GetSLevelAndName(opens, Text(_level.buildingName)), false, TryToGotoUpgrade));
        }
        if (!Researched(row.Item)) needs.Add(new("icon_Reserch", Text(TableRoyalSocietyUIInfo.Instance.Get(row.Item.skillkind)?._name ?? ""), false, TryToGotoResearch));
        var need = Needed;
        foreach (var (resource, count) in ((eRESOURCE_TYPE, long)[])[(eRESOURCE_TYPE.eBREAD, need.bread), (eRESOURCE_TYPE.eWOOD, need.wood), (eRESOURCE_TYPE.eSILVERMINE, need.silver)])
            if (count > 0) needs.Add(Requirement.Amount(resource.GetSpriteName(), User.Instance.GetResource(resource), count, () => PurchaseResourceDlg.Open_NeedResources(resource, Needed)));
        return needs;
    }

    void TryToGotoUpgrade()
    {
        if (OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(_forges[eForge].Building) is not { BuildingData: { } building } forge) return;
        Leave(this);
        if (building.status == TerritoryBuilding.Status.NORMAL) forge.ShowUpgradeDlg(true);
        else forge.OnClick();
    }

    /// <summary>The royal society studies arms only when the forge is large enough.</summary>
    void TryToGotoResearch()
    {
        if (_chosen == null || OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(KIND_BUILD_ROYALSOCIETY) is not { BuildingData: { } building } society) return;
        var research = _chosen.Item.skillkind;
        Leave(this);
        if (building.status is not (TerritoryBuilding.Status.NORMAL or TerritoryBuilding.Status.WORKING)) society.OnClick();
        else if (TableBuildingInfo.Instance.Get(building.kind, building.Level, 0)?.value[eForge == ForgeType.Weapon ? 1 : 2] > _forge!.Level) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_ROYALSOCIETY_UNLOCK_CATEGORY"));
        else if (society.Focus(onlymove: true)) MainRoyalTreeDlg.GoTo(research);
    }

    // ---- how it looks

    public override void Refresh()
    {
        if (!Visible || _chosen == null || _forge == null) return;
        var (upgrades, produces) = (Upgrades, Produces);
        SetText(Components.Label_Have, string.Format(Text("UI_FORGE_CURRENT_ITEM_COUNT"), PublicUIMethod.ThousandSeparateString(Inventory.Instance.GetItemKindNum(_chosen.Item.itemKind))));
        _needs.SetData(Needs(_chosen), toStart: false);

        SetActive(Components.Count, !produces);
        SetActive(Components.TimeLeft, produces);
        SetActive(Components.Label_Alarm, upgrades);
        SetText(Components.Label_GoldNumber, Gold, true);
        SetText(Components.Label_ImmProduction, Text("UI_FORGE_BUTTON_PRODUCE_BY_CASH"));
        SetText(Components.Label_Production, Text(produces ? "UI_COMMON_WORK_SPEED_UP" : "UI_FORGE_BUTTON_PRODUCE"));
        var can = _chosen.CanMake && !upgrades;
        Grey(Components.Button_Production, !produces && !(can && (Lack == eRESULT.R_OK || ResourceItems.Cover(Needed))));
        Grey(Components.Button_ImmProduction, produces || !can);
        UpdateTime();
        Node.Get<Cell>()?.Lay();
    }

    void Grey(Components button, bool grey)
    {
        SetSpriteGray(button, grey);
        if (FindControl<Button>(button) is { } control) control.Enabled = !grey;
    }

    void UpdateTime()
    {
        if (_chosen == null) return;
        var work = Produces ? Work : null;
        var left = work == null ? (long)Cost.timeSec : work.Left;
        SetText(Components.Label_Time, PublicMethod.TimeToString(left));
        SetText(Components.Label_TimeLeft, PublicMethod.TimeToString(left));
        if (work != null) SetProgressBarValue(Components.Slider_Timeleft, work.Done);
        UpdateEvent();
    }

    /// <summary>An event of the server can make weapons faster for a while.</summary>
    void UpdateEvent()
    {
        const eCOMBINE_EVENT_TYPE Event = eCOMBINE_EVENT_TYPE.EVENT_DECREASE_PIRATE_WEAPON;
        var user = User.Instance;
        var left = eForge == ForgeType.Weapon && user.Check_DecreaseTimeByForge(_chosen!.Item.itemKind) ? ServerClock.UtcLeft(user.Get_EventEndTime(Event, 0)) : 0;
        SetActive(Components.Label_EventCheck, left > 0);
        SetActive(Components.Sprite_Event_ImmUpgrade, left > 0);
        if (left <= 0) return;
        var percent = user.Get_DecreaseTimeByOrigin(Event, 0, 100);
        SetText(Components.Label_EventCheck, string.Format(Text("UI_EVENT_TIME_BUILDING_KIND_22"), PublicMethod.TimeToString(left), percent));
        SetText(Components.Label_Event_ImmUpgrade, percent < 100 ? $"{percent}%" : Text("UI_UPGRADE_ZERO_OVER_MAX"));
    }
}
