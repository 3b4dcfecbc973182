using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The shipyard's order book: which ship to build, what she costs, and how far the one on the slip is.</summary>
public sealed class MainShipyardDlg : UIForm, IWorkDlg
{
    public enum Components
    {
        Button_ResourceBread, Button_ResourceWood, Button_ResourceSilver, Button_Gold, Sprite_Goldbox, Sprite_Gold, Button_Built, Button_ImmBuilt, Button_Return, Button_DetailInfo, Sprite_BuiltBack, Sprite_ImmBuiltBack,
        GridItem_Ship, Grid_Ship, Sheet_Requirement, Label_Need, Label_Alarm, Label_Bread, Label_Wood, Label_Silver, Label_Name, Label_Own, Label_Description, Label_Built, Label_ImmBuilt, Label_BuiltTime, Label_GoldNum, DetailInfo,
        Sprite_Clock, Slider_Timeleft, Label_TimeLeft, Button_BuiltBack, Button_ImmBuiltBack, Label_Cash, Sprite_Ship, TimeLeft,
    }

    const int ShipType = 2;

    InfinityGrid _ships = null!, _needs = null!;
    GridItem_ShipInfo? _chosen;
    TerritoryBuilding? _yard;
    NrBuildingDataInfo? _level;

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated, eGameEvent.BuildingDataUpdated, eGameEvent.ChangeEquipPreset];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();
    public void OnWork(WORK_INFO work, WorkChange change) => Refresh();

    public override void BindUIControls()
    {
        BindControl<Components>();
        _ships = GetControl<InfinityGrid>(Components.Grid_Ship);
        _ships.Init<GridItem_ShipForSale>();
        _needs = GetControl<InfinityGrid>(Components.Sheet_Requirement);
        _needs.Init<RequirementRow>();
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Return);
        BindButton(Components.Button_Built, MakeShip);
        BindButton(Components.Button_ImmBuilt, Click_Imm);
        PurchaseResourceDlg.BindStocks(this, Components.Button_ResourceBread, Components.Button_ResourceWood, Components.Button_ResourceSilver, () => Needed);
    }

    public override void Open()
    {
        _yard = OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(KIND_BUILD_SHIPYARD)?.BuildingData;
        _level = _yard == null ? null : TableBuildingInfo.Instance.Get(_yard.kind, _yard.Level, _yard.SubLevel);
        base.Open();
        if (_level == null)
        {
            Close();
            return;
        }
        Fill();
        Call(UpdateTime, 0.5f, 0.5f);
    }

    // ---- the ships

    /// <summary>The yard's level that first builds ships of that kind.</summary>
    public static int CalcBuildingLevelToProduceShip(int kind) =>
        kind == 1 ? 1 : TableBuildingInfo.Instance.Get(KIND_BUILD_SHIPYARD)?.listLevelData.Find(row => row.value[0] >= kind)?.buildingLevel ?? 1;

    bool Researched(NrShipDataInfo ship) => ship.unlockSkill.kind == 0 || User.Instance.rsSkillTree.GetNode((int)ship.unlockSkill.kind)?.Level >= ship.unlockSkill.count;
    bool CanBuild(NrShipDataInfo ship) => ship.shipKind <= _level!.value[0] && Researched(ship);

    /// <summary>All kinds that yards of this server's age can build; the best that is open now is chosen.</summary>
    void Fill()
    {
        var last = PublicMethod.GetMaxBuildLevelFromServerAge();
        List<GridItem_ShipInfo> rows = [.. TableShipInfo.Instance.Keys.Cast<int>().Select(kind => TableShipInfo.Instance.Get(kind, 1)).OfType<NrShipDataInfo>()
            .Where(ship => ship.shipType == ShipType && !ship.IsUniqueShip() && ship.shipKind <= TableConstData.Instance.CONST_BUILD_SHIP_MAX_TIER && CalcBuildingLevelToProduceShip(ship.shipKind) <= last)
            .Select(ship => new GridItem_ShipInfo(ship, CanBuild(ship)))];
        _ships.SetData(rows);
        if (rows.Count == 0) return;
        var best = Math.Max(0, rows.FindLastIndex(row => row.enableShip));
        Choose(rows[best]);
        _ships.JumpOnTarget(best, center: true);
    }

    public void Choose(GridItem_ShipInfo row)
    {
        if (_chosen != null && _chosen != row) PublicSoundMethod.PlayClickCommon();
        _chosen = row;
        foreach (var info in _ships.DataList) ((GridItem_ShipInfo)info).IsChosen = info == row;
        _ships.RefreshRows();
        SetSprite(Components.Sprite_Ship, row.Ship.shipIconName);
        SetSpriteGray(Components.Sprite_Ship, !row.enableShip);
        SetText(Components.Label_Name, Text(row.Ship.strName));
        SetText(Components.Label_Description, Text(row.Ship.explain));
        Refresh();
    }

    // ---- what it takes

    /// <summary>A better yard is cheaper and faster.</summary>
    RequireToProduce Cost
    {
        get
        {
            if (_chosen?.Ship is not { } ship || _level == null) return default;
            long Less(long cost) => cost - (long)MathF.Ceiling(_level.value[1] * 0.0001f * cost);
            var cost = new RequireToProduce
            {
                bread = Less(ship.breadCost), wood = Less(ship.woodCost), silver = Less(ship.silverCost), timeSec = ship.makeTime - (long)(ship.makeTime * (_level.value[2] * 0.0001f)),
            };
            BuffAssistant.CalcToProduceShip(ref cost);
            return cost;
        }
    }

    GameLogic.Resources.ASSET Needed => Cost is var cost ? new() { bread = (long)cost.bread, wood = (long)cost.wood, silver = (long)cost.silver } : default;
    IEnumerable<KindSet> Parts => _chosen == null ? [] : _chosen.Ship.needItemCannon.Concat(_chosen.Ship.needItemNormal);
    static long Held(KindSet part) => Inventory.Instance.GetItemKindNum((int)part.kind);
    WORK_INFO? Work => _yard == null ? null : Territory.Instance.GetWorkInfoByTargetIDX(_yard.idx);
    /// <summary>A ship is on the slip.</summary>
    bool Builds => Work is { COMMANDTYPE: (byte)eCOMMAND_TYPE.SHIP_TYPE };
    static bool IsFull => User.Instance._dicShipInfo.Values.Count(ship => !ship.IsUniqueShip) >= User.Instance.MaxOwnerbleShipCount();

    List<Requirement> Needs(RequireToProduce cost)
    {
        var (user, ship) = (User.Instance, _chosen!.Ship);
        List<Requirement> needs = [];
        if (_level!.value[0] < ship.shipKind)
            needs.Add(new($"icon_Building_{KIND_BUILD_SHIPYARD:D2}", PublicUIMethod.GetSLevelAndName(CalcBuildingLevelToProduceShip(ship.shipKind), Text(_level.buildingName)), false, () => GoTo(KIND_BUILD_SHIPYARD)));
        if (!Researched(ship)) needs.Add(new("icon_Reserch", Text(TableRoyalSocietyUIInfo.Instance.Get((int)ship.unlockSkill.kind)?._name ?? ""), false, () => MainRoyalTreeDlg.GoTo((int)ship.unlockSkill.kind)));
        if (IsFull) needs.Add(new($"icon_Building_{KIND_BUILD_DOCK:D2}", string.Format(Text("UI_DOCK_SHIP_NUM_DESC1"), Territory.Instance.GetBuildLevelFromKind(KIND_BUILD_DOCK), user.MaxOwnerbleShipCount()), false, () => GoTo(KIND_BUILD_DOCK)));
        foreach (var (resource, need) in ((eRESOURCE_TYPE, double)[])[(eRESOURCE_TYPE.eBREAD, cost.bread), (eRESOURCE_TYPE.eWOOD, cost.wood), (eRESOURCE_TYPE.eSILVERMINE, cost.silver)])
            if (need > 0) needs.Add(Requirement.Amount(resource.GetSpriteName(), user.GetResource(resource), (long)need, () => PurchaseResourceDlg.Open_NeedResources(resource, Needed)));
        foreach (var part in Parts)
            if (TableItemInfo.Instance.Get((int)part.kind) is { } item) needs.Add(Requirement.Amount(item.itemIcon, Held(part), part.count, () => MainForge2Dlg.GoTo(this, (int)part.kind)));
        return needs;
    }

    /// <summary>Shows the building where something is missing.</summary>
    void GoTo(int kind)
    {
        if (OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(kind) is not { } building) return;
        Close();
        building.OnClick();
    }

    public override void Refresh()
    {
        if (!Visible || _chosen == null || _yard == null) return;
        var (user, cost, builds) = (User.Instance, Cost, Builds);
        foreach (var (label, value) in ((Components, long)[])[(Components.Label_Bread, user.Bread), (Components.Label_Wood, user.Wood), (Components.Label_Silver, user.Silver), (Components.Label_Cash, user.Gold)]) SetText(label, value, true);
        SetText(Components.Label_Own, string.Format(Text("UI_BARRACK_CURRENT_COUNT_TROOP_FORMAT"), user.GetShipCountFromShipKind(_chosen.Ship.shipKind)));
        var needs = Needs(cost);
        _needs.SetData(needs, toStart: false);

        var busy = Work != null && !builds || Territory.Instance.GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE.CRAFT_MATERIAL, _yard.idx) != null;
        SetActive(Components.Label_Alarm, busy);
        SetActive(Components.TimeLeft, builds);
        SetText(Components.Label_Built, Text(builds ? "UI_COMMON_WORK_SPEED_UP" : "UI_SHIPYARD_BUTTON_SHIPBUILDING"));
        SetText(Components.Label_GoldNum, Gold(cost), true);
        var can = _chosen.enableShip && !busy && !IsFull && Parts.All(part => Held(part) >= part.count);
        Grey(Components.Button_Built, !builds && !(can && (needs.TrueForAll(need => need.Met) || ResourceItems.Cover(Needed))));
        Grey(Components.Button_ImmBuilt, builds || !can);
        UpdateTime();
    }

    long Gold(RequireToProduce cost) => ResourceItems.Cover(Needed) ? User.Instance.CalcNeedGoldFromMyAssets(0, 0, 0, 0, (long)cost.timeSec) : User.Instance.CalcNeedGoldFromMyAssets(Needed, (long)cost.timeSec);

    void UpdateTime()
    {
        var work = Builds ? Work : null;
        var left = work == null ? (long)Cost.timeSec : work.Left;
        SetText(Components.Label_BuiltTime, PublicMethod.TimeToString(left));
        SetText(Components.Label_TimeLeft, PublicMethod.TimeToString(left));
        if (work != null) SetProgressBarValue(Components.Slider_Timeleft, work.Done);
    }

    // ---- orders

    void MakeShip()
    {
        if (_chosen == null || _yard == null) return;
        if (Builds)
        {
            var speed = UIFormManager.Instance.GetUIForm<AccelerationDlg>();
            if (speed?.SetPosIndex(_yard.posIndex) == true) speed.Open();
            else PublicSoundMethod.PlayClickFail();
            return;
        }
        var need = Needed;
        var rich = User.Instance.IsEnoughBread(need.bread) && User.Instance.IsEnoughWood(need.wood) && User.Instance.IsEnoughSilver(need.silver);
        if (!rich)
        {
            if (!ResourceItems.Offer(need, false, MakeShip)) PublicSoundMethod.PlayClickFail();
            return;
        }
        if (!Territory.Instance.CheckAreadyRegistWorkAndErrorMessage(_yard.idx)) return;
        TellLesson(Components.Button_Built);
        PublicSoundMethod.PlayShipMakeOrRepair();
        this.CloseWith(() => Order(false));
    }

    void Click_Imm()
    {
        if (_chosen == null || _yard == null || Builds) return;
        var gold = Gold(Cost);
        if (!User.Instance.IsEnoughGold(gold))
        {
            PublicUIMethod.WarningEnoughGold(true, gold);
            return;
        }
        PublicSoundMethod.PlayBuyGold();
        this.CloseWith(() => Order(true));
    }

    bool Order(bool immediate) => Territory.Instance.Send_GS_COMMAND_REQ_Train(eCOMMAND_TYPE.SHIP_TYPE, _chosen!.Ship.shipKind, 1, _yard!.posIndex, immediate);
}
