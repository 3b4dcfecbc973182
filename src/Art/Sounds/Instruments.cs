namespace GaleHarbour.Art;

/// <summary>The small band that plays the music: each note is a row of samples.</summary>
static class Instruments
{
    const int Rate = Take.Rate;

    public delegate float[] Player(float pitch, float sec, Random random);

    /// <summary>A plucked string, for harp and guitar.</summary>
    public static float[] Pluck(float pitch, float sec, Random random)
    {
        var voice = new float[(int)((sec + 1.2f) * Rate)];
        float length = Rate / pitch - 0.5f;
        var line = new float[(int)length + 1];
        float last = 0;
        for (int i = 0; i < line.Length; i++) line[i] = last += (random.NextSingle() * 2 - 1 - last) * 0.55f;
        float loss = MathF.Pow(0.001f, 1 / (pitch * (2.6f - MathF.Min(1.4f, pitch / 900))));
        for (int i = 0, at = 0; i < voice.Length; i++)
        {
            int next = at + 1 == line.Length ? 0 : at + 1;
            voice[i] = line[at];
            line[at] = loss * 0.5f * (line[at] + line[next]);
            at = next;
        }
        Release(voice, 0.25f);
        return voice;
    }

    /// <summary>A wooden flute: soft start, a little breath, vibrato that comes late.</summary>
    public static float[] Flute(float pitch, float sec, Random random) =>
        Blown(pitch, sec, random, 0.06f, 0.018f, [1, 0.28f, 0.12f, 0.03f]);

    /// <summary>A fiddle: bowed, brighter, with more vibrato.</summary>
    public static float[] Fiddle(float pitch, float sec, Random random) =>
        Blown(pitch, sec, random, 0.045f, 0.006f, [1, 0.62f, 0.45f, 0.3f, 0.22f, 0.13f, 0.08f]);

    /// <summary>A horn for the great moments.</summary>
    public static float[] Horn(float pitch, float sec, Random random) =>
        Blown(pitch, sec, random, 0.05f, 0.004f, [0.8f, 1, 0.7f, 0.4f, 0.2f, 0.1f]);

    /// <summary>Low strings that hold a chord.</summary>
    public static float[] Strings(float pitch, float sec, Random random)
    {
        var voice = new float[(int)((sec + 0.6f) * Rate)];
        foreach (float off in (ReadOnlySpan<float>)[0.9965f, 1, 1.0042f])
        {
            float step = pitch * off / Rate, phase = random.NextSingle();
            for (int i = 0; i < voice.Length; i++)
            {
                phase += step;
                phase -= MathF.Floor(phase);
                voice[i] += phase * 2 - 1;
            }
        }
        float a = 0, b = 0, pole = 1 - MathF.Exp(-MathF.Tau * MathF.Min(1400, pitch * 4) / Rate);
        for (int i = 0; i < voice.Length; i++)
        {
            a += (voice[i] - a) * pole;
            b += (a - b) * pole;
            voice[i] = b * 0.3f * MathF.Min(1, i / (0.35f * Rate));
        }
        Release(voice, 0.6f);
        return voice;
    }

    public static float[] Bass(float pitch, float sec, Random random)
    {
        var voice = new float[(int)((sec + 0.15f) * Rate)];
        for (int i = 0; i < voice.Length; i++)
        {
            float turn = i * pitch * MathF.Tau / Rate, t = i / (float)Rate;
            voice[i] = (MathF.Sin(turn) + 0.35f * MathF.Sin(2 * turn) * MathF.Exp(-5 * t)) * MathF.Exp(-1.6f * t) * MathF.Min(1, i / 200f);
        }
        Release(voice, 0.12f);
        return voice;
    }

    /// <summary>Drums by pitch: below 100 a big drum, below 300 a frame drum, above it a shaker.</summary>
    public static float[] Drum(float pitch, float sec, Random random)
    {
        bool shaker = pitch >= 300;
        var voice = new float[(int)((shaker ? 0.07f : 0.45f) * Rate)];
        float phase = 0, soft = 0;
        for (int i = 0; i < voice.Length; i++)
        {
            float t = i / (float)Rate, noise = random.NextSingle() * 2 - 1;
            soft += (noise - soft) * 0.25f;
            phase += pitch * (1 + 1.2f * MathF.Exp(-t * 40)) / Rate;
            voice[i] = shaker
                ? (noise - soft) * 0.35f * MathF.Exp(-t * 60) * MathF.Min(1, i / 150f)
                : MathF.Sin(phase * MathF.Tau) * MathF.Exp(-t * (pitch < 100 ? 9 : 14)) + soft * 0.5f * MathF.Exp(-t * 45);
        }
        return voice;
    }

    static float[] Blown(float pitch, float sec, Random random, float attack, float breath, ReadOnlySpan<float> partials)
    {
        var voice = new float[(int)((sec + 0.12f) * Rate)];
        float phase = random.NextSingle(), air = 0;
        for (int i = 0; i < voice.Length; i++)
        {
            float t = i / (float)Rate;
            float vibrato = 0.005f * MathF.Min(1, MathF.Max(0, t - 0.18f) * 4) * MathF.Sin(t * 5.3f * MathF.Tau);
            phase += pitch * (1 + vibrato) / Rate;
            float wave = 0;
            for (int p = 0; p < partials.Length && pitch * (p + 1) < Rate * 0.45f; p++)
                wave += partials[p] * MathF.Sin(phase * (p + 1) * MathF.Tau);
            air += (random.NextSingle() * 2 - 1 - air) * 0.3f;
            voice[i] = (wave * 0.5f + air * breath * 6) * MathF.Min(1, t / attack);
        }
        Release(voice, 0.12f);
        return voice;
    }

    static void Release(float[] voice, float sec)
    {
        int tail = Math.Min(voice.Length, (int)(sec * Rate));
        for (int i = 0; i < tail; i++) voice[^(i + 1)] *= (float)i / tail;
    }
}
