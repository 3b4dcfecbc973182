namespace GaleHarbour;

// What the watchtower tells, and fleets that guard the ports of others.
public sealed partial class NrReceiveGame
{
    /// <summary>It sees somebody who comes to the player, or loses him from sight.</summary>
    void GS_WT_RALLY_TROOP_GET_ACK(Fb.GS_WT_RALLY_TROOP_GET_ACK ack) => User.Instance.Marches.AddWatchInfos(ack);

    /// <summary>The lookout makes out the ships of whoever comes to fight, and from a high tower also those aboard.</summary>
    void GS_WORK_FIELD_WT_BATTLE_ENEMYINFO_GET_ACK(Fb.GS_WORK_FIELD_WT_BATTLE_ENEMYINFO_GET_ACK ack)
    {
        var crews = ack.ShipFreight.ToLookup(load => load.ShipID);
        User.Instance.Marches.SetWatchShips(ack.ShipGroupID, [.. ack.Ship.Select(told =>
        {
            var ship = new Ship(told.ShipID, told.ShipKind, told.ShipLevel, 0, told.ShipDuarbility, told.ShipGroupID, told.ShipName,
                told.ShipMateID, told.ShipMateKind, told.ShipMateBorderType);
            foreach (var load in crews[told.ShipID])
                ship.SetShipFreightInfo(load.FreightType, load.FreightKind, load.CurLoadage, load.MaxLoadage);
            return ship;
        })]);
    }

    /// <summary>Something in the player's port is other than his client thinks.</summary>
    void GS_WT_USER_MEM_UPDATE_ACK(Fb.GS_WT_USER_MEM_UPDATE_ACK ack)
    {
        const int Stocks = 1, Troops = 2, ShipSound = 3, ShipLoad = 4, ShipUpgrade = 5, BuildingSound = 6;
        long[] values = [.. ack.Value, .. new long[5]];
        int Value(int i) => (int)values[i];
        var ship = ack.UpdateType is ShipLoad or ShipUpgrade ? User.Instance.Ships.GetShipFromShipID(values[0]) : null;
        switch (ack.UpdateType)
        {
            case Stocks: User.Instance.assets.Reset(values[0], values[1], values[3], values[4]); break;
            case Troops: Territory.Instance.SetUnitData(Value(0), Value(1)); break;
            case ShipSound: User.Instance.Ships.UpdateShipInfo(values[0], Value(3)); break;
            case ShipLoad: ship?.SetShipFreightInfo(Value(1), Value(2), Value(3), Value(4)); break;
            case ShipUpgrade when ship != null:
                ship.SetShipUpgradeInfo(Value(1), Value(2));
                ship.RefreshShipUpgrades();
                if (Value(3) > 0) ship.SetCurDurability(Value(3));
                break;
            case BuildingSound when Building(Value(0)) is { BuildingData: { } data } building:
                data.Durability = Value(2);
                building.CheckNeedRepair();
                break;
        }
        if (ack.UpdateType is ShipSound or ShipLoad or ShipUpgrade) TellShips();
    }

    /// <summary>The server ends the player's stay. To come back he has to sign in.</summary>
    void GS_WT_USER_KICK_ACK(Fb.GS_WT_USER_KICK_ACK ack)
    {
        Log.Warning("The server has sent the player away");
        CAutoRelogin.Instance.SetActive(false);
        NetFB.Instance?.Quit();
        NetFB.Instance?.SetBlockSendPacket(false);
        Explain("UI_COMMON_NOTICE", Text("UI_ACCESS_ERROR_SERVER"));
    }

    /// <summary>Where those of the player's fleets are that only the server knew of.</summary>
    void GS_FLEET_SUPPORT_RALLY_INFO_NFY(Fb.GS_FLEET_SUPPORT_RALLY_INFO_NFY nfy)
    {
        foreach (var support in nfy.FLEETSUPPORTINFOS.Where(support => Fleets.Get(support.ShipGroupID) is not { IsMine: true }))
            Fleets.Take(new(support.ShipGroupID)
            {
                Owner = User.Instance.UID, IsMine = true, Story = nfy.StoryID, Move = (byte)GOTO_FLEET_SUPPORT,
                Told = FieldOrder.Ten([support.RallyID]),
                FromX = support.StartX, FromY = support.StartY, ToX = support.TargetX, ToY = support.TargetY,
                Ships = [.. User.Instance.Ships.Fleet(support.ShipGroupID).Select(ship => ship.shipUID)],
            });
    }

    void GS_FLEET_SUPPORT_WITHDRAW_ACK(Fb.GS_FLEET_SUPPORT_WITHDRAW_ACK ack)
    {
        if (ack.Result != 0) ErrorNetworkHandler.OnError(ack.Result);
    }
}
