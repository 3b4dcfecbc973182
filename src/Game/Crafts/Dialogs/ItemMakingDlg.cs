using static GaleHarbour.GameDefine;

namespace GaleHarbour;

/// <summary>What buildings make besides their own work: each row is one order, for stocks or for another item.</summary>
public sealed class ItemMakingDlg : UIForm
{
    public enum Components
    {
        Button_Return, Button_Question, Label_titlebar_Making, Label_Description, Sheet_Acceleration, Sprite_SelectItem, Label_SelectItem,
        Label_SelectAbout, Sheet_Need, TimeProgress, ProgressBar_Timeleft, Label_TimeLeft,
        Button_Acceleration, Label_Acceleration, Label_Time, Sprite_Clock, Button_Cancel, Label_Cancel, Button_ImmBuilt, Label_ImmBuilt,
        Label_GoldNum,
    }

    public enum Craft { License, Codex, Summon, RecoveryTool, HighResource, Blueprint, Hourglass }

    /// <param name="Help">Key of the text behind the question mark; without one there is none.</param>
    sealed record Menu(int Building, string Description, string Title, string Help = "", string HelpIcon = "")
    {
        public eCOMMAND_TYPE Order { get; init; } = eCOMMAND_TYPE.CRAFT_MATERIAL;
    }

    static readonly Dictionary<Craft, Menu> _menus = new()
    {
        [Craft.License] = new(KIND_BUILD_CASTLE, "UI_CASTLE_DESC_CRAFT_CERTIFICATE", "UI_FORT_CRAFT_CERTIFICATE_TITLE"),
        [Craft.Codex] = new(KIND_BUILD_EMBASSY, "UI_EMBASSY_CRAFT_CODEX_DESC", "UI_EMBASSY_CRAFT_CODEX_TITLE",
            "UI_EMBASSY_CRAFT_CODEX_HELP", "icon_PirateCodex"),
        [Craft.Summon] = new(KIND_BUILD_EMBASSY, "UI_EMBASSY_SUMMON_DESC", "UI_EMBASSY_SUMMON_TITLE", "UI_EMBASSY_SUMMON_HELP",
            "item_MonsterSummon") { Order = eCOMMAND_TYPE.CRAFT_SUMMON },
        [Craft.RecoveryTool] = new(KIND_BUILD_SHIPYARD, "UI_SHIPYARD_CRAFT_BACKUP_TOOL_DESC", "UI_SHIPYARD_CRAFT_RECOVERYTOOL_TITLE",
            "UI_SHIPYARD_CRAFT_RECOVERYTOOL_HELP", "icon_BackUpTool"),
        [Craft.HighResource] = new(KIND_BUILD_DEPOT, "UI_DEPOT_DESC_CRAFT_HIGHRESOURCE", "UI_BUILDING_MENU_DEPOT_CRAFT_HIGHRESOURCE"),
        [Craft.Blueprint] = new(KIND_BUILD_SHIPYARD, "UI_MAKE_BLUEPRINT_DESC", "UI_MAKE_BLUEPRINT_SUBTITLE"),
        [Craft.Hourglass] = new(KIND_BUILD_WORKSHOP, "UI_WORKSHOP_CRAFT_SPEED_UP_DESC", "UI_WORKSHOP_CRAFT_SPEED_UP_TITLE")
            { Order = eCOMMAND_TYPE.CRAFT_ITEM },
    };

    Rows<ItemMakingInfo> _rows = null!;
    Craft _craft;
    TerritoryBuilding? _building;

    Menu Its => _menus[_craft];
    bool Summons => _craft == Craft.Summon;
    ItemMakingInfo? Chosen => _rows.Chosen;
    public OrderDesk Desk { get; private set; } = null!;

    public override eGameEvent[] updateEventIDs => OrderDesk.Events;

    public static void Show(Craft craft)
    {
        if (UIFormManager.Instance.GetUIForm<ItemMakingDlg>() is not { } dialog) return;
        dialog._craft = craft;
        dialog.Open();
    }

    /// <summary>Whether a building makes that item.</summary>
    public static bool Makes(int kind) => _menus.Keys.Any(craft => Recipes(craft, 0).Any(row => row.Kind == kind));

