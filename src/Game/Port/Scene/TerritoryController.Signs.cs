namespace GaleHarbour;

// Signs over buildings, and what stands around for those who look.
public sealed partial class TerritoryController
{
    /// <summary>
    /// Lets the head-up look where the result of a finished work waits; false when nothing waits under that
    /// id, or nothing that is fetched at a building.
    /// </summary>
    public bool UpdateWorkRewardStandbyIcon(byte commandType, long workID, long buildID)
    {
        var type = (eCOMMAND_TYPE)commandType;
        if (!Territory.Instance.Results.WorkRewardStandbyDic.ContainsKey(workID)) return false;
        var kind = OrderKind.Of(type).Place;
        if (kind == 0) kind = GetBuildingController_ByIdx(buildID)?.BuildingData?.kind ?? 0;
        if (kind == 0) return false;
        Territory.PushBuildingUpdated(kind);
        return true;
    }

    public void UpdateWorkRewardStandbyIcon()
    {
        foreach (var waiting in Territory.Instance.Results.WorkRewardStandbyDic.Values)
            UpdateWorkRewardStandbyIcon(waiting.COMMANDTYPE, waiting.IDX, waiting.TARGET_IDX);
    }

    /// <summary>Hospital and prison camp show anew who is there.</summary>
    public void CheckBuildingHeadUpIcon()
    {
        Territory.PushBuildingUpdated(KIND_BUILD_HOSPITAL);
        Territory.PushBuildingUpdated(KIND_BUILD_POWCAMP);
    }

    /// <summary>The flags look again whether a next level is within reach.</summary>
    public void UpdateAllCastleInfo()
    {
        foreach (var building in _dicBuildingController.Values) OrNull(building.LevelFlagDlg)?.CheckUpgradable();
    }

    void LiftFlags()
    {
        foreach (var building in _dicBuildingController.Values) building.LiftFlag(_dicBuildingController.Values);
    }

    public void UpdateBuldingEffect()
    {
        foreach (var building in _dicBuildingController.Values) building.UpdateVisibleSleepBuildingEffect();
    }

    public void CheckBuildingUnlockReady()
    {
        foreach (var building in _dicBuildingController.Values) building.CheckBuildingUnlockReady();
    }

    public void UpdateAllBuilding()
    {
        foreach (var building in _dicBuildingController.Values) building.UpdateAll();
    }

    /// <summary>Shows the names of all buildings, or hides them but for that of the one given.</summary>
    public void SetAllBuildingName(bool show, TerritoryBuildingController? current)
    {
        foreach (var building in _dicBuildingController.Values)
            if (show || building != current) building.ShowName(show);
    }

    /// <summary>The highest free field.</summary>
    public TerritoryEmptyDummy? FindEmptyResourcePlate()
    {
        for (var plate = 42; plate >= 27; plate--)
            if (Territory.Instance.CanBuildResourcePlate(plate)) return GetEmptyDummy(plate);
        return null;
    }

    // ---- the presents of the guild

    const int GiftPlate = 52;
    readonly Node?[] _gifts = new Node?[3];

    /// <summary>The more presents wait, the higher the pile.</summary>
    public void ShowGuildGiftBox()
    {
        var presents = GuildPresent.Instance;
        var count = presents.GetItemCount() > 0 ? presents.GetItemCount() : presents.TotalCount;
        for (var i = 0; i < _gifts.Length; i++)
        {
            var shown = count > i switch { 0 => 0, 1 => 10, _ => 100 };
            if (shown && !Ok(_gifts[i]) && GetEmptyDummy(GiftPlate) is { } plate
                && RecycleManager.Instance.AcquireInstance(KindId.GetKindValue(KIND_OBJ.T_GiftBox_01 + i)) is { } box)
            {
                box.SetParent(plate.Node, keepWorld: false);
                box.LocalPos = default;
                box.SetLayerDeep(Layers.C1);
                box.GetOrAdd<GiftBoxScript>();
                _gifts[i] = box;
            }
            if (Ok(_gifts[i])) _gifts[i]!.On = shown;
        }
    }

    public void HideGuildGiftBox()
    {
        foreach (var box in _gifts)
            if (Ok(box)) box.On = false;
    }
}
