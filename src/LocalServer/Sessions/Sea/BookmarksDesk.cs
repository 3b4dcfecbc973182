namespace GaleHarbour.Server;

/// <summary>Places of the sea map that the player keeps.</summary>
sealed class BookmarksDesk : Desk
{
    const int MostBookmarks = 100, LongestBookmark = 40;

    void GS_BOOKMARK_LIST_GET_REQ(Fb.GS_BOOKMARK_LIST_GET_REQ request) => Send(b => b.GS_BOOKMARK_LIST_GET_ACK(
        Me.Bookmarks.Select(x => b.BOOKMARK_INFO(Me.Uid, x.Id, x.Name, x.Type, x.X, x.Y))));

    void GS_BOOKMARK_SET_REQ(Fb.GS_BOOKMARK_SET_REQ request)
    {
        var id = (short)(Me.Bookmarks.Select(known => (int)known.Id).DefaultIfEmpty().Max() + 1);
        var place = new Bookmark(id, request.BookmarkName, request.BookmarkType, request.PosX, request.PosY);
        var isOnMap = place.X is >= 0 and <= SeaChart.Side && place.Y is >= 0 and <= SeaChart.Side;
        var result = Judge(place.Name.Length is 0 or > LongestBookmark || !isOnMap || id < 0 ? R_FAIL_COMMON_WRONG_REQ
            : Me.Bookmarks.Count >= MostBookmarks ? R_FAIL_OVER_LIMIT_COUNT : R_OK);
        if (result == 0) Me.Bookmarks.Add(place);
        Send(b => b.GS_BOOKMARK_SET_ACK(result, place.Id, place.Name, place.Type, place.X, place.Y));
    }

    void GS_BOOKMARK_DELETE_REQ(Fb.GS_BOOKMARK_DELETE_REQ request)
    {
        var (id, result) = (request.BookmarkID, Judge(R_OK));
        if (result == 0) Me.Bookmarks.RemoveAll(place => place.Id == id);
        Send(b => b.GS_BOOKMARK_DELETE_ACK(result, id));
    }
}
