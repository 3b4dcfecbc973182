namespace GaleHarbour;

/// <summary>What the menu over a fleet offers: to its owner, or to the leader of the rally that it joins.</summary>
static class FleetMenu
{
    public static List<MenuButton> Of(FieldWorkInfo work, FleetCommand fleet)
    {
        var (move, id) = (work.moveType, work.shipGroupIDX);
        MenuButton faster = new("UI_COMMON_WORK_SPEED_UP", "icon_speedup", () => Shipacceleration.OpenFor(work)), home = new("UI_FIELD_MENU_FLEET_RETURN", "icon_ReturnToPort", () => CallHome(work)),
            rallyHome = new("UI_FIELD_MENU_FLEET_RETURN", "icon_ReturnToPort", () => CallRallyHome(work)), again = new("UI_JOINET_ATTACK_RENEWAL_BUTTON", "icon_AttcakEX", () => RenewAttack(work)),
            noHunt = new("UI_AUTOHUNT_CANCEL_BUTTON", "icon_Disperse", () => StopHunting(work));
        var (mine, myRally, hunts) = (Territory.Instance.IsMyWorkField(id), User.Instance.CheckMyRallyIDS(id), work.IsAutoBattleShipGroup());
        if (!mine) return move == (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_FLEETS && myRally ? [faster, rallyHome] : [];
        return move switch
        {
            51 or 52 or 54 or 55 or 58 or 59 => hunts ? [faster, noHunt] : [faster],
            (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_ATTACK or (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_FLEETS => myRally ? [faster, rallyHome] : [],
            (byte)eFIELD_MOVE_COMBAT.COMBAT_RALLY_FLEETS => IsJointRally(work) ? [again, rallyHome] : [rallyHome],
            (byte)eFIELD_MOVE_GOTO.GOTO_BATTLE_TORPEDO => [faster],
            (byte)eFIELD_MOVE_COMBAT.COMBAT_COMMON => hunts ? [home, noHunt] : Map(work)?.CheckJointBattleCombatCommon(work.end_cell_X, work.end_cell_Y) == true ? [again, home] : [home],
            _ => hunts && move is not ((byte)eFIELD_MOVE_GOTO.GOTO_RESOURCE or (byte)eFIELD_MOVE_GOTO.GOTO_RESOURCE_GUILDOBJECT) ? [faster, home, noHunt] : [faster, home],
        };
    }

    static FieldMapMono? Map(FieldWorkInfo work) => FieldMapManager.Get(work.GetFieldType());

    static bool IsJointRally(FieldWorkInfo work) => Map(work) is { } map
        && map.GetJointBattleFleetCount(work.end_cell_X, work.end_cell_Y, (byte)eFIELD_COMMAND_TYPE.RALLY, (byte)eFIELD_MOVE_COMBAT.COMBAT_RALLY_FLEETS)
        + map.GetJointBattleFleetCount(work.end_cell_X, work.end_cell_Y, (byte)eFIELD_COMMAND_TYPE.RALLY, (byte)eFIELD_MOVE_GOTO.GOTO_RALLY_ATTACK) > 1;

    static void CallHome(FieldWorkInfo work)
    {
        if (work.moveType is > 0 and < (byte)eFIELD_MOVE_RETURN.RETURN_BEGIN) ReturnPortDlg.OpenFor(work.shipGroupIDX);
    }

    static void CallRallyHome(FieldWorkInfo work)
    {
        if (work.moveType is not ((byte)eFIELD_MOVE_GOTO.GOTO_RALLY_FLEETS or (byte)eFIELD_MOVE_COMBAT.COMBAT_RALLY_FLEETS)) return;
        if (Territory.Instance.IsMyWorkField(work.shipGroupIDX)) ReturnPortDlg.OpenFor(work.shipGroupIDX, work.value[0]);
        else PublicUIMethod.SetPopUpAlarmMsg(Text("ASSEMBLE_RETURN_ERROR"));
    }

    static void RenewAttack(FieldWorkInfo work) =>
        SendBytes(b => b.GS_READY_BATTLE_RENEW_REQ(ShipGroupID: work.shipGroupIDX, EndX: work.end_cell_X, EndY: work.end_cell_Y));

    static void StopHunting(FieldWorkInfo work) => SendBytes(b => b.GS_AUTO_BATTLE_SET_REQ(ShipID: work.GetAutoShipID()));
}
