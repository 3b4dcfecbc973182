namespace GaleHarbour.Server;

/// <summary>What is told of fleets.</summary>
sealed partial class FleetsDesk : Desk
{
    /// <summary>The owner hears of a leg wherever he is, the others when they see it.</summary>
    internal void Tell(Fleet fleet)
    {
        Send(b => b.GS_FIELD_COMMAND_ACK(0, fleet.Story, CommandType: (sbyte)fleet.Command, MoveType: (sbyte)fleet.Move,
            ShipIDX: ShipIds(fleet), ShipGroupIDX: fleet.Id, StartX: fleet.FromX, StartY: fleet.FromY, EndX: fleet.ToX, EndY: fleet.ToY,
            StartTime: fleet.Start, ArriveTime: fleet.End, Value: fleet.Told, UserID: Me.Uid));
        SendFleet(Me, fleet);
        TellOthers(fleet, other => other.At<FleetsDesk>().SendFleet(Me, fleet));
        foreach (var lord in Server.State.Players.Where(lord => lord != Me && At<WatchDesk>().Concerns(lord, fleet)))
            Server.SessionOf(lord).At<WatchDesk>().Watch(Session, fleet);
    }

    void TellOthers(Fleet fleet, Action<Session> tell)
    {
        foreach (var other in Server.Sessions)
            if (other != Session && fleet.Story == 0 && other.At<SeaDesk>().Sees(fleet)) tell(other);
    }

    internal void SendFleet(Player owner, Fleet fleet) => SendFleet(Sight.Of(owner, fleet));

    internal void SendFleet(Sight seen) => Send(b =>
        b.GS_FIELD_WINDOW_FIELDWORK_BROADCASTING_NFY(AtSea(b, seen), Paintings(b, seen), ShipRankEffect: Lights(seen),
            TargetIsleType: (int)(seen.Fleet.Command == eFIELD_COMMAND_TYPE.RESOURCE_COLLECT ? eWT_TARGET_ISLE_TYPE.eRESOURCE
            : eWT_TARGET_ISLE_TYPE.eISLE)));

    internal Offset<Fb.FIELD_WORK_CLIENT> AtSea(FlatBufferBuilder b, Sight seen)
    {
        var fleet = seen.Fleet;
        return b.FIELD_WORK_CLIENT(seen.Uid, seen.Uid, NickName: seen.Name,
            GuildNickName: Server.Alliances.Of(seen.Uid)?.Tag ?? seen.Alliance, StoryID: fleet.Story, ShipGroupIDX: fleet.Id,
            CommandType: (sbyte)fleet.Command, MoveType: (sbyte)fleet.Move, ShipIDX: ShipIds(fleet),
            StartCellX: fleet.FromX, StartCellY: fleet.FromY, EndCellX: fleet.ToX, EndCellY: fleet.ToY, StartTime: fleet.Start,
            CompleteTime: fleet.End, Value: fleet.Told, Paths: Way(b, fleet),
            ShipKind: seen.Ships.Length == 0 ? [ScoutingDesk.ScoutBoat] : seen.Ships.Select(ship => ship.Kind), AccRatio: fleet.Haste,
            AccPosition: fleet.Covered, TotalTime: fleet.Whole);
    }

    /// <summary>All fleets of the player; what is not among them is not at sea.</summary>
    internal void SendFleets() =>
        Send(b => b.GS_WORK_FIELD_USER_GET_NFY((short)Me.Voyages.Count(),
            Me.Voyages.Select(fleet => b.FIELD_WORK(Me.Uid, Me.Uid, StoryID: fleet.Story, ShipGroupIDX: fleet.Id,
                CommandType: (sbyte)fleet.Command, MoveType: (sbyte)fleet.Move, ShipIDX: ShipIds(fleet), StartCellX: fleet.FromX,
                StartCellY: fleet.FromY, EndCellX: fleet.ToX, EndCellY: fleet.ToY, StartTime: fleet.Start, CompleteTime: fleet.End,
                Value: fleet.Told, OriStartTime: fleet.Start, OriCompleteTime: fleet.Start + fleet.Whole))));

    static IEnumerable<long> ShipIds(Fleet fleet) =>
        [.. fleet.Ships, .. new long[Math.Max(0, Fleet.Values - fleet.Ships.Count)]];

    static IEnumerable<Offset<Fb.VECTOR2>> Way(FlatBufferBuilder b, Fleet fleet) =>
        fleet.Way.Select(corner => b.VECTOR2(corner.X, corner.Y));

