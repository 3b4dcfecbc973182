namespace GaleHarbour;

// The newest line of the chat. A tap opens the chat, a sideways drag turns to the next channel.
public sealed partial class MainBottomDlg
{
    const float NextChannel = 50;

    static readonly (eCHAT_CATEGORY Category, string Empty, string Color)[] _channels =
    [
        (eCHAT_CATEGORY.GENERAL, "UI_CHAT_NOTEXT_ALL_0", "FFFFFF"), (eCHAT_CATEGORY.GUILD, "UI_CHAT_NOTEXT_NEWGUILD_0", "C4E0A0"),
        (eCHAT_CATEGORY.PERSONAL, "UI_CHAT_NOTEXT_PRIVATE_0", "F6D79A"),
        (eCHAT_CATEGORY.GLOBAL, "UI_CHAT_NOTEXT_SAME_LANGUAGE_0", "A9D8F0"),
    ];

    float _dragged;
    /// <summary>Allies have spoken while another channel was chosen.</summary>
    bool _alliesCall;

    void BindChatLine()
    {
        BindButton(Components.Button_chatback01, tapped =>
        {
            TellLesson(tapped);
            UIFormManager.Instance.OpenUIForm<ChatSystemDlg>();
        });
        foreach (var line in (Components[])[Components.Label_01_Emoji, Components.Label_02_Emoji, Components.Label_03_Emoji])
        {
            var words = GetControl<Label>(line);
            (words.Overflow, words.Ellipsis) = (Overflow.Clamp, true);
        }
        if (GetGameObject(Components.Button_chatback01) is not { } bar) return;
        var listener = Listener.On(bar);
        listener.DragStart = _ => _dragged = 0;
        listener.Drag = (_, way) => _dragged += way.X;
        listener.DragEnd = _ =>
        {
            if (Math.Abs(_dragged) > NextChannel) TurnChannel(_dragged < 0 ? 1 : -1);
        };
    }

    void WatchChat(bool watch)
    {
        var (chats, talks) = (ChatManager.Instance, ChatRoomManager.Instance);
        chats.NewChatAdded -= OnChat;
        chats.NewChatsAdded -= OnChats;
        chats.OldChatsAdded -= OnChats;
        chats.OnCategoryChanged -= OnChannel;
        talks.Changed -= ShowChatLine;
        if (!watch) return;
        chats.NewChatAdded += OnChat;
        chats.NewChatsAdded += OnChats;
        chats.OldChatsAdded += OnChats;
        chats.OnCategoryChanged += OnChannel;
        talks.Changed += ShowChatLine;
        OnChannel(chats.CurrentCategory);
    }

    void OnChat(ChatCategory where, CHAT_INFO chat)
    {
        _alliesCall |= where.Category == eCHAT_CATEGORY.GUILD && !chat.IsMine;
        ShowChatLine();
    }

    void OnChats(ChatCategory where, IReadOnlyList<CHAT_INFO> chats) => ShowChatLine();

    void OnChannel(ChatCategory channel)
    {
        ShowChatLine();
        if (ChatManager.Instance.GetLastChat(channel.Category) == null) ChatManager.Instance.QueryGetMoreChat(channel.Category);
    }

    static int Channel => Math.Max(0, Array.FindIndex(_channels, each => each.Category == ChatManager.Instance.CurrentCategory.Category
        || each.Category == eCHAT_CATEGORY.PERSONAL && ChatManager.Instance.CurrentCategory.Category == eCHAT_CATEGORY.GROUP));

    static void TurnChannel(int by) =>
        ChatManager.Instance.ChangeCategory(_channels[(Channel + by + _channels.Length) % _channels.Length].Category);

    static string Told(CHAT_INFO chat) => ChatNotice.Of(chat) != null
        ? Markup.Escape(Markup.Strip(chat.GetMessage()))   // the colours of news are for paper
        : $"[F9CB42FF]{Markup.Escape(TableAINameInfo.Instance.Parse(chat.LordNameSender))}[-] {chat.GetMessage()}";

    /// <summary>A tall screen has room for the two lines before, unless something else is told there.</summary>
    void ShowOlderChats()
    {
        const float Tall = 1400;
        var channel = ChatManager.Instance.CurrentCategory;
        var chats = UiRoot.UnitsHigh < Tall || IsActive(Components.UserNotice) || IsActive(Components.UniqueShip_Notice)
            || IsActive(Components.Notice_MermaidIsland) ? [] : ChatManager.Instance.GetChats(channel.Category, channel.UniqueKey);
        SetActive(Components.OlderChats, chats.Count > 2);
        if (chats.Count <= 2) return;
        SetText(Components.Label_02_Emoji, Told(chats[^2]));
        SetText(Components.Label_03_Emoji, Told(chats[^3]));
    }

    void ShowChatLine()
    {
        var (category, empty, color) = _channels[Channel];
        var talks = ChatRoomManager.Instance;
        var last = category == eCHAT_CATEGORY.PERSONAL ? talks.GetLastChat() : ChatManager.Instance.GetLastChat(category);
        SetText(Components.Label_01_Emoji, last == null ? Text(empty) : Told(last));
        ShowOlderChats();
        SetSpriteColor(Components.Sprite_ChatTansy01, Color.Hex(color));
        // Among all the player reads them, too, unless he hides them there
        _alliesCall &= User.Instance.HasGuild() && category != eCHAT_CATEGORY.GUILD
            && (category != eCHAT_CATEGORY.GENERAL || User.Instance.IsGuildChatFilter);
        SetActive(Components.Point_Guild, _alliesCall);
        var level = last == null || ChatNotice.Of(last) != null ? 0 : last.LordLevel;
        SetActive(Components.Sprite_LevelBack01, level > 0);
        SetText(Components.Label_UserLevel01, $"{level}");
        SetActive(Components.Point_One, talks.HasNewPersonalChat || talks.HasNewGroupChat);
    }
}
