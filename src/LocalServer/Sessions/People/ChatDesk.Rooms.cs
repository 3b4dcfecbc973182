namespace GaleHarbour.Server;

/// <summary>Rooms where the player talks with several others.</summary>
sealed partial class ChatDesk : Desk
{
    const int MostRooms = 20, MostMembers = 30;

    ChatRoom? RoomOf(long id) => Server.State.Rooms.Find(room => room.Id == id && room.Members.ContainsKey(Me.Uid));

    internal void HearRoom(ChatRoom room, ChatLine line)
    {
        if (!Me.Blocked.Contains(line.From)) Send(b => b.GS_CHAT_GROUP_SEND_ACK(room.Id, Line(b, line)));
    }

    Offset<Fb.CHATROOMMEMBER> Member(FlatBufferBuilder b, Person person) =>
        b.CHATROOMMEMBER(person.Id, person.Alliance, person.Name, person.Face, PatronLevelOf(person.Id));

    Offset<Fb.CHATROOM> Whole(FlatBufferBuilder b, ChatRoom room) => b.CHATROOM(room.Id, room.Title, room.About,
        room.Members.Keys.Select(Chat.Find).OfType<Person>().Select(person => Member(b, person)), room.Master);

    /// <summary>All that the player is in, with what was said there by those whom he wants to hear.</summary>
    void SendRooms() => Send(b => b.GS_CHATROOM_LIST_NFY(Server.State.Rooms.Where(room => room.Members.ContainsKey(Me.Uid))
        .Select(room => Listed(b, room))));

    Offset<Fb.CHATROOM_INITIAL> Listed(FlatBufferBuilder b, ChatRoom room)
    {
        var (read, since) = (room.Members[Me.Uid], room.Since.GetValueOrDefault(Me.Uid));
        ChatLine[] heard = [.. Chat.Lines(Chat.Room(room.Id)).Where(line => line.Id > since && !Me.Blocked.Contains(line.From))];
        return b.CHATROOM_INITIAL(room.Id, room.Title, Description: room.About, LastReadChatID: read,
            UnreadCount: heard.Count(line => line.Id > read), MemberCount: room.Members.Count, FirstChatID: since,
            LastChat: heard.Length > 0 ? Line(b, heard[^1]) : default);
    }

