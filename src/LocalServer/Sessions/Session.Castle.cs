namespace GaleHarbour.Server;

/// <summary>The state of the isle and the castle's walls.</summary>
public sealed partial class Session
{
    const sbyte EmergencyRepair = 3;
    const int GoldForEmergency = 100, PartsOfWall = 10, MasonsRest = 1800;

    Work? CastleFire => Me.Works.Find(work => work.Type == eCOMMAND_TYPE.TERRITORY_FIRE_SYSTEM_TYPE);

    void GS_ISLE_STATUS_GET_REQ(Fb.GS_ISLE_STATUS_GET_REQ request) => Send(b => b.GS_ISLE_STATUS_GET_ACK(Judge(R_OK),
        IsleStatus: (byte)(CastleFire == null ? 0 : eFIELD_ISLE_STATUS.FIELD_ISLEFLAG_FIRE_CASTLE)));

    /// <summary>Each second takes a little of the castle, until the fire has burnt down or gold puts it out.</summary>
    void SetCastleOnFire(long seconds)
    {
        if (CastleFire is { } before) EndCastleFire(before);
        var now = LocalServer.Now;
        Work fire = new() { Id = _server.State.NextId(), Type = eCOMMAND_TYPE.TERRITORY_FIRE_SYSTEM_TYPE, Start = now, End = now + seconds };
        Me.Works.Add(fire);
        var castle = Castle;
        Send(b => b.GS_BUILDING_DURABILITY_SET_NFY(BuildID: castle.Id, BuildDurability: castle.Durability, WorkID: fire.Id, WorkType: (sbyte)fire.Type,
            StartTime: fire.Start, CompleteTime: fire.End, RepairTime: castle.MendedAt));
    }

    void EndCastleFire(Work fire)
    {
        var castle = Castle;
        Me.Works.Remove(fire);
        castle.Durability = Math.Max(0, castle.Durability - (int)(Math.Min(LocalServer.Now, fire.End) - fire.Start));
        Send(b => b.GS_CASTLE_DURABILITY_REPAIR_ACK(BuildID: castle.Id, BuildDurability: castle.Durability, AccelerateStart: castle.MendedAt));
        Done(fire);
    }

    /// <summary>A repair mends a part of the walls for nothing, once in half an hour, and all of them for gold.</summary>
    void GS_BUILDING_DURABILITY_REPAIR_REQ(Fb.GS_BUILDING_DURABILITY_REPAIR_REQ request)
    {
        var (castle, type) = (Castle, request.BuildSetType);
        var most = castle.Row?.Durability ?? 0;
        var result = Judge(type != EmergencyRepair && LocalServer.Now < castle.MendedAt + MasonsRest ? R_FAIL_ALREADY_WORK : R_OK);
        if (result == 0 && type == EmergencyRepair) result = Pay(new(Gold: GoldForEmergency));
        if (result == 0 && type == EmergencyRepair && CastleFire is { } fire) EndCastleFire(fire);
        if (result == 0)
            (castle.Durability, castle.MendedAt) = type == EmergencyRepair ? (most, castle.MendedAt)
                : (Math.Min(most, castle.Durability + most / PartsOfWall), LocalServer.Now);
        Send(b => b.GS_BUILDING_DURABILITY_REPAIR_ACK(result, type, castle.Id, castle.Kind, castle.Durability, Me.Gold, castle.MendedAt));
    }

    /// <summary>Whoever has never had an alliance gets a present with the first one.</summary>
    void GS_FIRSTGUILD_REQ(Fb.GS_FIRSTGUILD_REQ request)
    {
        var page = request.OpenUIType;
        Send(b => b.GS_FIRSTGUILD_ACK((sbyte)(Me.HadAlliance ? 0 : 1), page));
    }
}
