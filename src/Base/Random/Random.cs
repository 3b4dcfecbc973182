namespace GaleHarbour.WellRandom;

/// <summary>
/// The WELL512a generator that client and server share: both must draw the same numbers from the same seed, to the last bit.
/// </summary>
public sealed class Random
{
    const float Unit = 1f / (1u << 31);

    readonly uint[] state = new uint[16];
    int index_;
    int seedValue;

    public Random(int seed) => Seed(seed);

    /// <summary>Raw draws since the last seeding.</summary>
    public int callCount { get; set; }
    public int GetSeedValue() => seedValue;

    /// <summary>The seeds 0 and -1 give a generator that draws nothing but 0.</summary>
    public void Seed(int seed)
    {
        index_ = 0;
        seedValue = seed;
        callCount = 0;
        var word = (uint)(seed * ~seed);
        for (var i = 0; i < state.Length; i++, word *= 37373737) state[i] = word;
    }

    public uint WELL_Random()
    {
        callCount++;
        return Well512.Next(state, ref index_);
    }

    /// <summary>From 0 up; the one raw draw 0x80000000 has no magnitude and stays negative, as it does on the server.</summary>
    public int Next()
    {
        var draw = (int)WELL_Random();
        return draw < 0 ? -draw : draw;
    }

    /// <summary>From 0 to 1, both included.</summary>
    public float NextFloat() => Next() * Unit;

    /// <summary>Both ends are included.</summary>
    public int Range(int min, int max) => Math.Min(max, min + (int)((double)(max - min + 1) * Next() / int.MaxValue));
    public float Range(float min, float max) => (max - min) * Next() * Unit + min;
    public double Range(double min, double max) => (max - min) * Next() / int.MaxValue + min;
}
