namespace GaleHarbour.Server;

/// <summary>The state of the isle and the castle's walls.</summary>
public sealed partial class Session
{
    const sbyte EmergencyRepair = 3;
    const int GoldForEmergency = 100, PartsOfWall = 10, MasonsRest = 1800;

    void GS_ISLE_STATUS_GET_REQ(Fb.GS_ISLE_STATUS_GET_REQ request) => Send(b => b.GS_ISLE_STATUS_GET_ACK());

    /// <summary>A repair mends a part of the walls for nothing, once in half an hour, and all of them for gold.</summary>
    void GS_BUILDING_DURABILITY_REPAIR_REQ(Fb.GS_BUILDING_DURABILITY_REPAIR_REQ request)
    {
        var (castle, type) = (Castle, request.BuildSetType);
        var most = (int)(Row(castle)?.value[0] ?? 0);
        var result = Judge(type != EmergencyRepair && LocalServer.Now < castle.MendedAt + MasonsRest ? Refusal.Working : Refusal.None);
        if (result == 0 && type == EmergencyRepair) result = Pay(new(Gold: GoldForEmergency));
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
