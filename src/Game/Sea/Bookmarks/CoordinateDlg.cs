namespace GaleHarbour;

/// <summary>A place of the sea map by its two numbers: the player can go there, keep it, share it or copy it.</summary>
public sealed class CoordinateDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Close, Back_Collider, Input_X, Input_Y, Icon_Copy, Icon_Add, Icon_Sharing, Button_Bookmark,
        Button_Move, Label_Move,
    }

    BookmarkInfo _place = new() { _eBookmarkType = BookmarkInfo.BookmarkType.Mark };

    /// <summary>Opens with a place; what lies there gives a bookmark its first name and kind.</summary>
    public static void OpenFor(int x, int y, string name = "", BookmarkInfo.BookmarkType type = BookmarkInfo.BookmarkType.Mark)
    {
        if (UIFormManager.Instance.OpenUIForm<CoordinateDlg>() is not { } dialog) return;
        dialog._place = new() { _iPosX = x, _iPosY = y, _Name = name, _eBookmarkType = type };
        (dialog.X.Value, dialog.Y.Value) = (x.ToString(), y.ToString());
    }

    TextInput X => GetControl<TextInput>(Components.Input_X);
    TextInput Y => GetControl<TextInput>(Components.Input_Y);

    public override void BindUIEvents()
    {
        BindPlace(Components.Icon_Copy, place =>
        {
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_BOOKMARK_COPY_MESSAGE"), place._iPosX, place._iPosY));
            HXRPlugin.CopyStringToClipboard($"{place._iPosX}:{place._iPosY}");
        });
        BindPlace(Components.Icon_Add, place =>
        {
            BookmarkEditDlg.OpenFor(place);
            Close();
        });
        BindPlace(Components.Icon_Sharing, place => PublicUIMethod.ShareCoord((short)place._iPosX, (short)place._iPosY, Close));
        BindPlace(Components.Button_Move, GoThere);
        X.Submits.Add(() => With(GoThere));
        Y.Submits.Add(() => With(GoThere));
        BindButton(Components.Button_Bookmark, () =>
        {
            var place = Read();
            Close();
            BookmarkDlg.OpenList(place._eBookmarkType, place);
        });
    }

    void GoThere(BookmarkInfo place)
    {
        Close();
        place.GoThere();
    }

    void BindPlace(Components button, Action<BookmarkInfo> act) => BindButton(button, () => With(act));

    void With(Action<BookmarkInfo> act)
    {
        var place = Read();
        if (place.IsOnMap) act(place);
        else Refuse("ERROR_COORDINATE_NONVALID");
    }

    /// <summary>The place as it is typed now; at another than the first one nothing is known.</summary>
    BookmarkInfo Read()
    {
        static int Number(TextInput input) => int.TryParse(input.Value, out var number) ? number : -1;
        var (x, y) = (Number(X), Number(Y));
        return (x, y) == (_place._iPosX, _place._iPosY) ? _place
            : new() { _iPosX = x, _iPosY = y, _eBookmarkType = BookmarkInfo.BookmarkType.Mark };
    }
}
