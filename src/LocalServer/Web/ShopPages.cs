using System.Text.Json.Nodes;

namespace GaleHarbour.Server;

/// <summary>The web shop. Nobody pays with real money: the harbourmaster puts a little into each player's purse every day.</summary>
public sealed class ShopPages(LocalServer server)
{
    const int SpecialShop = 1000, NotFound = 3, TooDear = 27;

    /// <summary>What each package of the table holds besides its gold: worth a fifth of it.</summary>
    static readonly (int Kind, int Count)[][] _contents =
        [[(1100, 1), (1200, 1)], [(1100, 2), (1200, 2)], [(2003, 1)], [(1101, 1), (1201, 1)], [(1101, 1), (1201, 1), (2003, 1)], [(1900, 1)]];

    static (int Kind, int Count)[] Contents(NrShopPackageInfo package) => _contents[(package.PackageKind - 1) % _contents.Length];

    static int PriceOf(NrShopPackageInfo package) => TableGoldShopPriceInfo.Instance.GetByType(package.PackageKind)?.PriceBase ?? package.In_Gold;

    static string Product(int package) => $"galeharbour.package.{package}";

    /// <returns>Nothing when the shop knows no such page.</returns>
    public object? Answer(string page, JsonNode? question)
    {
        int Number(string name) => question?[name]?.GetValue<int>() ?? 0;
        var packages = TableShopPackageInfo.Instance.getList().Values;
        return page.ToLowerInvariant() switch
        {
            "/shoppackageinfo" => new { ResultCode = 0, IsQAWasPurchase = true, Info = packages.Select(package => new { CashPackKind = $"{package.PackageKind}", ProductId = Product(package.PackageKind) }) },
            "/shopcustomizedpackageinfov2" or "/grouppackageinfo" or "/subgrouppackageinfo" or "/eventpackageinfo" => List(packages, ""),
            "/grouppackagecount" => new { ResultCode = 0, PackageCount = Number("Group") == SpecialShop ? packages.Count : 0, Group = Number("Group"), IsShowSpecialPackageIcon = true },
            "/noticepackagetext" => new { ResultCode = 0, SubNotiText = "" },
            "/popupstore" => List([], ""),   // no offer opens by itself
            "/mailpackagelistinfo" => new { ResultCode = 0, MailPackageInfos = Array.Empty<object>() },
            "/specialstoreinfo" or "/specialstoreiconupdate" => new { ResultCode = 0, specialStoreInfos = Array.Empty<object>() },
            "/checkpurchasepackage" => new
            {
                ResultCode = 0, Status = StatusOf(TableShopPackageInfo.Instance.Get(Number("PackageKind")), Buyer(question)),
                    PackageKind = Number("PackageKind"), IsLoginPopUpStore = Number("IsLoginPopUpStore"),
            },
            "/purchasepackageqa" => Buy(packages.FirstOrDefault(package => Product(package.PackageKind) == question?["productId"]?.GetValue<string>()), question),
            _ => null,
        };
    }

    static object List(IReadOnlyCollection<NrShopPackageInfo> packages, string notice) => new
    {
        ResultCode = 0, SubNotiText = notice,
        Info1 = packages.Select(package => new
        {
            CASHPACK_KIND = $"{package.PackageKind}", PACKAGE_KIND = $"{package.PackageKind}", CASHPACK_PRICE = $"{PriceOf(package)}",
                STATUS_VALUE = $"{SpecialShop}",
            PACKAGE_TILTE = NTextManager.Instance.GetText(package.Title), PACKAGE_SUBTEXT = NTextManager.Instance.GetText(package.SubText),
            PACKAGE_IN_GOLD = $"{package.In_Gold}", PACKAGE_DISCOUNT = $"{package.Discount}",
        }),
        Info2 = packages.Select(package =>
            new { PACKAGE_KIND = $"{package.PackageKind}",
                VALUE = string.Join('|', Contents(package).Select(item => $"({item.Kind}:{item.Count})")) }),
        Info3 = packages.Select(package => new { CashPackKind = $"{package.PackageKind}", ProductId = Product(package.PackageKind) }),
    };

    Session? Buyer(JsonNode? question) =>
        server.Sessions.FirstOrDefault(session => session.IsOpen && session.Player?.Uid == question?["UserId"]?.GetValue<long>());

    static int StatusOf(NrShopPackageInfo? package, Session? buyer) =>
        package == null || buyer?.Player is not { } player ? NotFound : player.Purse.Holds(PriceOf(package)) ? 0 : TooDear;

    object Buy(NrShopPackageInfo? package, JsonNode? question)
    {
        var (buyer, status) = (Buyer(question), StatusOf(package, Buyer(question)));
        if (status == 0)
        {
            buyer!.Player!.Purse.Money -= PriceOf(package!);
            buyer.Give("SYSTEM_MAIL_PURCHASE_TITLE", "SYSTEM_MAIL_PURCHASE_TEXT", package!.In_Gold, Contents(package));
        }
        return new
        {
            ResultCode = 0, Status = status, PaymentKey = question?["PaymentKey"]?.GetValue<string>() ?? "",
            Price = package == null ? "0" : $"{PriceOf(package)}", ProductName = package == null ? ""
                : NTextManager.Instance.GetText(package.Title), ProductKind = $"{package?.PackageKind}",
        };
    }
}
