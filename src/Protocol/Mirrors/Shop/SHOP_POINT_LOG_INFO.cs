namespace PROTOCOL.COMMON;

/// <summary>Shop points spent once.</summary>
public sealed class SHOP_POINT_LOG_INFO
{
    public long LogID;
    public int UsePoint;
    public long UseItem, UseTime;
    public int PackageKind;
    public string PackageName = "";

    public void Set(Fb.SHOP_POINT_LOG_INFO table)
    {
        (LogID, UsePoint, UseTime, PackageKind) = (table.LogID, table.UsePoint, table.UseTime, table.PackageKind);
        PackageName = table.PackageKindName;
    }
}
