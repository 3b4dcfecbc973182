namespace GaleHarbour;

/// <summary>The bridge to the purchases of the platform.</summary>
public sealed class KestroShop
{
    public void ResotreItems(bool withSubscriptionRestore) => Pending.Do();
    public static void KestroShopSubScriptionRestore(bool byPlayer) => Pending.Do();
    public void DelRestorePaymentKey(string paymentKey) => Pending.Do();
}
