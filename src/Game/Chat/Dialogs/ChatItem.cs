namespace GaleHarbour;

/// <summary>A line of the chat: somebody else's on the left, the player's own on the right, and news in the middle.</summary>
public sealed class ChatItem : DynamicGridItem
{
    public enum Components
    {
        Notice, Label_Notice_00, User_The_Other_01, Sprite_Icon_Lord_01, Sprite_VipLv_Lord_01, Header_01, Label_LordName_01,
        Sprite_LevelBox1, Label_UserLevel1,
        Sever_Name_01, Label_Sever_01, Sprite_Talkbox_01, Label_Content_01_Emoji, Label_Time_01,
        User_Me_03, Label_Time_03, Sprite_Talkbox_03, Label_Content_03_Emoji,
    }

    const float _MessageBoxMaxWidth = 470, Padding = 36;
    /// <summary>Lines of one speaker within so many seconds stand below one name.</summary>
    const int _BundleTimeSec = 60;

    static readonly Color Own = Color.Hex("D0E8FF"), Ally = Color.Hex("E3EFD2"), Other = Color.White, News = Color.Hex("F6E7BC");

    ChatSystemDlg _window = null!;

    public CHAT_INFO Chat { get; private set; } = null!;

    public override void BindUIEvents()
    {
        BindButton(Components.Sprite_Talkbox_01, box => Click(Components.Label_Content_01_Emoji));
        BindButton(Components.Sprite_Talkbox_03, box => Click(Components.Label_Content_03_Emoji));
        BindButton(Components.Sprite_Icon_Lord_01, () => OpenOptions());
    }

    /// <summary>Elapsed time, as it stands beside a line.</summary>
    public static string Ago(long time) => PublicUIMethod.GetRelativeTime(time) <= 1 ? Text("UI_MAIL_MOMENT")
        : string.Format(Text("UI_CHAT_MEASURE_TIME_COUNT"), PublicUIMethod.GetPressedTime(PublicUIMethod.GetRelativeTime(time)),
            PublicUIMethod.GetTimeUnit(PublicUIMethod.GetRelativeTime(time)));

    public void Show(ChatSystemDlg window, CHAT_INFO chat, CHAT_INFO? before)
    {
        (_window, Chat) = (window, chat);
        var notice = ChatNotice.Of(chat);
        var (isShort, isMine) = (notice is { Title: "" }, chat.IsMine && notice == null);
        foreach (var card in _cards) card.Node.On = false;
        SetActive(Components.Notice, isShort);
        SetActive(Components.User_Me_03, isMine);
        SetActive(Components.User_The_Other_01, !isShort && !isMine);
        if (isShort) SetText(Components.Label_Notice_00, ChatFacts.OnPaper(notice!.Said));
        else if (isMine) Speak(Components.Sprite_Talkbox_03, Components.Label_Content_03_Emoji, Components.Label_Time_03, chat.GetWords(),
            ColorOf(chat, Own));
        else if (notice != null) Announce(notice);
        else ShowOther(before);
    }

    /// <summary>On the page of all an ally's line can be told from the others.</summary>
    static Color ColorOf(CHAT_INFO chat, Color otherwise) =>
        ChatManager.Instance.CurrentCategory.Category == eCHAT_CATEGORY.GENERAL && chat.GuildID != 0
            && chat.GuildID == User.Instance.GUILDID ? Ally : otherwise;

    void Speak(Components box, Components words, Components time, string said, Color color)
    {
        SetText(words, said);
        SetText(time, Ago(Chat.SendTime));
        SetSpriteColor(box, color);
        SetButtonColor(box, color);
        var (bubble, text) = (GetControl<Cell>(box), GetControl<Cell>(words));
        bubble.Width = ShowCard(bubble.Node) ? _MessageBoxMaxWidth : Math.Min(_MessageBoxMaxWidth, text.WantedWidth() + Padding + 2);
    }

    readonly List<UICom_Parent> _cards = [];

    /// <summary>What is shown around is seen below the words.</summary>
    bool ShowCard(Node bubble)
    {
        if (Chat.Equipment is { } piece) Card<ChatEquipment>(bubble).Show(piece);
        else if (ChatNotice.RallyOf(Chat) is { } rally) Card<ChatRally>(bubble).Show(rally);
        else return false;
        return true;
    }

    T Card<T>(Node bubble) where T : UICom_Parent, new()
    {
        if (_cards.Find(made => made is T && made.Node.Parent == bubble) is not T card)
        {
            var node = Assets.Load<Node>("UI/Prefabs/" + typeof(T).Name)!.Clone(bubble);
            node.SetLayerDeep(bubble.Layer);
            _cards.Add(card = node.GetOrAdd<T>());
        }
        card.Node.On = true;
        return card;
    }

