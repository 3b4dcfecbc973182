namespace GaleHarbour;

// Places to gather from.
public static partial class FieldMenu
{
    static IEnumerable<MenuButton?> Spot(FieldObject target)
    {
        var (spot, status, there) = (SpotOf(target), target.foBuild.fieldObjStatus, target.foBuild);
        var mine = spot.GetFleetOf(User.Instance.UID);
        var details = new MenuButton("UI_COMMON_DETAIL_INFO", "icon_detail", () => Open<MultipleGatherDlg>());
        if (mine is { State: FleetState.Collect })
        {
            yield return new("UI_FIELD_MENU_FLEET_RETURN", "icon_ReturnToPort", () => CallHome(mine.Id));
            // Others fight for what is worth it
            if (TableFieldResourceInfo.Instance.Get(there.ndtKind)?.sacking == 1)
                yield return new("UI_COMMON_BUFF", "icon_BaseBuff", () => BuffDetailDlg.Show(CityBuffs.GATHERING));
        }
        // Allies share a place; whoever finds strangers there has to drive them away.
        else if (status == eFIELD_OBJECT_STATUS.eFIELD_OBJECT_STATUS_NONE || spot.HasGuildMember())
        {
            if (spot.GetCollectLordCount() < (TableFieldResourceInfo.Instance.Get(there.ndtKind)?.limitLord ?? 1))
                yield return new("UI_BUILDING_MENU_COMMON_GATHER", "icon_Occupy",
                    () => GoTo(target)) { Quests = [eEVENTCONDITION_TYPE.POSSESE_RESOURCE] };
        }
        else
        {
            var guarded = status != eFIELD_OBJECT_STATUS.eFIELD_OBJECT_STATUS_COLLECT && spot.HasEnemyFleet() && there.level == 1;
            if (!guarded)
                yield return new("UI_FIELD_MENU_ATTACK", "icon_Attcak", () => GoTo(target))
                    { Quests = [eEVENTCONDITION_TYPE.POSSESE_RESOURCE] };
            if (!guarded && User.Instance.HasGuild())
                yield return RallyAgainst(there.x, there.y, () => CallRally(there, () => KnowingIt(there, () => Open<AssembleTimeDlg>())));
            yield return new("UI_FIELD_MENU_SCOUT", "icon_Scout", FieldScoutDlg.OpenRequest);
        }
        yield return details;
    }

    /// <summary>Against what others hold; whose own fleet is there or on its way, except for scouts, calls nobody.</summary>
    static void CallRally(FieldObjBuilder there, Action call)
    {
        if (!HasFleet()) return;
        if (Fleets.Mine.Any(fleet => fleet is { HeadsHome: false, Command: not eFIELD_COMMAND_TYPE.RECONNAISSANCE }
            && (fleet.Sea, fleet.ToX, fleet.ToY) == (there.fieldType, there.x, there.y)))
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SAILING_FLEET_EXISTS_TO_TARGET"));
        else GivingUpTruce(there.fieldType == FieldType.PVP, call);
    }

    /// <summary>Small harbours are warned off the rich places that others hold.</summary>
    static bool IsWarnedOff(FieldObjBuilder there, FieldResource spot)
    {
        var least = TableFieldResourceInfo.Instance.Get(there.ndtKind)?.alramLevel ?? 0;
        if (there.fieldObjStatus == eFIELD_OBJECT_STATUS.eFIELD_OBJECT_STATUS_NONE || spot.HasGuildMember()
            || least <= Port.GetCastleLevel())
            return false;
        UIFormManager.Instance.GetUIForm<Guide_BoxDlg>()
            ?.Say([(Guide_BoxDlg.Speaker.Tansy, "TUTORIAL_EXCEPTION_WARNING")], () => { }, $"{least}");
        return true;
    }

    static void GoTo(FieldObject target)
    {
        var (spot, there) = (SpotOf(target), target.foBuild);
        if (!HasFleet()) return;
        if (spot.IsIGoto())
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_SAILING_FLEET_EXISTS_TO_TARGET"));
            return;
        }
        if (IsWarnedOff(there, spot)) return;
        GivingUpTruce(spot.GetEnemyFleet(FleetState.Collect) != null,
            () => Ask(spot.IsEnemyFleetGoTo(), "UI_FIELD_MESSAGE_CONFIRM_FLEET_SAIL", "Set sail",
                () => ChooseFleet(ePRESET_ADVICE_TYPE.POSSESE_RESOURCE)));
    }

    static void CallHome(long fleet) => SendBytes(b => b.GS_FIELD_COMMAND_WITHDRAW_RESOURCE_REQ(fleet));
}
