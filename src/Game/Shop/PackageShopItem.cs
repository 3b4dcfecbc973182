namespace GaleHarbour;

/// <summary>One package on offer.</summary>
public sealed class PackageShopItem;
