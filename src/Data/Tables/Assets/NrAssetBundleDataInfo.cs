namespace GaleHarbour;

/// <summary>Which bundle holds an object, and how to check the bundle.</summary>
public sealed class NrAssetBundleDataInfo : ISetRow
{
    public string objectName = "", bundleName = "";
    public int version, crc, size;

    public void SetData(Row row) => row.Cells().To(ref objectName).To(ref bundleName).To(ref version).To(ref crc).To(ref size);
}
