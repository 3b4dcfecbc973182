using System.Text.RegularExpressions;

namespace GaleHarbour;

/// <summary>What was said in each channel. Whoever shows it listens to the events.</summary>
public sealed partial class ChatManager : NrTSingleton<ChatManager>
{
    /// <summary>Lines of a page.</summary>
    public const int LOAD_CHAT_CNT = 20;

    /// <summary>A channel of all has one container; conversations and rooms have one each, by the partner's or the room's id.</summary>
    readonly Dictionary<ChatCategory, ChatContainer> _chatlists = [];

    /// <summary>Talks whose newest page was asked for since the login: what was said before it, only the server knows.</summary>
    readonly HashSet<ChatCategory> _asked = [];

    /// <summary>Talks of which lines are missing, and the time of the last one before them; 0 where this machine knows none.</summary>
    readonly Dictionary<ChatCategory, long> _gaps = [];

    ChatManager() { }

    /// <summary>One new line; several; an older page. With the conversation that they belong to.</summary>
    public event Action<ChatCategory, CHAT_INFO>? NewChatAdded;
    public event Action<ChatCategory, IReadOnlyList<CHAT_INFO>>? NewChatsAdded, OldChatsAdded;
    public event Action<ChatCategory>? OnCategoryChanged;

    public ChatCategory CurrentCategory { get; private set; }

    /// <summary>Of which the history is: elsewhere others have the same numbers.</summary>
    public long World;

    /// <summary>Begins with the world's channel for those who have nobody to talk to yet.</summary>
    public void Init()
    {
        _chatlists.Clear();
        _asked.Clear();
        SQLiteManager.Instance.InitChatTables(User.Instance.UID, PublicMethod.IsBattleRoyalServer() ? User.Instance.m_ServerID : 0, World);
        ChatRoomManager.Instance.ReadHistory();
        var isNew = GuildManager.Instance.GetGuildID() == 0
            && Territory.Instance.GetCastleLevel() < TableConstData.Instance.CONST_CHAT_DEFAULT_CHECK_LEVEL;
        ChangeCategory(isNew ? eCHAT_CATEGORY.GLOBAL : eCHAT_CATEGORY.GENERAL);
    }

    /// <summary>Something may have been said that the player has not heard: every channel is asked for anew.</summary>
    public void ForgetLines()
    {
        foreach (var chats in _chatlists.Values) chats.Clear();
        _asked.Clear();
        foreach (var talk in _gaps.Keys.ToArray()) FillGap(talk.Category, talk.UniqueKey);
    }

    public void ChangeCategory(eCHAT_CATEGORY category, long uniqueKey = 0)
    {
        CurrentCategory = new(category, uniqueKey);
        OnCategoryChanged?.Invoke(CurrentCategory);
    }

    // ---- reading

    static bool HasMany(eCHAT_CATEGORY category) => category is eCHAT_CATEGORY.PERSONAL or eCHAT_CATEGORY.GROUP;

    ChatContainer Of(eCHAT_CATEGORY category, long key)
    {
        var which = new ChatCategory(category, HasMany(category) ? key : 0);
        if (!_chatlists.TryGetValue(which, out var chats)) _chatlists.Add(which, chats = new());
        return chats;
    }

    public IReadOnlyList<CHAT_INFO> GetChats(eCHAT_CATEGORY category, long uniqueKey = 0) => Of(category, uniqueKey).Chats;

    /// <summary>With key 0 the last of all conversations or rooms.</summary>
    public CHAT_INFO? GetLastChat(eCHAT_CATEGORY category, long uniqueKey = 0)
    {
        if (!HasMany(category) || uniqueKey != 0) return Of(category, uniqueKey).Last;
        var lasts = _chatlists.Where(each => each.Key.Category == category).Select(each => each.Value.Last);
        return lasts.OfType<CHAT_INFO>().MaxBy(chat => chat.SendTime);
    }

    /// <summary>Gets the next older page: of talks and rooms what this machine remembers, anything else from the server.</summary>
    public void QueryGetMoreChat(eCHAT_CATEGORY category, long key = 0)
    {
        var from = Of(category, key).OldestSendTime;
        if (HasMany(category))
        {
            if (key == 0) return;
            var known = SQLiteManager.Instance.Read(category, key, from, LOAD_CHAT_CNT);
            if (category == eCHAT_CATEGORY.PERSONAL
                && BlockList.Instance.HasBlocked(key)) known.RemoveAll(chat => chat.UserIDSender == key);
            if (known.Count > 0) AckOldChats(category, key, known);
            if (!_asked.Contains(new(category, key)))
            {
                FillGap(category, key);
                return;
            }
            if (known.Count >= LOAD_CHAT_CNT) return;
            from = Of(category, key).OldestSendTime;
        }
        AskServer(category, key, from);
    }

