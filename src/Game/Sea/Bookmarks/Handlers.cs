namespace GaleHarbour;

// Places that the player keeps.
public sealed partial class NrReceiveGame
{
    void GS_BOOKMARK_SET_ACK(Fb.GS_BOOKMARK_SET_ACK ack)
    {
        if (BookmarkRefused(ack, ack.Result)) return;
        var type = (BookmarkInfo.BookmarkType)ack.BookmarkType;
        User.Instance.Bookmarks.Add(new()
        {
            _ID = ack.BookmarkID, _Name = ack.BookmarkName, _eBookmarkType = type, _iPosX = ack.PosX, _iPosY = ack.PosY,
        });
        PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_BOOKMARK_ADD_SUCCESS_MESSAGE"), ack.PosX, ack.PosY));
        BookmarkDlg.OpenList(type);
    }

    void GS_BOOKMARK_DELETE_ACK(Fb.GS_BOOKMARK_DELETE_ACK ack)
    {
        if (BookmarkRefused(ack, ack.Result)) return;
        User.Instance.Bookmarks.Remove(ack.BookmarkID);
        PublicUIMethod.SetPopUpAlarmMsg(Text("UI_BOOKMARK_REMOVE_SUCCESS_MESSAGE"));
    }

    /// <summary>After a refusal the server is asked again what there is.</summary>
    static bool BookmarkRefused(Table message, int result)
    {
        if (result != 0) User.Instance.Bookmarks.Doubt();
        if (result == R_FAIL_OVER_LIMIT_COUNT)
        {
            LogRefusal(message, result);
            PublicUIMethod.SetPopUpAlarmMsg(Text("UI_BOOKMARK_ADD_FAIL"));
            return true;
        }
        return Refused(message, result);
    }
}
