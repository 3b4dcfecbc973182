/*
 * Answers the pages of the web shop by turning a page name and a JSON question into an object that
 * WebServer writes as JSON. Answer first looks for the buyer behind the question's PageKey, then
 * picks the page. Pages that show packages gather offers, mostly through On, and hand them to the
 * longer List, which builds the shared answer. Checking and buying both go through Judge, so they
 * follow the same rules. What a player has bought and can pay is asked of that player's ShopDesk;
 * without a buyer the lists are empty and a purchase is refused.
 */
using System.Text.Json.Nodes;
using static GaleHarbour.Things;

namespace GaleHarbour.Server;

/// <summary>The web shop. Nobody pays with real money: the harbourmaster puts a crown into each player's purse every day.</summary>
public sealed class ShopPages(LocalServer server)
{
    /// <summary>
    /// Values of Status in the answers about a purchase; 0 there means that it can go ahead or has
    /// been made.
    /// </summary>
    const int NotFound = 3, EmptyPurse = 2, TooFewPoints = 27;
    /// <summary>How the terms of a package are shown: until when it is there, and how often it may be bought.</summary>
    const int LimitedEvent = 1;

    /// <summary>
    /// Buy finds an offer by comparing this whole text, so the lists must give out the same form:
    /// package 12 is "galeharbour.package.12".
    /// </summary>
    static string Product(int package) => $"galeharbour.package.{package}";

    /// <summary>
    /// The form holds milliseconds, hence the factor: 5 seconds become "/Date(5000)/".
    /// </summary>
    static string Date(long seconds) => $"/Date({seconds * 1000})/";

    /// <returns>Nothing when the shop knows no such page.</returns>
    public object? Answer(string page, JsonNode? question)
    {
        // A missing question or field counts as 0, so a page without "Group" asks for the shelf
        // with the value 0. A value that is no int throws, and WebServer.Shop then answers "{}".
        int Number(string name) => question?[name]?.GetValue<int>() ?? 0;
        var buyer = Buyer(question);
        // The page is put in lower case first, so the names below must be written in lower case to
        // match.
        return page.ToLowerInvariant() switch
        {
            "/shoppackageinfo" => new
            {
                ResultCode = 0, IsQAWasPurchase = true,
                Info = Offer.All.Select(offer => new { CashPackKind = $"{offer.Kind}", ProductId = Product(offer.Kind) }),
            },
            "/shopcustomizedpackageinfov2" or "/eventpackageinfo" => List(Shelf.Shop, buyer),
            "/grouppackageinfo" => List((Shelf)Number("Group"), buyer),
            "/subgrouppackageinfo" => Recommend(Number("SubGroup"), buyer),
            "/popupstore" => List(Shelf.Specials, buyer?.At<ShopDesk>().ShopWindow() is { } offer ? [offer] : [], buyer, null),
            "/grouppackagecount" => new
            {
                ResultCode = 0, PackageCount = On((Shelf)Number("Group"), buyer).Count(), Group = Number("Group"),
                IsShowSpecialPackageIcon = true,
                IsShopPointNotice = On(Shelf.Points, buyer).Any(offer => buyer!.At<ShopDesk>().CanPay(offer)),
            },
            "/noticepackagetext" => new { ResultCode = 0, SubNotiText = Praise(On(Shelf.Specials, buyer).FirstOrDefault()) },
            "/mailpackagelistinfo" => new { ResultCode = 0, MailPackageInfos = Mailed(question?["CashPackKinds"]) },
            "/specialstoreinfo" or "/specialstoreiconupdate" => Special(buyer),
            "/checkpurchasepackage" => new
            {
                ResultCode = 0, Status = Judge(Offer.Of(Number("PackageKind")), buyer), PackageKind = Number("PackageKind"),
                IsLoginPopUpStore = Number("IsLoginPopUpStore"),
            },
            "/purchasepackageqa" => Buy(question?["productId"]?.GetValue<string>(), question, buyer),
            "/purchasepackage" => Settle(question?["PaymentKey"]?.GetValue<string>(), buyer),
            _ => null,
        };
    }

    /// <summary>
    /// Kinds that are unknown or stand on another shelf are left out without an error. Anything but
    /// an array gives an empty list, and a null element counts as kind 0.
    /// </summary>
    static IEnumerable<object> Mailed(JsonNode? kinds) =>
        from kind in (kinds as JsonArray ?? []).Select(kind => kind?.GetValue<int>() ?? 0)
        let offer = Offer.Of(kind)
        where offer is { Shelf: Shelf.Mail }
        select new { ResultCode = 0, Info1 = Described(offer), Info2 = Contents(offer) };

