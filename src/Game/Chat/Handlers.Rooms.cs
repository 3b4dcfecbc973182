namespace GaleHarbour;

// Rooms of the chat, and who comes and goes there.
public sealed partial class NrReceiveGame
{
    static string NameOf(Fb.CHATROOMMEMBER? member) => member?.LordName ?? "";

    void GS_CHATROOM_LIST_NFY(Fb.GS_CHATROOM_LIST_NFY news)
    {
        foreach (var room in news.ChatRooms) Rooms.AddChatRoom(new(room));
    }

    void GS_CHATROOM_CREATE_ACK(Fb.GS_CHATROOM_CREATE_ACK ack)
    {
        if (ack.Result != 0)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_CHAT_ALREADY_EXISTS_ROOM"));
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
        else LeaveRoom(ack.ChatRoomID);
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

    /// <summary>Without a room the guest was there already.</summary>
    void GS_CHATROOM_INVITE_ACK(Fb.GS_CHATROOM_INVITE_ACK ack) => PublicUIMethod.SetPopUpAlarmMsg(string.Format(
        Text(ack.ChatRoomID != 0 ? "UI_CHAT_MESSAGE_INVITE_MEMBER_FORMAT" : "ERROR_CHAT_ALREADY_JOINED_PLAYER_FORMAT"),
            NameOf(ack.Member)));

    void GS_CHATROOM_KICK_ACK(Fb.GS_CHATROOM_KICK_ACK ack) => PublicUIMethod.SetPopUpAlarmMsg(ack.Result != 0
        ? Text("ERROR_CHAT_CANT_FIND_PLAYER_IN_ROOM") : string.Format(Text("UI_CHAT_MESSAGE_KICK_MEMBER_FORMAT"), NameOf(ack.Member)));

    void GS_CHATROOM_READ_ACK(Fb.GS_CHATROOM_READ_ACK ack) => Rooms.ReadRoom(ack.ChatRoomID);
}
