using GaleHarbour;

namespace GaleHarbour.Tests;

public class WorldTests
{
    sealed class Purse : NrTSingleton<Purse>
    {
        public int Coins;
        public int Filled;

        Purse() { }

        public bool Initialize()
        {
            Instance.Filled++;
            return true;
        }
    }

    public sealed class Open : NrTSingleton<Open>;

    [Fact]
    public void Each_world_has_its_own_instance_and_gives_the_former_one_back()
    {
        World one = new(), other = new();
        using (one.Enter())
        {
            Purse.Instance.Coins = 5;
            using (other.Enter()) Assert.Equal(0, Purse.Instance.Coins);
            Assert.Equal(5, Purse.Instance.Coins);
            Assert.Equal(1, Purse.Instance.Filled);
        }
    }

    [Fact]
    public void A_world_reads_what_its_basis_loaded()
    {
        var tables = new World();
        using (tables.Enter()) Purse.Instance.Coins = 7;
        using (new World(tables).Enter()) Assert.Equal(7, Purse.Instance.Coins);
    }

    [Fact]
    public void A_world_shares_neither_clock_nor_log_with_its_basis()
    {
        var tables = new World();
        using (tables.Enter()) (Clock.Scale, Log.Sink) = (3, (_, _) => { });
        using (new World(tables).Enter()) Assert.Equal((1f, null), (Clock.Scale, Log.Sink));
    }

    [Fact]
    public void Background_jobs_of_a_world_see_one_value()
    {
        var world = new World();
        for (var round = 0; round < 100; round++)
        {
            var made = 0;
            var value = new PerWorld<object>(() => { Interlocked.Increment(ref made); return new(); });
            using var start = new Barrier(4);
            var threads = Enumerable.Range(0, 4).Select(_ => new Thread(() =>
            {
                using var back = world.Enter();
                start.SignalAndWait();
                Assert.NotNull(value.Value);
            })).ToArray();
            foreach (var thread in threads) thread.Start();
            foreach (var thread in threads) thread.Join();
            Assert.Equal(1, made);
        }
    }

    [Fact]
    public void A_singleton_with_a_public_constructor_is_refused()
    {
        var error = Assert.Throws<InvalidOperationException>(() => Open.Instance);
        Assert.EndsWith(" has one more public constructors so the property cannot be enforced.", error.Message);
    }
}
