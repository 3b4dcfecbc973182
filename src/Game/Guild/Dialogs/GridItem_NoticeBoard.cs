using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>A notice: its title, and all of it once it was tapped.</summary>
public sealed class GridItem_NoticeBoard : DynamicGridItem
{
    public enum Components
    {
        GuildNotice_List, Sprite_icon_GuildNotice_On, Sprite_icon_GuildNotice_Off, Sprite_New, Label_List_Title, Label_List_Writer,
        Label_List_Time, Sprite_Arrow, Opened, Label_NoticeContents, Sprite_List_GuildGrade, Sprite_Write_Pic, Label_Write,
        Button_Wastebasket,
    }

    GuildNoticeDlg _board = null!;
    GuildNotice _notice = null!;

    public override void BindUIEvents()
    {
        BindButton(Components.GuildNotice_List, () => _board.Turn(_notice));
        BindButton(Components.Button_Wastebasket, () =>
        {
            var id = _notice.noticeID;
            PublicUIMethod.SetMessageBox(Text("UI_COMMON_NOTICE"), Text("UI_COMMON_CONFIRM_MESSAGE_DELETE"), Caption.Translate("Delete"),
                () => Ask(b => b.GS_GUILD_NOTICE_BOARD_DEL_REQ(id), _ => { }), Text("UI_COMMON_CONFIRM_CANCEL"));
        });
    }

    public void Show(GuildNoticeDlg board, GuildNotice notice)
    {
        (_board, _notice) = (board, notice);
        var (guild, opened) = (GuildManager.Instance.GetGuild(), board.IsOpened(notice));
        var isNew = guild.Board.IsNewNotice(notice.noticeID);
        SetActive(Components.Sprite_icon_GuildNotice_On, isNew);
        SetActive(Components.Sprite_icon_GuildNotice_Off, !isNew);
        SetActive(Components.Sprite_New, isNew);
        SetText(Components.Label_List_Title, Markup.Escape(notice.title));
        var writer = Markup.Escape(notice.lordName);
        SetText(Components.Label_List_Writer, writer);
        SetText(Components.Label_List_Time, ChatItem.Ago(notice.time));
        SetSprite(Components.Sprite_Arrow, opened ? "up" : "down");

        SetActive(Components.Opened, opened);
        SetText(Components.Label_NoticeContents, ContentsOf(notice));
        SetSprite(Components.Sprite_List_GuildGrade, notice.eRank.GetSpriteName());
        SetPortrait_Lord(Components.Sprite_Write_Pic, notice.lordImgID, notice.vipLevel);
        SetText(Components.Label_Write, writer);
        SetActive(Components.Button_Wastebasket, guild.May(eGUILD_AUTH_WRITE_NOTICE));
    }

    /// <summary>With the server's translation, for who wants one.</summary>
    static string ContentsOf(GuildNotice notice)
    {
        var said = Markup.Escape(notice.contents);
        var translated = (eLANGUAGE_CODE)Language.Instance.GetLanguageCode() switch
        {
            eLANGUAGE_CODE.KOR => notice.contents_KR, eLANGUAGE_CODE.ENG => notice.contents_EN,
            eLANGUAGE_CODE.JPN => notice.contents_JP, eLANGUAGE_CODE.RUS => notice.contents_RU, _ => "",
        };
        return !User.Instance.IsAutoTranslateChat || translated == "" ? said
            : $"{said}\n({Text("UI_CHAT_TRANSLATE_TAG")}) {Markup.Escape(translated)}";
    }
}
