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
    public void A_singleton_with_a_public_constructor_is_refused()
    {
        var error = Assert.Throws<InvalidOperationException>(() => Open.Instance);
        Assert.EndsWith(" has one more public constructors so the property cannot be enforced.", error.Message);
    }
}
