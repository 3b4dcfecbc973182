namespace GaleHarbour.Server;

/// <summary>Attacks on what other alliances have built at sea.</summary>
sealed partial class AllianceHousesDesk : Desk
{
    internal int MayStorm(SeaThing? target) =>
        target == null || Server.Alliances.HouseAt(target.X, target.Y) is not var (theirs, house) || !Alliances.CanFall(house)
            || theirs == MyAlliance ? R_FAIL_INVALID_FIELD_GUILD_INFO
        : Me.IsAbout(target) ? VoyageResult.BoundThere : R_OK;

    internal void BeginStorm(Fleet fleet)
    {
        if (Server.Alliances.HouseAt(fleet.ToX, fleet.ToY) is var (theirs, house) && theirs != MyAlliance && Alliances.CanFall(house))
            At<FleetsDesk>().Begin(fleet, FleetsDesk.Fighting, Server.JointBattles.Wait(Me.Uid, fleet));
        else At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_HOUSE");   // others have been faster
    }

    internal void EndStorm(Fleet fleet)
    {
        Captain[] side = [At<JointBattlesDesk>().Leading(fleet)];
        if (Server.Alliances.HouseAt(fleet.ToX, fleet.ToY) is var (theirs, house) && theirs != MyAlliance && Alliances.CanFall(house))
        {
            side = Server.JointBattles.Side(side[0]);
            Server.Alliances.Storm(theirs, house, side);
            foreach (var one in side) one.Session?.At<FleetsDesk>().SailHome(one.Fleet);
        }
        else At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_HOUSE");
        Server.JointBattles.SendHome(side);
    }

    internal void HaveWonAtHouse() => Count(eEVENTCONDITION_TYPE.GUILD_RALLY_USER_ATTACK_WIN_OVER, 0, 1);

    internal void HaveStormed(AllianceHouse house, Captain me, FoughtBattle battle, ReportLord guard)
    {
        At<AttacksDesk>().ComeOut(battle, me.Fleet, me.Lord!);
        At<AttacksDesk>().TellOfBattle(battle, eBATTLE_TYPE.GUILDOBJECT_ATTACK, battle.AttackerWins, guard,
            eMAIL_TYPE.MAIL_TYPE_BATTLE_GUILDOBJECT, house: house.Kind);
    }
}
