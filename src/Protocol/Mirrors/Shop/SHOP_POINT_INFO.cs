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
        PointID = table.PointID;
        PointType = table.PointType;
        Point = table.Point;
        UsePoint = table.UsePoint;
        StartTime = table.StartTime;
        EndTime = table.EndTime;
        PackageKind = table.PackageKind;
        PackageName = table.PackageKindName;
    }
}
