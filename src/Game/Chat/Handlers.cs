namespace GaleHarbour;

// What is said.
public sealed partial class NrReceiveGame
{
    static ChatManager Chats => ChatManager.Instance;
    static ChatRoomManager Rooms => ChatRoomManager.Instance;
    static IEnumerable<CHAT_INFO> Lines(Records<Fb.CHAT_INFO_BASE> chats) => chats.Select(chat => new CHAT_INFO(chat));

    void GS_CHAT_BLOCK_ACK(Fb.GS_CHAT_BLOCK_ACK ack)
    {
        if (ack.Result == 0) (User.Instance.BlockMode, User.Instance.UnblockDate) = (ack.BlockMode, ack.UnblockDate);
    }

    void GS_GUILD_CHAT_FILTER_SET_ACK(Fb.GS_GUILD_CHAT_FILTER_SET_ACK ack)
    {
        if (ack.Result == 0) User.Instance.IsGuildChatFilter = ack.IsGuildChatFilter;
    }

    // ---- the channels of all

    void GS_CHAT_NATION_SEND_ACK(Fb.GS_CHAT_NATION_SEND_ACK ack) =>
        Said(ack, eCHAT_CATEGORY.GENERAL, ack.Result, ack.ChatInfo, ack.UsePoint, ack.TotalPoint);
    void GS_CHAT_GLOBAL_SEND_ACK(Fb.GS_CHAT_GLOBAL_SEND_ACK ack) =>
        Said(ack, eCHAT_CATEGORY.GLOBAL, ack.Result, ack.ChatInfo, ack.UsePoint, ack.TotalPoint);

    /// <summary>Speaking to all costs points, of which a larger castle has more.</summary>
    static void Said(Table ack, eCHAT_CATEGORY category, int result, Fb.CHAT_INFO_BASE? chat, int cost, int used)
    {
        var points = TableChatPointInfo.Instance.Get(Territory.Instance.GetCastleLevel())?.Point;
        if (result == R_FAIL_NOT_ENOUGH_CHATPOINT && points - used is { } left)
        {
            LogRefusal(ack, result);
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_CHAT_POINT_EMPTY_MESSAGE", cost - left, left));
        }
        if (result != 0 || chat == null) return;
        Chats.AckNewChat(category, chat.ServerID, new(chat));
        if (cost > 0 && points != null) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_CHAT_POINT_MESSAGE", cost, points - used));
    }

    void GS_CHAT_NATION_GET_ACK(Fb.GS_CHAT_NATION_GET_ACK ack) =>
        Chats.AckOldChats(eCHAT_CATEGORY.GENERAL, ack.ServerID, Lines(ack.ChatInfoList));
    void GS_CHAT_GLOBAL_GET_ACK(Fb.GS_CHAT_GLOBAL_GET_ACK ack) =>
        Chats.AckOldChats(eCHAT_CATEGORY.GLOBAL, ack.ServerID, Lines(ack.ChatInfoList));

    /// <summary>The world is heard in the player's language alone.</summary>
    void GS_CHAT_GLOBAL_GET_NFY(Fb.GS_CHAT_GLOBAL_GET_NFY nfy)
    {
        if (nfy.LanguageType == Language.Instance.GetLanguageCode())
            Chats.AckNewChats(eCHAT_CATEGORY.GLOBAL, nfy.ServerID, Lines(nfy.ChatInfoList));
    }

    // ---- guild, rooms and single players

    void GS_CHAT_GUILD_SEND_ACK(Fb.GS_CHAT_GUILD_SEND_ACK ack)
    {
        if (ack.Result != 0 || ack.ChatInfo is not { } chat) return;
        Chats.AckNewChat(eCHAT_CATEGORY.GUILD, User.Instance.GUILDID, new(chat));
        if (chat.ChatType == (byte)eCHAT_TYPE.NORMAL) AIToolTip.Instance.Add(ack.SenderPosX, ack.SenderPosY, chat.Message);
    }

    /// <summary>
    /// A neighbour is heard over his harbour: his words, or after an @ the key of a text that everybody reads in his own language.
    /// </summary>
    void GS_AITOOLTIP_ACK(Fb.GS_AITOOLTIP_ACK said) =>
        AIToolTip.Instance.Add(said.PosX, said.PosY, said.Message.StartsWith('@') ? Text(said.Message[1..]) : said.Message);

    void GS_CHAT_GUILD_GET_ACK(Fb.GS_CHAT_GUILD_GET_ACK ack) =>
        Chats.AckOldChats(eCHAT_CATEGORY.GUILD, User.Instance.GUILDID, Lines(ack.ChatInfoList));

    /// <summary>The player has the conversation before him.</summary>
    static bool IsOpen(eCHAT_CATEGORY category, long key) =>
        Chats.CurrentCategory == new ChatCategory(category, key) && UIFormManager.Instance.isShow<ChatSystemDlg>();

