namespace GaleHarbour.Server;

/// <summary>What the player says and hears.</summary>
sealed partial class ChatDesk : Desk
{
    internal const int LongestLine = 256, LongestFacts = 1000;

    Chat Chat => Server.Chat;

    internal Offset<Fb.CHAT_INFO_BASE> Line(FlatBufferBuilder b, ChatLine line) => b.CHAT_INFO_BASE(line.Type, line.Text, ChatID: line.Id,
        ServerID: Server.Id, SendTime: line.At, UserIDSender: line.From, GuildIDSender: line.FromAlliance, LordImgIdxSend: line.Face,
        LordNameSender: line.Name, GuildNameSender: line.Alliance, UserIDReceiver: line.To, LordNameReceiver: line.ToName,
        GuildNameReceiver: line.ToAlliance, LordImgIdxReceiver: line.ToFace, Param: line.Param,
        TransMessage: line.Translated.GetValueOrDefault(Me.Options?.Language ?? English, ""), LordLevel: line.Level, LordImage: line.Face,
        VipLevel: PatronLevelOf(line.From));

    internal IEnumerable<Offset<Fb.CHAT_INFO_BASE>> Page(FlatBufferBuilder b, long before, int count, params string[] channels) =>
        Page(b, before, count, channels.SelectMany(Chat.Lines));

    IEnumerable<Offset<Fb.CHAT_INFO_BASE>> Page(FlatBufferBuilder b, long before, int count, IEnumerable<ChatLine> lines) =>
        Chat.Page(before, count, lines).Select(line => Line(b, line));

    /// <summary>What players say, and show around; all else the game itself tells. What they write is kept, so it has its limits.</summary>
    internal bool MaySay(byte type, string text, string facts) => (text != "" || facts != "") && facts.Length <= LongestFacts
        && ((eCHAT_TYPE)type is eCHAT_TYPE.NORMAL or eCHAT_TYPE.MAIL_SHARE or eCHAT_TYPE.COORD_SHARE
            || type == (byte)eCHAT_TYPE.EQUIP && IsReal(facts));

    /// <summary>Who says more than others can read is told to wait a moment.</summary>
    internal bool IsTooFast()
    {
        const int TooFast = -100;
        if (Chat.Pace.Allows(Me.Uid)) return false;
        Send(b => b.GS_FAIL_SEND_MESSAGE_ACK(TooFast, Me.Uid));
        return true;
    }

    /// <summary>
    /// A piece of equipment that the player has, or that somebody has shown before: nobody boasts of what he has made up.
    /// </summary>
    bool IsReal(string piece) => Me.Equipment.Exists(mine => mine.ToText() == piece)
        || Server.State.Chats.Values.Any(lines => lines.Exists(line => line.Type == (byte)eCHAT_TYPE.EQUIP && line.Param == piece));

    internal static Dictionary<int, string> Read(Fb.TRANSLATION? said) => said == null ? [] : new (eLANGUAGE_CODE Language, string Text)[]
    {
        (eLANGUAGE_CODE.KOR, said.MessageKR), (eLANGUAGE_CODE.ENG, said.MessageEN), (eLANGUAGE_CODE.JPN, said.MessageJP),
        (eLANGUAGE_CODE.RUS, said.MessageRU),
    }.Where(each => each.Text != "").ToDictionary(each => (int)each.Language, each => Cut(each.Text));

    internal static string Cut(string text) => text.Length > LongestLine ? text[..LongestLine] : text;

    /// <summary>How things stand when the player comes: who has written meanwhile, whom he blocks, which rooms he is in.</summary>
    internal void SendChats()
    {
        var missed = Server.State.Chats.Values.Where(lines => lines.Count > 0 && lines[^1].To != 0)
            .Select(lines => lines.FindAll(line => line.To == Me.Uid && line.Id > Me.LastHeard && !Me.Blocked.Contains(line.From)))
            .Where(lines => lines.Count > 0).ToArray();
        Send(b => b.GS_CHAT_PERSONAL_NEWCNT_GET_ACK(missed
            .Select(lines => b.CHAT_NEWCNT(lines[^1].From, lines.Count, Line(b, lines[^1]))), Server.Home.State.World));
        if (missed.Length > 0) Me.LastHeard = missed.Max(lines => lines[^1].Id);
        Send(b => b.GS_BLOCKUSER_LIST_GET_ACK(0, Me.Blocked.Select(Chat.Find).OfType<Person>().Select(person => Blocked(b, person))));
        SendRooms();
        Send(b => b.GS_CHAT_NOTICE_TIME_GET_NFY(Me.ChatNoticeAt));
        Server.Gossip.Begin();
    }

