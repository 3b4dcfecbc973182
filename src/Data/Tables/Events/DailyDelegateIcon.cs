namespace GaleHarbour;

/// <summary>One day of the daily bonus.</summary>
public sealed class DailyDelegateIcon
{
    public short dbsDailyType;
    [Filled] public List<RewardItem> dbstem = [];
    public long dbsDailyTime;
    /// <summary>Whether the day is shown as a box.</summary>
    public byte m_nBoxEnable;
    public string dbsIconName = "", dbsIconAltas = "";
    public short dbsDailyFx1;
}