    void GS_CHAT_GROUP_SEND_ACK(Fb.GS_CHAT_GROUP_SEND_ACK ack)
    {
        if (ack.Chat is not { } line || BlockList.Instance.HasBlocked(line.UserIDSender)) return;
        var (room, chat, isOpen) = (ack.ChatRoomID, new CHAT_INFO(line), IsOpen(eCHAT_CATEGORY.GROUP, ack.ChatRoomID));
        Chats.AckNewChat(eCHAT_CATEGORY.GROUP, room, chat);
        Rooms.NewInRoom(room, chat, isOpen);
        if (isOpen) SendBytes(b => b.GS_CHATROOM_READ_REQ(room, chat.ChatID));
    }

    void GS_CHAT_GROUP_GET_ACK(Fb.GS_CHAT_GROUP_GET_ACK ack) => 
        Chats.AckServersChats(eCHAT_CATEGORY.GROUP, ack.ChatRoomID, [.. Lines(ack.Chats)]);

    /// <summary>Comes to the writer and to the reader.</summary>
    void GS_CHAT_PERSONAL_SEND_ACK(Fb.GS_CHAT_PERSONAL_SEND_ACK ack)
    {
        var me = User.Instance.UID;
        if (Refused(ack, ack.Result) || ack.ChatInfo is not { } line || BlockList.Instance.HasBlocked(line.UserIDSender)) return;
        if (line.ChatType == (byte)eCHAT_TYPE.CHATROOM_LEAVE && line.UserIDSender == me) return;
        var (partner, chat) = (line.UserIDReceiver == me ? line.UserIDSender : line.UserIDReceiver, new CHAT_INFO(line));
        Chats.AckNewChat(eCHAT_CATEGORY.PERSONAL, partner, chat);
        Rooms.AddNewCnt(partner, line.UserIDSender == me ? 0 : 1, chat);
        if (IsOpen(eCHAT_CATEGORY.PERSONAL, partner)) Rooms.ReadAllPersonal(partner);
    }

    void GS_CHAT_PERSONAL_GET_ACK(Fb.GS_CHAT_PERSONAL_GET_ACK ack) => Chats.AckServersChats(eCHAT_CATEGORY.PERSONAL,
        ack.UserIDReceiver == User.Instance.UID ? ack.UserIDSender : ack.UserIDReceiver, [.. Lines(ack.ChatInfoList)]);

    /// <summary>The chat begins with this.</summary>
    void GS_CHAT_PERSONAL_NEWCNT_GET_ACK(Fb.GS_CHAT_PERSONAL_NEWCNT_GET_ACK ack)
    {
        Chats.World = ack.World;
        if (!UIFormManager.Instance.isShow<ChatSystemDlg>()) Chats.Init();
        foreach (var waiting in ack.NewCnts)
            if (waiting.LastChat is { } last && !BlockList.Instance.HasBlocked(waiting.UserIDSender))
            {
                CHAT_INFO line = new(last);
                Chats.FillGap(eCHAT_CATEGORY.PERSONAL, waiting.UserIDSender);
                // the talk is still there after the next start
                SQLiteManager.Instance.Add(eCHAT_CATEGORY.PERSONAL, waiting.UserIDSender, [line]);
                Rooms.AddNewCnt(waiting.UserIDSender, waiting.NewCnt, line);
            }
    }

    /// <summary>Whoever searches says himself that nobody is found.</summary>
    void GS_SEARCHUSER_ACK(Fb.GS_SEARCHUSER_ACK ack)
    {
        if (ack.Result is not (0 or R_FAIL_SEARCH_SLEEP_USER)) LogRefusal(ack, ack.Result);
    }

    // ---- who is not listened to

    void GS_BLOCKUSER_LIST_GET_ACK(Fb.GS_BLOCKUSER_LIST_GET_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        BlockList.Instance.ClearBlockList();
        foreach (var user in ack.BlockUserInfo) BlockList.Instance.AddToBlockList(user);
    }

    void GS_BLOCKUSER_SET_ACK(Fb.GS_BLOCKUSER_SET_ACK ack)
    {
        if (Refused(ack, ack.Result) || ack.BlockUserInfo is not { } user) return;
        BlockList.Instance.AddToBlockList(user);
        Rooms.ReadAllPersonal(user.BlockUserID);
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BlockListUpdated, 1);
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_OPTION_BLOCK_DESC"), user.BlockUserName));
    }

    void GS_BLOCKUSER_REMOVE_ACK(Fb.GS_BLOCKUSER_REMOVE_ACK ack)
    {
        if (Refused(ack, ack.Result)) return;
        foreach (var id in ack.BlockUserID)
        {
            if (BlockList.Instance.GetBlockMemberInfo(id) is { } user)
                PublicUIMethod.AddPopUpAlarmMsg(string.Format(Text("UI_OPTION_BLOCK_CANCEL_DESC"), user.lordName));
            BlockList.Instance.RemoveFromBlockList(id);
        }
        GameEventController.Instance.PushUpdatedEvent(eGameEvent.BlockListUpdated, 1);
    }
}