    void GS_CHAT_NOTICE_TIME_SET_REQ(Fb.GS_CHAT_NOTICE_TIME_SET_REQ request) => Me.ChatNoticeAt = request.ChatNoticeTime;

    void GS_GUILD_CHAT_FILTER_SET_REQ(Fb.GS_GUILD_CHAT_FILTER_SET_REQ request)
    {
        var result = Judge(R_OK);
        if (result == 0) Me.HidesAllies = request.IsGuildChatFilter;
        Send(b => b.GS_GUILD_CHAT_FILTER_SET_ACK(result, Me.HidesAllies));
    }

    // ---- the channels of all

    internal void Hear(string channel, ChatLine line)
    {
        if (Me.Blocked.Contains(line.From)) return;
        if (channel == Chat.All) Send(b => b.GS_CHAT_NATION_SEND_ACK(0, Line(b, line)));
        else if (channel == Chat.World) Send(b => b.GS_CHAT_GLOBAL_GET_NFY(Server.Id, [Line(b, line)],
            (byte)(Me.Options?.Language ?? English)));
    }

    const sbyte English = 2;

    void GS_CHAT_NATION_SEND_REQ(Fb.GS_CHAT_NATION_SEND_REQ request)
    {
        var result = Judge(MaySay(request.ChatType, request.Message, request.Param) ? R_OK : R_FAIL_COMMON_WRONG_REQ);
        if (result != 0)
        {
            Send(b => b.GS_CHAT_NATION_SEND_ACK(result));
            return;
        }
        if (IsTooFast()) return;
        var line = Chat.Keep(Chat.All, Myself, Cut(request.Message), request.Param, (eCHAT_TYPE)request.ChatType);
        line.Translated = Read(request.TranslationInfo);
        Send(b => b.GS_CHAT_NATION_SEND_ACK(0, Line(b, line)));
        TellOthers(Chat.All, line);
        if (Server.ObeysChat) At<BagDesk>().Obey(request.Message);
    }

    /// <summary>The whole world hears only so much of one player a day.</summary>
    void GS_CHAT_GLOBAL_SEND_REQ(Fb.GS_CHAT_GLOBAL_SEND_REQ request)
    {
        var (rules, today) = (TableConstData.Instance, LocalServer.Now / OneDay);
        if (Me.SpokenOn != today) (Me.SpokenOn, Me.Spoken) = (today, 0);
        var cost = request.Message.Length <= rules.CONST_CHATPOINT_SPEND_STRING_SHORT ? rules.CONST_CHATPOINT_STRING_SHORT
            : request.Message.Length <= rules.CONST_CHATPOINT_SPEND_STRING_MIDDLE ? rules.CONST_CHATPOINT_STRING_MIDDLE
            : rules.CONST_CHATPOINT_STRING_LONG;
        var most = TableChatPointInfo.Instance.Get(Me.Castle.Level)?.Point ?? int.MaxValue;
        var result = Judge(!MaySay(request.ChatType, request.Message, request.Param) ? R_FAIL_COMMON_WRONG_REQ
            : Me.Spoken + cost > most ? R_FAIL_NOT_ENOUGH_CHATPOINT
            : 0);
        if (result != 0)
        {
            Send(b => b.GS_CHAT_GLOBAL_SEND_ACK(result, UsePoint: cost, TotalPoint: Me.Spoken));
            return;
        }
        if (IsTooFast()) return;
        Me.Spoken += cost;
        var line = Chat.Keep(Chat.World, Myself, Cut(request.Message), request.Param, (eCHAT_TYPE)request.ChatType);
        Send(b => b.GS_CHAT_GLOBAL_SEND_ACK(0, Line(b, line), cost, Me.Spoken));
        TellOthers(Chat.World, line);
    }

    void TellOthers(string channel, ChatLine line)
    {
        foreach (var session in Server.Sessions)
            if (session.Player is { } player && player != Me) session.At<ChatDesk>().Hear(channel, line);
        if (line.Type == (byte)eCHAT_TYPE.NORMAL) Server.Gossip.Answer(channel, Me, line.Text);
    }

    /// <summary>What his alliance has said stands among the lines of all, unless the player hides it there.</summary>
    void GS_CHAT_NATION_GET_REQ(Fb.GS_CHAT_NATION_GET_REQ request)
    {
        string[] channels = MyAlliance is { } mine && !request.IsGuildChatFilter ? [Chat.All, Chat.Alliance(mine.Id)] : [Chat.All];
        Send(b => b.GS_CHAT_NATION_GET_ACK(Server.Id, Page(b, request.FromSendTime, request.ChatCnt, channels)));
    }

