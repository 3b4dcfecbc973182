namespace GaleHarbour;

/// <summary>Castle levels on the icons of packages.</summary>
public sealed class TablePackageItemLabel : KeyTable<TablePackageItemLabel, int, NrPackageItemLabelInfo>
{
    TablePackageItemLabel() : base(row => row.ItemKind, Duplicates.KeepFirst) { }

    public NrPackageItemLabelInfo? GetByKind(int kind) => Get(kind);
}
