namespace GaleHarbour;

// Taps, and how the camera comes to the building.
public sealed partial class TerritoryBuildingController
{
    static readonly PerWorld<TerritoryBuildingController?> _curBuildingController = new(() => null),
        _prevBuildingController = new(() => null);

    /// <summary>The building that the player has selected; menus and dialogs act on it.</summary>
    public static TerritoryBuildingController? CurBuildingController { get => OrNull(_curBuildingController.Value); set =>
        _curBuildingController.Value = value; }
    public static TerritoryBuildingController? prevBuildingController { get => OrNull(_prevBuildingController.Value); private set =>
        _prevBuildingController.Value = value; }

    /// <summary>Runs once when the camera has come to a building.</summary>
    public Action? _cbFocusComplete;

    /// <summary>What is ready is taken by the tap; else the building is looked at.</summary>
    public void OnClick()
    {
        var isRampart = BuildingData?.kind == KIND_BUILD_RAMPART;
        if (!isRampart && PublicMethod.IsNormalServer() && !PublicUIMethod.RepairRampartFirstCheck() || FinishFree()
            || BuildingData is { } data && HeadupDlg_Resource.HarvestResouceBuilding(data.posIndex)) return;
        QuestManager.Instance.ClearSelectedQuest();
        if (!TutorialManager.Instance.StartWaiting(guide => guide.Kind == Lesson)) Focus();
    }

    /// <summary>Teaches the first steps with the building.</summary>
    int Lesson => BuildingData?.kind switch
    {
        KIND_BUILD_BARRACK when Territory.Instance.Works.GetArmyWorkCount() == 0
            && !Territory.Instance.Results.ContainsArmyTypeWorkRewardStandby() => 20,
        KIND_BUILD_RAMPART => 12,
        _ => 0,
    };

    bool FinishFree()
    {
        if (OrNull(_headupDlg) is not BuildingHeadupDlg headup || !headup.IsFlag(BuildingHeadupDlg.State.FREE_COMPLETE)) return false;
        headup.OnClick_FreeWorking();
        return true;
    }

    /// <summary>What the player still needs before the building opens.</summary>
    void TellLock(TerritoryBuilding building)
    {
        PublicSoundMethod.PlayClickFail();
        var needs = building.GetCurrentBuildingInfo()?.dicNeedBuilding;
        PublicUIMethod.SetPopUpAlarmMsg(needs?.Count > 0 && needs.Last() is var (kind, level)
            && TableBuildingInfo.Instance.Get(kind) is { } needed
            ? string.Format(Text("ERROR_REQUIRE_MORE_LEVEL"), Text(needed.buildingName), level,
                Text(TableBuildingInfo.Instance.Get(building.kind)?.buildingName ?? "")) : Text("ERROR_BUILDING_LOCKED"));
    }

    /// <summary>
    /// Selects the building and brings the camera there; unless it shall only move, the building's menu opens on arrival.
    /// </summary>
    /// <param name="fSmoothTime">0 takes the camera's own pace, less jumps there.</param>
    public bool Focus(float fSmoothTime = 0, bool onlymove = false, bool instant = false)
    {
        if (BuildingData is not { } data) return false;
        var camera = GameCameraController.Instance;
        var at = Node.Pos + GetCamYOffset();
        if (data.status == TerritoryBuilding.Status.LOCK)
        {
            if (CheckLockCondition()) AskToUnlock();   // it should be open by now
            else TellLock(data);
            camera?.SetTargetPos(GameCameraController.CamComponentType.Territory, at, Math.Max(0, fSmoothTime), true);
            return false;
        }
        Select();
        if (fSmoothTime < 0 || instant) camera?.SetPosition(GameCameraController.CamComponentType.Territory, at);
        Action? arrived = onlymove ? null : OnFocusComplete;
        if (onlymove) UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>();   // it would stay behind, out of sight
        if (fSmoothTime > 0) camera?.SetTargetPos(GameCameraController.CamComponentType.Territory, at, fSmoothTime, true, arrived);
        else camera?.SetTargetPos(GameCameraController.CamComponentType.Territory, at, 0.3f, true, arrived);
        return true;
    }

    void Select()
    {
        prevBuildingController = CurBuildingController;
        CurBuildingController = this;
        (TerritoryObjectController.CurTerritoryObjectController, TerritoryUnit.CurrentTrritoryUnit) = (null, null);
    }

    void OnFocusComplete()
    {
        if (CurBuildingController?.BuildingData is not { } data || !PublicMethod.IsValidBattleRoyalUser()) return;
        if (data.kind is KIND_BUILD_SECONDBAGGAGE or KIND_BUILD_SHIPWRECK) UIFormManager.Instance.CloseUIForm<MainBuildSelectDlg>();
        else UIFormManager.Instance.OpenUIForm3D<MainBuildSelectDlg>(nameof(MainBuildSelectDlg), CurBuildingController.Node,
            "DM_CastleInfo");
        TutorialManager.Instance.OnClear(TutorialStep_Type.BUILDINGMENU, $"{data.kind}");
        var told = _cbFocusComplete;
        _cbFocusComplete = null;
        told?.Invoke();
    }

    /// <summary>What stands high is looked at from farther along the ground.</summary>
    Vector3 GetCamYOffset()
    {
        var back = 5 * Math.Clamp((Node.Pos.Y - 2) / 11, 0, 1);
        return new(back, 0, back);
    }
}
