namespace GaleHarbour.Server;

/// <summary>Stores that are open for some castles alone.</summary>
public sealed partial class Session
{
    /// <summary>The one that is open for the player; none after all was bought and the chest taken, or its time is up.</summary>
    public SpecialStore? SpecialStore =>
        Array.Find(SpecialStore.All, store => Castle.Level >= store.FromCastle && Castle.Level <= store.ToCastle
        && !Me.Shopping.Completed.Contains(store.Kind) && (store.Seconds == 0 || LocalServer.Now < OpenedAt(store) + store.Seconds));

    public bool HasBought(int package) => Me.Shopping.BoughtOnce.Contains(package);

    /// <summary>The time of a store that closes begins when the player could first see it.</summary>
    public long OpenedAt(SpecialStore store)
    {
        if (Me.Shopping.Opened.TryAdd(store.Kind, LocalServer.Now)) return LocalServer.Now;
        return Me.Shopping.Opened[store.Kind];
    }

    void GS_SPECIALSTORE_REWARD_GET_REQ(Fb.GS_SPECIALSTORE_REWARD_GET_REQ request)
    {
        var store = SpecialStore is { Chest.Length: > 0 } open && open.Kind == request.SpecialStoreKind ? open : null;
        var result = Judge(store == null || !store.Packages.All(HasBought) ? R_FAIL_BUILD_CONDITION : R_OK);
        if (result == 0) Me.Shopping.Completed.Add(store!.Kind);
        Send(b => b.GS_SPECIALSTORE_REWARD_GET_ACK(result, store?.Name ?? ""));
        if (result != 0) return;
        foreach (var item in store!.Chest) Gain(item.Kind, item.Count);
        Send(b => b.GS_SHOP_REWARD_ACK(0, Stocks(b), store.Chest.Select(item => b.ITEM(item.Kind, item.Count))));
    }
}
