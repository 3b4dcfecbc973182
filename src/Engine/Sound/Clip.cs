namespace GaleHarbour.Engine;

/// <summary>A sound: samples of 16 bits, one or two channels in turn. They are made on another thread when it is first played.</summary>
public sealed class Clip(float length, Func<short[]> make, int rate = 44100, int channels = 1)
{
    readonly Made<short[]> _made = new(make, () => []);

    public string Name { get; init; } = "";
    /// <summary>Seconds.</summary>
    public float Length { get; } = length;
    public int Rate { get; } = rate;
    public int Channels { get; } = channels;
    public short[] Samples => _made.Value;

    /// <summary>True when it can be heard at once; asking has it made.</summary>
    public bool Ready => _made.Ready;
    /// <summary>What the backend keeps for it.</summary>
    internal IDisposable? Held;
}
