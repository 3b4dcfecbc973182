namespace GaleHarbour;

/// <summary>One package on offer.</summary>
public sealed class PackageShopItem
{
    public PackageShopItem() { }

    public PackageShopItem(ServerShopPackageInfo row, string contents, string shopUrl)
    {
        PackageKind = Number(row.CASHPACK_KIND);
        Group = Number(row.STATUS_VALUE);
        Price = Number(row.CASHPACK_PRICE);
        Title = row.PACKAGE_TILTE;
        Subtext = row.PACKAGE_SUBTEXT;
        (PackagePackType, PackagePackOrder) = (Number(row.PACKAGE_PACK_TYPE), Number(row.PACKAGE_PACK_ORDER));
        Gold = Number(row.PACKAGE_IN_GOLD);
        Discount = Number(row.PACKAGE_DISCOUNT);
        ShopPoint = Number(row.SHOP_POINT);
        OriginPrice = TableGoldShopPriceInfo.Instance.GetByType(Number(row.ORIGIN_PRICE_TYPE))?.PriceBase ?? 0;
        ImageUrl = row.PACKAGE_IMAGE == "" ? "" : $"{shopUrl}{row.PACKAGE_IMAGE}.jpg";
        Items = Contents(contents);
    }

    /// <summary>A package that costs nothing.</summary>
    public PackageShopItem(Fb.SHOP_PACKAGE_ITEM free)
    {
        PackageKind = free.PackageKind;
        Title = free.Title;
        Subtext = free.SubText;
        ImageUrl = free.BannerImage;
        IsFree = true;
        Items = [.. free.VecItemInfo.Select(item => new Item(item.ItemKind, item.ItemNum))];
        if (free.EndTime > 0) Event = new() { PackageKind = PackageKind, PurchaseLimitCnt = 1, EndTime = DateOf(free.EndTime) };
    }

    /// <summary>The price is a row of the table of prices. The points come along, or are the price in the shop for points.</summary>
    public int PackageKind, Group, Price, Gold, Discount, ShopPoint;
    /// <summary>What it costs at other times; 0 when that is the same.</summary>
    public int OriginPrice;
    /// <summary>Packages of the same type share a page, in that order.</summary>
    public int PackagePackType, PackagePackOrder;
    public string Title = "", Subtext = "", ImageUrl = "", ProductId = "", OriginProductId = "";
    public bool ShowsLeftTime, IsFocused;
    public ExEventPackageInfo? Event;
    public List<Item> Items = [];
    public Texture? Picture;

    public readonly bool IsFree;

    public bool IsForPoints => Group == HttpRequest.PointShop;
    public string PriceText => IsFree ? Text("UI_COMMON_FREE") : IsForPoints
        ? Text("UI_BUILDING_MENU_POINTSHOP_USABLE", $"{ShopPoint:N0}")
        : PublicUIMethod.GetPriceInfo(Price);

    /// <summary>Holds a box that doesn't tell beforehand what is in it.</summary>
    public bool HasChances => Items.Exists(item => TableItemInfo.Instance.Get(item.kind) is
        { itemType: (int)eITEM_TYPE.ITEM_TYPE_RESOURCE,
            itemUseType: (int)eITEM_USE_TYPE.RESOURCE_PACKAGE or (int)eITEM_USE_TYPE.CASH_SHOP_PACKAGE,
            package_info_detail: false });

    /// <summary>When its terms end, in seconds of UTC; null when it stays.</summary>
    public long? End => UtcOf(Event?.EndTime);

    /// <summary>Moves the end of its terms; what has no terms stays.</summary>
    public void SetEnd(long utc)
    {
        if (Event != null) Event = Event with { EndTime = DateOf(utc) };
    }

    /// <summary>How the web shop writes dates.</summary>
    static string DateOf(long utc) => $"/Date({utc * 1000})/";

    /// <summary>The seconds that such a date says; null for anything else.</summary>
    internal static long? UtcOf(string? date) => date?.IndexOf('(') is > 0 and var open
        && long.TryParse(date[(open + 1)..].TrimEnd('/', ')'), out var ms) ? ms / 1000 : null;

    /// <summary>What it costs otherwise, and until when it is there, or what it is worth.</summary>
    public string About => IsForPoints || OriginPrice <= Price ? Terms
        : $"{string.Format(Text("UI_STORE_PRICE_BEFORE"), PublicUIMethod.GetOriginPriceInfo(OriginPrice, 100))} {Terms}";

    string Terms => Event is { } terms && End is { } end
        ? string.Format(Text(terms.PurchaseLimitCnt == 1 ? "UI_STORE_SALES_EVENT_ONE" : "UI_STORE_SALES_EVENT_LIMITED"),
            terms.PurchaseLimitCnt, PublicMethod.TimeToString(ServerClock.UtcLeft(end)))
        : Discount <= 0 ? "" : string.Format(Text("UI_STORE_WORTH_MORE"), Discount, ShopPoint);

    /// <summary>The service writes numbers as texts.</summary>
    public static int Number(string text) => int.TryParse(text, out var number) ? number : 0;

    /// <summary>Reads "(1001:5)|(2002:1)": kinds with their counts. What follows a damaged piece is left out.</summary>
    public static List<Item> Contents(string text)
    {
        List<Item> items = [];
        foreach (var piece in text.Split(['|', '&', ';'], StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = piece.Split('(', ':', ')');
            if (parts.Length < 3)
            {
                Log.Warning($"The contents of a package cannot be read: {text}");
                break;
            }
            if (Number(parts[1]) is > 0 and var kind && Number(parts[2]) is > 0 and var count) items.Add(new(kind, count));
        }
        return items;
    }
}
