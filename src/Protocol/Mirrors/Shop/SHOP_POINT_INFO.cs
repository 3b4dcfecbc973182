namespace PROTOCOL.COMMON;

/// <summary>Shop points granted once.</summary>
public sealed class SHOP_POINT_INFO
{
    public long PointID;
    public int PointType, Point, UsePoint;
    public long StartTime, EndTime;
    public int PackageKind;
    public string PackageName = "";

    public void Set(Fb.SHOP_POINT_INFO table)
    {
        (PointID, PointType, Point, UsePoint) = (table.PointID, table.PointType, table.Point, table.UsePoint);
        (StartTime, EndTime, PackageKind) = (table.StartTime, table.EndTime, table.PackageKind);
        PackageName = table.PackageKindName;
    }
}
