namespace GaleHarbour;

/// <summary>Writes a notice for the alliance's board, and the same as a letter to all members if the writer likes.</summary>
public sealed class GuildNoticeWriteDlg : GuildForm
{
    public enum Components
    {
        Label_Title, Back_Collider, Button_Exit, Button_Regist, Button_No, Input_GuildNoticeTitle, Input_GuildNoticeContent,
        Sprite_Bar_Inert,
    }

    const int MostLines = 4;

    TextInput Heading => GetControl<TextInput>(Components.Input_GuildNoticeTitle);
    TextInput Contents => GetControl<TextInput>(Components.Input_GuildNoticeContent);

    public override void BindUIControls()
    {
        (Heading.DefaultText, Contents.DefaultText) = (Text("UI_COMMON_MESSAGE_INPUT_TITLE"), Text("UI_GUILD_NOTICE_WRITE"));
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_No);
        BindButton(Components.Button_Regist, PinUp);
    }

    public override void Open()
    {
        base.Open();
        Heading.Value = Contents.Value = "";
    }

    void PinUp()
    {
        var rules = TableConstData.Instance;
        var (title, text) = (PublicMethod.GetMaskedText(Heading.Value), PublicMethod.GetMaskedText(Contents.Value));
        if (text.Split('\n').Length > MostLines) Refuse("ERROR_GUILD_NOTICE_LINE_LIMIT");
        else if (title.Trim() == "" || text.Trim() == "") Refuse("ERROR_GUILD_NOTICE_EMPTY");
        else if (title.Length > rules.CONST_MAIL_MAX_TEXT_COUNT_TITLE)
            Refuse("ERROR_MAIL_MAX_TEXT_COUNT_TITLE", rules.CONST_MAIL_MAX_TEXT_COUNT_TITLE);
        else if (text.Length > rules.CONST_MAIL_MAX_TEXT_COUNT_CONTENTS)
            Refuse("ERROR_MAIL_MAX_TEXT_COUNT_CONTENTS", rules.CONST_MAIL_MAX_TEXT_COUNT_CONTENTS);
        else
        {
            // A refused notice stays on the table, and is no letter either
            Ask(b => b.GS_GUILD_NOTICE_BOARD_SET_REQ(title, text), _ =>
            {
                if (GetControl<Toggle>(Components.Sprite_Bar_Inert).Value && Mine.GetMemberCount() > 1)
                    SendBytes(b => b.GS_MAIL_PERSONAL_SEND_REQ([], title, text, ToGuildMember: 1));
                Close();
            });
        }
    }
}
