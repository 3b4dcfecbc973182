namespace GaleHarbour;

/// <summary>A place on the sea map, which the player keeps or may keep.</summary>
public sealed class BookmarkInfo
{
    public enum BookmarkType { Alliance, Enemy, Mark }

    /// <summary>0 while it is not kept.</summary>
    public short _ID;
    public string _Name = "";
    public int _iPosX = -1, _iPosY = -1;
    public BookmarkType _eBookmarkType;

    /// <summary>A place as the server keeps it.</summary>
    public static BookmarkInfo Of(Fb.BOOKMARK_INFO place) => new()
    {
        _ID = place.BookmarkID,
        _Name = place.BookmarkName,
        _eBookmarkType = (BookmarkType)place.BookmarkType,
        _iPosX = place.PosX,
        _iPosY = place.PosY,
    };

    public bool IsOnMap => PublicMethod.IsValidCoordPosition(_iPosX, _iPosY);

    /// <summary>Shows the place, from the port too.</summary>
    public void GoThere()
    {
        if (!IsOnMap) PublicUIMethod.SetPopUpAlarmMsg(Text("ERROR_COORDINATE_NONVALID"));
        else if (User.Instance.CheckCanMoveToField())
        {
            User.Instance.ForceMoveFieldStage(FieldType.PVP, new(_iPosX, 0, _iPosY));
            PublicUIMethod.SetPopUpAlarmMsg(string.Format(Text("UI_BOOKMARK_MOVE_SUCCESS_MESSAGE"), _iPosX, _iPosY));
        }
    }
}
