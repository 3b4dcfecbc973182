using Random = GaleHarbour.WellRandom.Random;

namespace GaleHarbour.Tests;

public class WellRandomTests
{
    /// <summary>The generator as its authors published it, from the same first state.</summary>
    sealed class Published(uint[] state)
    {
        int _i;

        uint V(int offset) => state[(_i + offset) & 15];

        public uint Next()
        {
            static uint Mat0Neg(int t, uint v) => v ^ (v << t);
            var z0 = V(15);
            var z1 = Mat0Neg(16, V(0)) ^ Mat0Neg(15, V(13));
            var z2 = V(9) ^ (V(9) >> 11);
            var v1 = state[_i] = z1 ^ z2;
            state[(_i + 15) & 15] = Mat0Neg(2, z0) ^ Mat0Neg(18, z1) ^ (z2 << 28) ^ (v1 ^ ((v1 << 5) & 0xda442d24));
            _i = (_i + 15) & 15;
            return state[_i];
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(12345)]
    [InlineData(-987654321)]
    public void Draws_are_those_of_the_published_generator(int seed)
    {
        var state = new uint[16];
        for (uint i = 0, word = (uint)(seed * ~seed); i < 16; i++, word *= 37373737) state[i] = word;
        var published = new Published(state);
        var random = new Random(seed);
        for (var i = 0; i < 1000; i++) Assert.Equal(published.Next(), random.WELL_Random());
        Assert.Equal(1000, random.callCount);
    }

    [Fact]
    public void Ranges_agree_with_the_server()
    {
        var random = new Random(1);
        Assert.Equal([0x1CF43305u, 0x87988229u, 0x5F64C727u], Draw(random.WELL_Random));
        random.Seed(1);
        Assert.Equal([485765893, 2020048343, 1600440103], Draw(random.Next));
        random.Seed(1);
        Assert.Equal([2, 6, 5], Draw(() => random.Range(1, 6)));
        Assert.Equal(3, random.Range(5, 3));
        Assert.Equal(0xDAA4E855, new Random(12345).WELL_Random());
        Assert.Equal(7, new Random(0).Range(7, 90));
    }

    static T[] Draw<T>(Func<T> draw) => [draw(), draw(), draw()];
}
