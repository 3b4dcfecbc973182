using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour.Server;

/// <summary>Gun towers and sea walls of the player's alliance, and what he is told of fights for them.</summary>
sealed partial class AllianceHousesDesk : Desk
{
    const int MostHouseNotes = 30;

    /// <summary>Whose a building is to the player.</summary>
    enum Side : byte { Mine, Empire, Enemy }

    (Alliance Alliance, AllianceHouse House, Side Side)? HouseAt(int x, int y, int kind)
    {
        foreach (var alliance in Server.Alliances.All)
            if (Server.Alliances.HouseAt(alliance, x, y) is { } house && house.Kind == kind)
                return (alliance, house, alliance == MyAlliance ? Side.Mine : Side.Enemy);
        return null;
    }

    void GS_GUILD_BUILD_CANNON_INFO_REQ(Fb.GS_GUILD_BUILD_CANNON_INFO_REQ request)
    {
        if (HouseAt(request.PosX, request.PosY, KIND_BUILD_GUILD_CANNON_TOWER) is not var (_, tower, side))
        {
            Deny(R_FAIL_INVALID_FIELD_GUILD_INFO);
            return;
        }
        var guns = TableGuildBuildingInfo.Instance.Get(tower.Kind, Math.Max(1, tower.Level))!.sVALUE1;
        Send(b => b.GS_GUILD_BUILD_CANNON_INFO_ACK((byte)side, tower.Level, PosX: (short)tower.X, PosY: (short)tower.Y,
            GUNPOWERSHIP: (int)(guns[0].PARAM1 * guns[0].PARAM3), GUNPOWERTROOP: (int)(guns[0].PARAM2 * guns[0].PARAM3),
            RELOADTIME: guns[1].PARAM1));
    }

    void GS_GUILD_BUILD_FENCE_INFO_REQ(Fb.GS_GUILD_BUILD_FENCE_INFO_REQ request)
    {
        if (HouseAt(request.PosX, request.PosY, KIND_BUILD_GUILD_FENCE) is var (_, wall, side))
            Send(b => b.GS_GUILD_BUILD_FENCE_INFO_ACK((byte)side, wall.Level, (short)wall.X, (short)wall.Y, wall.Durability));
        else Deny(R_FAIL_INVALID_FIELD_GUILD_INFO);
    }

    void GS_GUILD_CANNONTOWER_ANGLE_UPDATE_REQ(Fb.GS_GUILD_CANNONTOWER_ANGLE_UPDATE_REQ request)
    {
        var result = Judge(!May(eGUILD_AUTH_TURN_GUNS) ? R_FAIL_GUILD_BUILD_AUTH : R_OK);
        if (result == 0) result = Server.Alliances.Turn(MyAlliance!, Myself, request.CellX, request.CellY, request.CannonAngle);
        if (result != 0) Send(b => b.GS_GUILD_CANNONTOWER_ANGLE_UPDATE_ACK(result));
    }

    internal void TellTurned(Alliance alliance, AllianceHouse tower, Person who) =>
        Send(b => b.GS_GUILD_CANNONTOWER_ANGLE_UPDATE_ACK(0, Told(b, alliance, tower, who)));

    void GS_FIELD_CANNON_LAUNCH_REQ(Fb.GS_FIELD_CANNON_LAUNCH_REQ request)
    {
        var result = Judge(MyAlliance == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0)
            result = Server.Alliances.Fire(MyAlliance!, Myself, request.CannonCellX, request.CannonCellY, request.TargetShipGroup);
        if (result != 0) Send(b => b.GS_FIELD_CANNON_LAUNCH_ACK(result, 0, request.CannonCellX, request.CannonCellY,
            request.TargetShipGroup));
    }

    /// <summary>Who has fired gets an answer, all others see it.</summary>
    internal void TellFired(Alliance alliance, AllianceHouse tower, Fleet target, Person gunner)
    {
        var (x, y) = ((short)tower.X, (short)tower.Y);
        if (gunner.Id == Me.Uid) Send(b => b.GS_FIELD_CANNON_LAUNCH_ACK(0, 0, x, y, target.Id));
        else Send(b => b.GS_FIELD_CANNON_LAUNCH_NFY(0, x, y, target.Id));
        if (alliance == MyAlliance) Send(b => b.GS_GUILD_CANNONTOWER_FIRE_UPDATE_NFY(Told(b, alliance, tower, gunner)));
    }

    // ---- notes of fights

    internal void Report(HouseNote note)
    {
        Me.HouseNotes.Add(note);
        if (Me.HouseNotes.Count > MostHouseNotes) Me.HouseNotes.RemoveAt(0);
        if (note.IsShot) Send(b => b.GS_MAIL_REPORT_GUILD_CANNON_NEW_NFY(note.Id, Shot(b, note)));
        else Send(b => b.GS_MAIL_GUILD_OBJECT_NEW_NFY(Raid(b, note)));
    }

    internal void SendHouseNotes()
    {
        Send(b => b.GS_MAIL_GUILD_OBJECT_LIST_GET_ACK(Me.HouseNotes.Where(note => !note.IsShot).Select(note => Raid(b, note))));
        Send(b => b.GS_MAIL_REPORT_GUILD_CANNON_LIST_GET_ACK(Me.HouseNotes.Where(note => note.IsShot).Select(note => Shot(b, note))));
    }

    Offset<Fb.MAILCONTENTS_GUILD_CANNON> Shot(FlatBufferBuilder b, HouseNote note) => b.MAILCONTENTS_GUILD_CANNON(note.Id, note.At,
        CellX: note.X,
        CellY: note.Y, GuildID: MyAlliance?.Id ?? 0, LostBattlePower: note.Power, TotalUnitCount: note.Crew, InjuredUnitCount: note.Injured,
        SurvivedUnitCount: note.Crew - note.Injured, GuildNickName: MyAlliance?.Tag ?? "");

    Offset<Fb.MAIL_GUILD_OBJECT> Raid(FlatBufferBuilder b, HouseNote note) => b.MAIL_GUILD_OBJECT(note.Id, note.Left == 0,
        CellX: note.X, CellY: note.Y, GuildID: MyAlliance?.Id ?? 0, BuildKind: note.Kind, LostDurability: note.Lost,
        CurrentDurability: note.Left, MaxDurability: note.Most, LostBattlePower: note.Power, TotalUnitCount: note.Crew,
        InjuredUnitCount: note.Injured, SurvivedUnitCount: note.Crew - note.Injured, SendTime: note.At,
        GuildNickName: MyAlliance?.Tag ?? "");

    void GS_MAIL_GUILD_OBJECT_DELETE_ALL_REQ(Fb.GS_MAIL_GUILD_OBJECT_DELETE_ALL_REQ request)
    {
        Me.HouseNotes.RemoveAll(note => !note.IsShot);
        Send(b => b.GS_MAIL_GUILD_OBJECT_DELETE_ALL_ACK());
    }

    void GS_MAIL_REPORT_GUILD_CANNON_DELETE_REQ(Fb.GS_MAIL_REPORT_GUILD_CANNON_DELETE_REQ request)
    {
        Me.HouseNotes.RemoveAll(note => note.IsShot);
        Send(b => b.GS_MAIL_REPORT_GUILD_CANNON_DELETE_ACK(0));
    }
}
