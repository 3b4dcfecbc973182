namespace GaleHarbour;

/// <summary>A room that the player is in.</summary>
public sealed class ChatRoom(long id, string title, string description)
{
    public long ChatRoomID => id;
    public string Title => title;
    public string Description => description;
    public long MasterID { get; private set; }
    /// <summary>None before the server was asked for them.</summary>
    public List<ChatRoomMember> ChatRoomMembers { get; } = [];
    public int memberCount, newCount;
    public CHAT_INFO? lastChat;

    public long LastSendTime => lastChat?.SendTime ?? 0;

    public ChatRoom(Fb.CHATROOM_INITIAL room) : this(room.ChatRoomID, room.Title, room.Description)
    {
        (memberCount, newCount) = (room.MemberCount, room.UnreadCount);
        if (room.LastChat is { } last) lastChat = new(last);
    }

    public void SetMembers(Fb.CHATROOM room)
    {
        MasterID = room.MasterID;
        ChatRoomMembers.Clear();
        foreach (var member in room.Members) AddMember(new(member));
        memberCount = ChatRoomMembers.Count;
    }

    /// <summary>Their number is known before the server has told who they are.</summary>
    public void MemberJoined(ChatRoomMember member)
    {
        if (ChatRoomMembers.Count > 0) AddMember(member);
        else memberCount++;
    }

    internal void TakeMembers(ChatRoom known)
    {
        if (known.memberCount != memberCount) return;
        (MasterID, ChatRoomMembers.Capacity) = (known.MasterID, known.ChatRoomMembers.Count);
        ChatRoomMembers.AddRange(known.ChatRoomMembers);
    }

    public void AddMember(ChatRoomMember member)
    {
        if (FindMember(member.UserID) == null) ChatRoomMembers.Add(member);
        memberCount = Math.Max(memberCount, ChatRoomMembers.Count);
    }

    public void RemoveMember(long user)
    {
        if (ChatRoomMembers.RemoveAll(member => member.UserID == user) > 0) memberCount = ChatRoomMembers.Count;
        else memberCount = Math.Max(0, memberCount - 1);
    }

    public ChatRoomMember? FindMember(long user) => ChatRoomMembers.Find(member => member.UserID == user);
}
