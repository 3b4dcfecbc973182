namespace GaleHarbour;

/// <summary>The bundles of objects that are downloaded.</summary>
public sealed class TableAssetBundleInfo : KeyTable<TableAssetBundleInfo, string, NrAssetBundleDataInfo>
{
    TableAssetBundleInfo() : base(row => row.objectName, Duplicates.Refuse) { }

    /// <summary>Every bundle with its version.</summary>
    public Dictionary<string, int> GetAllBundleName() =>
        Rows.Values.DistinctBy(row => row.bundleName).ToDictionary(row => row.bundleName, row => row.version);
}
