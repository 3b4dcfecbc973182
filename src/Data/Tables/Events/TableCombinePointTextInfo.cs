/*
 * Keeps the event explanations as a plain list, since several rows can share an event type.
 */
namespace GaleHarbour;

/// <summary>The explanations of the events.</summary>
public sealed class TableCombinePointTextInfo : ListTable<TableCombinePointTextInfo, NrCombinePointTextInfo>
{
    TableCombinePointTextInfo() { }

    /// <summary>
    /// DETAIL gives null, because those rows can be many and are served by GetDetail.
    /// </summary>
    public NrCombinePointTextInfo? GetMain(eCOMBINE_EVENT_TYPE eventType, ePointTextType infoType) =>
        infoType == ePointTextType.DETAIL ? null : Rows.Find(row => row.eventType == eventType && row.infoType == infoType);

    /// <summary>
    /// An empty list when the event has no details.
    /// </summary>
    public List<NrCombinePointTextInfo> GetDetail(eCOMBINE_EVENT_TYPE eventType) =>
        Rows.FindAll(row => row.eventType == eventType && row.infoType == ePointTextType.DETAIL);

    /// <summary>
    /// Narrows the details of the event to the first with this target, or null.
    /// </summary>
    public NrCombinePointTextInfo? GetDetail(eCOMBINE_EVENT_TYPE eventType, eCOMBINE_POINT_TYPE targetType, int targetKind) =>
        GetDetail(eventType).Find(row => row.targetType == targetType && row.targetKind == targetKind);
}
