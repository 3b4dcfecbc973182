namespace GaleHarbour;

/// <summary>WELL512a with another seeding, over numbers without a sign.</summary>
public sealed class Well512Rand
{
    readonly uint[] state = new uint[16];
    int index_;

    public Well512Rand() => Seed(0);

    public void Seed(uint seed)
    {
        index_ = 0;
        state[0] = seed;
        for (var i = 1; i < state.Length; i++) state[i] = 1812433253 * (state[i - 1] ^ state[i - 1] >> 30) + (uint)i;
    }

    public uint Next() => Well512.Next(state, ref index_);

    /// <summary>Without the upper end.</summary>
    public uint Range(uint min, uint max) => max == min ? max : min + Next() % (max - min);
}
