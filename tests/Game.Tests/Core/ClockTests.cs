namespace GaleHarbour.Tests;

public sealed class ClockTests : IDisposable
{
    readonly World.Back _world = new World().Enter();

    public void Dispose() => _world.Dispose();

    static void At(int hour, int minute = 0, int second = 0) =>
        Clock.StepFrom(new DateTime(2026, 5, 1, hour, minute, second, DateTimeKind.Local).ToUniversalTime());

    [Theory]
    [InlineData(22, 2, 23, 0, true)]
    [InlineData(22, 2, 1, 0, true)]
    [InlineData(22, 2, 3, 0, false)]
    [InlineData(22, 2, 21, 0, false)]
    [InlineData(9, 18, 18, 0, true)]
    [InlineData(9, 18, 18, 1, false)]
    public void A_daily_window_may_cross_midnight(int start, int end, int hour, int second, bool open)
    {
        At(hour, 0, second);
        Assert.Equal(open, PublicMethod.IsInTime(new(2020, 1, 1, start, 0, 0), new(2020, 1, 1, end, 0, 0)));
    }

    [Fact]
    public void The_servers_clocks_go_on_from_what_it_said()
    {
        At(12);
        ServerClock.Set(5000, 9000);
        Clock.Advance(90);
        Assert.Equal((5090, 10, 0), (ServerClock.Now, ServerClock.Left(5100), ServerClock.Left(5000)));
        Assert.Equal((9090, 910), (ServerClock.Utc, ServerClock.UtcLeft(10000)));
    }
}
