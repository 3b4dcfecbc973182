namespace GaleHarbour;

/// <summary>One work that is under way, or a worker who has none.</summary>
public sealed class WorkStatus(WORK_INFO? work, string icon, string title) : InfinityGridItemInfo
{
    public readonly WORK_INFO? Work = work;
    public readonly string Icon = icon, Title = title;

    static string Item(int kind) => Text(TableItemInfo.Instance.Get(kind)?.itemName);
    static string Ship(long id) => User.Instance.GetShipFromShipID(id)?.GetShipName() ?? "";

    /// <summary>How each sort of work is shown: icon, the text's key, and what stands in it.</summary>
    static readonly Dictionary<eCOMMAND_TYPE, (string Icon, string Key, Func<WORK_INFO, object[]> Values)> _looks = new()
    {
        [eCOMMAND_TYPE.BUILD_TYPE] = ("button_worker1", "UI_WORK_CONDITION_CONSTRUCT", w => [w.Value[0], Text(TableBuildingInfo.Instance.Get(w.KIND)?.buildingName)]),
        [eCOMMAND_TYPE.EXTEND_TYPE] = ("icon_upgrade", "UI_WORK_CONDITION_UPGRADE", w => [w.Value[0], Text(TableBuildingInfo.Instance.Get(w.KIND)?.buildingName)]),
        [eCOMMAND_TYPE.ROYALSOCIETY_SKILL_TYPE] = ("icon_Reserch", "UI_WORK_CONDITION_RESEARCH", w => [w.COUNT, Text(TableRoyalSocietyUIInfo.Instance.Get(w.KIND)?._name)]),
        [eCOMMAND_TYPE.ARMY_TYPE] = ("icon_Hire", "UI_WORK_CONDITION_TRAIN", w => [Text(TableBarrackInfo.Instance.Get(w.KIND)?.Name), w.COUNT]),
        [eCOMMAND_TYPE.ARMY_TIERUP_TYPE] = ("icon_Hire", "UI_WORK_CONDITION_TRAIN", w => [Text(TableBarrackInfo.Instance.Get(w.KIND)?.Name), w.COUNT]),
        [eCOMMAND_TYPE.SHIP_TYPE] = ("icon_ShipBuild", "UI_WORK_CONDITION_SHIPBUILDING", w => [Text(TableShipInfo.Instance.Get(w.KIND, 1)?.strName)]),
        [eCOMMAND_TYPE.FORGE_TYPE] = ("icon_MakeWeapon", "UI_WORK_CONDITION_PRODUCT", w => [Item(w.KIND), w.COUNT]),
        [eCOMMAND_TYPE.CANNON_TYPE] = ("icon_MakeWeapon", "UI_WORK_CONDITION_PRODUCT", w => [Item(w.KIND), w.COUNT]),
        [eCOMMAND_TYPE.CRAFT_MATERIAL] = ("icon_Workshop", "UI_WORK_CONDITION_PRODUCT", w => [Item(w.KIND), w.COUNT]),
        [eCOMMAND_TYPE.CRAFT_SUMMON] = ("icon_Workshop", "UI_WORK_CONDITION_PRODUCT", w => [Item(w.KIND), w.COUNT]),
        [eCOMMAND_TYPE.CRAFT_ITEM] = ("icon_WorkshopSpeedUp", "{0}", w => [Item(w.KIND)]),
        [eCOMMAND_TYPE.CRAFT_EQUIPMENT] = ("icon_Workshop", "{0}", w => [Item(w.KIND)]),
        [eCOMMAND_TYPE.HOSPITAL_TREATMENT_TYPE] = ("icon_Cure", "UI_WORK_CONDITION_CUER", _ => []),
        [eCOMMAND_TYPE.SHIP_UPGRADE] = ("icon_ShipUpgrade", "UI_WORK_CONDITION_SHIPUPGRADE", w => [Ship(w.SHIP_ID)]),
        [eCOMMAND_TYPE.SHIP_LEVELUP_TYPE] = ("icon_UniqueShipLevelUP", "UI_WORK_CONDITION_SHIPUPGRADE", w => [Ship(w.SHIP_ID)]),
        [eCOMMAND_TYPE.SHIP_REPAIR_TYPE] = ("icon_Repair", "{0}", w => [Ship(w.SHIP_ID)]),
    };

    /// <summary>None for works that nobody waits for, such as a shield.</summary>
    public static WorkStatus? Of(WORK_INFO work)
    {
        if (!_looks.TryGetValue((eCOMMAND_TYPE)work.COMMANDTYPE, out var look)) return null;
        return new(work, look.Icon, string.Format(look.Key == "{0}" ? look.Key : Text(look.Key), look.Values(work)));
    }

    /// <summary>Brings the player to the building.</summary>
    public void Go()
    {
        UIFormManager.Instance.FindUIForm<StatusDlg>()?.Close();
        if (Work != null) OrNull(TerritoryController.Instance)?.GetBuildingController_ByIdx(Work.TARGET_IDX)?.Focus();
    }
}

public sealed class WorkStatusRow : InfinityGridItem
{
    public enum Components { Label_Title, Sprite_Icon_Contents, Label_LastTime, Slider_Workgauge, Button_Contents }

    public override void BindControls() => BindControl<Components>();
    protected override void BindEvents() => BindButton(Components.Button_Contents, () => (GetInfinityGridItemInfo() as WorkStatus)?.Go());

    public override void SetGridData(InfinityGridItemInfo info, int index)
    {
        base.SetGridData(info, index);
        var row = (WorkStatus)info;
        SetText(Components.Label_Title, row.Title);
        SetSprite(Components.Sprite_Icon_Contents, row.Icon);
        foreach (var part in (Components[])[Components.Label_LastTime, Components.Slider_Workgauge, Components.Button_Contents]) SetActive(part, row.Work != null);
        if (row.Work is not { } work) return;
        var left = Math.Max(0, PublicMethod.leftGameTimeDueDay(work.COMPLETETIME));
        SetText(Components.Label_LastTime, PublicMethod.TimeToString(left));
        SetProgressBarValue(Components.Slider_Workgauge, 1 - left / Math.Max(1f, work.GetTotalTime()));
    }
}
