namespace GaleHarbour;

/// <summary>Decides what the menu over a docked ship offers.</summary>
public static class ShipMenu
{
    static T? Open<T>() where T : UIForm => UIFormManager.Instance.OpenUIForm<T>();

    public static List<MenuButton> Of(TerritoryShip ship)
    {
        List<MenuButton> buttons =
            [new("UI_COMMON_DETAIL_INFO", "icon_detail", () => Open<MainDetailShipDlg2>()) { Quests = [eEVENTCONDITION_TYPE.SHIP_PAINT] }];
        var work = Territory.Instance.Works.GetWorkInfosByTargetIDX(ship.shipID)
            .FirstOrDefault(work => PublicUIMethod.canAccelerate(work.IDX));
        var guide = TutorialManager.Instance.CurrentGuide is { State: TutorialGuide.TutorialState.RUNNING } running
            ? (eTUTORIAL_TYPE)running.Kind : default;
        if (work != null) buttons.Add(new("UI_COMMON_WORK_SPEED_UP", "icon_Speedup", () => AccelerationDlg.Show(work)) { Urgent = true });
        else
        {
            buttons.Add(new("UI_SHIP_BUTTON_BLESSING", "icon_Blessing", () => Open<MeridiaDlg2>()));
            if (NewLevel(ship.shipID) is { } waiting)
                buttons.Add(new("UI_SHIP_BUTTON_LEVEL_UP", "icon_Complet_UniqueShipLevelUP", () => Collect(waiting)) { Urgent = true });
            else if (ship.CanShipLevelUp
                && guide is not (eTUTORIAL_TYPE.REPAIR_SHIP or eTUTORIAL_TYPE.UPGRADE_SHIP or eTUTORIAL_TYPE.SHIP_MATE_BATCH))
                buttons.Add(new("UI_SHIP_BUTTON_LEVEL_UP", "icon_UniqueShipLevelUP",
                    () => Open<ShipLevelUp2Dlg>()) { Quests =
                    [eEVENTCONDITION_TYPE.START_LEVELUP_UNIQUE_SHIP, eEVENTCONDITION_TYPE.LEVELUP_UNIQUE_SHIP] });
            if (ship.CanShipUpgrade && IsUpgradeOpen) buttons.Add(new("UI_SHIP_BUTTON_UPGRADE", "icon_ShipUpgrade",
                () => Open<ShipUpgradeDlg>())
            {
                Quests = [eEVENTCONDITION_TYPE.UPGRADE_SHIP, eEVENTCONDITION_TYPE.START_UPGRADE_SHIP,
                    eEVENTCONDITION_TYPE.START_UPGRADE_UNIQUE_SHIP, eEVENTCONDITION_TYPE.UPGRADE_UNIQUE_SHIP],
            });
            if (!ship.IsShipPerfect && ship.GetWorkInfo(eCOMMAND_TYPE.SHIP_REPAIR_TYPE) == null && guide != eTUTORIAL_TYPE.SHIP_MATE_BATCH)
                buttons.Add(new("UI_SHIP_BUTTON_REPAIR", "icon_ShipRepair",
                    () => Open<ShipRepairDlg>()) { Quests = [eEVENTCONDITION_TYPE.SHIPCREW_MANAGE, eEVENTCONDITION_TYPE.REPAIR_SHIP] });
        }
        buttons.Add(new("UI_SHIP_BUTTON_ORGANIZE_TROOP", "icon_Organize",
            () => CrewOrganizationDlg.OpenCrewOrganizationDlg(ship.shipID))
                { Quests = [eEVENTCONDITION_TYPE.UNIT_ORGANIZE, eEVENTCONDITION_TYPE.SHIP_MATE_BATCH] });
        return buttons;
    }

    /// <summary>What waits to be fetched.</summary>
    internal static WORK_REWARD_STANDBY? NewLevel(long ship) => Territory.Instance.Results
        .GetWorkRewardStandbyByCommandType(eCOMMAND_TYPE.SHIP_LEVELUP_TYPE, ship) is { IDX: > 0 } waiting ? waiting : null;

    /// <summary>A quest brings the first fittings.</summary>
    static bool IsUpgradeOpen =>
        Enum.GetValues<QuestCompleteType>().Any(state =>
            QuestManager.Instance.NormalQuestList.Get(state, TableConstData.SHIP_UPGRADE_AVAILABLE_QUEST) != null);

    /// <summary>The ship rises, and is free for other works.</summary>
    internal static void Collect(WORK_REWARD_STANDBY waiting)
    {
        User.Instance.SendGS_WORK_REWARD_REQ(waiting.IDX);
        TerritoryShipHeadupDlg.GetHeadupDlg(waiting.TARGET_IDX)?.ReserveShipLevelUp();
    }
}
