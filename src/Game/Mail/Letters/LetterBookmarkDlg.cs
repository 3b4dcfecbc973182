namespace GaleHarbour;

/// <summary>The player's own bookmarks, to be put into a letter.</summary>
public sealed class LetterBookmarkDlg : UIForm
{
    public enum Components { Button_Close, Label_Title, Button_Add, Label_Add, Infinity_Grid_Script }

    readonly List<BookmarkInfo> _chosen = [];
    Rows<BookmarkInfo> _places = null!;
    Action<IReadOnlyList<BookmarkInfo>> _done = _ => { };

    public static void OpenFor(IEnumerable<BookmarkInfo> chosen, Action<IReadOnlyList<BookmarkInfo>> done) =>
        User.Instance.Bookmarks.Load(() =>
    {
        var places = User.Instance.Bookmarks.Places;
        if (places.Count == 0) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_BOOKMARK_NONE"));
        else if (UIFormManager.Instance.OpenUIForm<LetterBookmarkDlg>() is { } dialog)
        {
            dialog._done = done;
            dialog._chosen.Clear();
            dialog._chosen.AddRange(chosen.Where(places.Contains));
            dialog._places.SetData(places);
        }
    });

    public override void BindUIControls()
    {
        _places = BindList<GridItem_LetterBookMark, BookmarkInfo>(Components.Infinity_Grid_Script, Toggle);
    }

    public override void BindUIEvents() => BindButton(Components.Button_Add, () =>
    {
        _done([.. _chosen]);
        if (_chosen.Count > 0) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_BOOKMARK_SUCCESS"));
        Close();
    });

    public bool IsTicked(BookmarkInfo place) => _chosen.Contains(place);

    void Toggle(BookmarkInfo place)
    {
        var isFull = _chosen.Count == LetterBookmarks.Most;
        if (!_chosen.Remove(place))
            if (isFull) PublicUIMethod.SetPopUpAlarmMsg(Text("UI_BOOKMARK_MAXIMUM"));
            else _chosen.Add(place);
        _places.RefreshRows();
    }
}
