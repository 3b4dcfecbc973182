namespace GaleHarbour;

/// <summary>Where everybody talks: to all, to the alliance, to single players and in rooms, and to the world.</summary>
[Form(AtSide = true, NoSwipe = true)]
public sealed partial class ChatSystemDlg : UIForm
{
    public enum Components
    {
        Label_Attribute_01, Button_Return, Tap_Button_01, Tap_Button_02, Tap_Button_03, Tap_Button_04, Label_01, Label_02,
        Label_03, Label_04,
        Active_01, Active_02, Active_03, Active_04, Inert_01, Inert_02, Inert_03, Inert_04, Notice_Red, Label_Notice_Num,
        Room_Attribute, Room_Close_Button, Label_Room, Room_Information_Button, Label_Room_Members, Room_Exit_Button,
        ChatIndividualDlg, Sprite_Icon_Search_01, Sprite_Icon_Search_02, Label_Talks, Label_Rooms, Label_NoTalks, Label_NoRooms,
        Grid_Chat_Individual, Grid_Chat_Organization,
        Not_Guild, Sprite_Icon1, Label_Not_Guild_01, Button_Confirm, Label_Empty, Grid_Chat_System,
        ChatNotice, InputBar, Button_GuildToggle, Button_SelectChatKind, Label_SetectChat, Input_Emoji_Long, Button_Send_Long,
    }

    /// <summary>Longer lines are cut, never within a character.</summary>
    const int LongestLine = 200;
    const float Minute = 60;

    /// <summary>The tabs, with the text that stands where nobody has said anything yet.</summary>
    static readonly (eCHAT_CATEGORY Category, string Empty)[] _tabs =
    [
        (eCHAT_CATEGORY.GENERAL, "UI_CHAT_NOTEXT_ALL_0"), (eCHAT_CATEGORY.GUILD, "UI_CHAT_NOTEXT_NEWGUILD_0"),
        (eCHAT_CATEGORY.PERSONAL, ""), (eCHAT_CATEGORY.GLOBAL, "UI_CHAT_NOTEXT_SAME_LANGUAGE_1"),
    ];

    DynamicGrid _lines = null!;
    TextInput _input = null!;
    /// <summary>The page has its first lines: older ones are put before them without moving what the player reads.</summary>
    bool _hasInit;

    static ChatManager Chats => ChatManager.Instance;
    static ChatCategory Current => Chats.CurrentCategory;
    static IReadOnlyList<CHAT_INFO> Shown => Chats.GetChats(Current.Category, Current.UniqueKey);
    /// <summary>The player has not chosen yet with whom to talk.</summary>
    static bool IsList => Current is { Category: eCHAT_CATEGORY.PERSONAL or eCHAT_CATEGORY.GROUP, UniqueKey: 0 };
    static bool IsTalk => Current is { Category: eCHAT_CATEGORY.PERSONAL or eCHAT_CATEGORY.GROUP, UniqueKey: not 0 };
    static bool LacksGuild => Current.Category == eCHAT_CATEGORY.GUILD && !User.Instance.HasGuild();

