namespace GaleHarbour;

/// <summary>A few words to the device of a member, who may not be here.</summary>
public sealed class GuildLetterWriteDlg : GuildForm
{
    public enum Components { Back_Collider, Button_Close, Label_TitleName, Sprite_Receiver, Label_GuildNoticeInput, Label_Login,
        Input_GuildNoticeContent, Button_Send, Label_Send }

    const int MostBytes = 255;

    GuildMember _receiver = null!;
    string _fits = "";

    TextInput Message => GetControl<TextInput>(Components.Input_GuildNoticeContent);

    public static void OpenFor(GuildMember member) => UIFormManager.Instance.OpenUIForm<GuildLetterWriteDlg>()?.Set(member);

    public override void BindUIEvents()
    {
        BindButton(Components.Button_Send, Send);
        Message.DefaultText = Text("UI_GUILD_CALL_WORDS");
        Message.Changes.Set(() =>
        {
            if (PublicMethod.GetStringByteLength(Said(Message.Value)) > MostBytes) Message.Value = _fits;
            else _fits = Message.Value;
            Grey(Components.Button_Send, _fits.Trim() == "");
        });
    }

    static string Said(string text) => $"{User.Instance.LORD.GetName()}:{text}";

    void Set(GuildMember member)
    {
        _receiver = member;
        SetText(Components.Label_TitleName, Text("UI_GUILD_CALL"));
        SetPortrait_Lord(Components.Sprite_Receiver, member.m_iFaceCharKind);
        SetText(Components.Label_GuildNoticeInput, Markup.Escape(TableAINameInfo.Instance.Parse(member.m_strCharName)));
        SetText(Components.Label_Login, member.m_i8IsOnline != 0 ? Text("UI_GUILD_MEMBER_ONLINE") : ChatItem.Ago(member.m_lLoginDate));
        Clear();
    }

    void Clear()
    {
        Message.Value = _fits = "";
        Grey(Components.Button_Send, true);
    }

    void Send()
    {
        if (!SendBytes(b => b.GS_GUILD_MEMBER_PUSH_SEND_REQ(_receiver.m_lPersonID, PublicMethod.GetMaskedText(Said(_fits.Trim())))))
        {
            Refuse("ERROR_PROBLEM_SERVICE");
            return;
        }
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_MESSAGE_SEND_PUSH_MESSAGE"),
            TableAINameInfo.Instance.Parse(_receiver.m_strCharName)));
        Clear();
    }

    /// <summary>What changes in the alliance must not take the player's words away.</summary>
    public override void Refresh() { }
}