    /// <summary>
    /// Much may have been said between the newest line that this machine remembers and the one that comes next: the server's pages are
    /// asked for, one after the other, until they reach what is known.
    /// </summary>
    public void FillGap(eCHAT_CATEGORY category, long key)
    {
        ChatCategory talk = new(category, key);
        var last = SQLiteManager.Instance.Read(category, key, long.MaxValue, 1).FirstOrDefault()?.SendTime ?? 0;
        _gaps[talk] = Math.Min(last, _gaps.GetValueOrDefault(talk, long.MaxValue));
        _asked.Add(talk);
        AskServer(category, key, long.MaxValue);
    }

    static void AskServer(eCHAT_CATEGORY category, long key, long from)
    {
        var player = User.Instance;
        switch (category)
        {
            case eCHAT_CATEGORY.GENERAL: SendBytes(b => b.GS_CHAT_NATION_GET_REQ(from, LOAD_CHAT_CNT, player.IsGuildChatFilter)); break;
            case eCHAT_CATEGORY.GUILD when player.HasGuild(): SendBytes(b => b.GS_CHAT_GUILD_GET_REQ(from, LOAD_CHAT_CNT)); break;
            case eCHAT_CATEGORY.GLOBAL: SendBytes(b => b.GS_CHAT_GLOBAL_GET_REQ(from, LOAD_CHAT_CNT)); break;
            case eCHAT_CATEGORY.PERSONAL: SendBytes(b => b.GS_CHAT_PERSONAL_GET_REQ(key, from, LOAD_CHAT_CNT)); break;
            case eCHAT_CATEGORY.GROUP: SendBytes(b => b.GS_CHAT_GROUP_GET_REQ(key, from, LOAD_CHAT_CNT)); break;
        }
    }

    public void ResetTranslations(eCHAT_CATEGORY category) => Of(category, 0).ResetTranslations();

    /// <summary>Forgets the lines of one conversation, or with key 0 those of the whole category.</summary>
    public void Clear(eCHAT_CATEGORY category, long key = 0)
    {
        bool IsMeant(ChatCategory which) => which.Category == category && (key == 0 || !HasMany(category) || which.UniqueKey == key);
        foreach (var (which, chats) in _chatlists)
            if (IsMeant(which)) chats.Clear();
        foreach (var which in _asked.Where(IsMeant).ToArray())
        {
            _asked.Remove(which);
            _gaps.Remove(which);
        }
    }

    /// <summary>Other lines belong there from now on: whoever shows that channel or talk begins anew.</summary>
    public void BeginAnew(eCHAT_CATEGORY category, long key = 0)
    {
        Clear(category, key);
        if (CurrentCategory == new ChatCategory(category, key)) OnCategoryChanged?.Invoke(CurrentCategory);
    }

    // ---- receiving

    /// <summary>What the guild says is heard among the server's lines too, unless the player filters it.</summary>
    public void AckNewChat(eCHAT_CATEGORY category, long uniqueKey, CHAT_INFO chat)
    {
        if (BlockList.Instance.HasBlocked(chat.UserIDSender)) return;
        if (HasMany(category))
        {
            if (!_asked.Contains(new(category, uniqueKey))) FillGap(category, uniqueKey);
            SQLiteManager.Instance.Add(category, uniqueKey, [chat]);
        }
        Take(category);
        if (category == eCHAT_CATEGORY.GUILD && !User.Instance.IsGuildChatFilter) Take(eCHAT_CATEGORY.GENERAL);

        void Take(eCHAT_CATEGORY into)
        {
            if (Of(into, uniqueKey).Add(chat)) NewChatAdded?.Invoke(new(into, uniqueKey), chat);
        }
    }

    public void AckNewChats(eCHAT_CATEGORY category, long uniqueKey, IEnumerable<CHAT_INFO> chats)
    {
        var added = Add(category, uniqueKey, chats);
        NewChatsAdded?.Invoke(new(category, uniqueKey), added);
    }

