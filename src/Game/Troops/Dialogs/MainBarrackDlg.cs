using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The barracks, where troops are trained and raised by a tier.</summary>
public sealed partial class MainBarrackDlg : UIForm
{
    public enum Components
    {
        Button_Return, Button_DetailInfo, Button_ResourceBread, Label_Bread, Button_ResourceWood, Label_Wood, Button_ResourceSilver, Label_Silver, Button_Gold, Label_Cash, Label_Have, Label_Name, Label_Description,
        Grid_Tier, Slider_Hire, Input_Recruit, Button_ImmHire, Label_ImmProduction, Label_GoldNumber, Sprite_Gold, Button_Sprite_Plus, Button_Sprite_Minus, Button_Hire, Label_Hire, Label_Time, Sprite_Clock,
        Label_Alarm, Sheet_Requirement, TimeLeft, Slider_Timeleft, Label_TimeLeft, Button_Tab_Recruit, Button_Tab_TierUp, Label_EventCheck, Sprite_Event_ImmUpgrade, Sprite_Portrait,
        Tab_Recruit_On, Tab_Recruit_Off, Tab_TierUp_On, Tab_TierUp_Off,
    }

    public enum WorkType { RECRUIT, TIERUP }

    const int Ordinary = 2, Immortal = 10;   // families of troops

    static readonly PerWorld<bool> _immortal = new(() => false);
    /// <summary>The next opening is for immortal troops.</summary>
    public static bool _isImmortal { get => _immortal.Value; set => _immortal.Value = value; }

