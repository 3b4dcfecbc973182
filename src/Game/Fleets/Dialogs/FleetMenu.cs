namespace GaleHarbour;

/// <summary>What the menu over a fleet offers: to its owner, or to the leader of the rally that it joins.</summary>
static class FleetMenu
{
    public static List<MenuButton> Of(Fleet fleet)
    {
        var faster = new MenuButton("UI_COMMON_WORK_SPEED_UP", "icon_speedup", () => Shipacceleration.OpenFor(fleet));
        var home = new MenuButton("UI_FIELD_MENU_FLEET_RETURN", "icon_ReturnToPort", () => CallHome(fleet));
        var rallyHome = new MenuButton("UI_FIELD_MENU_FLEET_RETURN", "icon_ReturnToPort", () => CallRallyHome(fleet));
        var again = new MenuButton("UI_JOINET_ATTACK_RENEWAL_BUTTON", "icon_AttcakEX", () => RenewAttack(fleet));
        var noHunt = new MenuButton("UI_AUTOHUNT_CANCEL_BUTTON", "icon_Disperse", () => StopHunting(fleet));

        var (myRally, hunts) = (User.Instance.Marches.CheckMyRallyIDS(fleet.Id), fleet.Hunts);
        if (fleet is { IsMine: true, Stays: OCCUPANCY_WAIT_TARADE_CITY })
            return [new("UI_FIELD_MENU_ENTER", "icon_to_territory", () => TradeCityLobbyDlg.Enter(fleet.City)),
                new("UI_FIELD_MENU_FLEET_RETURN", "icon_ReturnToPort", () => Traders.CallHome(fleet))];
        if (!fleet.IsMine) return fleet.Goes == GOTO_RALLY_FLEETS && myRally ? [faster, rallyHome] : [];
        if (fleet.HeadsHome) return hunts ? [faster, noHunt] : [faster];
        if (fleet.Stays == OCCUPANCY_WAIT_CHALLENGE)
            return [new("UI_FIELD_MENU_FLEET_RETURN", "icon_ReturnToPort", ChallengesMethod.CallHome)];
        if (fleet.Fights == COMBAT_RALLY_FLEETS) return [rallyHome];
        if (fleet.Fights == COMBAT_COMMON)
            return hunts ? [home, noHunt] : FieldMapMono.IsJointBattle(fleet.ToX, fleet.ToY) ? [again, home] : [home];
        return fleet.Goes switch
        {
            GOTO_RALLY_ATTACK or GOTO_RALLY_FLEETS => myRally ? [faster, rallyHome] : [],
            GOTO_BATTLE_TORPEDO => [faster],
            GOTO_RESOURCE or GOTO_RESOURCE_GUILDOBJECT => [faster, home],
            _ => hunts ? [faster, home, noHunt] : [faster, home],
        };
    }

    static void CallHome(Fleet fleet)
    {
        if (fleet.Move < (byte)RETURN_BEGIN) ReturnPortDlg.OpenFor(fleet.Id);
    }

    static void CallRallyHome(Fleet fleet)
    {
        if (fleet.Goes != GOTO_RALLY_FLEETS && fleet.Fights != COMBAT_RALLY_FLEETS) return;
        if (fleet.IsMine) ReturnPortDlg.OpenFor(fleet.Id, fleet.Rally);
        else PublicUIMethod.SetPopUpAlarmMsg(Text("ASSEMBLE_RETURN_ERROR"));
    }

    static void RenewAttack(Fleet fleet) =>
        SendBytes(b => b.GS_READY_BATTLE_RENEW_REQ(ShipGroupID: fleet.Id, EndX: fleet.ToX, EndY: fleet.ToY));

    static void StopHunting(Fleet fleet) =>
        SendBytes(b => b.GS_AUTO_BATTLE_SET_REQ(ShipID: fleet.Ships.FirstOrDefault()));
}
