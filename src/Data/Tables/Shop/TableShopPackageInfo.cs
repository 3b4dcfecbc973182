/*
 * Keeps the gold shop's packages under PackageKind; getList hands out Rows without copying it
 * here, so callers should only read it.
 */
namespace GaleHarbour;

/// <summary>The packages of the gold shop.</summary>
public sealed class TableShopPackageInfo : KeyTable<TableShopPackageInfo, int, NrShopPackageInfo>
{
    TableShopPackageInfo() : base(row => row.PackageKind, Duplicates.Refuse) { }

    public NrShopPackageInfo? GetByKind(int kind) => Get(kind);

    public Dictionary<int, NrShopPackageInfo> getList() => Rows;
}