    CountChooser _count = null!;
    InfinityGrid _units = null!, _needs = null!;
    WorkType _workType;
    BarrackGridItemInfo? _chosen;
    TerritoryBuilding? _barrack;
    NrBuildingDataInfo? _level;
    int _focusTier;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.BuildingDataUpdated, eGameEvent.ChangeEquipPreset];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _units = GetControl<InfinityGrid>(Components.Grid_Tier);
        _units.Init<BarrackGridItem>();
        _needs = GetControl<InfinityGrid>(Components.Sheet_Requirement);
        _needs.Init<RequirementRow>();
        _count = new(this, Components.Slider_Hire, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus, Components.Input_Recruit, Refresh);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Hire, OnClick_Hire);
        BindButton(Components.Button_ImmHire, OnClick_ImmHire);
        BindButton(Components.Button_Tab_Recruit, () => SetWorkType(WorkType.RECRUIT));
        BindButton(Components.Button_Tab_TierUp, () => SetWorkType(WorkType.TIERUP));
        PurchaseResourceDlg.BindStocks(this, Components.Button_ResourceBread, Components.Button_ResourceWood, Components.Button_ResourceSilver, () => Needed);
    }

    public override void Open()
    {
        var controller = OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(KIND_BUILD_BARRACK);
        _barrack = controller?.BuildingData;
        _level = _barrack == null ? null : TableBuildingInfo.Instance.Get(_barrack.kind, _barrack.Level, _barrack.SubLevel);
        base.Open();
        if (_level == null)
        {
            Close();
            return;
        }
        SetActive(Components.Button_Tab_TierUp, CanRaise);
        Fill();
        Call(UpdateTime, 0.5f, 0.5f);
    }

    /// <summary>Raising troops comes with a castle of some size.</summary>
    static bool CanRaise => GameFramework.Instance.IsContentStateOn(GameFramework.CONTENT_BARRACK_TIER_UP)
        && Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_CASTLE) >= (_isImmortal ? TableConstUIData.Instance.CONST_IMMOTAL_TIERUP_SHOW_FORTRESS_LEVEL : TableConstUIData.Instance.CONST_TIERUP_SHOW_FORTRESS_LEVEL);

    /// <summary>Opens at the troops of that tier.</summary>
    public void Focus(int tier) => _focusTier = tier;

    // ---- the troops

    int TopTier => (int)(_level?.value[0] ?? 0);

    void Fill()
    {
        var lastLevel = PublicMethod.GetMaxBuildLevelFromServerAge();
        List<BarrackGridItemInfo> rows =
            [.. TableBarrackInfo.Instance.GetAll().Values.Where(u => u.Army_Type == (_isImmortal ? Immortal : Ordinary) && u.HireBarrackLevel <= lastLevel).Select(u => new BarrackGridItemInfo(u, TopTier >= u.Tier && Researched(u)))];
        _units.SetData(rows);
        var first = _focusTier > 0 ? rows.FindLastIndex(r => r.unitElem.Tier == _focusTier) : rows.FindLastIndex(r => r.CanHire);
        if (rows.Count == 0) return;
        Choose(rows[Math.Max(0, first)]);
        _units.JumpOnTarget(Math.Max(0, first), center: true);
    }

    static bool Researched(NrBarrackDataInfo unit) => User.Instance.rsSkillTree.GetNode(unit.SkillKind) is { } node ? node.Level >= unit.SkillLevel : unit.SkillKind < 1;

    public void Choose(BarrackGridItemInfo row)
    {
        if (_chosen != null && _chosen != row) PublicSoundMethod.PlayClickCommon();
        _chosen = row;
        foreach (var info in _units.DataList) ((BarrackGridItemInfo)info).IsChosen = info == row;
        _units.RefreshRows();
        var unit = row.unitElem;
        SetSprite(Components.Sprite_Portrait, unit.KindSpriteName);
        SetText(Components.Label_Name, Text(unit.Name));
        SetText(Components.Label_Description, Text(unit.Instruction));
        ResetCount();
    }

    void SetWorkType(WorkType type)
    {
        PublicSoundMethod.PlayClickCommon();
        _workType = type;
        ResetCount();
    }

    /// <summary>Starts at the most that can be had: what the barracks holds and what lies ready.</summary>
    void ResetCount()
    {
        if (_chosen == null || _level == null) return;
        var unit = _chosen.unitElem;
        var most = BuffAssistant.CalcToProduceTroopCapacity(unit.Army_Class, unit.Tier, (long)_level.value[1]);
        var ready = Recipe is { } recipe ? recipe.Uses.Where(use => use.Count > 0).Select(use => use.Held / use.Count).Append(most).Min() : most;
        _count.Set(ready > 0 ? Math.Min(ready, most) : most, most);
        Refresh();
    }

    // ---- what it takes

    RequireToProduce Cost
    {
        get
        {
            if (Recipe is not { } recipe) return default;
            var n = _count.Count;
            var cost = new RequireToProduce { bread = recipe.Bread * n, wood = recipe.Wood * n, iron = recipe.Iron * n, silver = recipe.Silver * n, timeSec = recipe.Seconds * n };
            BuffAssistant.CalcToProduceTroops(_chosen!.unitElem.Army_Class, ref cost);
            cost.timeSec = User.Instance.Get_DecreaseTimeByResult(eCOMBINE_EVENT_TYPE.EVENT_DECREASE_PIRATE_WEAPON, 0, (long)cost.timeSec);
            return cost;
        }
    }

    GameLogic.Resources.ASSET Needed => Cost is var cost ? new() { bread = (long)cost.bread, wood = (long)cost.wood, silver = (long)cost.silver } : default;

    bool Upgrades => Work is { } work && work.COMMANDTYPE == (byte)eCOMMAND_TYPE.EXTEND_TYPE;
    bool Produces => Territory.Instance.IsProducting(KIND_BUILD_BARRACK);
    WORK_INFO? Work => _barrack == null ? null : Territory.Instance.GetWorkInfoByTargetIDX(_barrack.idx);

    public override void Refresh()
    {
        if (_chosen == null || _barrack == null) return;
        var (user, recipe, cost) = (User.Instance, Recipe, Cost);
        foreach (var (label, value) in ((Components, long)[])[(Components.Label_Bread, user.Bread), (Components.Label_Wood, user.Wood), (Components.Label_Silver, user.Silver), (Components.Label_Cash, user.Gold)]) SetText(label, value, true);
        Territory.Instance.GetUnitCount(_chosen.unitElem.Kind, out var held);
        SetText(Components.Label_Have, string.Format(Text("UI_BARRACK_CURRENT_COUNT_TROOP_FORMAT"), PublicUIMethod.ThousandSeparateString(held)));

        List<Requirement> needs = recipe == null ? [] : Needs(recipe, cost);
        _needs.SetData(needs, toStart: false);
        SetActive(Components.Label_Alarm, recipe == null);
        var (produces, gold) = (Produces, ImmediateGold(recipe, cost));
        SetActive(Components.Slider_Hire, !produces);
        SetActive(Components.TimeLeft, produces);
        SetText(Components.Label_GoldNumber, gold, true);
        SetText(Components.Label_ImmProduction, Text(_workType == WorkType.TIERUP ? "UI_BARRACK_TRAIN_TIER_UP_BY_CASH" : "UI_BARRACK_TRAIN_TROOP_BY_CASH"));
        SetText(Components.Label_Hire, Text(produces ? "UI_COMMON_WORK_SPEED_UP" : _workType == WorkType.TIERUP ? "UI_BARRACK_TRAIN_TIER_UP" : "UI_BARRACK_TRAIN_TROOP"));
        var can = recipe != null && _chosen.CanHire && !Upgrades;
        Grey(Components.Button_Hire, !produces && !(can && needs.TrueForAll(need => need.Met)));
        Grey(Components.Button_ImmHire, produces || !can || recipe!.Uses.Any(use => use.Held < use.Count * _count.Count));
        var raises = _workType == WorkType.TIERUP;
        SetActive(Components.Tab_Recruit_On, !raises);
        SetActive(Components.Tab_Recruit_Off, raises);
        SetActive(Components.Tab_TierUp_On, raises);
        SetActive(Components.Tab_TierUp_Off, !raises);
        UpdateTime();
    }

    static long ImmediateGold(TroopRecipe? recipe, RequireToProduce cost) =>
        recipe == null ? 0 : User.Instance.CalcNeedGoldFromMyAssets((long)cost.bread, (long)cost.wood, (long)cost.iron, (long)cost.silver, (long)cost.timeSec);

    void UpdateTime()
    {
        var work = Produces ? Work : null;
        var left = work == null ? (long)Cost.timeSec : work.Left;
        SetText(Components.Label_Time, PublicMethod.TimeToString(left));
        SetText(Components.Label_TimeLeft, PublicMethod.TimeToString(left));
        if (work != null) SetProgressBarValue(Components.Slider_Timeleft, work.Done);
    }

    /// <summary>The troops have been fetched.</summary>
    public void ProduceComplete() => ResetCount();

    // ---- orders

    void OnClick_Hire()
    {
        if (_chosen == null || _barrack == null || Upgrades) return;
        if (Produces)
        {
            var speed = UIFormManager.Instance.GetUIForm<AccelerationDlg>();
            if (speed?.SetPosIndex(_barrack.posIndex) == true) speed.Open();
            else PublicSoundMethod.PlayClickFail();
            return;
        }
        if (Order(immediate: false)) TellLesson(Components.Button_Hire);
    }

    void OnClick_ImmHire()
    {
        if (_chosen == null || _barrack == null || Upgrades || Produces) return;
        if (!User.Instance.IsEnoughGold(ImmediateGold(Recipe, Cost))) PublicUIMethod.WarningEnoughGold(true, ImmediateGold(Recipe, Cost));
        else Order(immediate: true);
    }

    bool Order(bool immediate)
    {
        if (PacketController.AlreadySend() || Recipe is not { } recipe || !Territory.Instance.CheckAreadyRegistWorkAndErrorMessage(_barrack!.idx)) return false;
        PublicSoundMethod.PlayBarrackTrainSound(recipe.Kind);
        PacketController.SetSend(0.5f, spinner: false);   // a double tap trains once
        var (count, plate) = ((int)_count.Count, _barrack.posIndex);
        this.Order(() => Territory.Instance.Send_GS_COMMAND_REQ_Train(recipe.Command, recipe.Kind, count, plate, immediate), immediate ? null : Close);
        return true;
    }
}
