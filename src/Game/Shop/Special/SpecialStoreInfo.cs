namespace GaleHarbour;

/// <summary>The stores that are open for this player alone, for some time.</summary>
public sealed class SpecialStoreInfo
{
    readonly List<SpecialStorePackageInfo> _stores = [];

    /// <summary>When the player's time in them began, in seconds of UTC.</summary>
    public long StartTime { get; private set; }
    /// <summary>The one that the main screen shows.</summary>
    public SpecialStorePackageInfo? First => _stores.Count > 0 ? _stores[0] : null;

    /// <summary>The main screen shows the way there.</summary>
    public bool IsShown { get; set; }

    /// <summary>Of two of the same kind the later counts.</summary>
    public void Set(List<SpecialStorePackageInfo> stores, long startTime)
    {
        StartTime = startTime;
        _stores.Clear();
        foreach (var store in stores)
            if (_stores.FindIndex(s => s.SHOP_KIND == store.SHOP_KIND) is >= 0 and var at) _stores[at] = store;
            else _stores.Add(store);
    }

    public void SendUpdateSpecialStoreIcon() => HttpRequest.RequestSpecialStoreIconUpdate();
}
