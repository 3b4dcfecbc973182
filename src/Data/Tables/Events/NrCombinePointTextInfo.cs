namespace GaleHarbour;

/// <summary>How points are earned in an event, in words.</summary>
public sealed class NrCombinePointTextInfo : ISetRow
{
    public eCOMBINE_EVENT_TYPE eventType;
    public ePointTextType infoType;
    public eCOMBINE_POINT_TYPE targetType;
    public int targetKind;
    [TextKey] public string textKey = "";

    public void SetData(Row row) => row.Cells()
        .Code(ref eventType).Code(ref infoType).Code(ref targetType).To(ref targetKind).To(ref textKey);
}