    public override void BindUIControls()
    {
        _lines = GetControl<DynamicGrid>(Components.Grid_Chat_System);
        _input = GetControl<TextInput>(Components.Input_Emoji_Long);
        _lines.Init<ChatItem>(() => Shown.Count, (index, row) => row.Show(this, Shown[index], Shown.ElementAtOrDefault(index - 1)));
        _lines.StartOfList = AskForMore;
        BindTalks();
    }

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Return, Back);
        BindButton(Components.Room_Close_Button, Back);
        for (var i = 0; i < _tabs.Length; i++)
        {
            var category = _tabs[i].Category;
            BindButton(Components.Tap_Button_01 + i, tapped =>
            {
                TellLesson(tapped);
                HaveReadNotice();
                ChangePage(category);
            });
        }
        BindButton(Components.Button_Confirm, () => PublicMethod.Find_GuildList());
        BindButton(Components.Button_SelectChatKind, () =>
        {
            ChangeTarget();
            _input.IsSelected = true;
        });
        BindButton(Components.Button_GuildToggle, GuildChatFilter);
        BindButton(Components.Button_Send_Long, () =>
        {
            Click_Send();
            _input.IsSelected = true;   // the next line can be typed at once
        });
        BindButton(Components.Room_Exit_Button, AskToLeave);
        BindButton(Components.Room_Information_Button, () =>
        {
            UIFormManager.Instance.OpenUIForm<ChatgroupInformationDlg2>()?.SetRoom(Current.UniqueKey);
        });
        _input.ReturnKey = TextInput.OnReturnKey.Submit;
        _input.Submits.Add(Click_Send);
    }

    protected override void TurnedOn()
    {
        Chats.NewChatAdded += OnNewChat;
        Chats.NewChatsAdded += OnNewChats;
        Chats.OldChatsAdded += OnOldChats;
        Chats.OnCategoryChanged += OnChangeCategory;
        ChatRoomManager.Instance.Changed += ShowTalks;
        Call(ShowAgain, Minute, Minute);   // the times beside the lines go on
    }

    protected override void TurnedOff()
    {
        Chats.NewChatAdded -= OnNewChat;
        Chats.NewChatsAdded -= OnNewChats;
        Chats.OldChatsAdded -= OnOldChats;
        Chats.OnCategoryChanged -= OnChangeCategory;
        ChatRoomManager.Instance.Changed -= ShowTalks;
        CancelCall(ShowAgain);
    }

    public override void Open()
    {
        base.Open();
        if (TableLanguageInfo.Instance.Get((short)Language.Instance.GetLanguageCode()) is { } language)
            SetText(Components.Label_04, Text(language._languageBtnTextkey));
        CheckNoticeTime();
        RenewPage();
    }

    /// <summary>What was said while the connection was lost is asked for.</summary>
    public override void Relogin_Refresh()
    {
        Chats.ForgetLines();
        RenewPage();
    }

    public override void CloseProcess()
    {
        HaveReadNotice();
        if (Current.Category is eCHAT_CATEGORY.PERSONAL or eCHAT_CATEGORY.GROUP && ChatRoomManager.Instance.GetLastChat() == null)
        {
            Chats.OnCategoryChanged -= OnChangeCategory;
            Chats.ChangeCategory(eCHAT_CATEGORY.GENERAL);   // who talks with nobody goes on hearing all
        }
        base.CloseProcess();
    }

    // ---- the page

    /// <summary>The player has found an alliance, or has lost his: its channel opens or closes.</summary>
    public override eGameEvent[] updateEventIDs => [eGameEvent.GuildInfoUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes)
    {
        if (!Visible) return;
        if (IsActive(Components.Not_Guild) != LacksGuild) RenewPage();
        else if (IsActive(Components.Button_GuildToggle) != HearsGuild) ShowTarget();
    }

    /// <summary>Shows a channel, or the conversation with that key.</summary>
    public void ChangePage(eCHAT_CATEGORY category, long key = 0)
    {
        if (Current != new ChatCategory(category, key)) Chats.ChangeCategory(category, key);
    }

    /// <summary>Opens a talk with a player, also one with whom nobody has talked yet.</summary>
    public void StartPersonalChat(long user, string guildName, string lordName)
    {
        if (user == User.Instance.UID)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_CHAT_FAIL_OWNSELF"));
            return;
        }
        _guest = (user, PublicUIMethod.MergeGuildAndLrodName(guildName, TableAINameInfo.Instance.Parse(lordName)));
        ChangePage(eCHAT_CATEGORY.PERSONAL, user);
        RenewPage();
    }

    void OnChangeCategory(ChatCategory category) => RenewPage();

    void RenewPage()
    {
        for (var i = 0; i < _tabs.Length; i++)
        {
            var isOn = _tabs[i].Category == Current.Category || _tabs[i].Category == eCHAT_CATEGORY.PERSONAL
                && Current.Category == eCHAT_CATEGORY.GROUP;
            SetActive(Components.Active_01 + i, isOn);
            SetActive(Components.Inert_01 + i, !isOn);
        }
        SetActive(Components.ChatIndividualDlg, IsList);
        SetActive(Components.Not_Guild, LacksGuild);
        SetActive(Components.Room_Attribute, IsTalk);
        SetActive(Components.Room_Information_Button, Current.Category == eCHAT_CATEGORY.GROUP);
        _lines.View.Node.On = !IsList;
        SetActive(Components.InputBar, !IsList && !LacksGuild);
        ShowTarget();
        ShowTalks();
        ShowWhetherEmpty();
        if (IsTalk) MarkRead();
        _lines.MoveToEnd();
        _hasInit = Shown.Count >= ChatManager.LOAD_CHAT_CNT;
        if (!IsList && Shown.Count < ChatManager.LOAD_CHAT_CNT) AskForMore();
    }

    void ShowWhetherEmpty()
    {
        var empty = !IsList && !LacksGuild && Shown.Count == 0;
        if (empty)
            SetText(Components.Label_Empty,
                Text(_tabs.FirstOrDefault(tab => tab.Category == Current.Category).Empty is { Length: > 0 } key ? key
                    : "UI_CHAT_NOTEXT_PRIVATE_1"));
        SetActive(Components.Label_Empty, empty);
        Node.Get<Cell>()?.Lay();
    }

    /// <summary>Out of a conversation to the list of all, and from there to the game.</summary>
    void Back()
    {
        if (IsTalk) ChangePage(eCHAT_CATEGORY.PERSONAL);
        else Close();
    }

    // ---- what is said

    void AskForMore() => Chats.QueryGetMoreChat(Current.Category, Current.UniqueKey);

    static bool IsHere(ChatCategory where) =>
        where.Category == Current.Category && (!IsTalk || where.UniqueKey == Current.UniqueKey) && !IsList;

    void OnNewChat(ChatCategory where, CHAT_INFO chat) => OnNewChats(where, [chat]);

    /// <summary>Whoever reads the newest lines sees each that comes; whoever reads older ones is not disturbed.</summary>
    void OnNewChats(ChatCategory where, IReadOnlyList<CHAT_INFO> chats)
    {
        if (!IsHere(where) || chats.Count == 0) return;
        var follow = _lines.ShowsEndOf(Shown.Count - chats.Count) || chats.Any(chat => chat.IsMine);
        ShowWhetherEmpty();
        if (follow) _lines.MoveToEnd();
    }

    /// <summary>
    /// A page that the server remembers. Of a talk it may also bring what was said since this machine last heard of it: such lines are
    /// followed like new ones.
    /// </summary>
    void OnOldChats(ChatCategory where, IReadOnlyList<CHAT_INFO> chats)
    {
        if (!IsHere(where) || chats.Count == 0) return;
        if (IsTalk) MarkRead();
        ShowWhetherEmpty();
        var first = _lines.Rows.Cast<ChatItem>().MinBy(row => row.Index);
        if (_hasInit && first != null)
        {
            var readsNewest = _lines.ShowsEndOf(Shown.Count - chats.Count);
            var earlier = Math.Max(0, Shown.TakeWhile(chat => chat.ChatID != first.Chat.ChatID).Count() - first.Index);
            _lines.DelayIndex(earlier);
            if (earlier < chats.Count && readsNewest) _lines.MoveToEnd();
            else if (earlier < chats.Count) _lines.Refresh();
        }
        else _lines.MoveToEnd();
        _hasInit = true;
    }

    /// <summary>The lines read otherwise now, as after a translation.</summary>
    public void ShowAgain() => _lines.Refresh();

    // ---- saying something

    /// <summary>On the page of all the player may speak to the alliance as well.</summary>
    static bool ChoosesTarget => Current.Category == eCHAT_CATEGORY.GENERAL && User.Instance.HasGuild() && !User.Instance.IsGuildChatFilter;

    static bool HearsGuild => Current.Category == eCHAT_CATEGORY.GENERAL && User.Instance.HasGuild();

    static string TargetKey => $"ChatButton_{User.Instance.UID}";
    static bool ToGuild => ChoosesTarget && Prefs.GetText(TargetKey, "Server") == "Guild";

    static ChatCategory Target => ToGuild ? new(eCHAT_CATEGORY.GUILD) : Current;

    void ChangeTarget()
    {
        Prefs.Set(TargetKey, ToGuild ? "Server" : "Guild");
        ShowTarget();
    }

    /// <summary>What the player writes is meant for the alliance.</summary>
    bool _isForGuild;

    void ShowTarget()
    {
        if (_isForGuild && !User.Instance.HasGuild()) _input.Value = "";   // nobody else was to read it
        _isForGuild = Target.Category == eCHAT_CATEGORY.GUILD;
        SetActive(Components.Button_GuildToggle, HearsGuild);
        SetSpriteGray(Components.Button_GuildToggle, User.Instance.IsGuildChatFilter);
        SetActive(Components.Button_SelectChatKind, ChoosesTarget);
        SetText(Components.Label_SetectChat, Text(ToGuild ? "UI_CHAT_TAB_GUILD" : "UI_CHAT_TAB_ALL"));
        _input.DefaultText = Text(ToGuild || Current.Category == eCHAT_CATEGORY.GUILD ? "UI_COMMON_MESSAGE_INPUT_GUILD_CHAT"
            : IsTalk ? "UI_CHAT_TALK_INPUT" : "UI_CHAT_SERVERCHAT_INPUT");
        Node.Get<Cell>()?.Lay();
    }

    void Click_Send()
    {
        var said = string.Join(' ', _input.Value.Split((char[])['\r', '\n', '\t', '\b'], StringSplitOptions.RemoveEmptyEntries)).Trim();
        if (said == "" || Waiting.Any) return;
        if (IsSilenced()) return;
        HaveReadNotice();
        if (SendPassedOn(said)) return;
        _input.Value = "";
        Chats.SendChat(Target, Shortened(said), failed: () => TakeBack(said));
    }

    /// <summary>It was not said: the player may shorten it, or try again.</summary>
    void TakeBack(string said)
    {
        if (Ok(this)) _input.Value = $"{said} {_input.Value}".Trim();
    }

    static string Shortened(string said) => PublicMethod.GetMaskedText(said.Length <= LongestLine ? said
        : said[..(char.IsHighSurrogate(said[LongestLine - 1]) ? LongestLine - 1 : LongestLine)]);

    /// <summary>The operators have silenced the player: he is told until when, and keeps what he has written.</summary>
    static bool IsSilenced()
    {
        var player = User.Instance;
        if (!player.IsChatBlock()) return false;
        var left = Math.Max(1, (player.UnblockDate - ServerClock.Utc) / 60);
        PublicUIMethod.SetMessageBox("", Text(TableRestrictionInfo.Instance.Get(player.BlockMode)?.msg ?? "", left),
            Text("UI_COMMON_CONFIRM_CHECK"));
        return true;
    }
}