    void GS_CHATROOM_CREATE_REQ(Fb.GS_CHATROOM_CREATE_REQ request)
    {
        var mine = Server.State.Rooms.FindAll(room => room.Members.ContainsKey(Me.Uid));
        var result = Judge(request.Title == "" || request.Title.Length > LongestLine || request.Description.Length > LongestFacts
            ? R_FAIL_COMMON_WRONG_REQ
            : mine.Count >= MostRooms ? R_FAIL_OVER_LIMIT_COUNT : mine.Exists(room => room.Title == request.Title) ? R_FAIL_BUILD_CONDITION
            : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_CHATROOM_CREATE_ACK(result));
            return;
        }
        var room = new ChatRoom { Id = Server.State.NextId(), Title = request.Title, About = request.Description, Master = Me.Uid };
        room.Members.Add(Me.Uid, 0);
        Server.State.Rooms.Add(room);
        Send(b => b.GS_CHATROOM_CREATE_ACK(0, room.Id, Title: room.Title, Description: room.About, LordImgID: Me.Portrait, GuildName: "",
            LordName: Me.Name));
    }

    void GS_CHATROOM_GET_REQ(Fb.GS_CHATROOM_GET_REQ request)
    {
        if (RoomOf(request.ChatRoomID) is { } room) Send(b => b.GS_CHATROOM_GET_ACK(Whole(b, room)));
    }

    void GS_CHATROOM_INVITE_REQ(Fb.GS_CHATROOM_INVITE_REQ request)
    {
        var (room, guest) = (RoomOf(request.ChatRoomID), Chat.Find(request.Member?.UserID ?? 0));
        if (room == null || guest == null) return;
        var result = Judge(room.Members.ContainsKey(guest.Id) ? R_FAIL_BUILD_CONDITION
            : room.Members.Count >= MostMembers ? R_FAIL_OVER_LIMIT_COUNT
            : Comes(guest) ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        Send(b => b.GS_CHATROOM_INVITE_ACK(result == 0 ? room.Id : 0, Member(b, guest), result));
        if (result != 0) return;
        var said = Chat.Lines(Chat.Room(room.Id));
        room.Members.Add(guest.Id, room.Since[guest.Id] = said.Count > 0 ? said[^1].Id : 0);
        foreach (var session in Server.Sessions)
            if (session.Player?.Uid == guest.Id)
                session.Send(b => b.GS_CHATROOM_JOIN_ACK(0, room.Id, session.At<ChatDesk>().Whole(b, room)));
            else if (session.Player is { } player && room.Members.ContainsKey(player.Uid))
                session.Send(b => b.GS_CHATROOM_NEWMEMBER_JOIN_NFY(room.Id, Member(b, guest)));
        Chat.SayInRoom(room, guest, "", type: eCHAT_TYPE.CHATROOM_JOIN);
        if (guest.IsNeighbour) Server.Gossip.Greet(room, guest);
    }

    /// <summary>Nobody is pulled into a room by a player whom he has blocked, or into more rooms than he can have.</summary>
    bool Comes(Person guest) => Server.State.Players.Find(player => player.Uid == guest.Id) is not { } player
        || !player.Blocked.Contains(Me.Uid) && Server.State.Rooms.Count(room => room.Members.ContainsKey(player.Uid)) < MostRooms;

    void GS_CHATROOM_KICK_REQ(Fb.GS_CHATROOM_KICK_REQ request)
    {
        var (room, guest) = (RoomOf(request.ChatRoomID), Chat.Find(request.Member?.UserID ?? 0));
        var result = Judge(room == null || guest == null || room.Master != Me.Uid || guest.Id == Me.Uid
            || !room.Members.ContainsKey(guest.Id)
            ? R_FAIL_BUILD_CONDITION : R_OK);
        Send(b => b.GS_CHATROOM_KICK_ACK(result, request.ChatRoomID, guest == null ? default : Member(b, guest)));
        if (result != 0) return;
        Leave(room!, guest!, eCHAT_TYPE.CHATROOM_KICKED);
    }

    void GS_CHATROOM_LEAVE_REQ(Fb.GS_CHATROOM_LEAVE_REQ request)
    {
        if (RoomOf(request.ChatRoomID) is { } room) Leave(room, Myself, eCHAT_TYPE.CHATROOM_LEAVE);
        else Send(b => b.GS_CHATROOM_LEAVE_ACK(R_FAIL_COMMON_WRONG_REQ, request.ChatRoomID, Me.Uid));
    }

    /// <summary>Whoever goes is told, as are those who stay; an empty room is closed.</summary>
    void Leave(ChatRoom room, Person who, eCHAT_TYPE how)
    {
        foreach (var session in Server.Sessions)
            if (session.Player is { } player && room.Members.ContainsKey(player.Uid))
                if (how == eCHAT_TYPE.CHATROOM_KICKED && player.Uid == who.Id)
                    session.Send(b => b.GS_CHATROOM_KICK_ACK(0, room.Id, Member(b, who)));
                else session.Send(b => b.GS_CHATROOM_LEAVE_ACK(0, room.Id, who.Id));
        room.Members.Remove(who.Id);
        room.Since.Remove(who.Id);
        // Neighbours send nobody out
        if (room.Master == who.Id) room.Master = room.Members.Keys.OrderBy(id => id >= SeaThing.FirstId).FirstOrDefault();
        if (room.Members.Keys.Any(id => id < SeaThing.FirstId)) Chat.SayInRoom(room, who, "", type: how);
        else
        {
            Server.State.Rooms.Remove(room);
            Server.State.Chats.Remove(Chat.Room(room.Id));
        }
    }

    void GS_CHAT_GROUP_SEND_REQ(Fb.GS_CHAT_GROUP_SEND_REQ request)
    {
        if (RoomOf(request.ChatRoomID) is not { } room || !MaySay(request.ChatType, request.Message, request.Param) || IsTooFast())
            return;
        Chat.SayInRoom(room, Myself, Cut(request.Message), request.Param, (eCHAT_TYPE)request.ChatType);
        if (request.ChatType == (byte)eCHAT_TYPE.NORMAL) Server.Gossip.AnswerInRoom(room, Me, request.Message);
    }

    void GS_CHAT_GROUP_GET_REQ(Fb.GS_CHAT_GROUP_GET_REQ request)
    {
        if (RoomOf(request.ChatRoomID) is { } room)
            Send(b => b.GS_CHAT_GROUP_GET_ACK(room.Id, Page(b, request.FromSendTime, request.ChatCount,
                Chat.Lines(Chat.Room(room.Id)).Where(line => line.Id > room.Since.GetValueOrDefault(Me.Uid)))));
    }

    void GS_CHATROOM_READ_REQ(Fb.GS_CHATROOM_READ_REQ request)
    {
        if (RoomOf(request.ChatRoomID) is not { } room) return;
        room.Members[Me.Uid] = Math.Max(room.Members[Me.Uid], request.ChatID);
        Send(b => b.GS_CHATROOM_READ_ACK(room.Id, request.ChatID));
    }
}