    /// <summary>Leads to the building that makes an item; one that cannot yet is shown in the port.</summary>
    public static void GoTo(UIForm from, int kind)
    {
        var craft = _menus.Keys.First(craft => Recipes(craft, 0).Any(row => row.Kind == kind));
        if (TerritoryController.Instance?.GetBuildingController_ByKind(_menus[craft].Building) is not { BuildingData: { } data } building)
            return;
        from.IsPlayTweenOpenClose = ePlayTween.SkipTween;
        from.Close();
        if (data.status == TerritoryBuilding.Status.NORMAL
            && Recipes(craft, data.Level).Any(row => row.Kind == kind && row.Open)) Show(craft);
        else PublicUIMethod.MoveToTerritory(building.OnClick);
    }

    /// <summary>The player sees there what that building has made.</summary>
    public static bool IsOpenAt(long building) =>
        UIFormManager.Instance.FindUIForm<ItemMakingDlg>() is { Visible: true, Closing: false } dialog && dialog._building?.idx == building;

    /// <summary>Some recipes cannot be hurried.</summary>
    public static bool TakesItsTime(WORK_INFO work) => Territory.Instance.GetBuildInfoFromID(work.TARGET_IDX) is { } building
        && !(TableCraftItemInfo.Instance.GetTargetMap(building.i32BuildKind) ?? []).Values
            .Any(row => row.itemKind == work.KIND && row.accelationValue > 0);

