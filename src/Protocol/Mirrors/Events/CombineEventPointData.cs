namespace PROTOCOL.COMMON;

/// <summary>What brings points in a competition.</summary>
public sealed class CombineEventPointData
{
    public int EventID;
    public GameDefine.eCOMBINE_POINT_TYPE PointType;
    public int PointKind, Condition, Point;
}
