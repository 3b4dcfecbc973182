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
        LogID = table.LogID;
        UsePoint = table.UsePoint;
        UseTime = table.UseTime;
        PackageKind = table.PackageKind;
        PackageName = table.PackageKindName;
    }
}
