namespace GaleHarbour;

// The house rules, the alliance's lines among those of all, and pieces of equipment that are shown on.
public sealed partial class ChatSystemDlg
{
    // ---- the house rules, once a day

    void CheckNoticeTime() => SetActive(Components.ChatNotice, Current.Category != eCHAT_CATEGORY.PERSONAL
        && ServerClock.Utc - User.Instance.NoticeTime > TableConstData.Instance.CONST_CHAT_NOTICE_HOUR_TIME * 3600L);

    void HaveReadNotice()
    {
        if (GetGameObject(Components.ChatNotice) is not { On: true } notice) return;
        notice.On = false;
        Node.Get<Cell>()?.Lay();
        User.Instance.NoticeTime = ServerClock.Utc;
        SendBytes(b => b.GS_CHAT_NOTICE_TIME_SET_REQ(User.Instance.NoticeTime));
    }

    // ---- the alliance among all

    /// <summary>The page is fetched anew each time, so that takes a moment's rest.</summary>
    const int FilterRest = 1;

    long _filteredAt;

    void GuildChatFilter()
    {
        if (ServerClock.Now - _filteredAt <= FilterRest)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_TRY_AGAIN_LATER"));
            return;
        }
        _filteredAt = ServerClock.Now;
        Ask(b => b.GS_GUILD_CHAT_FILTER_SET_REQ(!User.Instance.IsGuildChatFilter), ack =>
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text(ack.IsGuildChatFilter ? "UI_CHAT_SERVERCHAT_GUILD_OFF" : "UI_CHAT_SERVERCHAT_GUILD_ON"));
            Chats.Clear(eCHAT_CATEGORY.GENERAL);
            if (Ok(this)) RenewPage();
        });
    }

    // ---- equipment

    CHAT_INFO? _passedOn;
    string _passedName = "";

    /// <summary>Puts the piece's name into the line that is being written. Sent as it stands there, the piece is shown with it.</summary>
    public void PassOn(CHAT_INFO chat)
    {
        if (EQUIPMENT_INFO.FromString(chat.Param) is not { } piece) return;
        piece.RefreshDisplayInfo(range: false);
        (_passedOn, _passedName) = (chat, $"[{piece.GetDisplayInfo().Name}]");
        App.Clipboard = _input.Value = _passedName;
    }

    bool SendPassedOn(string said)
    {
        if (_passedOn is not { } piece || !said.Contains(_passedName)) return false;
        _passedOn = null;
        _input.Value = "";
        Chats.SendChat(Target, Shortened(said.Replace(_passedName, "").Trim()), piece.Param, eCHAT_TYPE.EQUIP, () =>
        {
            _passedOn = piece;
            TakeBack(said);
        });
        return true;
    }
}
