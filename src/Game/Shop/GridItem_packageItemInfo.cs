namespace GaleHarbour;

/// <summary>A page of the package store: one package, or several of a sort, each with a tab.</summary>
public sealed class GridItem_packageItemInfo(IEnumerable<PackageShopItem> packages)
{
    public readonly PackageShopItem[] PackageItems = [.. packages.OrderBy(package => package.PackagePackOrder)];

    /// <summary>The tab that is open.</summary>
    public int Tab;
    public PackageShopItem Shown => PackageItems[Tab];

    /// <summary>Packages of the same type share a page; those without one stand alone.</summary>
    public static List<GridItem_packageItemInfo> Pages(IReadOnlyList<PackageShopItem> packages) =>
        [.. packages.GroupBy(package => package.PackagePackType != 0 ? (package.PackagePackType, 0)
            : (0, package.PackageKind)).Select(page => new GridItem_packageItemInfo(page))];
}
