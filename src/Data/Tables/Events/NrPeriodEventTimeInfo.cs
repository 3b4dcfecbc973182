namespace GaleHarbour;

/// <summary>When an event is shown, runs and ends, and until when its items can be exchanged; in UTC.</summary>
public sealed class NrPeriodEventTimeInfo : ISetRow
{
    public int eventKind;
    public DateTime eventviewTime, eventstartTime, eventendTime, tradeitemTime;
    [TextKey] public string eventTitle = "", eventContents = "";

    public void SetData(Row row) => row.Cells()
        .To(ref eventKind).To(ref eventviewTime).To(ref eventstartTime).To(ref eventendTime).To(ref tradeitemTime)
        .To(ref eventTitle).To(ref eventContents);
}