    /// <summary>
    /// On the Points shelf Price is counted in points, so it moves to SHOP_POINT and the cash price
    /// becomes 0. A Price of 50 gives "0" and "50" there; on another shelf, with 5 Points, it gives
    /// "50" and "5".
    /// </summary>
    static object Described(Offer offer) => new { CASH_SHOP_ID = $"{offer.Kind}", CASHPACK_KIND = $"{offer.Kind}",
        PACKAGE_KIND = $"{offer.Kind}", PRODUCTCODE_ANDROID = Product(offer.Kind),
        CASHPACK_PRICE = $"{(offer.Shelf == Shelf.Points ? 0 : offer.Price)}", STATUS_VALUE = $"{(int)offer.Shelf}",
        PACKAGE_TILTE = NTextManager.Instance.GetText(offer.Row.Title), PACKAGE_SUBTEXT = NTextManager.Instance.GetText(offer.Row.SubText),
        PACKAGE_IN_GOLD = $"{offer.Gold}", PACKAGE_DISCOUNT = $"{offer.More}", PACKAGE_IMAGE = offer.Picture,
        SHOP_POINT = $"{(offer.Shelf == Shelf.Points ? offer.Price : offer.Points)}", PACKAGE_PACK_TYPE = $"{offer.Page}",
        PACKAGE_PACK_ORDER = $"{offer.Kind}", };

    /// <summary>
    /// Two of item 7 and one of item 9 become "(7:2)|(9:1)".
    /// </summary>
    static object Contents(Offer offer) =>
        new { PACKAGE_KIND = $"{offer.Kind}", VALUE = string.Join('|', offer.Items.Select(item => $"({item.Kind}:{item.Count})")) };

    /// <summary>The purse pays and the goods come in one step, so no payment is ever open.</summary>
    static object Settle(string? key, Session? buyer)
    {
        // The desk hears of the key only when there is one and the buyer is found; the answer is
        // NotFound either way.
        if (key != null) buyer?.At<ShopDesk>().TellPaid(key);
        return new { ResultCode = 0, Status = NotFound, PaymentKey = key };
    }

    /// <summary>
    /// An unknown buyer gets an empty sequence, so callers may use buyer! inside their lambdas:
    /// these run only when there is an offer.
    /// </summary>
    static IEnumerable<Offer> On(Shelf shelf, Session? buyer) =>
        buyer == null ? [] : Offer.All.Where(offer => offer.Shelf == shelf && buyer.At<ShopDesk>().CanBuy(offer));

    /// <summary>
    /// The offers are copied into an array, so that Info1 to Info5 describe the same selection and
    /// CanBuy isn't asked again for each of them.
    /// </summary>
    object List(Shelf shelf, Session? buyer) => List(shelf, [.. On(shelf, buyer)], buyer, null);

    /// <summary>What hurries the work for which the player has just opened a dialog.</summary>
    object Recommend(int work, Session? buyer)
    {
        const int Building = 1, Research = 2;
        // Work other than 1 or 2 gives 0, which only an item of kind 0 would match.
        var hourglass = work switch { Building => MasonsHourglass60, Research => ScholarsHourglass60, _ => 0 };
        // The shelf plays no part here: an offer counts when it holds the hourglass and the buyer
        // can still buy it.
        Offer[] offers = buyer == null ? []
            : [.. Offer.All.Where(offer => offer.Items.Any(item => item.Kind == hourglass) && buyer.At<ShopDesk>().CanBuy(offer))];
        // The first match in the order of Offer.All is the one pointed out; without a match there
        // is none.
        return List(Shelf.Shop, offers, buyer, null, offers.FirstOrDefault());
    }

    /// <summary>
    /// The shop's text is a format into which the title of the package is put.
    /// </summary>
    static string Praise(Offer? offer) => offer == null ? ""
        : string.Format(NTextManager.Instance.GetText("UI_SHOP_ON_THE_SHELF"), NTextManager.Instance.GetText(offer.Row.Title));

    /// <summary>The special store with all its packages, also those that the player has bought.</summary>
    object Special(Session? buyer)
    {
        var store = buyer?.At<ShopDesk>().SpecialStore;
        // CanBuy is not asked, so bought packages stay in the list. Each kind in the store must be
        // known to Offer, as a null would fail later in Described.
        return List(Shelf.Stores, store == null ? [] : [.. store.Packages.Select(kind => Offer.Of(kind)!)], buyer, store);
    }

