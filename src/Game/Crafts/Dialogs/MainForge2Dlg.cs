using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>The order book of both forges: one makes the troops' weapons, the other the ships' cannons.</summary>
public sealed class MainForge2Dlg : UIForm
{
    public enum Components
    {
        Button_Return, Label_Name, Label_Have, Label_Description, Grid_Tier,
        Slider_Hire, Input_Recruit, Button_ImmProduction, Label_ImmProduction, Label_GoldNumber, Sprite_Gold, Button_Production,
        Label_Production, Label_Time, Sprite_Clock, Label_Alarm,
        Button_Sprite_Minus, Button_Sprite_Plus, Sprite_Item, Sheet_Requirement, Slider_Timeleft, Label_TimeLeft, Button_DetailInfo,
        Label_EventCheck, Label_Event_ImmUpgrade, Sprite_Event_ImmUpgrade,
        TimeLeft, Count, Label_Title,
    }

    public enum ForgeType { Weapon, Cannon }

    CountChooser _count = null!;
    Rows<Forge2GridItemInfo> _items = null!;
    TerritoryBuilding? _forge;
    NrBuildingDataInfo? _level;
    int _wanted;
    long _lack;

    public ForgeType eForge { get; private set; }
    Forge2GridItemInfo? Chosen => _items.Chosen;
    public OrderDesk Desk { get; private set; } = null!;

