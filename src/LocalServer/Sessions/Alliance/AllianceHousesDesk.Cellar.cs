namespace GaleHarbour.Server;

/// <summary>Boats between the player's port and the cellar of his alliance.</summary>
sealed partial class AllianceHousesDesk : Desk
{
    static AllyFreight AsFreight(long[] values) => new(values[0], values[1], values[3]);

    internal static long[] StowedToday(AllianceMember member) => member.StowedDay == Alliances.Today ? member.Stowed : new long[4];

    /// <summary>All cellars together have so much room for each member, and take so much a day.</summary>
    (long All, long ADay) CellarRoom(Alliance mine)
    {
        var rows = mine.Houses.Where(house => house is { Kind: KIND_BUILD_GUILD_DEPOT, Status: AllianceHouse.Built })
            .Select(house => TableGuildBuildingInfo.Instance.Get(house.Kind, house.Level)!.sVALUE1[0]).ToArray();
        return (rows.Sum(row => row.PARAM1), rows.Sum(row => row.PARAM2));
    }

    /// <summary>Members read what is theirs in it; others only see that boats go in and out.</summary>
    void GS_GUILD_BUILD_DEPOT_INFO_REQ(Fb.GS_GUILD_BUILD_DEPOT_INFO_REQ request)
    {
        if (HouseAt(request.PosX, request.PosY, KIND_BUILD_GUILD_DEPOT) is not var (owner, house, side))
        {
            Deny(R_FAIL_INVALID_FIELD_GUILD_INFO);
            return;
        }
        var room = CellarRoom(owner).All;
        var held = side == Side.Mine ? AsFreight(owner.Members[Me.Uid].Cellar).Volume
            : owner.Members.Values.Sum(member => AsFreight(member.Cellar).Volume) / Math.Max(1, owner.Members.Count);
        Send(b => b.GS_GUILD_BUILD_DEPOT_INFO_ACK((byte)side, held, room, house.Level, (short)house.X, (short)house.Y));
    }

    internal void SailToCellar(Fb.GS_FIELD_COMMAND_REQ request)
    {
        var (mine, stores) = (MyAlliance, request.MoveType == (sbyte)eFIELD_MOVE_GOTO.GOTO_GUILD_DEPOT_SET);
        var values = request.Value.Take(4).Select(value => Math.Max(0, value)).ToArray();
        var cellar = mine?.Houses.Find(house => house is { Kind: KIND_BUILD_GUILD_DEPOT, Status: AllianceHouse.Built }
            && (house.X, house.Y) == (request.EndX, request.EndY));
        var there = cellar == null ? null : new SeaThing(cellar.On, cellar.Kind, 1, cellar.X, cellar.Y);
        var result = Judge(cellar == null ? R_FAIL_EMPTY_BLOCK : values.Length < 4 || AsFreight(values).IsNothing
            || Me.Fleets.Exists(fleet => fleet.Command == eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE) ? R_FAIL_BUILD_CONDITION
            : stores && MayStow(mine!, values) is not 0 and var full ? full
            : !stores && Me.Uid is var me && mine!.Members[me].Cellar.Zip(values).Any(each => each.First < each.Second)
                ? R_FAIL_BUILD_CONDITION : At<FleetsDesk>().MayReach(there));
        if (result != 0)
        {
            Send(b => b.GS_FIELD_COMMAND_ACK(result, CommandType: request.CommandType, Value: [0]));
            return;
        }
        var boat = At<FleetsDesk>().Muster(eFIELD_COMMAND_TYPE.GUILD_DEPOT_RESOURCE, [], there!);
        boat.Stocks = values;
        At<FleetsDesk>().Begin(boat, (byte)request.MoveType, boat.Journey);
    }

    int MayStow(Alliance mine, long[] values)
    {
        var (member, room, more) = (mine.Members[Me.Uid], CellarRoom(mine), AsFreight(values).Volume);
        return AsFreight(member.Cellar).Volume + more > room.All ? R_FAIL_GUILD_DEPOT_MAX_ASSET
            : AsFreight(StowedToday(member)).Volume + more > room.ADay ? R_FAIL_GUILD_DEPOT_DAY_ASSET
            : Me.Bread < values[0] || Me.Wood < values[1] || Me.Silver < values[3] ? R_FAIL_BUILD_CONDITION : R_OK;
    }

    /// <summary>The boat is there: what changes hands is counted now, as far as it is still there.</summary>
    internal void ReachCellar(Fleet boat)
    {
        var stores = boat.Move == (byte)eFIELD_MOVE_GOTO.GOTO_GUILD_DEPOT_SET;
        // Where the last cellar has been taken down meanwhile, the boat turns with what it has
        var member = MyAlliance is { } mine && CellarRoom(mine).All > 0 ? mine.Members[Me.Uid] : null;
        long[] there = member == null ? new long[4] : stores ? [Me.Bread, Me.Wood, 0, Me.Silver] : member.Cellar;
        for (var i = 0; i < there.Length; i++) boat.Stocks[i] = Math.Min(boat.Stocks[i], there[i]);
        if (member != null)
        {
            if (stores && boat.Stocks.Sum() > 0) Count(eEVENTCONDITION_TYPE.GUILD_STORE_RESOURCE, 0, 1);
            var way = stores ? 1 : -1;
            if (stores)
                (member.Stowed, member.StowedDay) = ([.. StowedToday(member).Zip(boat.Stocks, (had, more) => had + more)], Alliances.Today);
            for (var i = 0; i < there.Length; i++) member.Cellar[i] += way * boat.Stocks[i];
            Me.Bread = Me.Bread - way * boat.Stocks[0];
            Me.Wood = Me.Wood - way * boat.Stocks[1];
            Me.Silver = Me.Silver - way * boat.Stocks[3];
        }
        At<FleetsDesk>().Begin(boat,
            (byte)(stores ? eFIELD_MOVE_RETURN.RETURN_GUILD_DEPOT_SET : eFIELD_MOVE_RETURN.RETURN_GUILD_DEPOT_GET), boat.Journey);
    }
}
