namespace GaleHarbour.Tests;

public sealed class VipTests : IDisposable
{
    readonly World.Back _world = new World().Enter();

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(0, 0, 1, 30, false)]
    [InlineData(1, 0, 1, 30, true)]
    [InlineData(1, 1, 2, 29, false)]
    [InlineData(5, 25, 30, 1, false)]
    [InlineData(5, 26, 0, 0, true)]
    [InlineData(0, 29, 30, 1, false)]
    [InlineData(0, 30, 0, 0, true)]
    [InlineData(30, 3, 0, 0, true)]
    public void The_bonus_runs_for_thirty_days(byte lastDay, int daysSince, int today, int left, bool nothingToTake)
    {
        Clock.StepFrom(new(2030, 1, 1, 23, 0, 0));
        var (vip, last) = (new VipInfo(), ServerClock.Utc);
        Clock.Advance(daysSince * 24 * 60 * 60);
        vip.SetDailyBonusInfo(1, lastDay == 0 ? [] : (byte[])[lastDay, 1], last, 0);
        Assert.Equal((today, left, nothingToTake, 60 * 60),
            (vip.GetVipToday(), vip.GetRemainDay(), vip.IsHasRewarded(), vip.GetNextRefreshTime()));
    }
}
