namespace GaleHarbour;

/// <summary>The places of the sea map that the player keeps, by kind.</summary>
public sealed class BookmarkDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Close, Back_Collider, Tap_Alliance, Label_Alliance, Alliance_Button_Visibility, Alliance_Button_Insert,
        Tap_Enemy, Label_Enemy, Enemy_Button_Visibility, Enemy_Button_Insert,
        Tap_Mark, Label_Mark, Mark_Button_Visibility, Mark_Button_Insert, Infinity_Grid_Script, Label_Empty, Button_Add, Label_Add,
    }

    BookmarkInfo _place = new();
    Rows<BookmarkInfo> _places = null!;
    Tabs<BookmarkInfo.BookmarkType> _type = null!;

    public override eGameEvent[] updateEventIDs => [eGameEvent.BookmarksUpdated];

    /// <param name="place">What a new bookmark begins with.</param>
    public static void OpenList(BookmarkInfo.BookmarkType type = default, BookmarkInfo? place = null) => User.Instance.Bookmarks.Load(() =>
    {
        if (UIFormManager.Instance.GetUIForm<BookmarkDlg>() is not { } dialog) return;
        (dialog._type.Chosen, dialog._place) = (type, place ?? new());
        dialog.Open();
    });

    public override void BindUIControls() => _places = BindList<GridItem_Bookmark, BookmarkInfo>(Components.Infinity_Grid_Script);

    public override void BindUIEvents()
    {
        _type = BindTabs(Refresh, (BookmarkInfo.BookmarkType.Alliance, Components.Tap_Alliance, null),
            (BookmarkInfo.BookmarkType.Enemy, Components.Tap_Enemy, null), (BookmarkInfo.BookmarkType.Mark, Components.Tap_Mark, null));
        BindButton(Components.Button_Add, () =>
        {
            Close();
            var (home, typed) = (User.Instance, _place.IsOnMap);
            BookmarkEditDlg.OpenFor(new() { _iPosX = typed ? _place._iPosX : home._field_Pos_X, _iPosY = typed ? _place._iPosY
                : home._field_Pos_Y, _Name = _place._Name, _eBookmarkType = _type.Chosen });
        });
    }

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Refresh()
    {
        _places.SetData(User.Instance.Bookmarks.Places.Where(place => place._eBookmarkType == _type.Chosen));
        SetActive(Components.Label_Empty, _places.Count == 0);
    }
}