    void GS_CHAT_GLOBAL_GET_REQ(Fb.GS_CHAT_GLOBAL_GET_REQ request) =>
        Send(b => b.GS_CHAT_GLOBAL_GET_ACK(Server.Id, Page(b, request.FromSendTime, request.ChatCnt, Chat.World)));

    // ---- between two

    internal void HearTalk(ChatLine line) =>
        Send(b => b.GS_CHAT_PERSONAL_SEND_ACK(0, Line(b, line), line.To, line.ToAlliance, line.ToName));

    void GS_CHAT_PERSONAL_SEND_REQ(Fb.GS_CHAT_PERSONAL_SEND_REQ request)
    {
        var (partner, type) = (Chat.Find(request.UserIDReceiver), (eCHAT_TYPE)request.ChatType);
        var leaves = type == eCHAT_TYPE.CHATROOM_LEAVE;
        var result = Judge(partner == null || partner.Id == Me.Uid || !leaves && !MaySay(request.ChatType, request.Message, request.Param)
            ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result != 0)
        {
            Send(b => b.GS_CHAT_PERSONAL_SEND_ACK(result));
            return;
        }
        if (leaves)
        {
            var lines = Chat.Lines(Chat.Talk(Me.Uid, partner!.Id));
            if (lines.Count == 0 || lines[^1].Type != (byte)type) Chat.Tell(Myself, partner, "", type: type);
            else Send(b => b.GS_CHAT_PERSONAL_SEND_ACK(0));   // nobody is there any more who could be told
            Me.TalksLeft[partner.Id] = Server.State.LastId;
            return;
        }
        if (IsTooFast()) return;
        Chat.Tell(Myself, partner!, Cut(request.Message), request.Param, type);
        if (partner!.IsNeighbour && type == eCHAT_TYPE.NORMAL) Server.Gossip.AnswerAlone(partner, Me, request.Message);
    }

    void GS_CHAT_PERSONAL_GET_REQ(Fb.GS_CHAT_PERSONAL_GET_REQ request)
    {
        var partner = request.UserIDSender;
        Send(b => b.GS_CHAT_PERSONAL_GET_ACK(partner, Me.Uid,
            ChatInfoList: Page(b, request.FromSendTime, request.ChatCnt,
                Chat.Lines(Chat.Talk(Me.Uid, partner)).Where(line => line.Id > Me.TalksLeft.GetValueOrDefault(partner)))));
    }

    // ---- people

    void GS_SEARCHUSER_REQ(Fb.GS_SEARCHUSER_REQ request)
    {
        var found = Chat.Find(request.LordName);
        var result = Judge(found == null ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        Send(b => result != 0 ? b.GS_SEARCHUSER_ACK(result)
            : b.GS_SEARCHUSER_ACK(At<AllianceDesk>().IsAsleep(found!.Id) ? R_FAIL_SEARCH_SLEEP_USER : R_OK, found.Id, found.Alliance,
                found.Name, found.Face, found.Power, PatronLevelOf(found.Id)));
    }

    Offset<Fb.BLOCKUSER_INFO> Blocked(FlatBufferBuilder b, Person person) =>
        b.BLOCKUSER_INFO(person.Id, person.Name, person.Alliance, person.Level, person.Face, PatronLevelOf(person.Id));

    void GS_BLOCKUSER_SET_REQ(Fb.GS_BLOCKUSER_SET_REQ request)
    {
        var person = Chat.Find(request.BlockUserInfo?.BlockUserID ?? 0);
        var result = Judge(person == null || person.Id == Me.Uid ? R_FAIL_COMMON_WRONG_REQ : R_OK);
        if (result == 0) Me.Blocked.Add(person!.Id);
        Send(b => b.GS_BLOCKUSER_SET_ACK(result, result == 0 ? Blocked(b, person!) : default));
        if (result == 0) SendRooms();
    }

    void GS_BLOCKUSER_REMOVE_REQ(Fb.GS_BLOCKUSER_REMOVE_REQ request)
    {
        var result = Judge(R_OK);
        long[] gone = result == 0 ? [.. request.BlockUserID.Where(Me.Blocked.Remove)] : [];
        Send(b => b.GS_BLOCKUSER_REMOVE_ACK(result, gone));
        if (gone.Length > 0) SendRooms();
    }
}
