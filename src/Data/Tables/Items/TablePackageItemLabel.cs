namespace GaleHarbour;

/// <summary>Castle levels on the icons of packages; those whose contents grow with who opens them have none.</summary>
public sealed class TablePackageItemLabel : KeyTable<TablePackageItemLabel, int, NrPackageItemLabelInfo>
{
    TablePackageItemLabel() : base(row => row.ItemKind, Duplicates.KeepFirst) { }

    public NrPackageItemLabelInfo? GetByKind(int kind) => Get(kind);
}
