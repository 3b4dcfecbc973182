namespace GaleHarbour.Server;

/// <summary>Attacks on what other alliances have built at sea.</summary>
public sealed partial class Session
{
    /// <summary>A building of any alliance, as something that fleets sail to.</summary>
    SeaThing? BuildingAt(int x, int y) => Alliances.HouseAt(x, y) is var (_, house)
        ? new(house.On, house.Kind, house.Level, house.X, house.Y) : null;

    int MayStorm(SeaThing? target) =>
        target == null || Alliances.HouseAt(target.X, target.Y) is not var (theirs, house) || !Alliances.CanFall(house)
            || theirs == MyAlliance ? R_FAIL_INVALID_FIELD_GUILD_INFO
        : Me.Fleets.Exists(fleet => IsBound(fleet, target)) ? R_FAIL_SAILING_ALREADY : R_OK;

    void BeginStorm(Fleet fleet)
    {
        if (Alliances.HouseAt(fleet.ToX, fleet.ToY) is var (theirs, house) && theirs != MyAlliance && Alliances.CanFall(house))
            Begin(fleet, Fighting, JointBattles.Wait(Me.Uid, fleet));
        else SailHome(fleet);   // others have been faster
    }

    void EndStorm(Fleet fleet)
    {
        Captain[] side = [Leading(fleet)];
        if (Alliances.HouseAt(fleet.ToX, fleet.ToY) is var (theirs, house) && theirs != MyAlliance && Alliances.CanFall(house))
        {
            side = JointBattles.Side(side[0]);
            Alliances.Storm(theirs, house, side);
        }
        foreach (var one in side) one.Session?.SailHome(one.Fleet);
        JointBattles.SendHome(side);
    }

    internal void HaveWonAtHouse() => Count(eEVENTCONDITION_TYPE.GUILD_RALLY_USER_ATTACK_WIN_OVER, 0, 1);

    /// <summary>What is left of the player's ships, and what they carry home.</summary>
    internal void HaveStormed(AllianceHouse house, Captain me, FoughtBattle battle, ReportLord guard)
    {
        var (ships, spoils) = (Ships(me.Fleet, Me).ToArray(), battle.Sides.Spoils!(battle, me.Lord!));
        (me.Fleet.Value[1], me.Fleet.Value[2], me.Fleet.Value[3]) = (spoils.Bread, spoils.Wood, spoils.Silver);
        var wounded = ships.Zip(me.Lord!.Ships, (ship, fought) => Suffer(ship, battle.Sound(fought), battle.Losses(fought))).Sum();
        TellOfShips(me.Fleet, ships, battle.AttackerWins);
        if (wounded > 0) SendPatients();
        TellOfBattle(battle, eBATTLE_TYPE.GUILDOBJECT_ATTACK, battle.AttackerWins, guard, eMAIL_TYPE.MAIL_TYPE_BATTLE_GUILDOBJECT,
            house: house.Kind);
        me.Fleet.End = Math.Max(me.Fleet.End, LocalServer.Now);
    }
}
