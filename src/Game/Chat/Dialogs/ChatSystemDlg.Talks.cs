namespace GaleHarbour;

// Talks with single players, and rooms.
public sealed partial class ChatSystemDlg
{
    Rows<ChatTalk> _talks = null!, _rooms = null!;
    /// <summary>With whom a talk begins that has no line yet.</summary>
    (long User, string Name) _guest;

    static ChatRoomManager Talks => ChatRoomManager.Instance;

    void BindTalks()
    {
        _talks = BindList<GridItem_ChatTalk, ChatTalk>(Components.Grid_Chat_Individual, OpenTalk);
        _rooms = BindList<GridItem_ChatTalk, ChatTalk>(Components.Grid_Chat_Organization, OpenTalk);
        BindButton(Components.Sprite_Icon_Search_01, () =>
        {
            UIFormManager.Instance.OpenUIForm<ChatUserSearchDlg>()?.SetChosen(person => StartPersonalChat(person.UserID, person.GuildName,
                person.LordName));
        });
        BindButton(Components.Sprite_Icon_Search_02, () => UIFormManager.Instance.OpenUIForm<ChatRoomMakeDlg>());
    }

    void OpenTalk(ChatTalk talk) => ChangePage(talk.Category.Category, talk.Category.UniqueKey);

    void ShowTalks()
    {
        SetActive(Components.Notice_Red, Talks.HasNewPersonalChat || Talks.HasNewGroupChat);
        SetText(Components.Label_Notice_Num, "N");
        if (IsTalk) ShowPartner();
        if (!IsList) return;
        _talks.SetData(Talks.PersonalChatList.OrderByDescending(talk => talk.LastSendTime).Select(ChatTalk.Of), toStart: false);
        _rooms.SetData(Talks.Rooms.OrderByDescending(room => room.LastSendTime).Select(ChatTalk.Of), toStart: false);
        SetActive(Components.Label_NoTalks, _talks.Count == 0);
        SetActive(Components.Label_NoRooms, _rooms.Count == 0);
        Node.Get<Cell>()?.Lay();
        SetText(Components.Label_Talks, $"{Text("UI_CHAT_TALKS")} ({_talks.Count:N0})");
        SetText(Components.Label_Rooms, $"{Text("UI_CHAT_ROOMS")} ({_rooms.Count:N0})");
    }

    void ShowPartner()
    {
        var (category, key) = Current;
        if (category == eCHAT_CATEGORY.GROUP)
        {
            var room = Talks.FindChatRoom(key);
            SetText(Components.Label_Room, Markup.Escape(room?.Title ?? ""));
            SetText(Components.Label_Room_Members, $"{Text("UI_CHAT_JOINED_MEMBER_COUNT")} ({room?.memberCount ?? 0})");
        }
        else SetText(Components.Label_Room, Talks.GetPersonalChat(key) is { } talk
            ? PublicUIMethod.MergeGuildAndLrodName(talk.GuildName, TableAINameInfo.Instance.Parse(talk.LordName)) : _guest.User == key
                ? _guest.Name : "");
    }

    static void MarkRead()
    {
        var (category, key) = Current;
        if (category == eCHAT_CATEGORY.PERSONAL) Talks.ReadAllPersonal(key);
        else if (Talks.FindChatRoom(key) is { lastChat: { } last }) SendBytes(b => b.GS_CHATROOM_READ_REQ(key, last.ChatID));
    }

    void AskToLeave()
    {
        var (category, key) = Current;
        var isRoom = category == eCHAT_CATEGORY.GROUP;
        PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"),
            Text(isRoom ? "UI_CHAT_CONFIRM_MESSAGE_DELETE_GROUP_ROOM" : "UI_CHAT_CONFIRM_MESSAGE_DELETE_ROOM"),
            Caption.Translate(isRoom ? "Leave" : "Delete"), () =>
            {
                if (isRoom) SendBytes(b => b.GS_CHATROOM_LEAVE_REQ(key));
                else
                {
                    Talks.RemovePersonalChat(key);
                    ChangePage(eCHAT_CATEGORY.PERSONAL);
                    PublicUIMethod.SetPopUpAlarmMsg(Text("UI_CHAT_MESSAGE_EXIST_ROOM"));
                }
            }, Text("UI_COMMON_CONFIRM_CANCEL"));
    }
}
