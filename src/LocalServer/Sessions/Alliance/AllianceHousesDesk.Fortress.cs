namespace GaleHarbour.Server;

/// <summary>The alliance's fortress and buoys: who gathers there, and what.</summary>
sealed partial class AllianceHousesDesk : Desk
{
    internal const byte GathersAtHouse = (byte)eFIELD_MOVE_OCCUPANCY.OCCUPANCY_RESOURCE_GUILD_OBJECT;

    bool IsOurs(int x, int y) => MyAlliance is { } mine && Server.Alliances.HouseAt(mine, x, y) != null;

    internal int MayGatherAtHouse(SeaThing? target)
    {
        if (target is not { What: Occupancy.GuildBuild_2x2, Level: > 0 } || !AllianceWaters.Gathers(target.Kind)
            || !IsOurs(target.X, target.Y)) return R_FAIL_INVALID_FIELD_GUILD_INFO;
        if (Me.IsAbout(target)) return R_FAIL_TUTORIAL_RESOURCE;
        return GatherersAt(target.X, target.Y).Length >= AllianceWaters.MostFleets(target.Kind) ? R_FAIL_GUILD_RESOURCE_COLLECT_MAX_COUNT
            : R_OK;
    }

    Captain[] GatherersAt(int x, int y) => Server.Alliances.GatherersAt(x, y);

    internal void GatherAtHouse(Fleet fleet)
    {
        if (!IsOurs(fleet.ToX, fleet.ToY))
        {
            At<FleetsDesk>().SailHome(fleet, "SYSTEM_MAIL_IN_VAIN_HOUSE");   // it was taken down meanwhile
            return;
        }
        fleet.Aim = AllianceHaul.Points(fleet.Hold);
        At<FleetsDesk>().Begin(fleet, GathersAtHouse, AllianceHaul.Seconds(fleet.Hold, At<GatheringDesk>().GatheringSpeed));
    }

    /// <summary>Also before the hold is full.</summary>
    internal void EndGatheringAtHouse(Fleet fleet)
    {
        var yields = MyAlliance is { } mine && Server.Alliances.HouseAt(mine, fleet.ToX, fleet.ToY) is { } house
            ? house.Yields : eRESOURCE_TYPE.eBREAD;
        var points = (long)(fleet.Aim * fleet.Share(Math.Min(LocalServer.Now, fleet.End)));
        fleet.Yields = (int)yields;
        fleet.Catch = points / AllianceHaul.Worth(yields);
        fleet.End = Math.Min(fleet.End, LocalServer.Now);
        At<FleetsDesk>().SailHome(fleet);
    }

    internal void UnloadFromHouse(Fleet fleet)
    {
        if (fleet.Catch < 1) return;
        Gain(fleet.Yields, fleet.Catch);
        if (MyAlliance is { } mine && Server.Alliances.HouseAt(mine, fleet.ToX, fleet.ToY) is { } house)
            At<NotesDesk>().TellOfCatch(fleet, house);
    }

    void GS_GUILD_BUILD_FORTRESS_INFO_REQ(Fb.GS_GUILD_BUILD_FORTRESS_INFO_REQ request)
    {
        var (x, y, form) = (request.PosX, request.PosY, request.UIType);
        if ((HouseAt(x, y, KIND_BUILD_GUILD_FORTRESS) ?? HouseAt(x, y, KIND_BUILD_GUILD_BUOY)) is not var (owner, house, side))
        {
            Deny(R_FAIL_INVALID_FIELD_GUILD_INFO);
            return;
        }
        var gatherers = side == Side.Mine ? GatherersAt(x, y).Where(each => each.Lord != null).ToArray() : [];
        Send(b => b.GS_GUILD_BUILD_FORTRESS_INFO_ACK((byte)side, (short)x, PosY: (short)y, Level: house.Level, FlagIndex: owner.Flag,
            GuildName: owner.Name, GuildMasterName: Server.Alliances.LeaderOf(owner)?.Name ?? "",
            BattlePower: At<AllianceDesk>().PowerOf(owner), Durability: house.Durability, MemberCount: (short)owner.Members.Count,
            LaguegeID: owner.Language, FlagSymbolIndex: owner.Symbol, ResourceType: (sbyte)house.Yields,
            CollectWorkInfos: gatherers.Select(each => b.FIELD_WORK(each.Id, each.Id, ShipGroupIDX: each.Fleet.Id,
                CommandType: (sbyte)each.Fleet.Command, MoveType: (sbyte)each.Fleet.Move,
                ShipIDX: each.Lord!.Ships.Select(ship => ship.Uid), StartCellX: each.Fleet.FromX, StartCellY: each.Fleet.FromY,
                EndCellX: x, EndCellY: y, StartTime: each.Fleet.Start, CompleteTime: each.Fleet.End, Value: each.Fleet.Told)),
            FieldObjectID: house.Id, UIType: form,
            ShipFreight: gatherers.SelectMany(each =>
                each.Lord!.Ships.SelectMany(ship => ship.Crew.Select(troops => b.GUILDOBJECT_SUPPORT_SHIP(ship.Uid, each.Fleet.Id,
                    ShipLevel: ship.Level, UnitKind: troops.Kind, UnitCount: troops.Count, ShipKind: ship.Kind, MateKind: ship.MateKind,
                    ShipMateBorderType: ship.MateBorder)))),
            ShipGroupBattlePower: side == Side.Mine ? gatherers.Sum(each => each.Lord!.Power) : Alliances.GuardOf(owner, house).Power,
            GuildNickName: owner.Tag, BuildKind: house.Kind));
    }

    /// <summary>Fleets that have gathered something else there come home with it.</summary>
    void GS_GUILD_BUILD_RESOURCE_UPDATE_REQ(Fb.GS_GUILD_BUILD_RESOURCE_UPDATE_REQ request)
    {
        var (mine, wanted) = (MyAlliance, request.FieldObjectGuild);
        var house = mine?.Houses.Find(house => house.Id == wanted?.FieldObjectID && house.Status == AllianceHouse.Built);
        var yields = (eRESOURCE_TYPE)(wanted?.Value1 ?? 0);
        var least = house?.Kind == KIND_BUILD_GUILD_FORTRESS ? Alliances.Leader : Alliances.Deputy;
        var result = Judge(house == null || !AllianceWaters.Gathers(house.Kind) || yields == house.Yields
            || yields is not (eRESOURCE_TYPE.eBREAD or eRESOURCE_TYPE.eWOOD or eRESOURCE_TYPE.eSILVERMINE)
                ? R_FAIL_GUILD_RESOURCE_CHANGE_OTHER : Session.GuildRank < least ? R_FAIL_GUILD_RESOURCE_CHANGE_AUTH
                    : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_GUILD_BUILD_RESOURCE_UPDATE_ACK(result, b.FIELD_OBJECT_GUILD(house?.Id ?? 0)));
            return;
        }
        var gatherers = Server.Alliances.CallHome(house!);
        house!.Yields = yields;
        Server.Alliances.Tell(mine!,
            session => session.Send(b => b.GS_GUILD_BUILD_RESOURCE_UPDATE_ACK(0, Told(b, mine!, house, Myself), Me.Uid,
                gatherers.Select(each => each.Id))));
    }
}
