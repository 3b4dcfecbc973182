using static GaleHarbour.eGUILD_AUTH_KIND;

namespace GaleHarbour;

/// <summary>The alliance's notice board: what its leader and his deputies want all members to read.</summary>
public sealed class GuildNoticeDlg : GuildForm
{
    public enum Components { Button_Return, Button_Write, Grid_GuildNoticeDlg, Label_Nothing }

    readonly HashSet<long> _opened = [];
    DynamicGrid _board = null!;

    static IReadOnlyList<GuildNotice> Notices => Mine.Board.GetGuildNoticeList();

    public static void OpenBoard()
    {
        const int Newest = 1;
        Ask(b => b.GS_GUILD_NOTICE_BOARD_LIST_GET_REQ(User.Instance.GUILDID, 0, Newest),
            _ => UIFormManager.Instance.OpenUIForm<GuildNoticeDlg>());
    }

    public override void BindUIControls()
    {
        _board = GetControl<DynamicGrid>(Components.Grid_GuildNoticeDlg);
        _board.Init<GridItem_NoticeBoard>(() => Notices.Count, (index, row) => row.Show(this, Notices[index]));
    }

    public override void BindUIEvents() => BindButton(Components.Button_Write, Write);

    public override void Refresh()
    {
        SetActive(Components.Button_Write, May(eGUILD_AUTH_WRITE_NOTICE));
        SetActive(Components.Label_Nothing, Notices.Count == 0);
        Node.Get<Cell>()?.Lay();
        _board.Refresh();
    }

    static void Write()
    {
        if (Notices.Count < GuildLimits.Notices) OpenPaper();
        else PublicUIMethod.SetMessageBox("", Text("UI_GUILD_NOTICE_ALERT_FULL"), Caption.Translate("Write"), OpenPaper,
            Text("UI_COMMON_CONFIRM_CANCEL"));
    }

    static void OpenPaper() => UIFormManager.Instance.OpenUIForm<GuildNoticeWriteDlg>();

    public bool IsOpened(GuildNotice notice) => _opened.Contains(notice.noticeID);

    /// <summary>Folds a notice out, which reads it, or in.</summary>
    public void Turn(GuildNotice notice)
    {
        if (_opened.Add(notice.noticeID)) Mine.Board.ReadNoticePrefs(notice.noticeID);
        else _opened.Remove(notice.noticeID);
        _board.Refresh();
    }
}
