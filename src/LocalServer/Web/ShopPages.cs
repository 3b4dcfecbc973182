using System.Text.Json.Nodes;

namespace GaleHarbour.Server;

/// <summary>The web shop. Nobody pays: whoever buys a package gets what is in it.</summary>
public sealed class ShopPages(LocalServer server)
{
    const int SpecialShop = 1000, NotFound = 3;

    /// <summary>What each package of the table holds besides its gold.</summary>
    static readonly (int Kind, int Count)[][] _contents = [[(1101, 2), (1201, 2)], [(1102, 3), (2402, 3)], [(1103, 3), (1203, 3), (2003, 5)], [(1901, 1), (33000, 10)], [(1901, 3), (3007, 3), (33000, 30)]];

    static (int Kind, int Count)[] Contents(NrShopPackageInfo package) => _contents[(package.PackageKind - 1) % _contents.Length];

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
                ResultCode = 0, Status = TableShopPackageInfo.Instance.Get(Number("PackageKind")) == null ? NotFound : 0, PackageKind = Number("PackageKind"), IsLoginPopUpStore = Number("IsLoginPopUpStore"),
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
            CASHPACK_KIND = $"{package.PackageKind}", PACKAGE_KIND = $"{package.PackageKind}", CASHPACK_PRICE = "0", STATUS_VALUE = $"{SpecialShop}",
            PACKAGE_TILTE = NTextManager.Instance.GetText(package.Title), PACKAGE_SUBTEXT = NTextManager.Instance.GetText(package.SubText),
            PACKAGE_IN_GOLD = $"{package.In_Gold}", PACKAGE_DISCOUNT = $"{package.Discount}",
        }),
        Info2 = packages.Select(package => new { PACKAGE_KIND = $"{package.PackageKind}", VALUE = string.Join('|', Contents(package).Select(item => $"({item.Kind}:{item.Count})")) }),
        Info3 = packages.Select(package => new { CashPackKind = $"{package.PackageKind}", ProductId = Product(package.PackageKind) }),
    };

    object Buy(NrShopPackageInfo? package, JsonNode? question)
    {
        var buyer = server.Sessions.FirstOrDefault(session => session.IsOpen && session.Player?.Uid == question?["UserId"]?.GetValue<long>());
        if (package != null && buyer != null) buyer.Give("SYSTEM_MAIL_PURCHASE_TITLE", "SYSTEM_MAIL_PURCHASE_TEXT", package.In_Gold, Contents(package));
        return new
        {
            ResultCode = 0, Status = package == null || buyer == null ? NotFound : 0, PaymentKey = question?["PaymentKey"]?.GetValue<string>() ?? "",
            Price = "0", ProductName = package == null ? "" : NTextManager.Instance.GetText(package.Title), ProductKind = $"{package?.PackageKind}",
        };
    }
}
