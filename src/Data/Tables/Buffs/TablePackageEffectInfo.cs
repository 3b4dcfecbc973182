namespace GaleHarbour;

/// <summary>Rare contents of item boxes, by box.</summary>
public sealed class TablePackageEffectInfo : KeyTable<TablePackageEffectInfo, int, NrPackageEffectDataInfo>
{
    TablePackageEffectInfo() : base(row => row.PackageKind, Duplicates.Refuse) { }
}
