namespace GaleHarbour;

/// <summary>The places of the sea that the player keeps.</summary>
public sealed class Bookmarks
{
    readonly List<BookmarkInfo> _places = [];
    bool _isKnown;

    public IReadOnlyList<BookmarkInfo> Places => _places;

    /// <summary>Goes on when the list is here; the server sends it the first time.</summary>
    public void Load(Action goOn)
    {
        if (_isKnown) goOn();
        else Ask(b => b.GS_BOOKMARK_LIST_GET_REQ(), ack =>
        {
            _places.Clear();
            _places.AddRange(ack.Bookmarks.Select(BookmarkInfo.Of));
            _isKnown = true;
            Changed();
            goOn();
        });
    }

    public void Add(BookmarkInfo place)
    {
        if (!_places.Exists(known => known._ID == place._ID)) _places.Add(place);
        Changed();
    }

    public void Remove(short id)
    {
        _places.RemoveAll(place => place._ID == id);
        Changed();
    }

    /// <summary>What is known may be wrong: the server is asked again the next time.</summary>
    public void Doubt() => _isKnown = false;

    public void Clear()
    {
        _places.Clear();
        _isKnown = false;
    }

    static void Changed() => GameEventController.Instance.PushUpdatedEvent(eGameEvent.BookmarksUpdated, 0);
}