    /// <param name="first">The one that the shop points out.</param>
    object List(Shelf shelf, Offer[] offers, Session? buyer, SpecialStore? store, Offer? first = null)
    {
        // The Select and Where parts run only when the answer is written, and ask the desk then. A
        // store or a non-empty offers array requires a buyer, which is what buyer! relies on
        // below.
        return new
        {
            specialStoreInfos = store == null ? [] : new[]
            {
                new
                {
                    // A store that runs for a time is type 2; one with 0 seconds is type 1.
                    SHOP_KIND = store.Kind, SHOP_TYPE = store.Seconds > 0 ? 2 : 1, ICON = "Atlas_Item&" + store.Icon,
                    ICON_NAME = store.Name,
                    MinimumCastleLevel = store.FromCastle, IsUnlimited = true,
                    LimitCastleLevel = buyer!.At<ShopDesk>().LastCastleFor(store),
                    PROGRESS_TIME = store.Seconds,
                    REWARDITEMS = string.Join('|', store.Chest.Select(item => $"({item.Kind}:{item.Count})")),
                    listCanPurcahsePackageKind = store.Packages.Where(kind => !buyer!.At<ShopDesk>().HasBought(kind)),
                    NotiPopUpLevel = Array.Empty<int>(),
                        // it never opens by itself
                },
            },
            IsShowSpecialStoreIcon = store != null, StartTime = store == null ? 0 : buyer!.At<ShopDesk>().OpenedAt(store),
            ResultCode = 0, ShopUrl = server.Places.Web + "/plat/shop/", SubNotiText = Praise(first), MainPackageKind = first?.Kind ?? 0,
            Info1 = offers.Select(Described), Info2 = offers.Select(Contents),
            Info3 = offers.Select(offer => new { CashPackKind = $"{offer.Kind}", ProductId = Product(offer.Kind) }),
            Info5 = offers.Where(offer => offer.Limit > 0).Select(offer => new
            {
                PackageKind = offer.Kind, EventType = LimitedEvent, PurchaseLimitCnt = offer.Limit,
                DuringEventPurchaseCnt = buyer!.At<ShopDesk>().BoughtThisWeek(offer.Kind), BeginTime = Date(Offer.ThisWeek),
                EndTime = Date(Offer.NextWeek),
            }),
        };
    }

    /// <summary>
    /// The key leads to a player, and the player to the first open session. A valid key without an
    /// open session therefore gives no buyer.
    /// </summary>
    Session? Buyer(JsonNode? question) => server.Accounts.Asker(question?["PageKey"]?.GetValue<string>()) is not { } player ? null
        : server.Sessions.FirstOrDefault(session => session.IsOpen && session.Player == player);

    /// <summary>
    /// Whether the offer can be bought is settled before the price, so a sold-out package is
    /// NotFound even with an empty purse. The comparison with true also catches a missing buyer. If
    /// only the means are lacking, the Points shelf gives 27 and the others 2.
    /// </summary>
    static int Judge(Offer? offer, Session? buyer) =>
        offer == null || buyer?.At<ShopDesk>().CanBuy(offer) != true ? NotFound
            : buyer.At<ShopDesk>().CanPay(offer) ? 0 : offer.Shelf == Shelf.Points ? TooFewPoints : EmptyPurse;

    static object Buy(string? product, JsonNode? question, Session? buyer)
    {
        // A missing or unknown product leaves this null, which Judge turns into NotFound.
        var offer = Array.Find(Offer.All, offer => Product(offer.Kind) == product);
        var status = Judge(offer, buyer);
        // Read before the purchase, so that the answer names the store as it was when the package
        // was bought.
        var store = status == 0 && offer!.Shelf == Shelf.Stores ? buyer!.At<ShopDesk>().SpecialStore : null;
        // Must follow Judge, whose verdict is about the state before the purchase.
        if (status == 0) buyer!.At<ShopDesk>().Buy(offer!);
        // Built after Buy, so IsSpecialStoreComplete counts the package just bought. Without a
        // store it is false.
        return new
        {
            ResultCode = 0, Status = status, PaymentKey = question?["PaymentKey"]?.GetValue<string>() ?? "", Price = $"{offer?.Price ?? 0}",
            ProductName = offer == null ? "" : NTextManager.Instance.GetText(offer.Row.Title), ProductKind = $"{offer?.Kind}",
            SpecialStoreName = store?.Name ?? "", IsSpecialStoreComplete = store?.Packages.All(buyer!.At<ShopDesk>().HasBought) == true,
        };
    }
}
