namespace GaleHarbour;

/// <summary>A letter to another player or to all allies, with places of the sea if the writer likes.</summary>
public sealed class LetterWriteDlg : UIForm
{
    public enum Components
    {
        Button_Return, Button_No, Button_Yes, Label_Title, Label_No, Label_Yes, Label_WorkStatusSubTitle_02,
        Button_benefit_02, Label_Receiver, Button_Guild, Input_LetterWrite_01, Input_LetterWrite_03, Button_benefit_04, Label_Bookmarks,
    }

    LetterReceiverInfo? _receiver;
    IReadOnlyList<BookmarkInfo> _places = [];

    TextInput Heading => GetControl<TextInput>(Components.Input_LetterWrite_01);
    TextInput Contents => GetControl<TextInput>(Components.Input_LetterWrite_03);

    /// <param name="receiver">None lets the player choose.</param>
    public static void OpenFor(LetterReceiverInfo? receiver)
    {
        if (receiver != null && receiver._receiverUID == User.Instance.UID)
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_MAIL_SEND_FAIL_OWNSELF"));
        else if (UIFormManager.Instance.OpenUIForm<LetterWriteDlg>() is { } letter) letter.SetReceiver(receiver);
    }

    public override void BindUIControls()
    {
        (Heading.DefaultText, Contents.DefaultText) = (Text("UI_COMMON_MESSAGE_INPUT_TITLE"), Text("UI_COMMON_MESSAGE_INPUT_CONTENTS"));
        GetControl<Label>(Components.Label_Receiver).MarkupOn = GetControl<Label>(Components.Label_Bookmarks).MarkupOn = false;
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_No);
        BindButton(Components.Button_Yes, Click_Yes);
        BindButton(Components.Button_benefit_02,
            () => UIFormManager.Instance.OpenUIForm<ChatUserSearchDlg>()?.SetChosen(player =>
                SetReceiver(new(player.UserID, player.LordName))));
        BindButton(Components.Button_Guild, () =>
        {
            var guild = GuildManager.Instance.GetGuild();
            SetReceiver(new(0, $"[{guild.GetGuildNickName()}] {guild.GetGuildName()}", true));
        });
        BindButton(Components.Button_benefit_04, () => LetterBookmarkDlg.OpenFor(_places, SetBookmarkInfos));
    }

    public override void Open()
    {
        base.Open();
        Heading.Value = Contents.Value = "";
        SetActive(Components.Button_Guild, User.Instance.HasGuild());
        Node.Get<Cell>()?.Lay();
        SetReceiver(null);
        SetBookmarkInfos([]);
    }

    public void SetReceiver(LetterReceiverInfo? info)
    {
        if (info != null && info._receiverUID == User.Instance.UID)
        {
            PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_MAIL_SEND_FAIL_OWNSELF"));
            return;
        }
        _receiver = info;
        SetText(Components.Label_Receiver, info?._receiverName ?? Text("UI_COMMON_MESSAGE_INPUT_NAME"));
        SetTextColor(Components.Label_Receiver, info == null ? Theme.InkDim : Theme.Ink);
    }

    void SetBookmarkInfos(IReadOnlyList<BookmarkInfo> places)
    {
        _places = places;
        SetText(Components.Label_Bookmarks, places.Count == 0 ? Text("UI_BOOKMARK_LIST")
            : string.Join(", ", places.Select(place => $"[{place._Name}]")));
    }

    void Click_Yes()
    {
        var rules = TableConstData.Instance;
        var (title, text) = (PublicMethod.GetMaskedText(Heading.Value), PublicMethod.GetMaskedText(Contents.Value));
        if (title == "" || text == "" || _receiver is not { } to) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_MAIL_SEND_FAIL"));
        else if (title.Length > rules.CONST_MAIL_MAX_TEXT_COUNT_TITLE)
            TellLimit("ERROR_MAIL_MAX_TEXT_COUNT_TITLE", rules.CONST_MAIL_MAX_TEXT_COUNT_TITLE);
        else if (text.Length > rules.CONST_MAIL_MAX_TEXT_COUNT_CONTENTS)
            TellLimit("ERROR_MAIL_MAX_TEXT_COUNT_CONTENTS", rules.CONST_MAIL_MAX_TEXT_COUNT_CONTENTS);
        else
        {
            var all = to._toGuildMember;
            Ask(b => b.GS_MAIL_PERSONAL_SEND_REQ(all ? [] : [to._receiverUID], title, text, all ? "" : to._receiverName,
                (sbyte)(all ? 1 : 0),
                LetterBookmarks.Write(_places)), _ => Close());
        }
    }

    static void TellLimit(string key, int most) => PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text(key), most));
}
