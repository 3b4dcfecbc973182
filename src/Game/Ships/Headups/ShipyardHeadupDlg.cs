namespace GaleHarbour;

/// <summary>The shipyard's head-up: a new ship waits there to be launched, a crafted material to be fetched.</summary>
public sealed class ShipyardHeadupDlg : BuildingHeadupDlg
{
    protected override Sign[] Signs =>
    [
        Free, new(State.LAUNCHING_CEREMONY, "Pic_LaunchingCeremony", OnClick_Ceremony, WaitsForUpgrade: true),
        new(State.CRAFTED, "Pic_Complete", () => Collect(Made(_buildingData)), WaitsForUpgrade: true), Guild,
    ];

    protected override State Conditions(TerritoryBuilding building)
    {
        var ship = User.Instance.Ships.GetLaunchingCeremonyShip();
        if (ship != null) _TerritoryBuildingController!.CreateShipLaunchingCeremony(ship.shipUID, ship.shipKind);
        else _TerritoryBuildingController!.DeleteShipLaunchingCeremony();
        return (ship != null ? State.LAUNCHING_CEREMONY : State.NONE) | (Made(building) != null ? State.CRAFTED : State.NONE);
    }

    void OnClick_Ceremony()
    {
        if (TutorialManager.Instance.CurrentGuide is { Kind: 22, State: not TutorialGuide.TutorialState.RUNNING }
            || !User.Instance.Ships.HaveLaunchingShip()) return;
        IfThereIsRoom(LaunchesShip);
    }

    /// <summary>A ship needs a free berth; for the one in reserve the player is asked.</summary>
    public static void IfThereIsRoom(Action launch)
    {
        if (TutorialManager.Instance.CurrentGuide is { Kind: (int)eTUTORIAL_TYPE.LAUNCHING_CEREMONY, IsRunning: false } guide)
            DebugLogger.SendDebugLog(DebugLogDefine.TutorialLaunching_Fail,
                $"Guide State : {guide.State}, CurrentStepIndex : {guide.GetCurrentStep()?.Index}");
        if (PublicMethod.CanLaunchNormalShip()) launch();
        else if (PublicMethod.CanLaunchNormalShipToReservedDock())
        {
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_RESERVE_DOCK_ASK"),
                Text("SHIPLAUNCHINGCEREMONY"), launch, Text("UI_COMMON_CONFIRM_CANCEL"));
        }
        else OnSellShip();
    }

    /// <summary>All berths are taken: the player is shown the ship that he can spare, and where she is sold.</summary>
    static void OnSellShip()
    {
        PublicUIMethod.SetPopUpAlarmMsg(PublicMethod.WhyNoBerth);
        if (User.Instance.Ships.findCheapestShip() is not { } ship
            || TerritoryController.Instance?.GetShipController(ship.shipUID) is not { } docked) return;
        docked.Focus();
        GameMain.Instance.AttatchShipSellEffect();
    }

    void LaunchesShip()
    {
        User.Instance.Ships.Send_GS_SHIP_LAUNCHING_REQ();
        NextState(State.LAUNCHING_CEREMONY);
    }
}
