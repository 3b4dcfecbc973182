namespace GaleHarbour;

/// <summary>A work in the port or a fleet at sea, or a worker who has nothing to do.</summary>
/// <param name="end">By the server's clock; 0 for nothing under way.</param>
/// <param name="go">Brings the player there.</param>
public sealed class WorkStatus(string icon, string title, long end = 0, long total = 0, Action? go = null) : InfinityGridItemInfo
{
    public readonly string Icon = icon, Title = title;
    public readonly long End = end, Total = total;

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
        return new(look.Icon, string.Format(look.Key == "{0}" ? look.Key : Text(look.Key), look.Values(work)), work.COMPLETETIME, work.GetTotalTime(), () => GoToBuilding(work.TARGET_IDX));
    }

    public static WorkStatus Of(Fleet fleet) => new(fleet.Icon, fleet.Title, fleet.End, fleet.Total, () => GoToFleet(fleet));

    public void Go()
    {
        UIFormManager.Instance.FindUIForm<StatusDlg>()?.Close();
        go?.Invoke();
    }

    static void GoToBuilding(long id)
    {
        if (GameMain.IsTerritoryStage) OrNull(TerritoryController.Instance)?.GetBuildingController_ByIdx(id)?.Focus();
        else
        {
            User.Instance.reserveFocusBuildingKind = Territory.Instance.BuildingDic.Values.FirstOrDefault(building => building.i64IDX == id)?.i32BuildKind ?? -1;
            GameMain.Instance.ChangeStage(typeof(TerritoryStage));
        }
    }

    static void GoToFleet(Fleet fleet)
    {
        if (GameMain.IsFieldStage) UIFormManager.Instance.FindUIForm<OperateFleetDlg>()?.MoveToFleet(fleet.Id);
        else
        {
            (User.Instance.reserveFocusShipGroupID, User.Instance.reserveFocusShipRallyID) = (fleet.Id, fleet.Rally);
            User.Instance.ForceMoveFieldStage(FieldType.PVP, fleet.Goal);
        }
    }
}