    /// <summary>A page of a talk, from the server: it may end before it reaches what this machine remembers.</summary>
    public void AckServersChats(eCHAT_CATEGORY category, long key, CHAT_INFO[] chats)
    {
        ChatCategory talk = new(category, key);
        if (!_asked.Contains(talk)) return;   // deleted meanwhile
        AckOldChats(category, key, chats);
        if (!_gaps.TryGetValue(talk, out var last) || chats.Length > 0 && chats.Max(chat => chat.SendTime) < last) return;
        if (last > 0 && chats.Length >= LOAD_CHAT_CNT && chats.Min(chat => chat.SendTime) is var from && from > last)
            AskServer(category, key, from);
        else _gaps.Remove(talk);
    }

    public void AckOldChats(eCHAT_CATEGORY category, long uniqueKey, IEnumerable<CHAT_INFO> chats)
    {
        var added = Add(category, uniqueKey, chats);
        if (HasMany(category)) SQLiteManager.Instance.Add(category, uniqueKey, added);
        OldChatsAdded?.Invoke(new(category, uniqueKey), added);
    }

    List<CHAT_INFO> Add(eCHAT_CATEGORY category, long key, IEnumerable<CHAT_INFO> chats) =>
        [.. chats.Where(chat => !BlockList.Instance.HasBlocked(chat.UserIDSender) && Of(category, key).Add(chat))];

    // ---- sending

    /// <summary>
    /// Says something in a channel, or to the partner or the room with that key. It is shown when the server sends it back.
    /// </summary>
    /// <param name="failed">What to do when it has not been said after all.</param>
    public void SendChat(ChatCategory to, string message, string param = "", eCHAT_TYPE type = eCHAT_TYPE.NORMAL, Action? failed = null)
    {
        var kind = (byte)type;
        Offset<Fb.TRANSLATION> Translated(FlatBufferBuilder b) => type == eCHAT_TYPE.NORMAL ? CannedLines.Translate(b, message) : default;
        switch (to.Category)
        {
            case eCHAT_CATEGORY.GENERAL: Say(b => b.GS_CHAT_NATION_SEND_REQ(kind, message, param, Translated(b)), ack => ack.ChatInfo, failed); break;
            case eCHAT_CATEGORY.GUILD: Say(b => b.GS_CHAT_GUILD_SEND_REQ(kind, message, param, Translated(b)), ack => ack.ChatInfo, failed); break;
            case eCHAT_CATEGORY.GLOBAL: Say(b => b.GS_CHAT_GLOBAL_SEND_REQ(kind, message, param), ack => ack.ChatInfo, failed); break;
            case eCHAT_CATEGORY.GROUP when to.UniqueKey != 0:
                Say(b => b.GS_CHAT_GROUP_SEND_REQ(to.UniqueKey, kind, message, param), ack => ack.Chat, failed);
                break;
            case eCHAT_CATEGORY.PERSONAL when to.UniqueKey != 0:
                var partner = ChatRoomManager.Instance.GetPersonalChat(to.UniqueKey);
                Say(b => b.GS_CHAT_PERSONAL_SEND_REQ(to.UniqueKey, partner?.GuildName ?? "", partner?.LordName ?? "", kind, message,
                    param), ack => ack.ChatInfo, failed);
                break;
        }
    }

    /// <summary>What others say meanwhile comes in the same message.</summary>
    static void Say<T, TAnswer>(Func<FlatBufferBuilder, Request<T, TAnswer>> request, Func<TAnswer, Fb.CHAT_INFO_BASE?> line,
        Action? failed) where T : Table, IMessage where TAnswer : Table, IMessage =>
        Ask(request, null, (Fb.GS_FAIL_SEND_MESSAGE_ACK _) => failed?.Invoke(), failed,
            ack => line(ack) is { } said && said.UserIDSender != User.Instance.UID);

    public void SendChatToGuild(string message, string param = "", eCHAT_TYPE type = eCHAT_TYPE.NORMAL) =>
        SendChat(new(eCHAT_CATEGORY.GUILD), message, param, type);
    public void SendChatToAll(string message, string param = "", eCHAT_TYPE type = eCHAT_TYPE.NORMAL) =>
        SendChat(new(eCHAT_CATEGORY.GENERAL), message, param, type);

    /// <summary>Digits and signs alone: there is nothing to translate.</summary>
    public static bool MessageFilter(string message) => Signs().IsMatch(message);

    [GeneratedRegex("""^[!-@\[-`{-~×÷￦★♥「」•…※☆☜☞○●◎⊙□■△▽℃℉♀♂→←↑↓¿¡¤“”‘’]*$""")]
    private static partial Regex Signs();
}
