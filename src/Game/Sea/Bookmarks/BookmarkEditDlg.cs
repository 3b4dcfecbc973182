namespace GaleHarbour;

/// <summary>Gives a place of the sea map a name and a kind, and keeps it.</summary>
public sealed class BookmarkEditDlg : UIForm
{
    public enum Components
    {
        Label_Title, Button_Close, Back_Collider, Coordinate_Input, Label_X_Value, Label_Y_Value, Alliance, Enemy, Mark,
        Sprite_Alliance_Effect, Sprite_Enemy_Effect, Sprite_Mark_Effect, Button_Confirm,
    }

    BookmarkInfo _place = new();
    string _proposed = "";
    BookmarkInfo.BookmarkType _type;

    public static void OpenFor(BookmarkInfo place)
    {
        if (UIFormManager.Instance.OpenUIForm<BookmarkEditDlg>() is not { } dialog) return;
        dialog._place = place;
        dialog.SetText(Components.Label_X_Value, place._iPosX, false);
        dialog.SetText(Components.Label_Y_Value, place._iPosY, false);
        // Titles are made for labels; whoever types sees their marks
        dialog.Name.Value = dialog._proposed = Markup.Strip(place._Name != "" ? place._Name : WhatLiesAt(place._iPosX, place._iPosY));
        dialog.SetBookmarkType(place._eBookmarkType);
    }

    /// <summary>As far as the map knows it.</summary>
    static string WhatLiesAt(int x, int y) => FieldMapManager.Get(FieldType.PVP)?.fManager.GetFieldObject(x, y) is { } there
        && FieldMenu.TitleOf(there) is { Length: > 0 } name ? name
        : (x, y) == (User.Instance._field_Pos_X, User.Instance._field_Pos_Y)
            ? User.Instance.LORD.GetName() : Text("UI_BOOKMARK_OPEN_WATER");

    TextInput Name => GetControl<TextInput>(Components.Coordinate_Input);

    public override void BindUIEvents()
    {
        foreach (var type in Enum.GetValues<BookmarkInfo.BookmarkType>())
            BindButton(Components.Alliance + (int)type, () => SetBookmarkType(type));
        BindButton(Components.Button_Confirm, () =>
        {
            var name = Name.Value.Trim() is { Length: > 0 } typed ? typed : _proposed;
            Ask(b => b.GS_BOOKMARK_SET_REQ(name, (byte)_type, (short)_place._iPosX, (short)_place._iPosY), _ => Close());
        });
    }

    void SetBookmarkType(BookmarkInfo.BookmarkType type)
    {
        _type = type;
        for (var i = 0; i < 3; i++) SetActive(Components.Sprite_Alliance_Effect + i, (int)type == i);
    }
}