    public override void BindUIControls()
    {
        _rows = BindList<ItemMakingItem, ItemMakingInfo>(Components.Sheet_Acceleration, _ => Refresh());
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Question, () => PublicUIMethod.OpenHelpDlg(Text(Its.Title), Text(Its.Help), Its.HelpIcon));
        Desk = new(this)
        {
            Order = Components.Button_Acceleration, OrderText = Components.Label_Acceleration, Time = Components.Label_Time,
            Now = Components.Button_ImmBuilt, Gold = Components.Label_GoldNum, Needs = Components.Sheet_Need,
            Running = Components.TimeProgress, Bar = Components.ProgressBar_Timeleft, Left = Components.Label_TimeLeft,
            Makes = [eCOMMAND_TYPE.CRAFT_MATERIAL, eCOMMAND_TYPE.CRAFT_SUMMON, eCOMMAND_TYPE.CRAFT_ITEM],
            IsMine = work => work.COMMANDTYPE == (byte)Its.Order
                && (work.KIND == SHIP_TIERUP_BLUEPRINT_KIND) == (_craft == Craft.Blueprint),
            Target = () => _building?.idx ?? 0,
            Price = () => Chosen?.Price,
            Conditions = Conditions,
            Send = Send,
            Sound = () =>
            {
                if (_craft == Craft.Hourglass) PublicSoundMethod.PlayWorkshop();
                else PublicSoundMethod.PlayForge();
            },
            Stays = () => true,
        };
        BindButton(Components.Button_Cancel, Desk.CallOff);
    }

    public override void Open()
    {
        _building = TerritoryController.Instance?.GetBuildingController_ByKind(Its.Building)?.BuildingData;
        base.Open();
        if (_building == null)
        {
            Close();
            return;
        }
        SetText(Components.Label_titlebar_Making, Text(Its.Title));
        SetText(Components.Label_Description, Text(Its.Description));
        SetActive(Components.Button_Question, Its.Help != "");
        List<ItemMakingInfo> rows = [.. Recipes(_craft, _building.Level)
            .Where(row => row.Level <= PublicMethod.GetMaxBuildLevelFromServerAge())];
        _rows.SetData(rows);
        if (rows.Count > 0) _rows.Choose(rows[Math.Max(0, First(rows))]);
        Refresh();
    }

    // ---- the recipes

    /// <param name="level">Of the building.</param>
    static IEnumerable<ItemMakingInfo> Recipes(Craft craft, int level)
    {
        var building = _menus[craft].Building;
        return craft switch
        {
            Craft.Summon => (TableCraftItem2Info.Instance.GetTargetMap(building) ?? []).Where(row => row.Value.rewardItems.Count > 0)
                .Select(row => new ItemMakingInfo(row.Value.rewardItems[0].kind, (int)row.Value.rewardItems[0].num,
                    row.Value.level, row.Key,
                    OrderPrice.OfSummons(row.Value), level)),
            Craft.Hourglass => TableBlacksmithInfo.Instance.Keys.Cast<int>().Order().Select(key => TableBlacksmithInfo.Instance.Get(key)!)
                .Select(row => new ItemMakingInfo(row.itemKind, row.itemAmount, row.level, row.level, OrderPrice.OfHourglass(row), level)),
            _ => (TableCraftItemInfo.Instance.GetTargetMap(building) ?? []).Where(row => IsMadeThere(craft, row.Value.itemKind))
                .Select(row => new ItemMakingInfo(row.Value.itemKind, row.Value.itemAmount, row.Value.level, row.Key,
                    OrderPrice.OfCraft(row.Value), level) { CanHurry = row.Value.accelationValue > 0 }),
        };
    }

    /// <summary>Two crafts of a building share its recipes.</summary>
    static bool IsMadeThere(Craft craft, int item) => item switch
    {
        SHIP_TIERUP_BLUEPRINT_KIND => craft == Craft.Blueprint,
        CONST_SUMMON_KIND => craft != Craft.Codex,
        _ => craft != Craft.Blueprint,
    };

    /// <summary>What is being made; else the best that the building can make.</summary>
    int First(List<ItemMakingInfo> rows) =>
        Desk.IsMaking
            ? rows.FindIndex(row => _craft == Craft.Hourglass ? row.Key == Work!.KIND : row.Kind == Work!.KIND && row.Amount == Work.COUNT)
        : _craft == Craft.HighResource ? rows.FindIndex(row => row.Open) : rows.FindLastIndex(row => row.Open);

    // ---- how things stand

    WORK_INFO? Work => _building == null ? null : Territory.Instance.Works.GetWorkInfoByTargetIDX(_building.idx);

    public override void Refresh()
    {
        if (!Visible || _building == null || Chosen is not { } row) return;
        var making = Desk.IsMaking;
        var item = TableItemInfo.Instance.Get(row.Kind);
        SetSprite(Components.Sprite_SelectItem, item?.itemIcon ?? "");
        SetText(Components.Label_SelectItem, $"{Text(item?.itemName)} × {row.Amount:N0}");
        SetText(Components.Label_SelectAbout, Text(item?.itemInstruction));
        SetText(Components.Label_Cancel, Text(Summons ? "UI_BUTTON_COMBINE_CANCEL" : "UI_BUTTON_CANCEL_WAR_SUPPLIES"));
        SetText(Components.Label_ImmBuilt, Text("UI_FORGE_BUTTON_PRODUCE_BY_CASH"));
        SetActive(Components.Button_Cancel, making);
        SetActive(Components.Button_Acceleration, !making || PublicUIMethod.canAccelerate(Work!.IDX));
        SetActive(Components.Button_ImmBuilt, !making && !Summons && row.CanHurry);
        Desk.Verb = Summons ? "UI_BUTTON_COMBINE" : "UI_FORGE_BUTTON_PRODUCE";
        Desk.Refresh();
    }

    /// <summary>Also that something else is made there; that the house is being raised the desk tells by itself.</summary>
    IEnumerable<Requirement> Conditions()
    {
        if (!Desk.IsMaking && Work is { COMMANDTYPE: not (byte)eCOMMAND_TYPE.EXTEND_TYPE } other)
            yield return new("hammer", Text("ERROR_ALREADY_WORKING"), false,
                PublicUIMethod.canAccelerate(other.IDX) ? () => AccelerationDlg.Show(other) : null);
        if (!Chosen!.Open) yield return Requirement.Building(_building!.kind, Chosen.Level);
    }

    bool Send(bool now)
    {
        var (port, plate, kind, key) = (Territory.Instance, _building!.posIndex, _building.kind, Chosen!.Key);
        return _craft switch
        {
            Craft.Summon => port.Send_GS_COMMAND_REQ_CRAFT_SUMMON(plate, kind, key),
            Craft.Hourglass => port.Send_GS_COMMAND_REQ_CRAFT_TIME_ACCELERATOR(plate, key),
            _ => port.Send_GS_COMMAND_REQ_CRAFT_MATERIAL(plate, kind, key, now),
        };
    }
}
