namespace GaleHarbour;

/// <summary>Who is in a room; its master can send others away.</summary>
public sealed class ChatgroupInformationDlg2 : UIForm
{
    public enum Components { Button_Invitation, Button_Return, Grid_GuildLogExtension, Label_Number_People, Label_Attribute_01,
        Label_About }

    Rows<ChatRoomMember> _grid = null!;
    long _room;

    public override void BindUIControls() => _grid = BindList<GridItem_ChatGroupMember, ChatRoomMember>(Components.Grid_GuildLogExtension);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Invitation, () => UIFormManager.Instance.OpenUIForm<ChatUserSearchDlg>()?.SetChosen(Invite));
    }

    protected override void TurnedOn() => ChatRoomManager.Instance.Changed += ShowRoom;
    protected override void TurnedOff() => ChatRoomManager.Instance.Changed -= ShowRoom;

    public void SetRoom(long room)
    {
        _room = room;
        SendBytes(b => b.GS_CHATROOM_GET_REQ(room));   // its members come with the answer
        ShowRoom();
    }

    void ShowRoom()
    {
        if (ChatRoomManager.Instance.FindChatRoom(_room) is not { } room)
        {
            if (_room != 0) Close();
            return;
        }
        SetText(Components.Label_Attribute_01, Markup.Escape(room.Title));
        SetText(Components.Label_About, Markup.Escape(room.Description));
        SetText(Components.Label_Number_People, $"{Text("UI_CHAT_JOINED_MEMBER_COUNT")} ({room.memberCount})");
        _grid.SetData(room.ChatRoomMembers, toStart: false);
    }

    void Invite(FoundPlayer player) => SendBytes(b => b.GS_CHATROOM_INVITE_REQ(_room,
        b.CHATROOMMEMBER(player.UserID, player.GuildName, player.LordName, player.LordImg, player.VipLevel)));

    /// <summary>Only the master of the room, and nobody himself.</summary>
    public bool MayKick(ChatRoomMember member) =>
        ChatRoomManager.Instance.FindChatRoom(_room)?.MasterID == User.Instance.UID && member.UserID != User.Instance.UID;

    /// <summary>The next member moves up under the finger.</summary>
    public void Kick(ChatRoomMember member) => Ask(b => b.GS_CHATROOM_KICK_REQ(_room,
        b.CHATROOMMEMBER(member.UserID, member.GuildName, member.LordName)), _ => MeanAnew());
}
