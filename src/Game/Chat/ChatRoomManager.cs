namespace GaleHarbour;

/// <summary>
/// The rooms that the player is in, and the talks with single players. What was said there <see cref="ChatManager"/> knows.
/// </summary>
public sealed class ChatRoomManager : NrTSingleton<ChatRoomManager>
{
    readonly Dictionary<long, ChatRoom> _chatrooms = [];
    readonly Dictionary<long, Conversation> _talks = [];

    ChatRoomManager() { }

    /// <summary>A room or a talk has come, gone or changed.</summary>
    public event Action? Changed;

    public IReadOnlyCollection<ChatRoom> Rooms => _chatrooms.Values;
    public IReadOnlyCollection<Conversation> PersonalChatList => _talks.Values;
    public ChatRoom? FindChatRoom(long id) => _chatrooms.GetValueOrDefault(id);
    public Conversation? GetPersonalChat(long partner) => _talks.GetValueOrDefault(partner);

    public bool HasNewPersonalChat => _talks.Values.Any(talk => talk.NewCnt > 0);
    public bool HasNewGroupChat => _chatrooms.Values.Any(room => room.newCount > 0);

    /// <summary>The newest line of all talks and rooms that the player wants to hear.</summary>
    public CHAT_INFO? GetLastChat() => _talks.Values.Select(talk => talk.LastChat).Concat(_chatrooms.Values.Select(room => room.lastChat))
        .OfType<CHAT_INFO>().Where(chat => !BlockList.Instance.HasBlocked(chat.UserIDSender)).MaxBy(chat => chat.SendTime);

    public void Clear()
    {
        _chatrooms.Clear();
        _talks.Clear();
        Changed?.Invoke();
    }

    // ---- rooms

    public void AddChatRoom(ChatRoom room)
    {
        _chatrooms.TryAdd(room.ChatRoomID, room);
        Changed?.Invoke();
    }

    /// <summary>These rooms and no others.</summary>
    public void SetChatRooms(IReadOnlyCollection<ChatRoom> rooms)
    {
        foreach (var room in rooms)
            if (FindChatRoom(room.ChatRoomID) is { } known) room.TakeMembers(known);
        _chatrooms.Clear();
        foreach (var room in rooms) _chatrooms.Add(room.ChatRoomID, room);
        Changed?.Invoke();
    }

    /// <summary>All about a room, which the player may not have known yet.</summary>
    public void SetChatRoom(Fb.CHATROOM room)
    {
        if (!_chatrooms.TryGetValue(room.ChatRoomID, out var known))
            _chatrooms.Add(room.ChatRoomID, known = new(room.ChatRoomID, room.Title, room.Description));
        known.SetMembers(room);
        Changed?.Invoke();
    }

    /// <summary>The player is no longer in it.</summary>
    public void RemoveChatRoom(long id)
    {
        _chatrooms.Remove(id);
        SQLiteManager.Instance.Remove(eCHAT_CATEGORY.GROUP, id);
        Changed?.Invoke();
    }

    public void MemberJoined(long id, ChatRoomMember member)
    {
        FindChatRoom(id)?.MemberJoined(member);
        Changed?.Invoke();
    }

    public void MemberLeft(long id, long user)
    {
        FindChatRoom(id)?.RemoveMember(user);
        Changed?.Invoke();
    }

    /// <param name="isRead">The player sees it at once.</param>
    public void NewInRoom(long id, CHAT_INFO chat, bool isRead)
    {
        if (FindChatRoom(id) is not { } room || room.LastSendTime > chat.SendTime) return;
        room.lastChat = chat;
        // The first line of a room into which somebody has brought the player stands in his own name
        if (!isRead && (chat.UserIDSender != User.Instance.UID || chat.ChatType == eCHAT_TYPE.CHATROOM_JOIN)) room.newCount++;
        Changed?.Invoke();
    }

    public void ReadRoom(long id)
    {
        if (FindChatRoom(id) is not { } room) return;
        room.newCount = 0;
        Changed?.Invoke();
    }

    // ---- talks

    /// <summary>What this machine remembers of the player's talks.</summary>
    public void ReadHistory()
    {
        foreach (var (partner, unread, last) in SQLiteManager.Instance.Talks())
            if (partner != 0 && (GetPersonalChat(partner)?.LastSendTime ?? 0) < last.SendTime) _talks[partner] = new(partner, last, unread);
        Changed?.Invoke();
    }

    public void AddNewCnt(long partner, int count, CHAT_INFO last)
    {
        var known = GetPersonalChat(partner);
        _talks[partner] = new(partner, known?.LastSendTime > last.SendTime ? known.LastChat : last, (known?.NewCnt ?? 0) + count);
        Changed?.Invoke();
    }

    public void ReadAllPersonal(long partner)
    {
        SQLiteManager.Instance.ReadAll(partner);
        if (GetPersonalChat(partner) is not { NewCnt: > 0 } talk) return;
        _talks[partner] = talk with { NewCnt = 0 };
        Changed?.Invoke();
    }

    /// <summary>Forgets a talk, as the server does, which tells the partner.</summary>
    public void RemovePersonalChat(long partner)
    {
        SendBytes(b => b.GS_CHAT_PERSONAL_SEND_REQ(partner, ChatType: (byte)eCHAT_TYPE.CHATROOM_LEAVE));
        SQLiteManager.Instance.Remove(eCHAT_CATEGORY.PERSONAL, partner);
        _talks.Remove(partner);
        ChatManager.Instance.Clear(eCHAT_CATEGORY.PERSONAL, partner);
        Changed?.Invoke();
    }
}