    void ShowOther(CHAT_INFO? before)
    {
        var isBundle = before is { ChatType: eCHAT_TYPE.NORMAL } && Chat.ChatType == eCHAT_TYPE.NORMAL
            && before.UserIDSender == Chat.UserIDSender && Chat.SendTime - before.SendTime <= _BundleTimeSec;
        SetActive(Components.Header_01, !isBundle);
        SetActive(Components.Sprite_Icon_Lord_01, !isBundle);
        Head(PublicUIMethod.MergeGuildAndLrodName(Chat.GuildNameSender, Markup.Escape(TableAINameInfo.Instance.Parse(Chat.LordNameSender))),
            Chat.LordLevel);
        SetPortrait_Lord(Components.Sprite_Icon_Lord_01, Chat.LordImage);
        PublicUIMethod.SetVipFrameAndEffect(GetGameObject(Components.Sprite_VipLv_Lord_01), Chat.VipLevel);
        Speak(Components.Sprite_Talkbox_01, Components.Label_Content_01_Emoji, Components.Label_Time_01, Chat.GetWords(),
            ColorOf(Chat, Other));
    }

    /// <summary>What the system has to tell is told by the adviser.</summary>
    void Announce(ChatNotice notice)
    {
        SetActive(Components.Header_01, true);
        SetActive(Components.Sprite_Icon_Lord_01, true);
        Head(notice.Title, 0);
        SetPortrait_NPC(Components.Sprite_Icon_Lord_01, "TobinMarsh");
        SetActive(Components.Sprite_VipLv_Lord_01, false);
        var replay = notice.Battle > 0 ? $"\n[url={CHAT_INFO.ToBattle}][u][C0392BFF]{Text("UI_CHATING_REPLAY")}[-][/u][/url]" : "";
        Speak(Components.Sprite_Talkbox_01, Components.Label_Content_01_Emoji, Components.Label_Time_01,
            ChatFacts.OnPaper(notice.Said) + replay, News);
    }

    void Head(string name, int level)
    {
        SetText(Components.Label_LordName_01, name);
        SetActive(Components.Sprite_LevelBox1, level > 0);
        SetText(Components.Label_UserLevel1, $"{level}");
        var isWorld = ChatManager.Instance.CurrentCategory.Category == eCHAT_CATEGORY.GLOBAL;
        SetActive(Components.Sever_Name_01, isWorld);
        SetText(Components.Label_Sever_01, $"#{Chat.ServerID}");
    }

    // ---- taps

    /// <summary>A link in the text leads where it says; the rest of the box asks what to do with the line.</summary>
    void Click(Components words)
    {
        if (Chat.ChatType is eCHAT_TYPE.CHATTYPE_SEAOFDEATH or eCHAT_TYPE.CHATTYPE_BATTLEROYAL)
        {
            SeasRanking.Visit();
            return;
        }
        switch (FindControl<Label>(words)?.LinkAt(UiCamera.Touch.Point))
        {
            case null or "": OpenOptions(); break;
            case CHAT_INFO.ToBattle: BattleReplay.Watch(ChatNotice.Of(Chat)?.Battle ?? 0, Node.GetAbove<ChatSystemDlg>()); break;
            case CHAT_INFO.ToReport: ChatOptionDlg.OpenReport(Chat); break;
            case { } city when city.StartsWith(CHAT_INFO.ToCity) && int.TryParse(city[CHAT_INFO.ToCity.Length..], out var kind):
                GoTo(FieldMapManager.GetTradePortCamPosition(kind));
                break;
            case { } place: GoTo(CHAT_INFO.PlaceOf(place)); break;
        }
    }

    void OpenOptions()
    {
        if (Chat.LordNameSender == "" || ChatNotice.Of(Chat) != null) return;
        UIFormManager.Instance.OpenUIForm<ChatOptionDlg>()?.SetChat(Chat, _window);
    }

    /// <summary>Closes what lies over the scene and shows the place on the sea map.</summary>
    public static void GoTo((int X, int Y)? place)
    {
        if (place is not { } at || !PublicMethod.IsValidCoordPosition(at.X, at.Y))
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_COORDINATE_NONVALID"));
            return;
        }
        GoTo(PublicUIMethod.GetFinalCamPos(at.X, at.Y));
    }

    static void GoTo(Vector3 place)
    {
        if (!User.Instance.CheckCanMoveToField()) return;
        UIFormManager.Instance.Pop_UI_All();
        UIFormManager.Instance.CloseUIForm<ChatSystemDlg>();
        User.Instance.ForceMoveFieldStage(place);
    }
}