    public override eGameEvent[] updateEventIDs => OrderDesk.Events;

    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (changes.ContainsKey(eGameEvent.ChangeEquipPreset)) ResetCount();   // what the lord wears makes the forge hold more
        else Refresh();
    }

    public override void BindUIControls()
    {
        _items = BindList<Forge2GridItem, Forge2GridItemInfo>(Components.Grid_Tier, ShowChosen);
        _count = new(this, Components.Slider_Hire, Components.Button_Sprite_Minus, Components.Button_Sprite_Plus,
            Components.Input_Recruit, Refresh);
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_DetailInfo, () => { if (Chosen != null) ForgeDetailDlg.OpenForgeDetailDlg(eForge, Chosen.Tier); });
        Desk = new(this)
        {
            Order = Components.Button_Production, OrderText = Components.Label_Production, Verb = "UI_FORGE_BUTTON_PRODUCE",
            Time = Components.Label_Time,
            Now = Components.Button_ImmProduction, Gold = Components.Label_GoldNumber, Needs = Components.Sheet_Requirement,
            Busy = Components.Label_Alarm,
            Running = Components.TimeLeft, Bar = Components.Slider_Timeleft, Left = Components.Label_TimeLeft,
            Makes = [eCOMMAND_TYPE.FORGE_TYPE, eCOMMAND_TYPE.CANNON_TYPE],
            Target = () => _forge?.idx ?? 0,
            Price = () => Chosen == null ? null : OrderPrice.OfArms(Chosen.Item, _count.Count, Buyer.Me),
            Conditions = Conditions,
            Send = now => Territory.Instance.Send_GS_COMMAND_REQ_Forge(_forges[eForge].Command, Chosen!.Item.itemKind, (int)_count.Count,
                _forge!.posIndex, now),
            Sound = () => PublicSoundMethod.PlayForge(),
            Stays = () => true,
            Done = ResetCount,
            Ticks = () => ArmsEvent.Show(this, eForge == ForgeType.Weapon ? KIND_BUILD_FORGE : 0,
                Components.Label_EventCheck, Components.Sprite_Event_ImmUpgrade, Components.Label_Event_ImmUpgrade),
        };
    }

    // ---- opening

    public static void Show(ForgeType type, int itemKind = 0, long lack = 0)
    {
        if (UIFormManager.Instance.OpenUIForm<MainForge2Dlg>() is not { } dialog) return;
        dialog._lack = lack;
        dialog.SetSelectItemKind(itemKind);
        dialog.Setting_ForItem(type);
    }

    public static ForgeType TypeOf(NrItemDataInfo arms) =>
        arms.itemUseType < (int)eITEM_USE_TYPE.FORGE_CANNON ? ForgeType.Weapon : ForgeType.Cannon;

    /// <summary>
    /// Leads from a dialog where arms are missing to the forge that makes them, from the sea by way of the port. One that is closed or at
    /// work is shown there.
    /// </summary>
    public static void GoTo(UIForm from, int itemKind, long lack = 0)
    {
        var item = TableItemInfo.Instance.Get(itemKind);
        var arms = item?.IsForgeItem() == true;
        var type = arms ? TypeOf(item!) : ForgeType.Cannon;
        if (TerritoryController.Instance?.GetBuildingController_ByKind(_forges[type].Building) is not { BuildingData: { } building } forge)
            return;
        Leave(from);
        if (GameMain.IsTerritoryStage) Enter();
        else PublicUIMethod.MoveToTerritory(Enter);

        void Enter()
        {
            if (building.status == TerritoryBuilding.Status.NORMAL && arms && forge.Focus(onlymove: true)) Show(type, itemKind, lack);
            else PublicUIMethod.MoveToTerritory(forge.OnClick);
        }
    }

    static void Leave(UIForm form)
    {
        form.IsPlayTweenOpenClose = ePlayTween.SkipTween;
        form.Close();
    }

    // ---- the items

    sealed record Forge(int Building, int FirstItem, int Tiers, eCOMMAND_TYPE Command);

    static readonly Dictionary<ForgeType, Forge> _forges = new()
    {
        [ForgeType.Weapon] = new(KIND_BUILD_FORGE, 31000, 12, eCOMMAND_TYPE.FORGE_TYPE),
        [ForgeType.Cannon] = new(KIND_BUILD_BOOMHOUSE, 32000, 11, eCOMMAND_TYPE.CANNON_TYPE),
    };

    static IEnumerable<NrItemDataInfo> All(ForgeType type) => Enumerable.Range(1, _forges[type].Tiers)
        .Select(tier => TableItemInfo.Instance.Get(_forges[type].FirstItem, tier)).OfType<NrItemDataInfo>();

    static bool IsMade(NrItemDataInfo arms) => arms.ForgeLevel <= PublicMethod.GetMaxBuildLevelFromServerAge();

    /// <summary>What a forge can ever make in this server's age, by tier.</summary>
    public static List<NrItemDataInfo> Items(ForgeType type) => [.. All(type).Where(IsMade)];

    /// <summary>What has a place in the store: also what nobody makes any more.</summary>
    public static List<NrItemDataInfo> Stored(ForgeType type) => [.. All(type).Where(IsStored)];
    public static bool IsStored(NrItemDataInfo arms) => IsMade(arms) || Inventory.Instance.GetItemKindNum(arms.itemKind) > 0;

    /// <summary>The item at which the dialog opens; else it is the best one that can be made.</summary>
    public void SetSelectItemKind(int itemKind) => _wanted = itemKind;

    public void Setting_ForItem(ForgeType type)
    {
        eForge = type;
        _forge = TerritoryController.Instance?.GetBuildingController_ByKind(_forges[type].Building)?.BuildingData;
        _level = _forge == null ? null : TableBuildingInfo.Instance.Get(_forge.kind, _forge.Level, _forge.SubLevel);
        if (_level == null)
        {
            Close();
            return;
        }
        SetText(Components.Label_Title, Text(_level.buildingName));
        List<Forge2GridItemInfo> rows =
            [.. Items(type).Select(item => new Forge2GridItemInfo(item, type,
                PublicUIMethod.GetLockString(_level.TopTier >= item.ArmsTier, item.ForgeLevel, Researched(item))))];
        _items.SetData(rows);
        if (rows.Count == 0) return;
        var first = rows.FindIndex(row => row.Item.itemKind == _wanted);
        if (first < 0) first = Math.Max(0, rows.FindLastIndex(row => row.CanMake));
        _items.Choose(rows[first]);
        _items.JumpOnTarget(rows[first], center: true);
    }

    static bool Researched(NrItemDataInfo item) =>
        User.Instance.rsSkillTree.GetNode(item.skillkind) is { } node ? node.Level >= item.skilllevel : item.skillkind < 1;

    void ShowChosen(Forge2GridItemInfo row)
    {
        SetSprite(Components.Sprite_Item, row.Picture);
        SetSpriteGray(Components.Sprite_Item, !row.CanMake);
        SetText(Components.Label_Name, Text(row.Item.itemName));
        SetText(Components.Label_Description, Text(row.Item.itemInstruction));
        ResetCount();
    }

    /// <summary>Starts at what another dialog lacks, else at the most that the forge takes in one order.</summary>
    void ResetCount()
    {
        if (Chosen == null || _level == null) return;
        var most = BuffAssistant.CalcToProduceWeaponCapacity(Chosen.Item.itemUseType, (long)_level.Batch);
        _count.Set(_lack > 0 ? Math.Min(_lack, most) : most, most);
        _lack = 0;
        Refresh();
    }

    // ---- what it takes

    IEnumerable<Requirement> Conditions()
    {
        var (row, arms) = (Chosen!, Chosen!.Item);
        if (_level!.TopTier < row.Tier)
        {
            var opens = TableBuildingInfo.Instance.Get(_level.buildingKind)?.listLevelData.Find(level => level.TopTier >= row.Tier)
                ?.buildingLevel ?? 1;
            yield return Requirement.Building(_level.buildingKind, opens);
        }
        if (!Researched(arms)) yield return Requirement.Research(arms.skillkind, arms.skilllevel, TryToGotoResearch);
    }

    /// <summary>The royal society studies arms only when the forge is large enough.</summary>
    void TryToGotoResearch()
    {
        if (Chosen == null
            || TerritoryController.Instance?.GetBuildingController_ByKind(KIND_BUILD_ROYALSOCIETY) is not { BuildingData: { } building } society) return;
        var research = Chosen.Item.skillkind;
        Leave(this);
        if (building.status is not (TerritoryBuilding.Status.NORMAL or TerritoryBuilding.Status.WORKING)) PublicUIMethod.MoveToTerritory(society.OnClick);
        else if (TableBuildingInfo.Instance.Get(building.kind, building.Level, 0)?.OpensAt(eForge == ForgeType.Weapon ? 1
            : 2) > _forge!.Level)
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_ROYALSOCIETY_UNLOCK_CATEGORY"));
        else if (society.Focus(onlymove: true)) MainRoyalTreeDlg.GoTo(research);
    }

    // ---- how it looks

    public override void Refresh()
    {
        if (!Visible || Chosen == null || _forge == null) return;
        if (_forge.GetCurrentBuildingInfo() is { } now && now != _level)   // the forge has grown meanwhile
        {
            Setting_ForItem(eForge);
            return;
        }
        SetText(Components.Label_Have,
            string.Format(Text("UI_FORGE_CURRENT_ITEM_COUNT"), $"{Buyer.Me.Items(Chosen.Item.itemKind):N0}"));
        SetText(Components.Label_ImmProduction, Text("UI_FORGE_BUTTON_PRODUCE_BY_CASH"));
        SetActive(Components.Count, !Desk.IsMaking);
        Desk.Refresh();
    }
}