    static IEnumerable<int> Kinds(Fleet fleet, Player owner) => fleet.Ships.Count == 0 ? [ScoutingDesk.ScoutBoat]
        : [.. owner.ShipsOf(fleet).Select(ship => ship.Kind)];

    /// <summary>Ships of the stories keep their own colours.</summary>
    internal static bool IsPainted(Ship ship) => ship.Sails.Length > 0 && ship.Row?.IsUniqueShip() == false;
    internal static byte[] SailsOf(Ship ship) => IsPainted(ship) ? ship.Sails : new byte[5];

    /// <summary>The sails of a whole fleet, as windows of the sea have them.</summary>
    internal static Offset<Fb.SHIP_SAIL_PAINTING_BROAD> PaintingsAtSea(FlatBufferBuilder b, Sight seen)
    {
        IEnumerable<byte> Of(int part) => seen.Ships.Select(ship => ship.Sails[part]);
        return b.SHIP_SAIL_PAINTING_BROAD(seen.Ships.Select(ship => ship.Id), Of(0), SymbolIndex: Of(1), PColor: Of(2), PColor1: Of(3),
            SColor2: Of(4), DurabilityRatio: seen.Ships.Select(ship => ship.Sound));
    }

    static IEnumerable<Offset<Fb.SHIP_SAIL_PAINTING_INFO>> Paintings(FlatBufferBuilder b, Sight seen) =>
        seen.Ships.Select(ship => ShipsDesk.Sails(b, ship.Id, ship.Sails, ship.Sound));

    /// <summary>One for each ship: the client knows which of them sails first, and shows it there alone.</summary>
    static IEnumerable<int> Lights(Sight seen) => seen.Ships.Select(_ => seen.Light);

    /// <summary>Nobody sees the fleet any more.</summary>
    internal void Forget(Fleet fleet) => TellOthers(fleet, other => other.At<FleetsDesk>().ForgetFleet(fleet));

    internal void ForgetFleet(Fleet fleet) => Send(b => b.GS_FIELD_WINDOW_DELETE_FIELDWORK_BROADCASTING_NFY(
        ShipGroupIDX: fleet.Id, CommandType: (sbyte)fleet.Command, MoveType: (sbyte)fleet.Move, EndCellX: fleet.ToX, EndCellY: fleet.ToY));

    // ---- what they were sent to

    void GS_STATUSDLG_SHIP_TARGET_NAME_REQ(Fb.GS_STATUSDLG_SHIP_TARGET_NAME_REQ request)
    {
        Fleet[] asked = [.. Me.Fleets.Where(fleet => request.ShipGroupIDX.Contains(fleet.Id))];
        Send(b => b.GS_STATUSDLG_SHIP_TARGET_NAME_ACK(asked.Select(fleet =>
        {
            var (level, name) = TargetOf(fleet);
            return b.STATUSDLG_SHIP_TARGET_NAME(fleet.Id, level, name);
        })));
    }

    (int Level, string Name) TargetOf(Fleet fleet)
    {
        if (fleet.Story == 0 && At<AttacksDesk>().PortAt(fleet.ToX, fleet.ToY) is { Lord: var lord, Place: var harbour })
            return (harbour.Level, lord.Name);
        var quay = fleet.Story > 0 ? default
            : Server.Sea.Map.Ports.FirstOrDefault(quay => ((int)quay.Value.X, (int)quay.Value.Y) == (fleet.ToX, fleet.ToY));
        if (TableTradeCityInfo.Instance.Get(quay.Key) is { } city) return (0, Named(city.Name));
        return (At<TalesDesk>().ThingAt(fleet.Story, fleet.ToX, fleet.ToY)
            ?? (fleet.Story == 0 ? At<SeaDesk>().BuildingAt(fleet.ToX, fleet.ToY) : null)) switch
        {
            { IsMonster: true } monster => (monster.Level, Named(TableMonsterInfo.Instance.Get(monster.Kind)?.MonsterName)),
            { What: Occupancy.Resource } place => (place.Level, Named(TableFieldResourceInfo.Instance.Get(place.Kind)?.name)),
            { What: Occupancy.GuildBuild_1x1 or Occupancy.GuildBuild_2x2 } house =>
                (house.Level, Named(TableGuildBuildingInfo.Instance.Get(house.Kind)?.NAME)),
            _ => (0, ""),
        };

        static string Named(string? key) => NTextManager.Instance.GetText(key);
    }
}
