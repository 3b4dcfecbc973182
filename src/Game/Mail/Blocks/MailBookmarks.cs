namespace GaleHarbour;

/// <summary>Places that a letter brings: the player can go there, or keep them.</summary>
public sealed class MailBookmarks : UICom_Parent
{
    public enum Components
    {
        Bookmark1, Bookmark2, Bookmark3, Bookmark4, Bookmark5,
        Label_BookmarkName_01, Label_BookmarkName_02, Label_BookmarkName_03, Label_BookmarkName_04, Label_BookmarkName_05,
        Coordinate_Bookmark_01, Coordinate_Bookmark_02, Coordinate_Bookmark_03, Coordinate_Bookmark_04, Coordinate_Bookmark_05,
        Label_Bookmark_Coord_01, Label_Bookmark_Coord_02, Label_Bookmark_Coord_03, Label_Bookmark_Coord_04, Label_Bookmark_Coord_05,
        Button_Bookmark_01, Button_Bookmark_02, Button_Bookmark_03, Button_Bookmark_04, Button_Bookmark_05,
    }

    IReadOnlyList<BookmarkInfo> _places = [];

    public override void BindEvents()
    {
        for (var i = 0; i < LetterBookmarks.Most; i++)
        {
            var n = i;
            BindButton(Components.Coordinate_Bookmark_01 + i, () => GridItem_Mail_New.GoTo(_places[n]));
            BindButton(Components.Button_Bookmark_01 + i, () =>
            {
                var place = _places[n];
                Ask(b => b.GS_BOOKMARK_SET_REQ(place._Name, (byte)place._eBookmarkType, (short)place._iPosX, (short)place._iPosY));
            });
            GetControl<Label>(Components.Label_BookmarkName_01 + i).MarkupOn = false;
        }
    }

    public void Show(IReadOnlyList<BookmarkInfo> places)
    {
        _places = places;
        for (var i = 0; i < LetterBookmarks.Most; i++)
        {
            SetActive(Components.Bookmark1 + i, i < places.Count);
            if (i >= places.Count) continue;
            SetText(Components.Label_BookmarkName_01 + i, places[i]._Name);
            SetText(Components.Label_Bookmark_Coord_01 + i, $"{places[i]._iPosX}:{places[i]._iPosY}");
        }
    }
}
