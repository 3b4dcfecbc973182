namespace GaleHarbour;

/// <summary>A place on the sea map that the player keeps.</summary>
public sealed class BookmarkInfo
{
    public enum BookmarkType { Alliance, Enemy, Mark }

    public short _ID;
    public string _Name = "";
    public int _iPosX, _iPosY;
    public BookmarkType _eBookmarkType;
}
