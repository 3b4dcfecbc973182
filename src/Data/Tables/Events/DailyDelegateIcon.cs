namespace GaleHarbour;

/// <summary>One day of the daily bonus.</summary>
public sealed class DailyDelegateIcon
{
    public short dbsDailyType;
    /// <summary>It brings a ship, the kind that stands in place of an item.</summary>
    public bool IsShip => dbsDailyType == 2;
    [Filled] public List<RewardItem> dbstem = [];
    public long dbsDailyTime;
    /// <summary>Whether the day is shown as a box.</summary>
    public byte m_nBoxEnable;
    public string dbsIconName = "", dbsIconAltas = "";
    public short dbsDailyFx1;
}
