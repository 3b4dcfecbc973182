using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What castle, embassy, shipyard and depot make besides their own work: each row is one order, for one of the three stocks or for another item.</summary>
public sealed class ItemMakingDlg : UIForm, IWorkDlg
{
    public enum Components
    {
        Button_Return, Button_Question, Label_titlebar_Making, Label_Description, Sheet_Acceleration, Label_SelectItem, Sheet_Need, TimeProgress, ProgressBar_Timeleft, Label_TimeLeft,
        Button_Acceleration, Label_Acceleration, Label_Time, Sprite_Clock, Button_Cancel, Label_Cancel, Button_ImmBuilt, Label_ImmBuilt, Label_GoldNum,
    }

    public enum Craft { License, Codex, Summon, RecoveryTool, HighResource }

    /// <param name="Help">Key of the text behind the question mark; without one there is none.</param>
    sealed record Menu(int Building, string Description, string Title, string Help = "", string HelpIcon = "", eCOMMAND_TYPE Command = eCOMMAND_TYPE.CRAFT_MATERIAL, eCOMMAND_TYPE Cancel = eCOMMAND_TYPE.ITEMMAKE_CANCEL_TYPE);

    static readonly Dictionary<Craft, Menu> _menus = new()
    {
        [Craft.License] = new(KIND_BUILD_CASTLE, "UI_CASTLE_DESC_CRAFT_CERTIFICATE", "UI_FORT_CRAFT_CERTIFICATE_TITLE"),
        [Craft.Codex] = new(KIND_BUILD_EMBASSY, "UI_EMBASSY_CRAFT_CODEX_DESC", "UI_EMBASSY_CRAFT_CODEX_TITLE", "UI_EMBASSY_CRAFT_CODEX_HELP", "icon_PirateCodex"),
        [Craft.Summon] = new(KIND_BUILD_EMBASSY, "UI_EMBASSY_SUMMON_DESC", "UI_EMBASSY_SUMMON_TITLE", "UI_EMBASSY_SUMMON_HELP", "item_MonsterSummon", eCOMMAND_TYPE.CRAFT_SUMMON, eCOMMAND_TYPE.CANCEL_CRAFT_SUMMON_TYPE),
        [Craft.RecoveryTool] = new(KIND_BUILD_SHIPYARD, "UI_SHIPYARD_CRAFT_BACKUP_TOOL_DESC", "UI_SHIPYARD_CRAFT_RECOVERYTOOL_TITLE", "UI_SHIPYARD_CRAFT_RECOVERYTOOL_HELP", "icon_BackUpTool"),
        [Craft.HighResource] = new(KIND_BUILD_DEPOT, "UI_DEPOT_DESC_CRAFT_HIGHRESOURCE", "UI_BUILDING_MENU_DEPOT_CRAFT_HIGHRESOURCE"),
    };

    const int Blueprint = 302011;   // has a dialog of its own
    const float Guard = 0.5f;

    enum State { Ready, Making, Other, Waiting }

    InfinityGrid _rows = null!, _needs = null!;
    Craft _craft;
    TerritoryBuilding? _building;
    ItemMakingInfo? _chosen;

    Menu Its => _menus[_craft];

