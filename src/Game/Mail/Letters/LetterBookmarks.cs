namespace GaleHarbour;

/// <summary>Places of the sea as letters carry them: a line each, with name, x, y and kind.</summary>
public static class LetterBookmarks
{
    public const int Most = 5;

    const char Between = '\v', End = '\n';

    public static string Write(IEnumerable<BookmarkInfo> places) => string.Concat(places.Select(place =>
        $"{place._Name}{Between}{place._iPosX}{Between}{place._iPosY}{Between}{(int)place._eBookmarkType}{End}"));

    /// <summary>Lines that name no place are left out: other players write them.</summary>
    public static List<BookmarkInfo> Read(string text)
    {
        List<BookmarkInfo> places = [];
        foreach (var line in text.Split(End))
            if (line.Split(Between) is [var name, var x, var y, var type] && int.TryParse(x, out var posX) && int.TryParse(y, out var posY)
                && Enum.TryParse<BookmarkInfo.BookmarkType>(type, out var kind) && Enum.IsDefined(kind))
                places.Add(new() { _Name = name, _iPosX = posX, _iPosY = posY, _eBookmarkType = kind });
        return [.. places.Take(Most)];
    }
}
