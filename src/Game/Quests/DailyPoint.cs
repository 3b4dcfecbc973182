namespace GaleHarbour;

/// <summary>Points for the day's deeds, and which of their rewards were taken.</summary>
public sealed class DailyPoint
{
    public int CurrentPoint;

    public void Release() => Pending.Do();
    public void UpdateDailytPoint(int point) => Pending.Do();
    public void AddRewardLevel(int level, long time) => Pending.Do();
}
