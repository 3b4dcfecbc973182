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

    /// <summary>Asks for the store and opens it; after a new level of the castle only when the store asks for that.</summary>
    public void SendSpecialStoreInfoGet(bool IsCastleLevelUp, bool IsShowLoadingSpin)
    {
        if (!(IsCastleLevelUp ? GameFramework.Instance.ShopStatus : PackageShop.IsOpenForPlayer())) return;
        GameFramework.Instance.IsSpecialStoreOpen = true;
        if (IsShowLoadingSpin) HttpRequest.LetWait();
        HttpRequest.RequestSpecialStore(IsCastleLevelUp, false);
    }

    public void SendUpdateSpecialStoreIcon() => HttpRequest.RequestSpecialStoreIconUpdate();
}
