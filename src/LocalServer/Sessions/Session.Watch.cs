namespace GaleHarbour.Server;

/// <summary>What the watchtower sees: who comes to the player's port, and when.</summary>
public sealed partial class Session
{
    /// <summary>A neighbour's fleet has begun something that concerns the player.</summary>
    internal void Watch(March march)
    {
        var fleet = march.Fleet;
        if (fleet.Value[0] != 0 || Neighbours.AtSea(march) is not { } lord) return;   // a rally is seen as a whole
        var attacks = Marches.IsAttack(march) || march.Fleet.Drives;
        Watch(fleet, lord, fleet.GoesHome ? eWT_ACTION_TYPE.eRETURN_COMMON
            : fleet.GoesOut ? attacks ? eWT_ACTION_TYPE.eATTACK : eWT_ACTION_TYPE.eSUPPORT
            : attacks ? eWT_ACTION_TYPE.eATTACKING : eWT_ACTION_TYPE.eWT_SUPPORT_OCCUPATION, attacks);
    }

    /// <summary>Another player sails against this one, or has turned round.</summary>
    void WatchAttack(Session enemy, Fleet fleet) => Watch(fleet, enemy.AsLord(Ships(fleet, enemy.Me)),
        fleet.GoesHome ? eWT_ACTION_TYPE.eRETURN_COMMON
        : fleet.Command == eFIELD_COMMAND_TYPE.ASSAULT ? eWT_ACTION_TYPE.eASSAULT_BLOCK
        : IsTorpedo(fleet) ? eWT_ACTION_TYPE.eWT_TORPEDO
        : fleet.GoesOut ? eWT_ACTION_TYPE.eATTACK : eWT_ACTION_TYPE.eATTACKING, true);

    void Watch(Fleet fleet, ReportLord lord, eWT_ACTION_TYPE action, bool attacks)
    {
        Tell(fleet, lord, action, attacks);
        if (action == eWT_ACTION_TYPE.eATTACK && Watchtower >= Lookout.SeesShips) MakeOut(fleet, lord);
    }

    void MakeOut(Fleet fleet, ReportLord lord) => Send(b => b.GS_WORK_FIELD_WT_BATTLE_ENEMYINFO_GET_ACK(0,
        WTUserType: (short)eWT_USER_TYPE.eENEMY, WTActionType: (short)eWT_ACTION_TYPE.eATTACK, ShipGroupID: fleet.Id, IMAGE: (short)lord.Image,
        GUILDNAME: lord.Guild, NAME: lord.Name, LEVEL: (short)lord.Castle, CELLX: (short)fleet.FromX, CELLY: (short)fleet.FromY,
        ARRIVETIME: fleet.End, ATTACKPOWER: (long)lord.Ships.Sum(ship => ship.Power), SHIPCOUNT: lord.Ships.Length, ARMYCOUNT: Hands(lord),
        Ship: lord.Ships.Select(ship => b.SHIP_BASE(ship.Uid, ship.Kind, ship.Level, ship.Durability, fleet.Id, ship.Name)),
        ShipFreight: Watchtower < Lookout.SeesCrews ? [] : lord.Ships.SelectMany(ship =>
            ship.Crew.Select(troops => b.SHIP_FREIGHT(ship.Uid, 0, troops.Kind, troops.Count, troops.Count)))));

    void Tell(Fleet fleet, ReportLord lord, eWT_ACTION_TYPE action, bool attacks) => Send(b => b.GS_WT_RALLY_TROOP_GET_ACK(false,
    [
        b.WT_STATUS_REPORT(UserType: (short)(attacks ? eWT_USER_TYPE.eENEMY : eWT_USER_TYPE.eMEMBER), WTActionType: (short)action,
            ShipGroupID: fleet.Id, MyCellX: (short)fleet.ToX, MyCellY: (short)fleet.ToY, OtherMemberCount: 1,
            OtherCellX: (short)fleet.FromX,
            OtherCellY: (short)fleet.FromY, OtherImgID: (short)lord.Image, OtherLevel: (short)lord.Castle, OtherGuildNickName: lord.Guild,
            OtherGuildID: lord.Name.StartsWith(TableConst.AT) ? Neighbours.HouseIdOf(lord.Guild) : 0,
            OtherName: lord.Name, StartTime: fleet.Start, CompleteTime: fleet.End, OtherRallyShipCount: lord.Ships.Length,
            OtherRallyFreightNum: Hands(lord), TotalTime: fleet.Whole),
    ]));

    /// <summary>Everything that is under way when the player comes.</summary>
    void SendWatch()
    {
        foreach (var march in _server.Marches.All.Where(march => march.Player == Me.Uid && !march.Fleet.GoesHome
            && (!Marches.IsAttack(march) || Me.LiesAt(march.Fleet.ToX, march.Fleet.ToY)))) Watch(march);
        foreach (var rally in Rallies.All.Where(rally => rally.Alliance == MyAlliance?.Id)) Watch(rally, ends: false);
        foreach (var lord in _server.State.Players.Where(lord => lord != Me))
            foreach (var fleet in lord.Fleets.Where(fleet => IsAttackOn(Me, fleet) && !fleet.GoesHome))
                WatchAttack(_server.SessionOf(lord), fleet);
    }

    static bool IsAttackOn(Player lord, Fleet fleet) =>
        fleet.Command is eFIELD_COMMAND_TYPE.BATTLE_USER or eFIELD_COMMAND_TYPE.ASSAULT or eFIELD_COMMAND_TYPE.BATTLE_TORPEDO
        && lord.LiesAt(fleet.ToX, fleet.ToY);
}
