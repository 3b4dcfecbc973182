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

    static readonly (Components Tab, Components Chosen)[] _tabs =
    [
        (Components.Tap_Alliance, Components.Alliance_Button_Visibility), (Components.Tap_Enemy, Components.Enemy_Button_Visibility),
            (Components.Tap_Mark, Components.Mark_Button_Visibility),
    ];

    BookmarkInfo _place = new();
    Rows<BookmarkInfo> _places = null!;

    public BookmarkInfo.BookmarkType eBookMarkType { get; private set; }

    public override eGameEvent[] updateEventIDs => [eGameEvent.BookmarksUpdated];
    public override void OnGameEventUpdated(Dictionary<eGameEvent, long> changes) => Refresh();

    /// <param name="place">What a new bookmark begins with.</param>
    public static void OpenList(BookmarkInfo.BookmarkType type = default, BookmarkInfo? place = null) => User.Instance.Bookmarks.Load(() =>
    {
        if (UIFormManager.Instance.GetUIForm<BookmarkDlg>() is not { } dialog) return;
        (dialog.eBookMarkType, dialog._place) = (type, place ?? new());
        dialog.Open();
    });

    public override void BindUIControls()
    {
        BindControl<Components>();
        _places = BindList<GridItem_Bookmark, BookmarkInfo>(Components.Infinity_Grid_Script);
    }

    public override void BindUIEvents()
    {
        BindClose(Components.Button_Close);
        BindButton(Components.Back_Collider, Close);
        for (var i = 0; i < _tabs.Length; i++)
        {
            var type = (BookmarkInfo.BookmarkType)i;
            BindButton(_tabs[i].Tab, () => SetBookmark_Tab(type));
        }
        BindButton(Components.Button_Add, () =>
        {
            Close();
            var (home, typed) = (User.Instance, _place.IsOnMap);
            BookmarkEditDlg.OpenFor(new() { _iPosX = typed ? _place._iPosX : home._field_Pos_X, _iPosY = typed ? _place._iPosY
                : home._field_Pos_Y, _Name = _place._Name, _eBookmarkType = eBookMarkType });
        });
    }

    public override void Open()
    {
        base.Open();
        SetBookmark_Tab(eBookMarkType);
    }

    public override void Refresh() => SetBookmark_Tab(eBookMarkType);

    public void SetBookmark_Tab(BookmarkInfo.BookmarkType type)
    {
        eBookMarkType = type;
        for (var i = 0; i < _tabs.Length; i++) SetActive(_tabs[i].Chosen, (int)type == i);
        _places.SetData(User.Instance.Bookmarks.Places.Where(place => place._eBookmarkType == type));
        SetActive(Components.Label_Empty, _places.Count == 0);
    }
}
