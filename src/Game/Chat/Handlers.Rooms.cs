namespace GaleHarbour;

// Rooms of the chat, and who comes and goes there.
public sealed partial class NrReceiveGame
{
    static string NameOf(Fb.CHATROOMMEMBER? member) => member?.LordName ?? "";

    void GS_CHATROOM_LIST_NFY(Fb.GS_CHATROOM_LIST_NFY news)
    {
        Rooms.SetChatRooms([.. news.ChatRooms.Select(room => new ChatRoom(room))]);
        if (Chats.CurrentCategory is { Category: eCHAT_CATEGORY.GROUP, UniqueKey: not 0 and var open } && Rooms.FindChatRoom(open) == null)
            LeaveRoom(open);
    }

    void GS_CHATROOM_CREATE_ACK(Fb.GS_CHATROOM_CREATE_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            PublicUIMethod.SetPopUpAlarmMsg(Text(ack.Result == Full ? "ERROR_CHAT_TOO_MANY_ROOMS" : "ERROR_CHAT_ALREADY_EXISTS_ROOM"));
            return;
        }
        Rooms.AddChatRoom(new(ack.ChatRoomID, ack.Title, ack.Description) { memberCount = 1 });
        Chats.ChangeCategory(eCHAT_CATEGORY.GROUP, ack.ChatRoomID);
    }

    void GS_CHATROOM_GET_ACK(Fb.GS_CHATROOM_GET_ACK ack)
    {
        if (ack.ChatRoom is { } room) Rooms.SetChatRoom(room);
    }

    void GS_CHATROOM_JOIN_ACK(Fb.GS_CHATROOM_JOIN_ACK ack)
    {
        if (!Refused(ack, ack.Result) && ack.ChatRoomInfo is { } room) Rooms.SetChatRoom(room);
    }

    void GS_CHATROOM_NEWMEMBER_JOIN_NFY(Fb.GS_CHATROOM_NEWMEMBER_JOIN_NFY news)
    {
        if (news.Member is { } member) Rooms.MemberJoined(news.ChatRoomID, new(member));
    }

    void GS_CHATROOM_LEAVE_ACK(Fb.GS_CHATROOM_LEAVE_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        if (ack.UserID != User.Instance.UID) Rooms.MemberLeft(ack.ChatRoomID, ack.UserID);
        else
        {
            LeaveRoom(ack.ChatRoomID);
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_CHAT_MESSAGE_EXIST_ROOM"));
        }
    }

    void GS_CHATROOM_DELETE_ACK(Fb.GS_CHATROOM_DELETE_ACK ack)
    {
        if (!Refused(ack, ack.Result)) LeaveRoom(ack.ChatRoomID);
    }

    static void LeaveRoom(long id)
    {
        Rooms.RemoveChatRoom(id);
        Chats.Clear(eCHAT_CATEGORY.GROUP, id);
        if (Chats.CurrentCategory == new ChatCategory(eCHAT_CATEGORY.GROUP, id)) Chats.ChangeCategory(eCHAT_CATEGORY.PERSONAL);
    }

    const int Full = R_FAIL_OVER_LIMIT_COUNT, WillNot = R_FAIL_COMMON_WRONG_REQ;

    /// <summary>Without a room the guest does not come; without a reason, too, he was there already.</summary>
    void GS_CHATROOM_INVITE_ACK(Fb.GS_CHATROOM_INVITE_ACK ack)
    {
        if (ack.Result != 0) LogRefusal(ack, ack.Result);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(ack.ChatRoomID != 0 ? "UI_CHAT_MESSAGE_INVITE_MEMBER_FORMAT" : ack.Result switch
        {
            Full => "ERROR_CHAT_ROOM_FULL", WillNot => "ERROR_CHAT_DOES_NOT_COME", _ => "ERROR_CHAT_ALREADY_JOINED_PLAYER_FORMAT",
        }), NameOf(ack.Member)));
    }

    /// <summary>Comes to who sends somebody out, and to who has to go.</summary>
    void GS_CHATROOM_KICK_ACK(Fb.GS_CHATROOM_KICK_ACK ack)
    {
        if (ack.Result != 0)
        {
            LogRefusal(ack, ack.Result);
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_CHAT_CANT_FIND_PLAYER_IN_ROOM"));
        }
        else if (ack.Member?.UserID != User.Instance.UID)
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_CHAT_MESSAGE_KICK_MEMBER_FORMAT"), NameOf(ack.Member)));
        else
        {
            var title = Rooms.FindChatRoom(ack.ChatRoomID)?.Title ?? "";
            LeaveRoom(ack.ChatRoomID);
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_CHAT_SENT_AWAY"), Markup.Escape(title)));
        }
    }

    void GS_CHATROOM_READ_ACK(Fb.GS_CHATROOM_READ_ACK ack) => Rooms.ReadRoom(ack.ChatRoomID);
}