    public override eGameEvent[] updateEventIDs => [eGameEvent.UserAssetsUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    /// <summary>With a work that takes its time the dialog is done; after one that was paid to end at once the next can be ordered.</summary>
    public void OnWork(WORK_INFO work, WorkChange change)
    {
        if (work.TARGET_IDX == _building?.idx && (change == WorkChange.Cancelled || change == WorkChange.Begun && work.COMPLETETIME > work.STARTTIME)) Close();
        else Refresh();
    }

    public static void Show(Craft craft)
    {
        if (UIFormManager.Instance.GetUIForm<ItemMakingDlg>() is not { } dialog) return;
        dialog._craft = craft;
        dialog.Open();
    }

    public override void BindUIControls()
    {
        BindControl<Components>();
        _rows = GetControl<InfinityGrid>(Components.Sheet_Acceleration);
        _rows.Init<ItemMakingItem>();
        _needs = GetControl<InfinityGrid>(Components.Sheet_Need);
        _needs.Init<RequirementRow>();
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            Close();
        });
        BindButton(Components.Button_Question, () =>
        {
            PublicSoundMethod.PlayClickCommon();
            PublicUIMethod.OpenHelpDlg(Text(Its.Title), Text(Its.Help), Its.HelpIcon);
        });
        BindButton(Components.Button_Acceleration, Click_CraftItems);
        BindButton(Components.Button_ImmBuilt, Click_Imm);
        BindButton(Components.Button_Cancel, Click_CancelCraft);
    }

    public override void Open()
    {
        _building = OrNull(TerritoryController.Instance)?.GetBuildingController_ByKind(Its.Building)?.BuildingData;
        base.Open();
        if (_building == null)
        {
            Close();
            return;
        }
        SetText(Components.Label_titlebar_Making, Text(Its.Title));
        SetText(Components.Label_Description, Text(Its.Description));
        SetActive(Components.Button_Question, Its.Help != "");
        List<ItemMakingInfo> rows = [.. Recipes().Where(row => row.Level <= PublicMethod.GetMaxBuildLevelFromServerAge())];
        _rows.SetData(rows);
        _chosen = null;
        if (rows.Count > 0) Choose(rows[Math.Max(0, First(rows))]);
        Refresh();
        Call(UpdateTime, 0.5f, 0.5f);
    }

    // ---- the recipes

    IEnumerable<ItemMakingInfo> Recipes()
    {
        var level = _building!.Level;
        if (_craft == Craft.Summon)
            return (TableCraftItem2Info.Instance.GetTargetMap(Its.Building) ?? []).Where(row => row.Value.rewardItems.Count > 0).Select(row => new ItemMakingInfo(
                row.Value.rewardItems[0].kind, (int)row.Value.rewardItems[0].num, row.Value.level, row.Key, row.Value.reqTimeSec, level) { Uses = row.Value.needItems.FirstOrDefault() });
        return (TableCraftItemInfo.Instance.GetTargetMap(Its.Building) ?? []).Where(row => row.Value.itemKind != Blueprint && !(_craft == Craft.Codex && row.Value.itemKind == CONST_SUMMON_KIND))
            .Select(row => new ItemMakingInfo(row.Value.itemKind, row.Value.itemAmount, row.Value.level, row.Key, row.Value.reqTimeSec, level)
            {
                Stock = (eRESOURCE_TYPE)row.Value.reqAssetType, Price = row.Value.reqAssetValue, CanHurry = row.Value.accelationValue > 0,
            });
    }

    /// <summary>What is being made; else the best that the building can make.</summary>
    int First(List<ItemMakingInfo> rows) => Now == State.Making ? rows.FindIndex(row => row.Kind == Work!.KIND && row.Amount == Work.COUNT)
        : _craft == Craft.HighResource ? rows.FindIndex(row => row.Open) : rows.FindLastIndex(row => row.Open);

    public void Choose(ItemMakingInfo row)
    {
        if (_chosen != null && _chosen != row) PublicSoundMethod.PlayClickCommon();
        _chosen = row;
        foreach (var info in _rows.DataList) ((ItemMakingInfo)info).IsChosen = info == row;
        _rows.RefreshRows();
        Refresh();
    }

    // ---- how things stand

    WORK_INFO? Work => _building == null ? null : Territory.Instance.GetWorkInfoByTargetIDX(_building.idx);

    State Now => Work is { } work ? work.COMMANDTYPE == (byte)Its.Command && work.KIND != Blueprint ? State.Making : State.Other
        : Territory.Instance.GetWorkRewardStandbyByCommandType(Its.Command, _building!.idx) != null || _craft == Craft.RecoveryTool && User.Instance.GetLaunchingCeremonyShip() != null ? State.Waiting : State.Ready;

    GameLogic.Resources.ASSET Needed => _chosen?.Stock switch
    {
        eRESOURCE_TYPE.eBREAD => new() { bread = _chosen.Price }, eRESOURCE_TYPE.eWOOD => new() { wood = _chosen.Price }, eRESOURCE_TYPE.eSILVERMINE => new() { silver = _chosen.Price }, _ => default,
    };

    bool HasStock => _chosen!.Price <= 0 || User.Instance.GetResource(_chosen.Stock) >= _chosen.Price;
    bool HasItem => _chosen!.Uses is not { } use || Inventory.Instance.GetItemNum(use.kind) >= use.num;
    long Gold => User.Instance.CalcNeedCraftItemGoldFromMyAssets(ResourceItems.Cover(Needed) ? default : Needed, _chosen!.Seconds);

    public override void Refresh()
    {
        if (!Visible || _building == null || _chosen is not { } row) return;
        var (now, summons) = (Now, _craft == Craft.Summon);
        SetText(Components.Label_SelectItem, Text(TableItemInfo.Instance.Get(row.Kind)?.itemName ?? ""));
        List<Requirement> needs = [];
        if (!row.Open) needs.Add(new($"icon_Building_{_building.kind:D2}", PublicUIMethod.GetSLevelAndName(row.Level, Text(TableBuildingInfo.Instance.Get(_building.kind)?.buildingName ?? "")), false));
        if (row.Price > 0) needs.Add(Requirement.Amount(row.Stock.GetSpriteName(), User.Instance.GetResource(row.Stock), row.Price, () => PurchaseResourceDlg.Open_NeedResources(row.Stock, Needed)));
        if (row.Uses is { } use) needs.Add(Requirement.Amount(TableItemInfo.Instance.Get(use.kind)?.itemIcon ?? "", Inventory.Instance.GetItemNum(use.kind), use.num));
        _needs.SetData(needs, toStart: false);

        var (making, hurries) = (now == State.Making, !summons && (now != State.Making || PublicUIMethod.canAccelerate(Work!.IDX)));
        SetActive(Components.TimeProgress, making);
        SetActive(Components.Button_Cancel, making);
        SetActive(Components.Button_Acceleration, !making || hurries);
        SetActive(Components.Button_ImmBuilt, !making && !summons && row.CanHurry);
        SetText(Components.Label_Cancel, Text(summons ? "UI_BUTTON_COMBINE_CANCEL" : "UI_BUTTON_CANCEL_WAR_SUPPLIES"));
        SetText(Components.Label_Acceleration, Text(making ? "UI_COMMON_WORK_SPEED_UP" : summons ? "UI_BUTTON_COMBINE" : "UI_FORGE_BUTTON_PRODUCE"));
        SetText(Components.Label_ImmBuilt, Text("UI_FORGE_BUTTON_PRODUCE_BY_CASH"));
        SetText(Components.Label_GoldNum, Gold, true);
        SetSpriteGray(Components.Button_Acceleration, !making && !(now == State.Ready && row.Open && HasItem && (HasStock || ResourceItems.Cover(Needed))));   // a tap tells what is missing
        SetSpriteGray(Components.Button_ImmBuilt, now != State.Ready || !row.Open);
        UpdateTime();
        Node.Get<Cell>()?.Lay();
    }

    void UpdateTime()
    {
        if (_chosen == null || _building == null) return;
        var work = Now == State.Making ? Work : null;
        var left = work == null ? _chosen.Seconds : work.Left;
        SetText(Components.Label_Time, PublicMethod.TimeToString(left));
        SetText(Components.Label_TimeLeft, PublicMethod.TimeToString(left));
        if (work != null) SetProgressBarValue(Components.ProgressBar_Timeleft, work.Done);
    }

    // ---- orders

    static void Refuse(string key)
    {
        PublicSoundMethod.PlayClickFail();
        PublicUIMethod.SetPopUpAlarmMsg(Text(key));
    }

    /// <summary>Tells why nothing can be made now.</summary>
    bool IsHindered()
    {
        if (Now != State.Ready) Refuse("ERROR_ALREADY_WORKING");
        else if (!_chosen!.Open) Refuse("UI_WORK_CONDITION_PRODUCT_ACCEL_03");
        else if (!HasItem) Refuse("ERROR_NOT_ENOUGH_ITEM");
        else return false;
        return true;
    }

    void Click_CraftItems()
    {
        if (_chosen == null || _building == null) return;
        if (Now == State.Making)
        {
            if (UIFormManager.Instance.GetUIForm<AccelerationDlg>() is { } speed && speed.SetPosIndex(_building.posIndex)) speed.Open();
            else PublicSoundMethod.PlayClickFail();
        }
        else if (IsHindered()) return;
        else if (HasStock) CraftItem(false);
        else if (!ResourceItems.Offer(Needed, false, () => { if (HasStock) CraftItem(false); }))
            Refuse(_chosen.Stock switch { eRESOURCE_TYPE.eBREAD => "ERROR_NOT_ENOUGH_FOOD", eRESOURCE_TYPE.eWOOD => "ERROR_NOT_ENOUGH_WOOD", _ => "ERROR_NOT_ENOUGH_SILVER" });
    }

    void Click_Imm()
    {
        if (_chosen == null || _building == null || IsHindered()) return;
        if (!User.Instance.IsEnoughGold(Gold)) PublicUIMethod.WarningEnoughGold(true, Gold);
        else if (HasStock || !ResourceItems.Offer(Needed, true, () => { if (User.Instance.IsEnoughGold(Gold)) CraftItem(true); })) CraftItem(true);
    }

    /// <summary>The answer closes the dialog.</summary>
    void CraftItem(bool immediate)
    {
        if (PacketController.AlreadySend() || !Territory.Instance.CheckAreadyRegistWorkAndErrorMessage(_building!.idx)) return;
        PacketController.SetSend(Guard, spinner: false);
        if (immediate) PublicSoundMethod.PlayBuyGold();
        else PublicSoundMethod.PlayForge();
        var (plate, kind, key) = (_building.posIndex, _building.kind, _chosen!.Key);
        this.Order(() => _craft == Craft.Summon ? Territory.Instance.Send_GS_COMMAND_REQ_CRAFT_SUMMON(plate, kind, key) : Territory.Instance.Send_GS_COMMAND_REQ_CRAFT_MATERIAL(plate, kind, key, immediate));
    }

    void Click_CancelCraft()
    {
        if (_building == null || Now != State.Making) return;
        PublicSoundMethod.PlayClickCommon();
        var (building, cancel) = (_building.idx, Its.Cancel);
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_CONFIRM_CHECK"), Text(_craft == Craft.Summon ? "UI_CANCEL_CONFIRM_CANCEL_MESSAGE_2" : "UI_CANCEL_CONFIRM_CANCEL_MESSAGE"), Text("UI_COMMON_CONFIRM_CHECK"),
            () => Territory.Instance.Send_GS_COMMAND_CANCEL_REQ(building, cancel), Text("UI_COMMON_CONFIRM_NO"));
    }
}
