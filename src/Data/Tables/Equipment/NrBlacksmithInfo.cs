namespace GaleHarbour;

/// <summary>An hourglass that the workshop makes, and what that takes.</summary>
public sealed class NrBlacksmithInfo : ISetRow
{
    public short level;
    public int itemKind, itemAmount;
    public long reqTimeSec, reqSilver;

    public void SetData(Row row) => row.Cells()
        .To(ref level).To(ref itemKind).To(ref itemAmount).To(ref reqTimeSec).To(ref reqSilver);
}
