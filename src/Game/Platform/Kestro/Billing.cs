/*
 * Asks the store for products, purchases and the player's means through BillingPlugin. Each call
 * goes through Ask with a function that turns the answer's data into what the callback gets: a
 * list of items, a payment key, an amount or restored keys. The shorter overloads only fill in the
 * arguments for a plain product.
 */
using System.Text.Json.Nodes;

namespace Kestro;

/// <summary>What the store says of prices. The game buys through its own web shop.</summary>
public static class Billing
{
    /// <summary>One product of the store.</summary>
    public sealed class KestroInAppItem(JsonNode? item)
    {
        public string Title { get; } = item.Text("title") ?? "";
        public string ProductId { get; } = item.Text("product_id") ?? "";
        public string IconUrl { get; } = item.Text("product_icon_url") ?? "";
        public string Price { get; } = item.Text("price") ?? "";
        /// <summary>
        /// A missing or empty original price falls back to the price: with a price of "5" alone,
        /// both are "5", so a reader may compare the two to find a discount.
        /// </summary>
        public string OriginalPrice { get; } = item.Text("original_price") is { Length: > 0 } original ? original
            : item.Text("price") ?? "";
        public string Currency { get; } = item.Text("currency") ?? "";
        public string Currency_symbol { get; } = item.Text("currency_symbol") ?? "";
        public string Description { get; } = item.Text("description") ?? "";
    }

    static readonly Native _native = new("BillingPlugin");

    public static void Init(Action<Result>? done) => _native.Ask("Init", done);

    /// <summary>
    /// Asks for products that are not subscriptions. The ids travel as one text with commas; a
    /// count of 2 in the answer means that item0 and item1 are read, and without a count the list
    /// is empty.
    /// </summary>
    public static void QueryInventory(IEnumerable<string> productIds, Action<Result, List<KestroInAppItem>?>? done) =>
        QueryInventory(false, productIds, done);

    /// <summary>Asks for prices; a failed query has no list.</summary>
    public static void QueryInventory(bool isSubscription, IEnumerable<string> productIds, Action<Result, List<KestroInAppItem>?>? done) =>
        _native.Ask("QueryInventoryItemInfo", done,
            data => Enumerable.Range(0, data.Int("count")).Select(i => new KestroInAppItem(data.Get($"item{i}"))).ToList(),
            isSubscription, string.Join(',', productIds));

    /// <summary>
    /// Buys a plain product: no developer payload, no subscription.
    /// </summary>
    public static void BuyItem(string productId, int productPrice, string productName, Action<Result, string?>? done) =>
        BuyItem(productId, productPrice, productName, null, false, done);

    /// <summary>
    /// The callback gets the payment key, or null when the answer has none.
    /// </summary>
    public static void BuyItem(string productId, int productPrice, string productName, string? developerPayload, bool isSubscription,
        Action<Result, string?>? done) =>
        _native.Ask("BuyItem", done, data => data.Text("payment_key"), productId, productPrice, productName, developerPayload,
            isSubscription);

    /// <summary>Asks what the player can spend, in hundredths; only a store that plays with money of its own knows.</summary>
    public static void RequestPurse(Action<Result, long?>? done) => _native.Ask("RequestPurse", done, data => (long?)data.Int("money"));

    /// <summary>
    /// The keys come as one text: "a,b" gives two, while an empty text or "null" gives an empty
    /// list.
    /// </summary>
    public static void RestoreItems(Action<Result, List<string>?>? done) =>
        _native.Ask("RestoreItems", done, data => data.Parts("restore_keys"));
}
