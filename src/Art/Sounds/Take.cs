namespace GaleHarbour.Art;

/// <summary>A stereo recording that sounds are painted into, sample by sample.</summary>
public sealed class Take(float seconds, int seed = 1)
{
    public const int Rate = 32000;

    readonly Random _random = new(seed);

    /// <summary>What reaches beyond the end begins the loop anew.</summary>
    public bool Loops { get; init; }

    public float[] Left = new float[Math.Max(1, (int)(seconds * Rate))];
    public float[] Right = new float[Math.Max(1, (int)(seconds * Rate))];

    public float Seconds => (float)Left.Length / Rate;

    public float Chance(float from, float to) => from + (to - from) * _random.NextSingle();

    /// <summary>Mixes one voice in; what reaches beyond the end is cut, or begins the loop anew.</summary>
    public Take Add(float at, ReadOnlySpan<float> voice, float gain = 1, float pan = 0, bool wrap = false)
    {
        int start = (int)(at * Rate), length = Left.Length;
        float left = gain * MathF.Min(1, 1 - pan), right = gain * MathF.Min(1, 1 + pan);
        for (int i = 0; i < voice.Length; i++)
        {
            int to = start + i;
            if (to >= length)
            {
                if (!wrap && !Loops) break;
                to %= length;
            }
            Left[to] += voice[i] * left;
            Right[to] += voice[i] * right;
        }
        return this;
    }

    /// <summary>A pitch that glides from one frequency to another and dies away.</summary>
    public Take Tone(float at, float sec, float from, float to, float gain, float attack = 0.005f, float fall = 3, float colour = 0,
        float pan = 0)
    {
        var voice = new float[(int)(sec * Rate)];
        float phase = 0;
        for (int i = 0; i < voice.Length; i++)
        {
            float t = (float)i / voice.Length;
            phase += from * MathF.Pow(to / from, t) / Rate;
            float wave = MathF.Sin(phase * MathF.Tau);
            if (colour > 0) wave += colour * (0.5f * MathF.Sin(2 * phase * MathF.Tau) + 0.3f * MathF.Sin(3 * phase * MathF.Tau));
            voice[i] = wave * Shape(i, t, attack, fall);
        }
        return Add(at, voice, gain, pan);
    }

    /// <summary>Noise between two frequencies; the band may glide.</summary>
    public Take Noise(float at, float sec, float low, float high, float gain, float attack = 0.003f, float fall = 3, float glide = 1,
        float pan = 0)
    {
        var voice = new float[(int)(sec * Rate)];
        float a = 0, b = 0, c = 0;
        for (int i = 0; i < voice.Length; i++)
        {
            float t = (float)i / voice.Length, move = MathF.Pow(glide, t);
            float top = Pole(high * move), bottom = Pole(low * move);
            a += (_random.NextSingle() * 2 - 1 - a) * top;
            b += (a - b) * top;
            c += (b - c) * bottom;
            voice[i] = (b - c) * Shape(i, t, attack, fall);
        }
        return Add(at, voice, gain * 2, pan);
    }

    /// <summary>A struck thing: partials above a base tone, each dying faster than the one below.</summary>
    public Take Ring(float at, float sec, float pitch, float gain, ReadOnlySpan<float> partials, float pan = 0)
    {
        var voice = new float[(int)(sec * Rate)];
        for (int p = 0; p < partials.Length; p++)
        {
            float turn = pitch * partials[p] * MathF.Tau / Rate, loud = 1f / (1 + p), fall = 4 + 3 * p;
            if (turn > MathF.PI) break;
            for (int i = 0; i < voice.Length; i++) voice[i] += loud * MathF.Sin(turn * i) * MathF.Exp(-fall * i / voice.Length);
        }
        int soft = Math.Min(voice.Length, Rate / 1000);
        for (int i = 0; i < soft; i++) voice[i] *= (float)i / soft;
        return Add(at, voice, gain * 0.5f, pan);
    }

    /// <summary>Puts the sound into a room: eight combs and two smoothing filters a side.</summary>
    public Take Room(float amount, float size = 0.8f, bool loop = false)
    {
        Side(Left, 0);
        Side(Right, 23);
        return this;

        void Side(float[] samples, int spread)
        {
            var wet = new float[samples.Length];
            foreach (int step in (ReadOnlySpan<int>)[809, 862, 927, 984, 1031, 1082, 1129, 1173])
            {
                var line = new float[step + spread];
                float damp = 0;
                int at = 0;
                for (int round = loop ? 0 : 1; round < 2; round++)   // a loop hears its own end at its beginning
                    for (int i = round == 0 ? Math.Max(0, samples.Length - Rate * 2) : 0; i < samples.Length; i++)
                    {
                        float heard = line[at];
                        damp += (heard - damp) * 0.7f;
                        line[at] = samples[i] * 0.12f + damp * size;
                        if (++at == line.Length) at = 0;
                        if (round == 1) wet[i] += heard;
                    }
            }
            foreach (int step in (ReadOnlySpan<int>)[403, 164])
            {
                var line = new float[step + spread];
                for (int i = 0, at = 0; i < wet.Length; i++)
                {
                    float heard = line[at];
                    line[at] = wet[i] + heard * 0.5f;
                    wet[i] = heard - wet[i];
                    if (++at == line.Length) at = 0;
                }
            }
            for (int i = 0; i < samples.Length; i++) samples[i] += wet[i] * amount;
        }
    }

    /// <summary>
    /// Brings the loudest moment to a level and rounds off what sticks out; a one-shot also ends in silence, and what holds its tone is
    /// as loud to the ear as what is over at once.
    /// </summary>
    public Take Finish(float level = 0.8f, bool loop = false)
    {
        float peak = 1e-6f;
        foreach (var side in (float[][])[Left, Right])
            foreach (float s in side) peak = MathF.Max(peak, MathF.Abs(s));
        int fade = loop ? 0 : Math.Min(Left.Length, Rate / 50);
        foreach (var side in (float[][])[Left, Right])
            for (int i = 0; i < side.Length; i++)
                side[i] = MathF.Tanh(side[i] / peak * 1.3f) / MathF.Tanh(1.3f) * level * MathF.Min(1,
                    (side.Length - i) / (float)Math.Max(1, fade));
        if (loop) return this;
        float softer = MathF.Min(1, level * 0.26f / MathF.Max(Loudest(), 1e-6f));
        foreach (var side in (float[][])[Left, Right])
            for (int i = 0; i < side.Length; i++) side[i] *= softer;
        return this;
    }

    /// <summary>How strong the loudest fifth of a second is on average.</summary>
    float Loudest()
    {
        const int Window = Rate / 5;
        double sum = 0, most = 0;
        for (int i = 0; i < Left.Length; i++)
        {
            sum += Power(i) - (i < Window ? 0 : Power(i - Window));
            most = Math.Max(most, sum);
        }
        return (float)Math.Sqrt(most / Window / 2);

        double Power(int i) => Left[i] * Left[i] + Right[i] * Right[i];
    }

    static float Shape(int i, float t, float attack, float fall) => MathF.Min(1, i / (attack * Rate + 1)) * MathF.Pow(1 - t, fall);

    static float Pole(float frequency) => 1 - MathF.Exp(-MathF.Tau * MathF.Min(frequency, Rate * 0.45f) / Rate);
}
